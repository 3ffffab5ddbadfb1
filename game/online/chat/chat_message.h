// One line of a chat on the screen: a text or a sticker, below the name and face of its sender unless the line before
// was theirs too.
#pragma once

#include <memory>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Image;
class Label;
class Rect;
}  // namespace engine

namespace ZD {

class ChatLog;
class ChatSticker;
struct ChatLine;

class ChatMessage : public engine::Component {
 public:
  void Init(std::shared_ptr<ChatLine> shown, ChatLog& owner);
  float HeightOf(const ChatLine& measured, float width) const;  // also of the template

  void Translate();  // into the game's language, and back
  void ShowInfor();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Vec2 BubbleSize(const ChatLine& measured, float width) const;
  void OnClickAvatar();

  engine::Ref<engine::Object> head;
  engine::Ref<engine::Image> imgAvatar, imgBorderAvatar;
  engine::Ref<engine::Label> txtName, txtMess;
  engine::Ref<engine::Rect> nMess, stickerRoom;
  engine::Ref<ChatSticker> chatSticker;
  std::shared_ptr<ChatLine> line;
  engine::Ref<ChatLog> log;
};

}  // namespace ZD
