#include "game/home/tutorial/story/ui_guide_play.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/group.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"

namespace ZD {

static const engine::Registered<UIGuidePlay> registered;

void UIGuidePlay::Fields(engine::FieldList& f) {
  ConversationOverlay::Fields(f);
  f("textTapToNext", textTapToNext)("boxText", boxText);
}

void UIGuidePlay::StartConversation(const DataContext& context) {
  engine::SetTimeScale(0);
  StartConversationNoTimeScale(context);
}

void UIGuidePlay::StartConversationNoTimeScale(const DataContext& context) {
  GameManager::ActiveAllowBack(false);
  Begin(context);
  boxText->alpha = 0;
  textTapToNext->SetKey("tap_to_next");
}

void UIGuidePlay::ChangeSpeaker(const DataCharacter& speaker, const BaseSentences&, const BaseSentences* before) {
  if (before && before->isLeftSide) boxText->alpha = 0;
  BringIn(*speakerLeft, *animSpeakerLeft, speaker);
  engine::FadeTo(*boxText, 1, 0.2).Delay(0.3).InRealTime();
}

void UIGuidePlay::SendSpeakersOut() { animSpeakerLeft->Trigger("Out"); }

void UIGuidePlay::OnWaiting(bool forTap) {
  if (btnNextSentence) btnNextSentence->SetInteractable(forTap);
  textTapToNext->object.SetActive(forTap);
}

void UIGuidePlay::OnClosed() { GameManager::ActiveAllowBack(true); }

}  // namespace ZD
