/*
 * Launches a rocket that later breaks up, and scatters smaller ones over the ground near by.
 * RocketCollabWeapon plays its animation, then sends its rocket to a starting point, where the
 * chase begins. RocketCollabDieSkill runs a routine of its own that lobs RocketWhenDie shells one
 * after another. Each of those is given its settings by Setup, follows an arc to a marked place,
 * waits there and then deals its damage.
 */
#include "game/enemy/weapons/launchers/collab_rockets.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/bullets/explosives/ring_damage.h"

namespace ZD {

static const engine::Registered<RocketCollabWeapon> registeredWeapon;
static const engine::Registered<RocketCollabDieSkill> registeredSpares;
static const engine::Registered<RocketWhenDie> registeredRocket;

using engine::Vec2;

void RocketCollabWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Anim", Anim)("TimeWaitAnim", TimeWaitAnim).Required("fxPos", fxPos).Required("PosStart", PosStart);
  f("animationCurve", animationCurve)("fxShot", fxShot)("ScaleFx", ScaleFx)("RotationFx", RotationFx);
  zigZag.Fields(f);
  f("RotateAcceleration", RotateAcceleration)("StartRotateAcceleration", StartRotateAcceleration);
  f("speedChase", breakUp.SpeedPhaseEnd)("TimeChase", breakUp.TimeOfChase)("layer", breakUp.Layers);
  f("NumOfBreak", breakUp.NumOfBreak)("AngleAll", breakUp.AngleAll)("ScaleRocketBreak", breakUp.ScaleRocketBreak);
  f("TimeWaitBreak", breakUp.TimeWaitBreak)("OffsetWaitMini", breakUp.OffsetWaitMini);
}

void RocketCollabWeapon::PlayAnim() {
  if (Anim) Anim->Play("Attack");
}

void RocketCollabWeapon::PlayFxNew() {
  if (fxShot) Utils::Spawn(*fxShot, fxPos->transform.Position(), RotationFx.z).transform.SetLocalScale(ScaleFx);
}

// The muzzle's position is read after the wait, so the rocket leaves from where the muzzle is by
// then.
engine::Routine RocketCollabWeapon::Launch() {
  PlayAnim();
  co_await engine::Seconds(TimeWaitAnim);
  PlayFxNew();
  auto& rocket = Spawn<RocketCollabSoldier>(fxPos->transform.Position(), angle);
  // Both setups come before the move, since its end starts the chase. The move is timed by
  // bulletSpeed, so a farther PosStart takes longer to reach.
  rocket.SetUpRocket(zigZag);
  rocket.SetUpRotate(RotateAcceleration, StartRotateAcceleration, breakUp);
  engine::MoveTo(rocket.transform, PosStart->transform.Position(), engine::AtSpeed(bulletSpeed))
      .Ease(animationCurve)
      .OnComplete({&rocket, [&rocket] { rocket.PhaseChase2(); }});
}

void RocketCollabDieSkill::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("QuantityBullet", QuantityBullet)("TimeWaitBullet", TimeWaitBullet).Required("fxPos", fxPos);
  f("RadiusFire", RadiusFire)("OffsetHeightMin", OffsetHeightMin)("OffsetHeightMax", OffsetHeightMax);
  f("animationCurveCrack", animationCurveCrack)("Waittime", Waittime)("RadiusDamage", RadiusDamage);
  f("MultiDamage", MultiDamage)("Layers", Layers)("parent", parent);
}

// The routine runs apart from this object and gets the muzzle's position once, so all shells leave
// from the same point even if the skill moves on.
void RocketCollabDieSkill::Attack() {
  if (object.IsActiveInScene()) engine::RunApart(Scatter(*this, fxPos->transform.Position()));
}

// Static, with the skill held by a Ref, because the skill may vanish during a wait. The Ref is
// tested before each shell and again at the end, and the scattering just ends when it is empty.
engine::Routine RocketCollabDieSkill::Scatter(engine::Ref<RocketCollabDieSkill> skill, Vec2 from) {
  for (int i = 0; skill && i < skill->QuantityBullet; ++i) {
    skill->Lob(from);
    co_await engine::Seconds(engine::RandomFloat(0, skill->TimeWaitBullet));
  }
  if (skill && skill->parent) skill->object.SetParent(skill->parent.Get());
}

void RocketCollabDieSkill::Lob(Vec2 from) {
  const Vec2 landing = from + engine::RandomInCircle(RadiusFire);
  // The peak lies above the midpoint: from (0, 0) to (4, 2) with a height of 3 it is (2, 4).
  const Vec2 peak = (from + landing) / 2 + Vec2(0, engine::RandomFloat(OffsetHeightMin, OffsetHeightMax));
  auto* rocket = SpawnBullet(from).Get<RocketWhenDie>();
  // A bullet template without a RocketWhenDie gets no arc.
  if (!rocket) return;
  // Must come before the flight, which reads the speed, the radius and the wait stored here.
  rocket->Setup(RadiusDamage, MultiDamage, Layers, Waittime, *this);
  rocket->AttackToPos({peak, landing}, animationCurveCrack);
}

void RocketWhenDie::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f("landingMark", landingMark)("FxExplode", FxExplode)("ScaleOffset", ScaleOffset);
  f("ExplosionDespawn", ExplosionDespawn);
}

void RocketWhenDie::Setup(float radius, float damageFactor, engine::LayerMask layers, float wait, Weapon& firedBy) {
  weapon = firedBy;
  Layers = layers;
  RadiusTakeDamage = radius;
  MultiTakeDamageEnemy = damageFactor;
  WaitAlertTime = wait;
  bulletSpeed = firedBy.bulletSpeed;
}

void RocketWhenDie::PlayFxExplode() {
  if (FxExplode) Utils::Spawn(*FxExplode, transform.Position()).transform.SetLocalScale(ScaleOffset);
}

// The path and the curve are taken by value, because the routine outlasts the call that starts it.
engine::Routine RocketWhenDie::Fly(engine::Waypoints path, engine::Curve ease) {
  const float length = engine::Path(transform.Position(), path, engine::EPath::CatmullRom).Length();
  // A speed of 0 would divide by zero, so the flight then takes no time and the shell is at its
  // landing place at once.
  const float seconds = bulletSpeed > 0 ? length / bulletSpeed : 0;
  // The mark covers both flight and wait: 12 units at a speed of 6 with a wait of 0.5 make 2.5 s.
  // Being a local of the routine, it lives until the shell has exploded.
  const Mark mark(landingMark, path.back(), RadiusTakeDamage, seconds + WaitAlertTime);
  engine::Tween flight = engine::MoveAlong(transform, path, engine::EPath::CatmullRom, seconds).Ease(ease);
  FaceAhead(flight, transform, 0.3f);
  co_await flight;
  co_await engine::Seconds(WaitAlertTime);
  PlayFxExplode();
  // One ring of the full radius, centred where the shell is now.
  DamageInRings(transform.Position(), {{.Radius = RadiusTakeDamage}}, damage, Layers, Shooter(), MultiTakeDamageEnemy);
  ExplosionDespawn.Raise();
  // Comes last, as the steps before it still use the shell's position and events.
  Despawn();
}

}  // namespace ZD
