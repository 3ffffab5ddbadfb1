#include "game/modes/escort/payload_attack.h"

#include "engine/anim/skeleton.h"
#include "engine/core/layers.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/core/utils/constant.h"
#include "game/modes/escort/escort_tables.h"
#include "game/units/game_unit.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

static const engine::Registered<PayloadAttack> registered;

void PayloadAttack::Fields(engine::FieldList& f) {
  f.Required("owner", owner).Required("anim", anim).Required("weapon", weapon);
  f.Required("circleCollider2D", circleCollider2D)("damage", damage)("bulletSpeed", bulletSpeed);
}

void PayloadAttack::OnStarted() {
  bulletDelayTime = 1 / Tables::dataRewardsModeEscort->attackSpeed;
  circleCollider2D->SetRadius(Tables::dataRewardsModeEscort->attackRange);
  weapon->SetSpeed(bulletSpeed);
  weapon->SetDamage(damage);
}

static GameUnit* EnemyOf(const engine::Collider& collider) {
  return collider.object.Layer() == engine::LayerNumber(Constant::LAYER_ENEMY) ? GameUnit::Of(collider) : nullptr;
}

void PayloadAttack::OnEnter(engine::Collider& other) {
  if (GameUnit* unit = EnemyOf(other)) listTarget.emplace_back(*unit);
}

void PayloadAttack::OnExit(engine::Collider& other) {
  std::erase_if(listTarget, [left = EnemyOf(other)](const auto& unit) { return unit.Get() == left; });
}

void PayloadAttack::OnFrame() {
  if (!owner->IsAlive()) return;
  std::erase_if(listTarget, [](const auto& unit) { return !unit || !unit->IsAlive(); });
  if (!listTarget.empty()) {
    transform.SetAngle(engine::AngleOf(transform.Position() - listTarget[0]->transform.Position()) - 90);
    if (timer <= 0) Attack();
  }
  timer -= engine::DeltaTime();
}

// It looks along its -y axis.
void PayloadAttack::Attack() {
  weapon->Angle = transform.Angle() + 180;
  anim->transform.SetAngle(weapon->Angle);
  weapon->Shot();
  timer = bulletDelayTime;
  anim->Play("Attack");
  anim->Queue("Idle", true);
}

}  // namespace ZD
