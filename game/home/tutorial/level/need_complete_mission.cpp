#include "game/home/tutorial/level/need_complete_mission.h"

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "game/home/tutorial/level/map_tutorial.h"
#include "game/home/tutorial/level/tutorial_hints.h"
#include "game/home/tutorial/story/ui_guide_play.h"

namespace ZD {

static const engine::Registered<NeedCompleteMission> registered;

void NeedCompleteMission::Fields(engine::FieldList& f) {
  f("myCollider", myCollider)("data", data)("OnNoticeMission", OnNoticeMission)("OnCompleteMission", OnCompleteMission);
  f("OnCompleteGuide", OnCompleteGuide)("NoticeNotConversation", NoticeNotConversation);
  f("timeShowIfIsNotice", timeShowIfIsNotice)("NoTimeScaleWhenConversation", NoTimeScaleWhenConversation);
  f("TuBatTrigger", &NeedCompleteMission::TuBatTrigger)("CompleteMission", &NeedCompleteMission::CompleteMission);
}

void NeedCompleteMission::OnEnter(engine::Collider& other) {
  if (other.object.HasTag("Player")) TuBatTrigger();
}

void NeedCompleteMission::TuBatTrigger() {
  OnNoticeMission.Raise();
  MapTutorial& level = *MapTutorial::Instance;
  if (NoticeNotConversation)
    return level.uINotice->Show(data.Path().substr(data.Path().rfind('/') + 1) + "_1", timeShowIfIsNotice);
  level.uINotice->object.SetActive(false);
  UIGuidePlay& guide = *level.uIGuidePlay;
  guide.onCompleteConversation.Add(this, &NeedCompleteMission::EndGuide);
  NoTimeScaleWhenConversation ? guide.StartConversationNoTimeScale(*data) : guide.StartConversation(*data);
}

void NeedCompleteMission::CompleteMission() {
  myCollider->SetEnabled(false);
  OnCompleteMission.Raise();
}

}  // namespace ZD
