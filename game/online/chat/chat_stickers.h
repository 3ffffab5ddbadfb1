// Stickers: one in a message, one on a button, and the panel that offers them all.
#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "engine/core/event.h"

namespace engine {
class Button;
class Skeleton;
}  // namespace engine

namespace ZD {

// It stands beside its Skeleton.
class ChatSticker : public engine::Component {
 public:
  void Init(std::string_view msg);  // the sticker's number; the first for anything else
};

class ButtonSticker : public engine::Component {
 public:
  engine::Ref<engine::Button> btnSticker;

  void InitInfo(int idSticker);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Skeleton> iconSpine;
};

class ChatManagerSticker : public engine::Component {
 public:
  void ActivePanel(bool isActive);
  bool IsOpen() const;
  void SendSticker(int index);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  engine::Ref<ButtonSticker> button;        // copied for each sticker
  engine::Ref<engine::Object> listSticker;  // holds the copies
  engine::Event<int> OnSticker;
};

}  // namespace ZD
