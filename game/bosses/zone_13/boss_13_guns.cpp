/*
 * Runs the attacks of three guns and copies one shared set of numbers into them. The turning gun
 * has two routines side by side, one that turns it and one that fires, joined by checkShot. The
 * torpedo gun aims for a while, then sends torpedoes at set intervals and hands its settings to
 * each as it spawns. Boss13CustomSkill writes over the guns' own fields, so a number it covers has
 * to be changed there.
 */
#include "game/bosses/zone_13/boss_13_guns.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

static const engine::Registered<Boss13GunNormal> registeredNormal;
static const engine::Registered<Boss13GunRotationShot> registeredRotation;
static const engine::Registered<Boss13GunTorpedo> registeredTorpedo;
static const engine::Registered<Boss13CustomSkill> registeredTuning;

static void PlayAnim(const engine::Ref<engine::Animator>& anim) {
  if (anim) anim->Play("Attack");
}

void Boss13GunNormal::AttackNew() {
  Fire(Muzzle(), bulletSpeed, DrawAngle());
  PlayAnim(anim);
}

// --- Turning fire

void Boss13GunRotationShot::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  f("SpeedRotation", SpeedRotation)("QuantityLoop", QuantityLoop)("LeftRight", LeftRight);
  f("SpeedBulletSkill2", SpeedBulletSkill2)("TimeShot", TimeShot)("offSetAngleRandom", offSetAngleRandom);
  f("TimeDelayWarning", TimeDelayWarning)("ListAim", ListAim)("anim", anim)("WarningAnim", WarningAnim);
}

void Boss13GunRotationShot::Attack() {
  Stop();
  if (ListAim) ListAim->Deactivate();
  Run(AttackWithWarning());
}

void Boss13GunRotationShot::Stop() {
  Boss13GunController::Stop();
  // A routine stopped during its warning never gets to put out the lamp itself.
  ShowWarning(false);
}

void Boss13GunRotationShot::ShowWarning(bool show) {
  if (!WarningAnim) return;
  WarningAnim->object.SetActive(show);
  if (show) WarningAnim->Play("WarningLight");
}

engine::Routine Boss13GunRotationShot::AttackWithWarning() {
  ShowWarning(true);
  co_await engine::Seconds(TimeDelayWarning);
  ShowWarning(false);
  // Has to be set before the turn is started, since RotationShot clears it at its end. Set
  // afterwards, it could undo the end of a very short turn, and the firing would not stop.
  checkShot = true;
  Run(RotationShot());
  // Tested before the wait and not after it, so a shot whose wait had begun when the turn ended is
  // still fired.
  while (checkShot) {
    co_await engine::Seconds(TimeShot);
    PlayFx();
    PlayAnim(anim);
    OnStartAttack.Raise(*this);
    bulletSpeed = SpeedBulletSkill2;
    // The offset is the same for all shots, not drawn at random, and counts just when the gun uses
    // its parent's rotation.
    Fire(Muzzle(), bulletSpeed, FiringAngle() + (useParentRotation ? offSetAngleRandom : 0));
  }
}

engine::Routine Boss13GunRotationShot::RotationShot() {
  // Two loops are 720 degrees; at a SpeedRotation of 30, which makes 60 degrees a second, they
  // take 12 s. The speed must be above zero, because turned has to count up to the end; the
  // direction comes from LeftRight.
  for (float turned = 0; turned < QuantityLoop * 360;) {
    co_await engine::NextFrame();
    const float step = SpeedRotation * 2 * engine::DeltaTime();
    turned += step;
    transform.Turn(LeftRight ? -step : step);
  }
  checkShot = false;
}

// --- Torpedoes

void Boss13GunTorpedo::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  f.Require("HeadWeapon");
  f("attackNumb", attackNumb)("QuantityBullet", QuantityBullet)("TimeDelayAiming", TimeDelayAiming);
  f("attackDelay", attackDelay)("SpeedBigTorpado", SpeedBigTorpado)("MinScale", MinScale)("MaxScale", MaxScale);
  f.Required("TargetToShot", TargetToShot).Required("amingController", amingController)("anim", anim);
  mini.Fields(f);
}

