// A big torpedo that runs to a place and bursts there into small ones, which spread, chase and rush.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace ZD {

class Weapon;

// The three stages of a small torpedo.
struct MiniTorpedoRun {
  float SpeedMiniTorpado = 2, SpeedMiniTorpadoWhenChase = 2, SpeedMiniTorpadoWhenRush = 2;
  float TimeToChase = 2, TimeOfChase = 3;

  void Fields(engine::FieldList& f);
};

// Drives the Boss13RocketMini beside it: pushes it straight on, then lets it steer. Hitting and ending are the
// rocket's.
class Boss13TorpadoBullet : public engine::Component {
 public:
  // The direction's length multiplies the first speed.
  void SetDirection(engine::Vec2 direction, const MiniTorpedoRun& run, engine::Object* chased);

 private:
  engine::Routine Drive(engine::Vec2 direction, MiniTorpedoRun run, engine::LifeRef<engine::Object> chased);
};

// Hurts nobody itself. It swells on its way, and shrinks before it bursts.
class Boss13TorpadoSpawn : public engine::Component {
 public:
  engine::Ref<Boss13TorpadoBullet> TorpadoMini;
  std::vector<engine::Ref<engine::Object>> TargetToDebug;  // where each small one heads; no more leave than these
  int QuantityBullet = 5;
  MiniTorpedoRun mini{.SpeedMiniTorpado = 5};
  float SpeedTorpado = 5;                                   // half the units a second
  float offSetScale = 1, MaxScale = 1.3f, MinScale = 0.7f;  // it grows by offSetScale a second
  float DelayToHide = 10;                                   // after the launch, burst or not
  engine::Ref<engine::Object> icon;                         // looks down
  engine::Ref<engine::Object> fxChamNuoc;                   // the splash
  float TimeExist = 0.6f;                                   // of the splash, in seconds

  void MoveTo(engine::Object& targetMove, int quantity, engine::Object* chased, Weapon* owner, float damage);
  void AttackTorpadoMini();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { icon->SetActive(true); }

 private:
  engine::Routine Travel(engine::LifeRef<engine::Object> targetMoveTo);
  void Swell(float shareLeft);
  void AttackNew(int index);
  void PlayFx();

  engine::LifeRef<engine::Object> TargetOwner;
  engine::Ref<Weapon> ThisOwner;
  float DameBullet = 0;
};

}  // namespace ZD
