// Smoke that blinds: the cloud says so while the vehicle is inside, and the battle draws a veil around the vehicle.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class SmokeBlindController : public engine::Component {
 public:
  float TimeExist = 5;

  static void Spawn(const engine::Object& cloud, engine::Vec2 place, float seconds);
  void Setup(float time);  // without this it stays
  void BlindPlayer();
  void ExitBlindPlayer();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  engine::Routine Lift();
};

class BlindController : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> spriteBlackMark;  // the veil
  float TimeToBlind = 0.5f, TimeExitBlind = 0.5f;
  float Darkness = 1;                      // of the closed veil
  engine::Ref<engine::Object> SmokeChase;  // clings to the vehicle meanwhile
  bool Rotate = false;                     // both turn with that

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override { checkFollow = false; }

 private:
  void Follow();
  void BlindIn();
  engine::Routine BlindOut();
  engine::Tween& Fade(float alpha, float seconds);

  engine::LifeRef<engine::Object> SmokeChaseSpawn;
  engine::Tween tweener;
  bool checkFollow = false;
  bool BlindDone = false;  // the veil has closed
};

}  // namespace ZD
