// Hides a sniper until he has seen his target: before that nothing hits him.
#pragma once

#include "game/units/enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

class BushSniperAnimController : public engine::Component {
 public:
  engine::Ref<Enemy> sniper;  // on the same object unless said
  engine::Ref<engine::Animator> anim;
  std::string hideTrigger = "Hide", showTrigger = "Show";
  engine::Ref<engine::Object> gunObj;

  void Show() { Change(false); }
  void Hide() { Change(true); }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { Hide(); }
  void OnFrame() override;

 private:
  void Change(bool hide);
  bool hidding = true;
};

}  // namespace ZD
