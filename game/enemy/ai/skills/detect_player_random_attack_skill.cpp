/*
 * A timer and a circle cast decide when to spray bullets. Once Play has armed it, OnFrame counts
 * up to waveDelay and then looks down the lane on each frame until a player is there. IEAttack
 * fires from all muzzles with random pauses between the shots, and SetAttacking marks its start
 * and its end in the shared Life.
 */
#include "game/enemy/ai/skills/detect_player_random_attack_skill.h"

#include "engine/anim/animator.h"
#include "engine/core/by_enum.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/no_weapon_enemy_bullet.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<DetectPlayerRandomAttackSkill> registered;

void DetectPlayerRandomAttackSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("detectDirection", detectDirection)("detectRadius", detectRadius)("maxDistance", maxDistance);
  f.Required("bulletPrefabs", bulletPrefabs)("gunTransform", gunTransform)("anim", anim)("animTrigger", animTrigger);
  f("waveDelay", waveDelay)("waveTime", waveTime)("minInterval", minInterval)("maxInterval", maxInterval);
  f("fireAngle", fireAngle);
}

void DetectPlayerRandomAttackSkill::OnTaken(const engine::Component& /*original*/) {
  life = {};
  // Life is already fresh here; this call is needed for the animators, whose switch may still be
  // on.
  SetAttacking(false);
}

// Cuts IEAttack off before its last line, so life.attacking stays true and OnFrame returns early
// until OnTaken clears it.
void DetectPlayerRandomAttackSkill::Stop() { StopRoutines(); }

float DetectPlayerRandomAttackSkill::StartAngle() const {
  // In the order of Direction: left, right, top, down.
  static constexpr engine::ByEnum<Direction, float> ANGLES({180, 0, 90, 270});
  return ANGLES[detectDirection];
}

void DetectPlayerRandomAttackSkill::OnFrame() {
  if (!life.active || life.attacking || Owner->IsPausing) return;
  life.t += engine::DeltaTime();
  if (life.t <= static_cast<float>(waveDelay)) return;
  static const engine::LayerMask PLAYER{Constant::LAYER_PLAYER};
  if (engine::CastCircle(transform.Position(), detectRadius, engine::Direction(StartAngle()), maxDistance + 2, PLAYER))
    Run(IEAttack());
}

void DetectPlayerRandomAttackSkill::SetAttacking(bool on) {
  life.attacking = on;
  // Set back at both ends of an attack, so the delay before the next one counts from the end.
  life.t = 0;
  for (const auto& animator : anim) animator->Set(animTrigger, on);
}

engine::Routine DetectPlayerRandomAttackSkill::IEAttack() {
  SetAttacking(true);
  for (const float pause : Utils::PausesFor(std::max(waveTime, 0.001f), minInterval, maxInterval)) {  // one at least
    ShotBullet();
    co_await engine::Seconds(pause);
  }
  SetAttacking(false);
}

// Each bullet's way and time are up to a fifth off.
void DetectPlayerRandomAttackSkill::ShotBullet() {
  for (const auto& gun : gunTransform) {
    // With a maxDistance of 8, between 6.4 and 9.6.
    const float reach = maxDistance * engine::RandomFloat(0.8f, 1.2f);
    const float seconds = FlightTime(maxDistance, BulletSpeed) * engine::RandomFloat(0.8f, 1.2f);
    // For the left side and a cone of 15, between 172.5 and 187.5 degrees.
    const float heading = StartAngle() + engine::RandomFloat(-fireAngle / 2, fireAngle / 2);
    const engine::Vec3 muzzle = gun->transform.Position();
    NoWeaponEnemyBullet& bullet = Utils::Spawn(*bulletPrefabs, muzzle, heading);
    bullet.Setup(Owner.Get(), reach, muzzle, Damage, BulletSpeed);
    // Reach and time are drawn apart, so the pace lies between 0.8 / 1.2 and 1.2 / 0.8, that is
    // two thirds and one and a half times the plain one. The test avoids a division by zero.
    Glide(bullet, engine::Direction(heading) * reach, seconds > 0 ? reach / seconds : 0);
  }
}

}  // namespace ZD
