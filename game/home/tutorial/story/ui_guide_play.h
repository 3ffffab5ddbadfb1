// The tutorial's conversations: one portrait for whoever speaks. A line can't be tapped away before it stands.
#pragma once

#include "game/ui/dialog/conversation_overlay.h"

namespace engine {
class Group;
}  // namespace engine

namespace ZD {

class UIGuidePlay : public ConversationOverlay {
 public:
  UIGuidePlay() : ConversationOverlay("OpenTut", "CloseTut") {}

  void StartConversation(const DataContext& context);  // the game stands still meanwhile
  void StartConversationNoTimeScale(const DataContext& context);

  void Fields(engine::FieldList& f) override;

 private:
  void ChangeSpeaker(const DataCharacter& speaker, const BaseSentences& line, const BaseSentences* before) override;
  void SendSpeakersOut() override;
  void OnWaiting(bool forTap) override;
  void OnClosed() override;

  engine::Ref<engine::Label> textTapToNext;
  engine::Ref<engine::Group> boxText;
};

}  // namespace ZD
