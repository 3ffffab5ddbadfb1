/*
 * Runs an endless routine that picks the gun nearest in angle to the target, fires waveNumb fans
 * from it and rests before it picks again. The choice stays in gunToFire, which the shots, the
 * muzzle effect and the animator's side all follow. It is made once a round, so the tower does not
 * change guns between two waves, however the target moves. The routine has no end of its own; Stop
 * ends it.
 */
#include "game/enemy/ai/skills/tower_square_attack_skill.h"

#include "engine/anim/animator.h"
#include "game/core/pool/spawn.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<TowerSquareAttackSkill> registered;

using engine::Seconds;

void TowerSquareAttackSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("gunTransforms", gunTransforms).Required("anim", anim)("deltaX", deltaX)("deltaY", deltaY);
  f("attackTrigger", attackTrigger)("animAttackDelay", animAttackDelay)("attackDelay", attackDelay);
  f("waveNumb", waveNumb)("dirNumb", dirNumb)("waveDelay", waveDelay)("bulletDelay", bulletDelay);
  f("fxGun", fxGun)("fxGunScale", fxGunScale)("fxGunAngleDynamic", fxGunAngleDynamic)("fxDelay", fxDelay);
  hops.Fields(f);
}

// With no guns at throws here, and Attack calls this before it divides by their number.
const engine::Transform& TowerSquareAttackSkill::Gun() const { return gunTransforms.at(gunToFire)->transform; }

engine::Routine TowerSquareAttackSkill::IEAttack() {
  while (true) {
    CalculateDir();
    co_await Seconds(animAttackDelay);
    for (int i = 0; i < waveNumb; ++i) co_await Wave();
    co_await Seconds(attackDelay);
  }
}

engine::Routine TowerSquareAttackSkill::Wave() {
  anim->Trigger(attackTrigger);
  co_await Seconds(animAttackDelay);
  for (int i = 0; i < dirNumb; ++i) {
    Attack(i);
    // At 0.01 or less nothing is awaited between the shots, so the whole fan leaves in one frame.
    if (bulletDelay > 0.01f) co_await Seconds(bulletDelay);
  }
  co_await Seconds(fxDelay);
  PlayFxGun();
  co_await Seconds(waveDelay);
}

void TowerSquareAttackSkill::CalculateDir() {
  static constexpr engine::Vec2 SIDES[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
  // Without a target the gun of the last round stays, and the waves go on from it.
  if (!OwnerTarget()) return;
  const float toTarget = engine::AngleOf(OwnerTarget()->transform.Position() - transform.Position());
  // Wider than two directions can lie apart, so the first gun is taken at once. For a target at 80
  // degrees, guns at 0, 90, 180 and 270 are off by 80, 10, 100 and 170, and the second wins.
  float least = 360;
  for (int i = 0; i < std::ssize(gunTransforms); ++i) {
    const float aside = std::abs(engine::AngleBetween(gunTransforms[i]->transform.Angle(), toTarget));
    if (aside >= least) continue;
    least = aside;
    gunToFire = i;
  }
  // A gun beyond the four sides fires as well, but the animator keeps the side it had.
  if (gunToFire >= std::ssize(SIDES)) return;
  anim->Set(deltaX, SIDES[gunToFire].x);
  anim->Set(deltaY, SIDES[gunToFire].y);
}

// A gun's fan spans its share of the circle, in whole degrees.
void TowerSquareAttackSkill::Attack(int ofFan) {
  const engine::Vec3 muzzle = Gun().Position();
  // Four guns and a dirNumb of 3 give a sector of 90 and a step of 45, so the balls go at -45, 0
  // and 45 degrees from the gun. A single ball has no gaps to divide by.
  const int sector = 360 / static_cast<int>(gunTransforms.size()), step = dirNumb > 1 ? sector / (dirNumb - 1) : 0;
  const float heading = Gun().Angle() + static_cast<float>(step * ofFan - sector / 2);
  hops.SetOff(Owner.Get(), muzzle, engine::Direction(heading), Damage, BulletSpeed);
}

void TowerSquareAttackSkill::PlayFxGun() {
  const float angle = fxGunAngleDynamic + static_cast<float>(gunToFire * 90);
  if (fxGun) Utils::Spawn(*fxGun, Gun().Position(), angle).transform.SetScale(fxGunScale);
}

}  // namespace ZD
