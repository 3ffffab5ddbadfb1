// One long bar for the hit points of all bosses together; behind it another slides down after each hit.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/component.h"
#include "engine/time/tween.h"

namespace engine {
class Label;
class Rect;
}  // namespace engine

namespace ZD {

class Boss;
class GameUnit;

class UIHPBossBar : public engine::Component {
 public:
  // All players wear it down together: its hit points are the battle's to tell.
  struct WorldBoss {
    engine::Ref<Boss> boss;
    float maxHp = 0;  // of the season
    std::function<float()> currentHp;
  };

  engine::Ref<engine::Rect> PreviousHPBar, CurrentHPBar;
  float Speed = 50;                       // of the slide at least, in units of width a second
  float MinLength = 20, MaxLength = 340;  // without hit points, and with all
  std::vector<engine::Ref<Boss>> Bosses;
  WorldBoss worldBoss;  // with it, the others don't count

  void ShowHPBar();

  void Fields(engine::FieldList& f) override;

 private:
  void OnHpChange();
  void OnABossDie(GameUnit& unit);
  void ShowPercent();
  float CurrentHP() const;
  float Length() const { return MinLength + (TotalHP > 0 ? (MaxLength - MinLength) * CurrentHP() / TotalHP : 0); }

  engine::Ref<engine::Label> percentText;  // of the world boss
  float TotalHP = 0;
  bool firstTime = true;  // the world boss's first change doesn't slide
  engine::Tween hpBarTween;
};

}  // namespace ZD
