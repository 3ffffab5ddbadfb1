/*
 * Gives each patch of a group its damage and its own burning time, then returns the whole group to
 * the pool.
 */
#include "game/enemy/zones/control_temp_mini_bullet.h"

#include "engine/time/random.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/boss_14_bullet_skill_4.h"

namespace ZD {

static const engine::Registered<ControlTempMiniBullet> registered;

static constexpr float MOST_LONGER = 0.99f;  // seconds

void ControlTempMiniBullet::Fields(engine::FieldList& f) { f("ListObjectRandom", ListObjectRandom); }

void ControlTempMiniBullet::Setup(float Damage, float TimeExistFire) {
  for (const auto& patch : ListObjectRandom) {
    patch->damage = Damage;
    patch->SetupParameter(TimeExistFire + engine::RandomFloat(0, MOST_LONGER));
  }
  // Waits for the longest time a patch can draw: with TimeExistFire 5, patches get 5 to 5.99
  // seconds and the group goes at 5.99.
  engine::After(TimeExistFire + MOST_LONGER, {this, [this] { Utils::Despawn(object); }});
}

}  // namespace ZD
