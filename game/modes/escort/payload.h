// The truck of an escort. It follows the vehicle at a distance, slows down when it is hit, and keeps the battle's
// clock. Its nose is its -x axis. One stands on each of the escort's maps.
#pragma once

#include "game/core/clock/manager_timer.h"
#include "game/core/sole.h"
#include "game/units/game_unit.h"

namespace engine {
class ParticleSystem;
class Skeleton;
}  // namespace engine

namespace ZD {

class AnimationEffect;
class PayloadAmbush;
class UpdateHPBar;

class Payload : public GameUnit {
 public:
  enum class EStateAnimation { None, Idle, MoveFront, MoveBack, Die };
  static inline Sole<Payload> Instance;

  float TimeRemain() { return static_cast<float>(timers.Get(TIME_OUT).Remain()); }  // -1 before the start, and after
  void EndRoad() { isEndRoad = true; }  // it rolls on, though the battle is over
  void SetBaseHp(float baseHp);
  EStateAnimation StateAnimation() const { return stateAnimation; }

  using GameUnit::TakeDamage;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;  // only while the clock runs
  void AddCurrentHp(float hp) override;                                          // sets them
  void Die() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnStarted() override;
  void OnStep() override;
  void OnFrame() override;
  void OnHit(const engine::Contact& contact) override;

 private:
  static constexpr const char *TIME_OUT = "TIME_OUT", *RESTORE_SPEED = "RESTORE SPEED";

  void StartClock();
  void Follow(const engine::Vec3& vehicle);
  float TurnAwayFrom(const engine::Vec3& vehicle);  // answers how far it was off, in degrees
  void Animate(EStateAnimation state);
  void OnClipEnd(int track);
  void ShowHp();

  engine::Ref<engine::Skeleton> anim;
  engine::Ref<UpdateHPBar> hpBar;
  engine::Ref<engine::ParticleSystem> psVetXe;  // its exhaust
  engine::Ref<AnimationEffect> psExplosion;
  engine::Ref<engine::Object> animGunObject;
  engine::Ref<PayloadAmbush> ambush;
  float timer = 0;  // seconds until it sets off and the clock starts

  // From the table.
  float MoveSpeed = 0, RotateSpeed = 0;  // units a second, degrees in a sixtieth of one
  float StopRange = 2, MoveRange = 3;    // of the vehicle: nearer it stops, and so far it must be to start again
  float MaxSpeedRange = 5, MaxStopRange = 8;
  float Slow = 0.7f, SlowTime = 1;  // its pace after a hit, and for how long

  ManagerTimer timers;
  EStateAnimation stateAnimation = EStateAnimation::None;
  float ScaleSpeed = 1;
  bool isMoving = false, isEndRoad = false, hasClock = false;
};

}  // namespace ZD
