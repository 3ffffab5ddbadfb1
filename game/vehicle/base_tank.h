// The player's vehicle in a battle. It drives where the joystick says and shoots by itself at the best target in its
// range. What the player owns makes its numbers; whoever wants to know what it does listens to its events.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/time/timer.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/units/game_unit.h"
#include "game/vehicle/stats/bullet_stats.h"
#include "game/vehicle/stats/tank_stats.h"

namespace engine {
class Body;
class Sound;
}  // namespace engine

namespace ZD {

namespace Data {
struct BaseWeapon;
}

class BaseEffect;
class BaseTankAction;
class DroneShip;
class EquipmentResource;
class TankAnimation;
class TankMovement;
class TankInfo;
class TankRange;
class TankShot;
class TankWeapon;
enum class EAnimationState;

class BaseTank : public GameUnit {
 public:
  static constexpr float BASE_ATTACK_SPEED = 4, BASE_BULLET_SPEED = 5;

  // A fresh one for a battle, still without its numbers. None, with a line in the log, when its template is broken.
  static BaseTank* Instantiate(EVehicleId id);

  static BaseTank* Current();  // what the player drives in this battle

  // Reckons the numbers, takes the gun and begins to drive and shoot. Only then it counts as initialised.
  void Init() override;

  TankStats tankStats;
  BulletStats bulletStats;  // what its bullets do besides their damage
  float Damage() const { return unitAttribute.Damage.Value(); }
  float MoveSpeed() const { return unitAttribute.MoveSpeed.Value(); }
  float RangeAttack() const { return tankStats.AttackRange.Value(); }
  float AttackDelay() const { return 1 / tankStats.AttackSpeed.Value(); }  // seconds
  EAnimationState StateAnimation() const;
  float CurrentAngle() const;  // where it drives; 0 is up

  void UpdatePercentDamage(float percent);  // adds to the percentage
  void SetPercentDamage(float percent);
  void SetValueBaseDamage(float value);
  void AddPercentHP(float percent);  // sets the percentage and fills it up
  void AddPercentATK(float percent) { SetPercentDamage(percent); }
  void UpdateAttackPercentBonusStats(float percent) { bulletStats.UpdateAttackPercentBonusStats(percent); }

  // --- The map's start
  void StartPosition(float x, float y, float z);
  void ResetRotation();
  void SetUpMapWater(bool isWater);
  void ActiveEffectVetXe(bool on);  // its tracks on the ground
  void ActiveFxVetNuoc(bool on);    // its wake on the water

  // --- Hits, healing and coming back
  bool isImmortaling = false;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;  // by things without an owner
  void TakeDamage(float value, GameUnit* source) override;
  void TakeDamagePoision(float value, GameUnit* source, bool checkPoision);
  virtual void TakeTrueStrike(float value, GameUnit* source);  // can't be evaded
  void AddCurrentHp(float addHp) override;
  void Die() override;
  void Revival(float percentHp);              // of its full hit points; nothing hurts it for a while after that
  void SetImmortaling(bool on);               // off, a time that still runs goes on
  void SetImmortaling(bool on, float delay);  // and the other way round after the delay; of several times the longest
  std::function<float()> townAttack;          // if set, hits by towns do this damage instead of their own

  // --- Shooting
  void InitWeapon(const std::string& baseId);  // another gun in the middle of a battle; the range stays
  void Shot();
  bool CanShoot() const { return canShoot; }
  void SetCanShoot(bool on) { canShoot = on; }
  engine::Ref<TankWeapon> mainWeapon;
  float percentDamageOveride = 0, percentDamageOveridePerShot = 0;  // more for shots at the same target

  // --- Drones, one for each that the player wears
  engine::Ref<DroneShip> droneShipLeft, droneShipRight;
  void StartDroneShip(float seconds);  // they fly in and begin their work
  void ResetDrone();                   // takes them away

