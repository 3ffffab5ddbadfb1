// What stays for a while where something has fallen, and what puts it there.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/object.h"
#include "game/effects/base_effect.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class GameUnit;

// Shows effects where its unit dies.
class UnitEffect_Die : public engine::Component {
 public:
  engine::Ref<GameUnit> gameUnit;
  std::vector<engine::Ref<engine::Object>> listEffect;
  engine::Ref<engine::Object> singleEffect;  // in place of the list: one that plays by itself
  bool customScale = false;
  float scaleMutiplier = 1;

  virtual void PlayEffect();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  engine::Object& Show(const engine::Object& effect) const;
};

// Lies there for half its time, then takes all of it to fade.
class DieFadeEffect : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> Renderer;
  float TimeToDestroy = 3;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Fade()); }

 private:
  engine::Routine Fade();
};

// The same for a tower, whose platform is free once it has gone.
class TowerDieEffect : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> Renderer;
  float TimeToDestroy = 3;
  std::function<void(GameUnit* platform)> OnDestroyCallback;  // none for one that is destroyed by then

  void Show(GameUnit& platform);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Fade(engine::Ref<GameUnit> platform);
};

// The rubble of an obstacle, with a few bursts. It stays until it is given back.
class SpriteFxObstacle : public BaseEffect {
 public:
  engine::Ref<engine::SpriteRenderer> spriteRenderer;
  bool canRandomRotate = true;  // mirrors it by chance
  std::vector<engine::Ref<AnimationEffect>> animationEffect;
  int minEffect = 1, maxEffect = 3;
  engine::Box Bound{{0, 0}, {1, 1}};  // of the bursts, in the world

  void Play(const engine::Vec3& position) override;

  void Fields(engine::FieldList& f) override;
};

// Stays on what burns.
class FxSmokeAndFire : public engine::Component {
 public:
  engine::LifeRef<engine::Object> Parent;  // once that is gone, it stays where it is
  engine::Vec3 Offset;
  float DestroyTime = 0;  // seconds; 0 until it is given back

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Expire()); }
  void OnFrame() override;

 private:
  engine::Routine Expire();
};

}  // namespace ZD
