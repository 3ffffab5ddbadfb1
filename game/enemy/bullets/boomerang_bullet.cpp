#include "game/enemy/bullets/boomerang_bullet.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BoomerangBullet> registered;

void BoomerangBullet::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f("timeDPS", timeDPS)("timeAutoDestroy", timeAutoDestroy)("LayersDPS", LayersDPS)("radiusDPS", radiusDPS);
  f("fxHit", fxHit)("scale", scale)("ActiveDPS", &BoomerangBullet::ActiveDPS);
}

void BoomerangBullet::OnDisabled() {
  Bullet::OnDisabled();
  isActiveDPS = false;
  collider->SetEnabled(true);
}

void BoomerangBullet::ImpactGameUnit(GameUnit& unit) { PlayFx(unit.transform.Position()); }

void BoomerangBullet::PlayFx(engine::Vec2 towards) {
  if (!fxHit) return;
  const engine::Vec2 here = transform.Position();
  Utils::Spawn(*fxHit, here + (towards - here).Normalized() * radiusDPS).transform.SetLocalScale(scale);
}

void BoomerangBullet::ActiveDPS() {
  if (isActiveDPS) return;
  isActiveDPS = true;
  collider->SetEnabled(false);
  engine::KillTweens(object);
  Run(Cut());
}

engine::Routine BoomerangBullet::Cut() {
  for (float passed = 0; passed <= timeAutoDestroy; passed += timeDPS) {
    std::vector<engine::LifeRef<GameUnit>> units;
    for (engine::Collider* touched : engine::InCircle(transform.Position(), radiusDPS, LayersDPS))
      if (GameUnit* unit = GameUnit::Of(*touched)) units.emplace_back(unit);
    for (const auto& unit : units) {
      if (!unit) continue;
      PlayFx(unit->transform.Position());
      unit->TakeDamage(damage, true);
    }
    co_await engine::Seconds(timeDPS);
  }
  Despawn();
}

}  // namespace ZD
