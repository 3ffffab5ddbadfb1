// Harmless animals, and one that isn't quite.
#pragma once

#include <string>

#include "engine/core/bus.h"
#include "engine/core/math.h"
#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

namespace Messages {
inline constexpr engine::Message<GameUnit&> CritterHit{"CritterHit"};  // by the player, in the campaign
}  // namespace Messages

// A hen: some time after it met the player it has seen enough, and runs off the map.
class ChickenController : public engine::Component {
 public:
  engine::Ref<GroundEnemy> unit;       // on the same object unless said
  engine::Ref<engine::Object> Scare;   // the mark of its fright; its behaviour shows it
  float MaxSpeed = 5;                  // when it runs off
  engine::Vec3 positionOut;            // whither, from where it is then
  float timeAlive = -1;                // seconds from the meeting on; 0 and less: it stays
  engine::Ref<engine::Animator> Anim;  // its own unless said; gets its way in these two numbers:
  std::string MoveX = "MoveX", MoveY = "MoveY";

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  void RunOff();
  float timer = 0;
  bool behaviourActive = true, meetPlayer = false;
};

// The same, and in no hurry.
class SheepController : public ChickenController {
 public:
  SheepController() { MaxSpeed = 1; }
};

// Hurts who touches it, and is gone.
class FrogController : public ChickenController {
 public:
  engine::Ref<GameUnit> Owner;  // on the same object unless said
  float stepDistance = 1;       // of its hops

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Ref<Enemy> enemy;
};

// Counts an animal for the bonus level, unless it ran off by itself.
class OnChickenDieWayBonus : public engine::Component {
 public:
  engine::Ref<GroundEnemy> unit;  // on the same object unless said

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void Count() { Messages::CritterHit.Send(*unit); }
};

}  // namespace ZD
