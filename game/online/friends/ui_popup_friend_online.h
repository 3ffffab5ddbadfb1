// Tells for a moment that somebody has come.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

struct Person;

class UIPopupFriendOnline : public UIBase {
 public:
  void SetupShowFriendOnline(const Person& person);
  void Fields(engine::FieldList& f) override;

 private:
  float TimeWaitHide = 2;
  engine::Ref<engine::Image> _avatar;
  engine::Ref<engine::Label> _name;
};

}  // namespace ZD
