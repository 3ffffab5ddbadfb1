// Fish, ducks and rats. Nothing can hit them, and they hurt nobody.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

// Darts about near its place, and glides the second half of each way.
class DecorFish : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  std::string IdleString, SwimString, ActionString;
  float moveSpeed = 1;
  engine::Curve speedCurve;
  float minActionTime = 0, maxActionTime = 0;
  engine::Vec3 minPos{-1, -1}, maxPos{1, 1};

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  engine::Routine Swim(engine::Vec3 startPos);
};

// Swims its way, to and fro or in laps, and stops now and then to eat.
class DuckSwimming : public engine::Component {
 public:
  enum class MoveType { Linear, Circle };

  engine::Ref<engine::Animator> anim;
  std::string deltaX, deltaY;             // numbers that tell where it heads
  std::string triggerString, swimString;  // to eat, and to swim on
  std::vector<engine::Vec3> Path;         // from where it stands
  MoveType moveType = MoveType::Linear;
  float moveSpeed = 1;
  engine::Curve moveCurve;
  float minSwimTime = 1, maxSwimTime = 3, minEatTime = 1, maxEatTime = 3;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void MoveOn();
  engine::Routine EatNowAndThen();

  std::vector<engine::Vec3> pathToMove;
  struct Life {
    engine::Vec3 lastPos;
    int idMove = 1, turn = 1;
  } life;
};

// First a pair of eyes in the dark, then it runs.
class DecorRat : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Animator>> ratAnims;
  std::string showTrigger = "Show", runTrigger = "Run";
  engine::Ref<engine::SpriteRenderer> eyeRenderer;
  engine::Vec3 endPos;  // from where it stands
  float moveSpeed = 2, moveSpeedRandompercent = 0.3f;
  float animDelay = 0.5f;

  void Show();
  void Run();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Flee();
};

// Its rats look out one by one as chance wills, and flee one by one as they are listed.
class RatController : public engine::Component {
 public:
  std::vector<engine::Ref<DecorRat>> listRats;
  float minInterval = 0, maxInterval = 0;
  float startDelay = 0, timeWaitToRun = 0;

  void Go() { Run(Startle()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Startle();
};

}  // namespace ZD
