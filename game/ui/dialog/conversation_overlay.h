// Types out a conversation line by line, each until a tap. Its leaves say how the speakers come and go. All of it
// runs in real time.
#pragma once

#include <string>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/data/tables/conversation.h"

namespace engine {
class Animator;
class Button;
class Image;
class Label;
}  // namespace engine

namespace ZD {

class ConversationOverlay : public engine::Component {
 public:
  engine::Event<> onCompleteConversation;  // once it has closed, skipped or not; then it forgets who listens

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { onCompleteConversation.Clear(); }

 protected:
  ConversationOverlay(const char* openState, const char* closeState) : openState(openState), closeState(closeState) {}

  void Begin(DataContext context);
  static void BringIn(engine::Image& portrait, engine::Animator& itsAnimator, const DataCharacter& speaker);

  virtual void ChangeSpeaker(const DataCharacter& speaker, const BaseSentences& line, const BaseSentences* before) = 0;
  virtual void SendSpeakersOut() = 0;
  virtual void OnLine(const DataCharacter&) {}
  virtual void OnWaiting(bool /*forTap*/) {}
  virtual void OnClosed() {}

  engine::Ref<engine::Image> speakerLeft;
  engine::Ref<engine::Animator> animSpeakerLeft;
  engine::Ref<engine::Label> sentenceSpeaker;
  engine::Ref<engine::Button> btnNextSentence;

 private:
  void CompleteAnimationOpen();
  engine::Routine Speak();
  engine::Routine Type(std::string key);
  void NextSentence() { triggerNextSentence = true; }
  void IgnoreConversation();
  void CloseConversation();
  void CompleteAnimationClose();

  const char *const openState, *const closeState;
  engine::Ref<engine::Animator> animator;
  engine::Ref<engine::Button> btnIgnoreConversation;
  DataContext dataContext;
  float speedOfAnim = 0.2f;
  bool triggerNextSentence = false;
};

}  // namespace ZD
