/*
 * Fires a fan bullet by bullet, from alternate sides. Attack draws count, speed and pauses
 * beforehand, because the skill and the aiming must know the length before the first shot. Sweep
 * then fires by these values, turning the gun to each bullet. The aiming comes back by a timer of
 * that length, or earlier if the weapon is disabled.
 */
#include "game/enemy/weapons/patterns/n_way_random.h"

#include <algorithm>
#include <numeric>

#include "engine/core/object.h"
#include "engine/time/random.h"
#include "engine/time/timer.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/units/aiming/gun_aiming.h"

namespace ZD {

static const engine::Registered<NWayRandom> registered;

void NWayRandom::Fields(engine::FieldList& f) {
  NWaySimple::Fields(f);
  f("randomNumBullet", randomNumBullet)("numBulletMin", numBulletMin)("numBulletMax", numBulletMax);
  f("randomBulletSpeed", randomBulletSpeed)("bulletSpeedOffsetMin", bulletSpeedOffsetMin);
  f("bulletSpeedOffsetMax", bulletSpeedOffsetMax)("randomAngleBetweenBullet", randomAngleBetweenBullet);
  f("randomTimeBetweenBullet", randomTimeBetweenBullet)("timeBetweenBullet", timeBetweenBullet);
  f("timeBetweenBulletMin", timeBetweenBulletMin)("timeBetweenBulletMax", timeBetweenBulletMax)("isLeft", isLeft);
  f("SkillController", SkillController)("OnEachShot", OnEachShot)("GunAimingController", GunAimingController);
  f("GunContainerRotate", GunContainerRotate);
}

void NWayRandom::Attack() {
  // Turned before use, so with the default of true the first attack runs through the fan from its
  // last place to its first.
  isLeft = !isLeft;
  const int count = randomNumBullet ? engine::RandomInt(numBulletMin, numBulletMax + 1) : numBullet;
  const float speed =
      bulletSpeed + (randomBulletSpeed ? engine::RandomFloat(bulletSpeedOffsetMin, bulletSpeedOffsetMax) : 0);
  // Negative counts and pauses become 0, as the size of a vector cannot be negative.
  std::vector<float> pauses(std::max(count, 0), std::max(timeBetweenBullet, 0.0f));
  if (randomTimeBetweenBullet)
    for (float& pause : pauses) pause = std::max(engine::RandomFloat(timeBetweenBulletMin, timeBetweenBulletMax), 0.0f);

  const float rest = randomTimeBetweenBullet ? engine::RandomFloat(timeBetweenBulletMin, timeBetweenBulletMax) : 0;
  // The sum starts with a margin, and with random pauses also with one more draw that the sweep
  // itself does not wait for. Three fixed pauses of 0.2 give 0.65 seconds.
  const float length = std::accumulate(pauses.begin(), pauses.end(), rest + 0.05f);
  if (SkillController) SkillController->TimeExecuteSkill = length;
  if (GunAimingController) {
    GunAimingController->SetEnabled(false);
    engine::After(length, {this, [this] { EnableGunAiming(); }});
  }
  OnStartAttack.Raise(*this);
  Run(Sweep(count, speed, std::move(pauses)));
}

// The pauses are taken by value, because the routine goes on after Attack has returned and its
// locals are gone.
engine::Routine NWayRandom::Sweep(int count, float speed, std::vector<float> pauses) {
  // The middle is fixed for the whole sweep, while the position is read again for each bullet.
  const float middle = FanMiddle(Facing(), count, angleBetweenBullet);
  const bool fromLeft = isLeft;  // the next attack may begin meanwhile
  for (int shot = 0; shot < count; ++shot) {
    OnEachShot.Raise();
    float direction = engine::SortedFanAngle(fromLeft ? shot : count - 1 - shot, count, middle, angleBetweenBullet);
    // A value of 10 lets a bullet stray by up to 5 degrees to either side.
    if (randomAngleBetweenBullet > 0)
      direction += engine::RandomFloat(-randomAngleBetweenBullet, randomAngleBetweenBullet) / 2;
    RotateToDirectionShot(direction);
    Fire(transform.Position(), speed, direction);
    PlayFx();
    // The last bullet has its pause too, so OnEndAttack comes after it. Bullets without a pause
    // leave together.
    if (pauses[shot] > 0) co_await engine::Seconds(pauses[shot]);
  }
  OnEndAttack.Raise(*this);
}

void NWayRandom::EnableGunAiming() {
  if (GunAimingController) GunAimingController->SetEnabled(true);
}

// Who falls in the middle of a sweep aims again in his next life.
void NWayRandom::OnDisabled() {
  NWaySimple::OnDisabled();
  EnableGunAiming();
}

void NWayRandom::RotateToDirectionShot(float direction) {
  if (GunAimingController && GunContainerRotate) GunContainerRotate->transform.SetAngle(direction);
}

}  // namespace ZD