engine::Routine Boss13GunTorpedo::Salvo() {
  // Aiming stays on until the last delay is over, so the gun can follow the vehicle between
  // torpedoes.
  amingController->Active();
  co_await engine::Seconds(TimeDelayAiming);
  for (int currentAttack = 0; currentAttack < attackNumb; ++currentAttack) {
    AttackNew();
    co_await engine::Seconds(attackDelay);
  }
  amingController->Deactivate();
}

void Boss13GunTorpedo::AttackNew() {
  engine::Object* vehicle = OwnerTarget();
  // Without a vehicle this torpedo is left out, but Salvo still waits its delay and tries the
  // next.
  if (!vehicle) return;
  const engine::Vec2 head = HeadWeapon->transform.Position();
  const float distance = (head - vehicle->transform.Position()).Length();
  // The distance is the vehicle's but the direction is the gun's own, so a gun that is not yet in
  // line misses to the side. At a local angle of 0 and a distance of 4, the mark lies 4 below the
  // head.
  TargetToShot->transform.SetPosition(head + engine::Direction(transform.LocalAngle() - 90) * distance);
  PlayFx();
  PlayAnim(anim);
  OnStartAttack.Raise(*this);
  auto& torpedo = Utils::Spawn(*bulletTemplate, head).Need<Boss13TorpadoSpawn>();
  // The torpedo needs all its settings before MoveTo sends it off.
  torpedo.SpeedTorpado = SpeedBigTorpado;
  torpedo.mini = mini;
  torpedo.MinScale = MinScale;
  torpedo.MaxScale = MaxScale;
  torpedo.MoveTo(*TargetToShot, QuantityBullet, vehicle, this, damage);
}

// --- Their numbers

void Boss13CustomSkill::Fields(engine::FieldList& f) {
  SightedGunTuning::Fields(f);
  f("SkillNormal", SkillNormal)("SkillRotate", SkillRotate)("SpeedRotate", SpeedRotate)("QuantityLoop", QuantityLoop);
  f("SpeedBulletSkill4", SpeedBulletSkill4)("TimeBetweenShotSkill4", TimeBetweenShotSkill4);
  f("TimeDelayWarningSkill4", TimeDelayWarningSkill4)("SkillTorpado", SkillTorpado)("AttackNumb", AttackNumb);
  f("QuantityTorpadoMini", QuantityTorpadoMini)("AttackDelay", AttackDelay)("TimeDelaySkill6", TimeDelaySkill6);
  f("SpeedBigTorpado", SpeedBigTorpado)("MinScale", MinScale)("MaxScale", MaxScale)("Preview", Preview);
  mini.Fields(f);
}

void Boss13CustomSkill::OnEnabled() {
  SetSkill1();
  SetSkill4();
  SetSkill6();
}

void Boss13CustomSkill::SetSkill1() const {
  for (const auto& gun : SkillNormal) Tune(*gun);
}

void Boss13CustomSkill::SetSkill4() const {
  for (const auto& gun : SkillRotate) {
    // RotationShot doubles this: 100 here turns the gun by 200 degrees a second, so two loops take
    // 3.6 s.
    gun->SpeedRotation = static_cast<float>(SpeedRotate);
    gun->QuantityLoop = QuantityLoop;
    gun->SpeedBulletSkill2 = SpeedBulletSkill4;
    gun->TimeShot = TimeBetweenShotSkill4;
    gun->TimeDelayWarning = TimeDelayWarningSkill4;
  }
}

void Boss13CustomSkill::SetSkill6() const {
  for (const auto& gun : SkillTorpado) {
    gun->attackNumb = AttackNumb;
    gun->attackDelay = AttackDelay;
    gun->QuantityBullet = QuantityTorpadoMini;
    gun->SpeedBigTorpado = SpeedBigTorpado;
    gun->mini = mini;
    gun->MinScale = MinScale;
    gun->MaxScale = MaxScale;
    gun->TimeDelayAiming = TimeDelaySkill6;
    // Set inside the loop, so with no torpedo guns listed the preview keeps its own number.
    if (Preview) Preview->QuantityBullet = QuantityTorpadoMini;
  }
}

}  // namespace ZD
