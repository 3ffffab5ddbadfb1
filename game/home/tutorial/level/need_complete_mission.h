// An area of the tutorial that has something to say, each time the vehicle drives in, until its mission is done.
#pragma once

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "game/data/tables/conversation.h"

namespace ZD {

class NeedCompleteMission : public engine::Component {
 public:
  engine::Event<> OnNoticeMission, OnCompleteMission;
  engine::Event<> OnCompleteGuide;  // its conversation is over; never after a notice

  void TuBatTrigger();  // as if the vehicle had come
  void CompleteMission();

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  void EndGuide() { OnCompleteGuide.Raise(); }

  engine::Ref<engine::Collider> myCollider;
  engine::Asset<DataContext> data;
  bool NoticeNotConversation = false;  // the text is then the file's name with "_1"
  float timeShowIfIsNotice = 5;
  bool NoTimeScaleWhenConversation = false;
};

}  // namespace ZD
