/*
 * Runs the player's vehicle during a battle: its passive effects, looks, shots and driving.
 * OnCreated fetches the sibling components that later methods use without a check, so it has to
 * come first. OnFrame lets the passives work while the battle runs, and OnStep turns the push of
 * the stick into velocity and heading; both hold off until IsInitialize is set. Passives live in
 * lstAction, the template's own also in ownActions, and timed calls in disposables, which
 * OnDisabled clears.
 */
#include "game/vehicle/base_tank.h"

#include <algorithm>
#include <utility>

#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "game/core/game_manager.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/effects/base_effect.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/passives/base_tank_action.h"
#include "game/vehicle/switch_tank_human_controller.h"
#include "game/vehicle/tank_animation.h"
#include "game/vehicle/tank_movement.h"
#include "game/vehicle/tank_range.h"
#include "game/vehicle/tank_shot.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

static const engine::Registered<BaseTank> registered;

void BaseTank::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("bodyGround", bodyGround)("bodyWater", bodyWater)("parentGun", parentGun)("gun", gun);
  f("vetXeJeep", vetXeJeep)("fxVetNuoc", fxVetNuoc)("range", range);
  f("fxRevival", fxRevival)("fxAfterRevival", fxAfterRevival)("fxSoundRevival", fxSoundRevival)("effectDie", effectDie);
  f("tankParts", tankParts)("humanParts", humanParts)("fxSwichCar", fxSwichCar);
  f("radiusColliderDefault", radiusColliderDefault)("radiusColliderWater", radiusColliderWater);
}

void BaseTank::OnCreated() {
  GameUnit::OnCreated();
  tankAnimation = Get<TankAnimation>();
  tankMovement = Get<TankMovement>();
  tankShot = Get<TankShot>();
  body = Get<engine::Body>();
  object.Collect(ownActions, true);
  Messages::CHANGE_HUMAN_TANK.Listen(this, &BaseTank::SwitchTankHuman);
}

void BaseTank::OnDisabled() {
  GameUnit::OnDisabled();
  disposables.Clear();
  immortalUntil = 0;  // its timer has gone
}

EAnimationState BaseTank::StateAnimation() const { return tankAnimation->State; }
float BaseTank::CurrentAngle() const { return tankMovement->Angle(); }

// --- Passives

void BaseTank::InitActions() {
  // Starts the passives over: what others added is released, while the template's own are
  // installed afresh. Swapping the list out first lets a Release change lstAction without
  // upsetting the walk.
  for (const auto& action : std::exchange(lstAction, {}))
    if (action && std::ranges::count(ownActions, action.Get()) == 0) action->Release();
  for (BaseTankAction* action : ownActions) AddAction(*action);
}

void BaseTank::AddAction(BaseTankAction& action) {
  // Runs before the action joins the list, so one that it adds from within Install stands ahead of
  // it.
  action.Install(*this);
  lstAction.emplace_back(action);
}

// Taken out of ownActions as well, so that a later InitActions does not install it again.
void BaseTank::ReleaseAction(BaseTankAction& action) {
  std::erase(ownActions, &action);  // its place in lstAction stays, empty: OnFrame may be walking that
  action.Release();
}

void BaseTank::ReleaseAllAction() {
  for (const auto& action : std::exchange(lstAction, {}))
    if (action) ReleaseAction(*action);
}

void BaseTank::AddAction_TimeCounter(const Call& start, Call complete, float seconds) {
  if (start) start();
  if (complete) disposables.Add(engine::After(seconds, {this, std::move(complete)}));
}

void BaseTank::AddActionEveryUpdate(const Call& start, Call each, engine::ERoutinePhase phase) {
  if (start) start();
  disposables.Add(engine::EachFrame({this, std::move(each)}, phase));
}

// An event added to the class belongs in this list too, or a listener that has gone could still be
// called.
void BaseTank::RemoveListener(const void* listener) {
  EventKillUnit.RemoveAll(listener);
  EventAttackUnit.RemoveAll(listener);
  EventReceiveDamage.RemoveAll(listener);
  EventChangeStateAnimation.RemoveAll(listener);
  StartShootUnitSameTarget.RemoveAll(listener);
  ResetEventShootUnitSameTarget.RemoveAll(listener);
}

void BaseTank::OnFrame() {
  if (!IsInitialize || !BattleTargets::IsRunning()) return;
  // The size is read anew each round and the list is reached by index, since growing may move its
  // storage; a newcomer gets its first update in the same frame.
  for (size_t i = 0; i < lstAction.size(); ++i)  // one may add another
    if (lstAction[i]) lstAction[i]->OnUpdate();
}

// --- Its numbers during a battle

