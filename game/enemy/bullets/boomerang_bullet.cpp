/*
 * Replaces the usual ending on touch with a spell of repeated damage on one spot. In flight a
 * touch raises OnImpact, and on a unit shows fxHit, but neither hurts nor ends the bullet.
 * ActiveDPS stops the flight and starts Cut, which does the damage and despawns the bullet at the
 * end.
 */
#include "game/enemy/bullets/boomerang_bullet.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BoomerangBullet> registered;

constexpr float SHORTEST_PAUSE = 1.0f / 60;

void BoomerangBullet::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f("timeDPS", timeDPS)("timeAutoDestroy", timeAutoDestroy)("LayersDPS", LayersDPS)("radiusDPS", radiusDPS);
  f("fxHit", fxHit)("scale", scale)("ActiveDPS", &BoomerangBullet::ActiveDPS);
}

void BoomerangBullet::OnDisabled() {
  Bullet::OnDisabled();
  isActiveDPS = false;
  // Cutting has switched the collider off, and a bullet used again would otherwise fly without
  // touching anything.
  collider->SetEnabled(true);
}

void BoomerangBullet::ImpactGameUnit(GameUnit& unit) {
  OnImpact.Raise();
  PlayFx(unit.transform.Position());
}

void BoomerangBullet::ImpactObstacle(engine::Collider& /*obstacle*/) {
  if (canImpactObstacle) OnImpact.Raise();
}

void BoomerangBullet::PlayFx(engine::Vec2 towards) {
  if (!fxHit) return;
  const engine::Vec2 here = transform.Position();
  Utils::Spawn(*fxHit, here + (towards - here).Normalized() * radiusDPS).transform.SetLocalScale(scale);
}

void BoomerangBullet::ActiveDPS() {
  if (isActiveDPS) return;
  isActiveDPS = true;
  collider->SetEnabled(false);
  Halt();
  Run(Cut());
}

engine::Routine BoomerangBullet::Cut() {
  // With 0.5 and 2 the cuts fall at 0, 0.5, 1, 1.5 and 2 seconds, and the bullet goes half a
  // second after the last. SHORTEST_PAUSE keeps passed growing when timeDPS is 0, or the loop
  // would never end.
  for (float passed = 0; passed <= timeAutoDestroy; passed += std::max(timeDPS, SHORTEST_PAUSE)) {
    std::vector<engine::LifeRef<engine::Collider>> touched;  // a cut may change what stands around
    for (engine::Collider* near : engine::InCircle(transform.Position(), radiusDPS, LayersDPS))
      touched.emplace_back(near);
    for (const auto& near : touched) {
      if (!near) continue;
      PlayFx(near->transform.Position());
      if (GameUnit* unit = GameUnit::Of(*near)) unit->TakeDamage(damage, true);
    }
    co_await engine::Seconds(timeDPS);
  }
  Despawn();
}

}  // namespace ZD
