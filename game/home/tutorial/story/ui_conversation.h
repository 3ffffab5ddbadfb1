// A conversation between a speaker on the left and one on the right, in any scene. The game stands still meanwhile.
#pragma once

#include <string_view>

#include "game/core/sole.h"
#include "game/ui/dialog/conversation_overlay.h"

namespace ZD {

class UIConversation : public ConversationOverlay {
 public:
  static inline Sole<UIConversation> Instance;
  static UIConversation& OfScene();  // made when the scene has none

  UIConversation() : ConversationOverlay("Open", "Close") {}

  void StartConversation(const DataContext& context);
  void StartConversation(int zone, std::string_view context);  // nothing when the zone has none of that name

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void ChangeSpeaker(const DataCharacter& speaker, const BaseSentences& line, const BaseSentences* before) override;
  void SendSpeakersOut() override;
  void OnLine(const DataCharacter& speaker) override;
  engine::Animator& AnimatorOf(const BaseSentences& line) const;

  engine::Ref<engine::Image> speakerRight;
  engine::Ref<engine::Animator> animSpeakerRight;
  engine::Ref<engine::Label> nameSpeaker;
};

}  // namespace ZD
