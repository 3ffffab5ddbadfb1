// The bar that hangs on a unit all the time, with its hit points as a number.
#pragma once

#include "engine/core/asset.h"
#include "game/enemy/hits/enemy_hp_bar.h"

namespace engine {
class Picture;
class Rect;
class WorldText;
}  // namespace engine

namespace ZD {

class GameUnit;

class HPBar : public EnemyHPBar {
 public:
  engine::Ref<GameUnit> cachedUnit;    // the one above it unless said
  void SetTargetUnit(GameUnit& unit);  // follows it from now on
  void HideNumber();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

 private:
  void ShowHp();

  bool isUseImage = false;  // the bar is imgHpBar, not a sprite
  engine::Ref<engine::Rect> imgHpBar;
  float originalWidth = 0;  // of imgHpBar, when full
  engine::Vec2 offset;      // from its unit
  engine::Ref<engine::WorldText> labelCurrentHp;
  engine::Asset<engine::Picture> goodPicture, lowPicture;  // the second when little is left
  float shownHp = -1, shownFull = -1;
};

}  // namespace ZD
