// The usual look of a HomeEntry: picture, title, dot, and the time that it is there. The template is Home/Button, or
// Home/TimedButton.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class NotifyDot;
struct HomeEntry;

class HomeButton : public engine::Component {
 public:
  void Init(const HomeEntry& shown);
  void Refresh();

  void Fields(engine::FieldList& f) override;

 private:
  void Open();

  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> label, time;  // time: only a TimedButton has it
  engine::Ref<NotifyDot> dot;
  engine::Ref<engine::Object> lock;
  const HomeEntry* entry = nullptr;
};

}  // namespace ZD