void BaseTank::UpdatePercentDamage(float percent) { unitAttribute.Damage.UpdateValuePercent(percent); }
void BaseTank::SetPercentDamage(float percent) { unitAttribute.Damage.SetValuePercent(percent); }
void BaseTank::SetValueBaseDamage(float value) { unitAttribute.Damage.SetValueCount(value); }
void BaseTank::AddPercentHP(float percent) {
  // The maximum comes first, for the current points are filled from its new value.
  unitAttribute.MaxHp.SetValuePercent(percent);
  unitAttribute.CurrentHp.SetValueCount(unitAttribute.MaxHp.Value());
}

// --- The map's start

static void Show(const engine::Ref<engine::Object>& part, bool on) {
  if (part) part->SetActive(on);
}

void BaseTank::StartPosition(float x, float y, float z) {
  transform.SetLocalPosition({x, y, z});
  for (const auto& drone : {droneShipLeft, droneShipRight})
    if (drone) drone->ResetState();
}

void BaseTank::ResetRotation() {
  for (const auto& part : {engine::Ref<engine::Object>(object), Icon, vetXeJeep, parentGun, bodyGround, bodyWater})
    if (part) part->transform.SetAngle(0);
  for (const auto& drone : {droneShipLeft, droneShipRight})
    if (drone) drone->ResetState();
}

void BaseTank::SetUpMapWater(bool isWater) {
  Show(bodyWater, isWater);
  tankAnimation->SetAfloat(isWater);
  // Without a water body the ground body serves as Icon on water too.
  Icon = isWater && bodyWater ? bodyWater : bodyGround;
  if (auto* circle = dynamic_cast<engine::CircleCollider*>(HitCollider2D.Get()))
    circle->SetRadius(isWater ? radiusColliderWater : radiusColliderDefault);
}

void BaseTank::ActiveEffectVetXe(bool on) { Show(vetXeJeep, on); }
void BaseTank::ActiveFxVetNuoc(bool on) { Show(fxVetNuoc, on); }

// --- The captain on foot

void BaseTank::SwitchTankHuman() {
  const bool human = GameManager::IsHumanSelect();
  if (fxSwichCar) {
    Utils::Spawn(*fxSwichCar, transform.Position(), 0, &object).Play(transform.Position());
    SoundManager::PlaySoundFx(fxSoundRevival);
  }
  isHuman = human;
  for (const auto& part : tankParts) part->SetActive(!human);
  for (const auto& part : humanParts) part->SetActive(human);
  tankAnimation->Restart();
}

// --- Shooting and driving

void BaseTank::Shot() {
  if (!canShoot) return;
  tankAnimation->Shot(mainWeapon->Angle, mainWeapon->kick);
  mainWeapon->Shot();
}

void BaseTank::OnStep() {
  const bool drives =
      IsInitialize && canMove && tankMovement->IsTouching() && BattleTargets::Current().State != GameState::Ready;
  // Set to zero when it does not drive, or the body would keep its last velocity and slide on. The
  // direction is normalised because SpeedFor already accounts for the push's length.
  body->velocity = drives ? tankMovement->Direction().Normalized() * SpeedFor(tankMovement->Length()) : engine::Vec2();
  if (!drives) return;
  const float angle = tankMovement->Angle();
  for (const auto& part : {Icon, vetXeJeep, bodyGround})
    if (part) {
      part->transform.SetAngle(angle);
      part->transform.Jump();  // what is seen of it turns by its own weight
    }
}

// A light push gathers speed.
float BaseTank::SpeedFor(float push) {
  constexpr float LIGHT = 30;
  const float speed = MoveSpeed();
  if (push > LIGHT) {
    isCustomSpeed = false;
    return speed;
  }
  // At a speed of 5 a light push starts from 2.5 and gains 0.1 a step: 2.6 in the first, about 5
  // after 25. A push above 30 gives the full 5 at once and makes the next light one begin at half
  // again; OnStep does not reset this when the stick is let go.
  if (!isCustomSpeed) movespeedCustom = 0.5f * speed;
  isCustomSpeed = true;
  if (movespeedCustom < speed) movespeedCustom += 0.02f * speed;
  // Matters when MoveSpeed has dropped below what was gathered.
  return std::min(movespeedCustom, speed);
}

void BaseTank::ChangeAnimation(EAnimationState state) {
  // Goes out before tankAnimation is told of the new state, so listeners can still read the old
  // one through StateAnimation. While the state stays the same nothing is raised.
  if (state != tankAnimation->State) EventChangeStateAnimation.Raise(state);
}
void BaseTank::OnMoving() {
  ChangeAnimation(EAnimationState::Move);
  tankAnimation->Moving();
}
void BaseTank::OnIdle() {
  ChangeAnimation(EAnimationState::Idle);
  tankAnimation->Idle();
}

void BaseTank::Pause() {
  GameUnit::Pause();
  tankAnimation->Pause();
}
void BaseTank::Resume() {
  GameUnit::Resume();
  tankAnimation->Resume();
}

}  // namespace ZD
