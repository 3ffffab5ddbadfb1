// A vent on a boss's part: while the vehicle stands near, it blows poison out of one nozzle after another.
#pragma once

#include <vector>

#include "game/enemy/zones/mark.h"

namespace engine {
class Animator;
}

namespace ZD {

class BossKillZone;
class BossPart;
class GameUnit;

class SmokePosMini : public engine::Component {
 public:
  engine::Ref<GameUnit> Unit;   // who hurts
  engine::Ref<BossPart> Owner;  // it works while this lives
  std::vector<engine::Ref<engine::Object>> point;
  std::vector<engine::Ref<engine::Animator>> Anim;  // one for each nozzle
  engine::Ref<BossKillZone> killZone;
  bool EnableTriggerStay = false;  // it works at all
  float dame = 20, timeAttack = 3;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnFrame() override;
  void OnDisabled() override { blown.Hide(); }

 private:
  void Blow();
  void Trigger(std::string_view state);

  bool isHitPlayer = false, canActive = true;
  float timer = 0;
  size_t nozzle = 0;
  Mark blown;
};

}  // namespace ZD
