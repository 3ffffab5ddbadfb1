// A small bar that hangs on a unit and shows its hit points.
#pragma once

#include "engine/core/asset.h"
#include "engine/core/component.h"

namespace engine {
class Picture;
class SpriteRenderer;
class WorldText;
}  // namespace engine

namespace ZD {

class GameUnit;

class HPBar : public engine::Component {
 public:
  engine::Ref<GameUnit> cachedUnit;  // the one above it unless said

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnLateFrame() override;

 private:
  void Show(float hp, float full);

  engine::Ref<engine::SpriteRenderer> fullbar;
  engine::Ref<engine::WorldText> labelCurrentHp;  // none for a bar without a number
  engine::Asset<engine::Picture> lowPicture, goodPicture;
  float shownHp = -1, shownFull = -1;
};

}  // namespace ZD
