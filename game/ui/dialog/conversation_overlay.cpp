/*
 * Runs a conversation from its opening animation to its closing one. Begin resets the view and
 * triggers the opening; CompleteAnimationOpen then starts Speak, which brings in speakers, types
 * each line and waits for NextSentence. The end of the lines and a skip both lead to
 * CloseConversation, and CompleteAnimationClose tells the listeners.
 */
#include "game/ui/dialog/conversation_overlay.h"

#include "engine/anim/animator.h"
#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace ZD {

void ConversationOverlay::Fields(engine::FieldList& f) {
  f("animator", animator)("btnIgnoreConversation", btnIgnoreConversation)("btnNextSentence", btnNextSentence);
  f("speakerLeft", speakerLeft)("animSpeakerLeft", animSpeakerLeft)("sentenceSpeaker", sentenceSpeaker);
  f("speedOfAnim", speedOfAnim)("NextSentence", &ConversationOverlay::NextSentence);
  f("CompleteAnimationOpen", &ConversationOverlay::CompleteAnimationOpen);
  f("CompleteAnimationClose", &ConversationOverlay::CompleteAnimationClose);
}

void ConversationOverlay::Begin(DataContext context) {
  // Ends a conversation that may still be running here, before its data is replaced.
  StopRoutines();
  dataContext = std::move(context);
  object.SetActive(true);
  sentenceSpeaker->SetText("");
  // Skipping isn't possible until the opening animation has finished and adds the handler again.
  btnIgnoreConversation->OnClick.Clear();
  OnWaiting(false);
  animator->Trigger(openState);
}

void ConversationOverlay::BringIn(engine::Image& portrait, engine::Animator& itsAnimator,
                                  const DataCharacter& speaker) {
  portrait.picture = speaker.avatar;
  portrait.UseNativeSize();
  itsAnimator.Trigger("In");
}

void ConversationOverlay::CompleteAnimationOpen() {
  btnIgnoreConversation->OnClick.Add(this, &ConversationOverlay::IgnoreConversation);
  // Forgets a tap made during the opening, which would otherwise end the first wait.
  triggerNextSentence = false;
  Run(Speak());
}

engine::Routine ConversationOverlay::Speak() {
  for (int i = 0; i < std::ssize(dataContext.sentences); ++i) {
    const BaseSentences& line = dataContext.sentences[i];
    const DataCharacter* speaker = dataContext.GetDataCharacter(line.character);
    if (!speaker) {
      engine::LogError("nobody in this conversation is called " + line.character);
      continue;
    }
    // The speaker is brought in, with a pause, only when the line before wasn't theirs.
    if (!dataContext.BeforeIsMe(i)) {
      sentenceSpeaker->SetText("");
      ChangeSpeaker(*speaker, line, i > 0 ? &dataContext.sentences[i - 1] : nullptr);
      co_await engine::RealSeconds(speedOfAnim);
    }
    OnLine(*speaker);
    co_await Type(line.sentences);
    OnWaiting(true);
    co_await engine::Until([this] { return triggerNextSentence; });
    triggerNextSentence = false;
    OnWaiting(false);
  }
  CloseConversation();
}

engine::Routine ConversationOverlay::Type(std::string key) {
  constexpr int LETTERS_A_FRAME = 3;
  engine::Label& text = *sentenceSpeaker;
  text.SetKey(key);
  // Ten letters appear as 3, 6, 9 and then all; a line of up to three takes no extra frame.
  for (text.shown = LETTERS_A_FRAME; text.shown < text.LetterCount(); text.shown += LETTERS_A_FRAME)
    co_await engine::NextFrame();
  text.shown = -1;
}

void ConversationOverlay::IgnoreConversation() {
  StopRoutines();
  sentenceSpeaker->SetText("");
  CloseConversation();
}

void ConversationOverlay::CloseConversation() {
  btnIgnoreConversation->OnClick.Clear();
  SendSpeakersOut();
  animator->Trigger(closeState);
}

void ConversationOverlay::CompleteAnimationClose() {
  // Raised before the object is switched off, since OnDisabled clears the listeners.
  onCompleteConversation.Raise();
  object.SetActive(false);
  engine::SetTimeScale(1);
  OnClosed();
}

}  // namespace ZD
