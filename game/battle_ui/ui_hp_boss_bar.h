// One long bar for the hit points of all bosses together; behind it another slides down after each hit.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/time/tween.h"

namespace engine {
class Rect;
}

namespace ZD {

class Boss;
class GameUnit;

class UIHPBossBar : public engine::Component {
 public:
  engine::Ref<engine::Rect> PreviousHPBar, CurrentHPBar;
  float Speed = 50;                       // of the slide at least, in units of width a second
  float MinLength = 20, MaxLength = 340;  // without hit points, and with all
  std::vector<engine::Ref<Boss>> Bosses;

  void ShowHPBar();

  void Fields(engine::FieldList& f) override;

 private:
  void OnHpChange();
  void OnABossDie(GameUnit& unit);
  float TotalHP = 0, lengthPerHP = 0;
  engine::Tween hpBarTween;
};

}  // namespace ZD
