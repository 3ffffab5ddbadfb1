#include "game/home/tutorial/story/ui_conversation.h"

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<UIConversation> registered;

void DataContext::ShowThisContext() const { UIConversation::OfScene().StartConversation(*this); }

UIConversation& UIConversation::OfScene() {
  engine::World& world = engine::World::Current();
  if (!Instance) world.Copy(*world.Template("Tutorial/Conversation"));
  return *Instance;
}

void UIConversation::Fields(engine::FieldList& f) {
  ConversationOverlay::Fields(f);
  f("speakerRight", speakerRight)("animSpeakerRight", animSpeakerRight)("nameSpeaker", nameSpeaker);
}

void UIConversation::OnCreated() {
  Instance = this;
  object.SetActive(false);
}

void UIConversation::StartConversation(const DataContext& context) {
  engine::SetTimeScale(0);
  Begin(context);
  nameSpeaker->SetText("");
}

void UIConversation::StartConversation(int zone, std::string_view context) {
  const engine::Asset<DataContext> found(engine::Format("Conversation/zone_{0}/zone_{0}_{1}", zone, context), true);
  if (found) StartConversation(*found);
}

engine::Animator& UIConversation::AnimatorOf(const BaseSentences& line) const {
  return line.isLeftSide ? *animSpeakerLeft : *animSpeakerRight;
}

void UIConversation::ChangeSpeaker(const DataCharacter& speaker, const BaseSentences& line,
                                   const BaseSentences* before) {
  if (before) AnimatorOf(*before).Trigger("Out");
  nameSpeaker->SetText("");
  nameSpeaker->color = line.isLeftSide ? engine::Color{0, 1, 0, 1} : engine::Color{1, 0, 0, 1};
  BringIn(line.isLeftSide ? *speakerLeft : *speakerRight, AnimatorOf(line), speaker);
}

void UIConversation::OnLine(const DataCharacter& speaker) { nameSpeaker->SetKey(speaker.name); }

void UIConversation::SendSpeakersOut() {
  nameSpeaker->SetText("");
  for (const auto& side : {animSpeakerLeft, animSpeakerRight})
    if (side->IsIn("In")) side->Trigger("Out");
}

}  // namespace ZD
