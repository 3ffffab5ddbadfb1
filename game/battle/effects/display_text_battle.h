// A number that rises or hops from where something happened, and is gone.
#pragma once

#include <string_view>

#include "engine/time/curve.h"
#include "game/effects/base_effect.h"

namespace engine {
class Label;
class WorldText;
}  // namespace engine

namespace ZD {

// How far a text hops; each a least and a most.
class AnimatedJumpText : public engine::Component {
 public:
  engine::Vec2 MinMaxValueHeight{1, 2}, MinMaxValueWidth{0.5f, 1}, MinMaxValueJumpPower{0.2f, 1};
  engine::Vec2 MinMaxValueStartPos_x{-0.15f, 0.15f}, MinMaxValueStartPox_y{0.2f, 0.3f};
  engine::Curve curve;
  void Fields(engine::FieldList& f) override;
};

class DisplayTextBattle : public BaseEffect {
 public:
  engine::Ref<engine::WorldText> textUI;
  engine::Ref<engine::Label> textDesc;     // for texts on the interface
  engine::Ref<AnimatedJumpText> jumpText;  // without it the text rises
  engine::Ref<engine::Animator> animator;  // as long as its state lasts

  void InitValue(std::string_view prefix, float value);  // to the nearest whole number
  void InitString(std::string_view value);
  void Play(const engine::Vec3& position) override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;
};

}  // namespace ZD
