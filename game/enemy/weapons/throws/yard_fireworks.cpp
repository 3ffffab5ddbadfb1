/*
 * Launches shells from a building into its yard, in two patterns that share Lob. FireworkBarrack
 * starts launches at a fixed interval, each with its own delay and random landing place.
 * ForeworkKillZone plays its steps in one routine: a shell rises and bursts, and after a pause the
 * others start together, spread evenly over a circle. Lob marks the landing place and moves the
 * shell, whose landing spawns the fire, if there is any, and despawns the shell.
 */
#include "game/enemy/weapons/throws/yard_fireworks.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/toss.h"
#include "game/effects/base_effect.h"
#include "game/enemy/bullets/boss_14_bullet_skill_4.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

static const engine::Registered<DetectPlayerCheck> registeredYard;
static const engine::Registered<FireworkBarrack> registeredVolley;
static const engine::Registered<ForeworkKillZone> registeredRain;

void DetectPlayerCheck::Fields(engine::FieldList& f) { f("SizeDame", SizeDame); }

void YardFirework::Fields(engine::FieldList& f) {
  SingleShotWeapon::Fields(f);
  f.Required("HeadWeapon", HeadWeapon).Required("OffsetPos", OffsetPos).Required("CheckPlayer", CheckPlayer);
  f("QuantityBullet", QuantityBullet)("TimeWaitAttack", TimeWaitAttack)("waitAnim", waitAnim)("anim", anim);
  f("animationCurve", animationCurve)("FireDame", FireDame)("TimeExistFire", TimeExistFire);
  f("OffsetBarrackIgnore", OffsetBarrackIgnore)("landingMark", landingMark)("landingRadius", landingRadius);
}

void YardFirework::PlayAnim() {
  if (anim) anim->Play("Attack");
}

// The shell takes along all that it needs: it lands and burns also when the weapon is gone by then.
void YardFirework::Lob(const engine::Object& from, engine::Vec2 place, float height, float seconds) {
  Bullet& shell = SpawnBullet(from.transform.Position());
  // The shell is held by reference and the rest by value, so damage and TimeExistFire count as
  // they are at launch.
  const auto burn = [&shell, fire = FireDame, aside = FxOnMaxDistanceOffset, heat = damage, time = TimeExistFire] {
    if (fire) {
      Boss14BulletSkill4& patch = Utils::Spawn(*fire, shell.transform.Position() + aside);
      patch.damage = heat;
      patch.SetupParameter(time);
    }
    shell.Despawn();
  };
  Mark(landingMark, place, landingRadius, seconds).LeaveTo(shell, seconds);
  engine::JumpTo(shell.transform, place, height, seconds).Ease(animationCurve).OnComplete({&shell, burn});
}

// --- A volley

void FireworkBarrack::Fields(engine::FieldList& f) {
  YardFirework::Fields(f);
  f("TimeBetween", TimeBetween)("powerUnit", powerUnit)("AttackNew", &FireworkBarrack::AttackNew);
}

// It waits between the starts, not for a launch to end, so launches overlap: with the defaults the
// shells leave after about 1.2, 2.2, 3.2 s and so on.
engine::Routine FireworkBarrack::Volley() {
  for (int i = 0; i < QuantityBullet; ++i) {
    PlayFx();
    AttackNew();
    co_await engine::Seconds(TimeBetween);
  }
}

engine::Routine FireworkBarrack::Launch() {
  PlayAnim();
  co_await engine::Seconds(waitAnim + TimeWaitAttack);
  engine::Vec2 aside = engine::RandomInCircle(CheckPlayer->SizeDame);
  // A place inside the building is pushed outward by the whole radius, not just to the edge: with
  // 1, an offset of 0.4 becomes 1.4, while 1.2 stays.
  if (aside.Length() < OffsetBarrackIgnore) aside = aside + aside.Normalized() * OffsetBarrackIgnore;
  const Toss toss(transform.Position(), Yard() + aside, powerUnit, bulletSpeed);
  Lob(*HeadWeapon, Yard() + aside, toss.height, toss.seconds);
}

// --- A rain

void ForeworkKillZone::Fields(engine::FieldList& f) {
  YardFirework::Fields(f);
  f.Required("FireworkPhase1", FireworkPhase1).Required("EndFireWork", EndFireWork);
  f.Required("EndFireWork2", EndFireWork2)("SpeedFireUp", SpeedFireUp)("CurvePhase1", CurvePhase1);
  f("fxExplode", fxExplode)("ScaleFxNew", ScaleFxNew)("TimeWait", TimeWait);
  f("minRandom", minRandom)("maxRandom", maxRandom)("OffsetDur", OffsetDur);
}

engine::Routine ForeworkKillZone::RiseAndRain() {
  co_await engine::Seconds(TimeWaitAttack);
  PlayAnim();
  co_await engine::Seconds(waitAnim);
  // Awaited, so the burst comes only when the shell's rise has ended.
  co_await Rise();
  PlayFXExplode();
  for (int i = 0; i < QuantityBullet; ++i) PlayFx();
  co_await engine::Seconds(TimeWait);
  for (int i = 0; i < QuantityBullet; ++i) AttackNew(i);
}

// The rising shell goes with this routine, whatever ends it.
engine::Routine ForeworkKillZone::Rise() {
  const Mark shell(FireworkPhase1, HeadWeapon->transform.Position());
  const engine::Vec3 top = EndFireWork->transform.Position();
  co_await engine::MoveTo(shell.Get()->transform, top, engine::AtSpeed(SpeedFireUp)).Ease(CurvePhase1);
}

void ForeworkKillZone::PlayFXExplode() {
  if (!fxExplode) return;
  engine::Object& burst = Utils::Spawn(fxExplode->object, {}, 0, &object);
  burst.transform.SetPosition(EndFireWork->transform.Position());
  burst.transform.SetLocalScale(ScaleFxNew);
}

void ForeworkKillZone::AttackNew(int shell) {
  // Shares out the full circle: 5 shells go to 0, 72, 144, 216 and 288 degrees. The calling loop
  // runs only for a positive QuantityBullet, so this never divides by zero.
  const float degrees = 360.0f / static_cast<float>(QuantityBullet) * static_cast<float>(shell);
  // Serves only to get a base time, which is thus the same for every shell wherever it lands. A
  // radius of 2 gives a distance of 3, and one of 1 or less gives 1.
  const engine::Vec2 reference{OffsetBarrackIgnore > 1 ? 1 + OffsetBarrackIgnore : 1, 0};
  const float height = engine::RandomFloat(1, 3);
  const float time = Toss(transform.Position(), Yard() + reference, 0, bulletSpeed).seconds * OffsetDur;
  // Different factors let shells that start together land apart; with both at 0.5, each takes half
  // the time.
  Lob(*EndFireWork2, Yard() + engine::Direction(degrees) * CheckPlayer->SizeDame, height,
      engine::RandomFloat(time * minRandom, time * maxRandom));
}

}  // namespace ZD
