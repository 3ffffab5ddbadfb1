#include "game/vehicle/bullets/zigzag_bullet.h"

#include <vector>

#include "engine/physics/query.h"
#include "engine/time/tween.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/random_picks.h"
#include "game/units/game_unit.h"
#include "game/units/target_choice.h"

namespace ZD {

static const engine::Registered<ZigzagBullet> registered;

void ZigzagBullet::Jumps::Fields(engine::FieldList& f) {
  f("count", count)("range", range)("speed", speed)("firstDamage", firstDamage)("nextDamage", nextDamage);
  f("rangeLoss", rangeLoss)("speedGain", speedGain);
}

static constexpr double SECONDS_TO_FULL_SPEED = 0.25;

void ZigzagBullet::OnDisabled() {
  TankBullet::OnDisabled();
  engine::KillTweens(*this);
  jumps = {};
  tmpImpactUnit = nullptr;
  isFirstJump = allJumpCritDamage = false;
}

void ZigzagBullet::HitUnit(GameUnit& unit) {
  if (tmpImpactUnit == &unit) return;
  tmpImpactUnit = unit;
  TankBullet::HitUnit(unit);
}

bool ZigzagBullet::IsCritical(const CommonBulletStats& stats) {
  const bool isCritical = allJumpCritDamage || TankBullet::IsCritical(stats);
  allJumpCritDamage = isCritical && jumps.keepsCritical;
  return isCritical;
}

void ZigzagBullet::AfterHit(bool wasUnit) {
  if (!wasUnit)
    TankBullet::AfterHit(wasUnit);
  else if (jumps.count < 1)
    Despawn();
  else
    JumpZigZag();
}

void ZigzagBullet::JumpZigZag() {
  if (isFirstJump) {
    jumps.range *= 1 - jumps.rangeLoss;
    jumps.speed *= 1 + jumps.speedGain;
  }
  const GameUnit* next = NextUnit();
  if (!next) return Despawn();
  --jumps.count;
  Damage *= isFirstJump ? jumps.nextDamage : jumps.firstDamage;
  isFirstJump = true;
  transform.SetUp(next->HitCenter() - transform.Position());
  SetMaxDistance(jumps.range);
  Init(Damage, 0);
  engine::Vary(this, 0.0f, jumps.speed, SECONDS_TO_FULL_SPEED, [this](float speed) { bulletSpeed = speed; });
}

// Any that a straight jump reaches: enemies before buildings before obstacles.
GameUnit* ZigzagBullet::NextUnit() const {
  static const engine::LayerMask stops = engine::LayersMeeting(engine::LayerNumber(Constant::LAYER_PLAYER_BULLET));
  const engine::Vec2 place = transform.Position();
  std::vector<GameUnit*> reached;
  for (engine::Collider* near : engine::InCircle(place, jumps.range, Helper::GetLayerMaskEnemy())) {
    GameUnit* unit = GameUnit::Of(*near);
    if (!Helper::CanAttackUnit(unit) || tmpImpactUnit == unit) continue;
    const engine::Vec2 way = unit->HitCenter() - place;
    const engine::Hit wall =
        engine::CastRay(place, way, way.Length(), stops, tmpImpactUnit ? &tmpImpactUnit->object : nullptr);
    if (wall && !GameUnit::Of(*wall.collider)) continue;
    if (!reached.empty() && reached[0]->typePirotity != unit->typePirotity) {
      if (Helper::GetPirority(unit->typePirotity, 0) < Helper::GetPirority(reached[0]->typePirotity, 0)) continue;
      reached.clear();
    }
    reached.push_back(unit);
  }
  return reached.empty() ? nullptr : Utils::Random(reached);
}

}  // namespace ZD
