/*
 * Moves a clown's lobbed box and its shadow, and plays out the end of the pair that ClowerDie
 * releases. The two clowns hold a link to each other; the first to die sets a flag in the other,
 * which sees it in its own OnLateFrame and dies as the second. Who was first decides in BowOut
 * whether they vanish or strike back through their first skill.
 */
#include "game/bosses/zone_24/clowns.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/bosses/zone_24/circus_acts.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/angles.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/bullets/glide.h"
#include "game/units/base_mover.h"

namespace ZD {

using engine::Vec2;
using engine::Vec3;

static const engine::Registered<ClowerReal> registeredReal;
static const engine::Registered<ClowerFaker> registeredFaker;
static const engine::Registered<ClowerSkill> registeredLob;
static const engine::Registered<ClowerFakerSkill> registeredAnswer;
static const engine::Registered<FireSkill> registeredFire;

// --- The pair

void TwinClown::Fields(engine::FieldList& f) {
  GroundEnemy::Fields(f);
  f.Required("effectSmoke", effectSmoke);
}

void TwinClown::OnEnabled() {
  GroundEnemy::OnEnabled();
  // A clown from the pool may still carry the flag of its last life and would die at once.
  // PairWith has to come after this, or the link is lost.
  life = {};
}

void TwinClown::PairWith(TwinClown& other) {
  life.twin = other;
  other.life.twin = this;
}

void TwinClown::OnLateFrame() {
  if (life.twinDied) Die();
}

void TwinClown::Die() {
  // The second to die flags the first in turn, and OnLateFrame calls this again as long as the
  // flag stands; both end here.
  if (std::exchange(died, true)) return;
  if (life.twin) life.twin->life.twinDied = true;
  IsInitialize = false;
  SetCurrentHp(0);
  GameUnit::Die();
  // If both are struck in one frame, the call that comes first has already set the flag of the
  // other, so there is still just one first.
  Run(BowOut(!life.twinDied));
}

void TwinClown::Vanish() {
  Utils::Spawn(*effectSmoke, transform.Position());
  OnDie.Raise();
  Despawn();
}

void TwinClown::StrikeBack() {
  Skills.at(0)->Play();
  OnDie.Raise();
  Despawn();
}

// Second here means that the double was struck: he answers at once, and the real one a second
// later.
engine::Routine ClowerReal::BowOut(bool wasFirst) {
  if (wasFirst) co_return Vanish();
  co_await engine::Seconds(1);
  StrikeBack();
}

engine::Routine ClowerFaker::BowOut(bool wasFirst) { co_return wasFirst ? StrikeBack() : Vanish(); }

// --- Their weapons

void ClowerSkill::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("Anim", Anim)("CurveBoom", CurveBoom)("distance", distance)("power", power)("duration", duration);
  f.Required("shadow", shadow)("speedShadow", speedShadow);
  f.Required("clowerFaker", clowerFaker).Required("clowerReal", clowerReal).Required("spawnDie", spawnDie);
  f("distanceStart", distanceStart)("ClowerDie", &ClowerSkill::ClowerDie);
}

void ClowerSkill::Attack() {
  Anim->Trigger("Attack");
  if (OwnerTarget()) Run(Lob(OwnerTarget()->transform.Position()));
}

engine::Routine ClowerSkill::Lob(Vec2 target) {
  // The box flies past the target: from (0, 0) at one at (6, 0), with a distance of 9, it lands at
  // (15, 0).
  const Vec2 way = (target - transform.Position()).Normalized(), posToGo = target + way * distance;
  const float angleCan = way == Vec2{} ? 0 : Utils::Get360Angle(Utils::Get2DAngle(way));
  // An angle of 90 plays Attack2 and one of 270 Attack1; exactly 0 plays neither.
  if (angleCan > 0) Anim->Trigger(angleCan <= 180 ? "Attack2" : "Attack1");
  co_await engine::Seconds(0.5f);

  Bullet& bomb = SpawnBullet(transform.Position());
  // Landing is reported as if the box had flown its full range.
  const auto land = [&bomb] { bomb.OnMaxDistance.Raise(); };
  engine::JumpTo(bomb.transform, posToGo, power, duration).Ease(CurveBoom).OnComplete({&bomb, land});
  engine::ScaleTo(bomb.transform, 1.2f, duration / 2);
  engine::ScaleTo(bomb.transform, 0.8f, duration / 3).Delay(duration / 2);
  OnShot.Raise(bomb);

  // Read again after the half second, but only for the time in which the shadow shrinks; the
  // landing place stays as it was.
  if (OwnerTarget()) target = OwnerTarget()->transform.Position();
  const float timeShot = FlightTime((target - transform.Position()).Length(), bulletSpeed);
  engine::Object& below = SlideShadow(*shadow, transform.Position(), posToGo, speedShadow, engine::EEase::OutQuad);
  engine::ScaleTo(below.transform, 0.5f, timeShot);
}

void ClowerSkill::ClowerDie() {
  const int realSide = engine::RandomInt(0, 2);
  // The sides are 0 and 1, so 1 - realSide is the one left over. Both are spawned before they are
  // paired.
  Release(*clowerReal, realSide).PairWith(Release(*clowerFaker, 1 - realSide));
}

TwinClown& ClowerSkill::Release(const TwinClown& original, int side) {
  TwinClown& clown = Utils::Spawn(original, transform.Position() + spawnDie.at(side));
  clown.StartPosition = clown.transform.Position() + Vec3(side == 0 ? -distanceStart : distanceStart, 0);
  if (clown.Mover) clown.Mover->Go(clown.StartPosition);
  return clown;
}

void ClowerFakerSkill::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("fxExplosion", fxExplosion)("fxExplosionOffset", fxExplosionOffset)("scaleFX", scaleFX);
}

// Attack needs no target: blast and bullet appear where the clown stands, the blast shifted by an
// offset in its local space.
void ClowerFakerSkill::Attack() {
  Utils::Spawn(*fxExplosion, transform.ToWorld(fxExplosionOffset)).transform.SetScale(scaleFX);
  SpawnBullet(transform.Position());
}

void FireSkill::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Explosion", &FireSkill::Explosion);
}

}  // namespace ZD