  // --- The captain on foot. He looks different, that is all.
  void SwitchTankHuman();  // as the player has chosen
  bool IsHuman() const { return isHuman; }

  // --- Driving
  bool canMove = true;
  void Pause() override;
  void Resume() override;

  // --- Passive effects, from this battle's beginning to its end
  void ExcuteSubStats(const std::string& text);  // during Init; what needs the gun waits for its end
  void AddAction(BaseTankAction& action);        // of its own object
  void ReleaseAction(BaseTankAction& action);
  void ReleaseAllAction();
  // Each runs `start` at once, if there is one, and the other until the vehicle is switched off.
  using Call = std::function<void()>;
  void AddAction_TimeCounter(const Call& start, Call complete, float seconds);
  void AddActionEveryUpdate(const Call& start, Call each, engine::ERoutinePhase phase = engine::ERoutinePhase::Frame);

  // --- What it tells
  engine::Event<GameUnit&> EventKillUnit, EventAttackUnit;   // by its bullets
  engine::Event<GameUnit*, float, bool> EventReceiveDamage;  // from whom, how much, and whether it counts as a hit
  engine::Event<EAnimationState> EventChangeStateAnimation;  // before the state changes
  engine::Event<GameUnit*> StartShootUnitSameTarget;         // each further shot at a target
  engine::Event<GameUnit*> ResetEventShootUnitSameTarget;    // the target that it no longer shoots at, if any
  void RemoveListener(const void* listener);                 // of all these

  // Parts of the template.
  engine::Ref<engine::Object> bodyGround, bodyWater, parentGun, gun;  // the gun's weapon hangs on the last
  engine::Ref<engine::Object> vetXeJeep, fxVetNuoc, fxRevival, fxAfterRevival;
  engine::Ref<TankRange> range;
  std::vector<engine::Ref<engine::Object>> tankParts, humanParts;  // what is seen of the vehicle, and of the captain

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDestroyed() override { ResetDrone(); }
  void OnStep() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  friend class TankMovement;

  // Its numbers and looks
  void SetupPositionWeapon(EVehicleId id);
  void Dress(const TankInfo& tank);
  void Wear(const EquipmentResource* item);
  void ApplySubStats(const std::string& text);
  void LoadDrones();
  void InitWeapon();
  void MountWeapon(const Data::BaseWeapon* base, const std::string& id);
  void InitActions();

  void Hurt(float value);
  float GetValueDamage(float value, GameUnit& source);
  float GetValueDamageNormal(float value, GameUnit& source);
  float GetValueDamageSurvival(EEnemyType kind) const { return Reduced(townAttack(), kind); }
  float Reduced(float value, EEnemyType kind) const;
  void GrowWithLoss(float lostHp);
  void CountLossAnew();
  void StayImmortal(float seconds);
  void EndRevivalImpportaling();

  void ChangeAnimation(EAnimationState state);
  void OnMoving();
  void OnIdle();
  float SpeedFor(float push);

  engine::Ref<TankAnimation> tankAnimation;
  engine::Ref<TankMovement> tankMovement;
  engine::Ref<TankShot> tankShot;
  engine::Ref<engine::Body> body;
  engine::Ref<BaseEffect> effectDie, fxSwichCar;
  engine::Asset<engine::Sound> fxSoundRevival;
  std::vector<engine::Ref<BaseTankAction>> lstAction;
  std::vector<BaseTankAction*> ownActions;  // from its template
  engine::Timer immortality;
  double immortalUntil = 0;           // game time
  bool staysImmortal = false;         // also when that time is up: a shield stands, or the battle is over
  engine::TimerGroup disposables;     // end when it is switched off
  std::vector<std::string> heldBack;  // substats that wait for the gun
  float radiusColliderDefault = 0.5f, radiusColliderWater = 0.6f;
  bool canShoot = true, isHuman = false;
  float movespeedCustom = 0;  // of a light push, which gathers speed
  bool isCustomSpeed = false;
};

}  // namespace ZD
