/*
 * Varies the kill zones of the base classes by where the damage comes from and when it is dealt.
 * The drill and QuorrBossKillZone take it from their owner, while the blade scales its own by the
 * battle's multiplier. The base class calls the hooks HitEntering, HitStaying and PlayFx, and
 * OnFrame is overridden where a zone has to pause or switch its colliders first.
 */
#include "game/enemy/zones/contact_zones.h"

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<DrillMachineBullet> registeredDrill;
static const engine::Registered<ElectricShockZone> registeredShock;
static const engine::Registered<QuorrBossKillZone> registeredStay;
static const engine::Registered<BladeTakeDamage> registeredBlade;

void DrillMachineBullet::Fields(engine::FieldList& f) {
  NewBossKillZone::Fields(f);
  f("TimeTakeDame", TimeTakeDame);
}

void DrillMachineBullet::HitEntering(GameUnit& /*player*/) {
  const auto* enemy = dynamic_cast<const Enemy*>(Owner.Get());
  // Read anew at each entry, so a change of owner or stats counts from the next touch. An owner
  // that is no Enemy, or has no stats, gives 0.
  damage = enemy && enemy->stats ? enemy->stats->Damage : 0;
  if (IsRunning()) Run(WearOut());
}

engine::Routine DrillMachineBullet::WearOut() {
  co_await engine::Seconds(TimeTakeDame);
  isBlunt = true;
}

void DrillMachineBullet::OnFrame() {
  if (!isBlunt) NewBossKillZone::OnFrame();
}

void DrillMachineBullet::OnDisabled() {
  NewBossKillZone::OnDisabled();
  // A WearOut still waiting would otherwise blunt the drill early in its next life.
  StopRoutines();
  isBlunt = false;
}

SparkingZone::SparkingZone() {
  damage = 1;
  playFxIfStay = true;
}

void SparkingZone::Fields(engine::FieldList& f) {
  BossKillZone::Fields(f);
  f("FxInKillZone", FxInKillZone)("fxScale", fxScale);
}

void SparkingZone::PlayFx(engine::Object& hit) {
  BossKillZone::PlayFx(hit);
  if (FxInKillZone) Utils::Spawn(*FxInKillZone, engine::Vec2(hit.transform.Position())).transform.SetScale(fxScale);
}

void QuorrBossKillZone::SetUp(float strength, Enemy* owner) {
  Owner = owner;
  damage = strength;
}

void QuorrBossKillZone::OnEnabled() {
  // Without an Enemy as owner, the damage from SetUp or the template stands.
  if (const auto* enemy = dynamic_cast<const Enemy*>(Owner.Get())) damage = enemy->Damage;
}

void BladeTakeDamage::Fields(engine::FieldList& f) {
  SparkingZone::Fields(f);
  f.Required("TargetCheckDis", TargetCheckDis).Required("StartCheckDis", StartCheckDis);
  f.Required("thisCollider", thisCollider)("thisColliderBlock", thisColliderBlock);
  f("MaxDisDisableCollider", MaxDisDisableCollider);
}

// The product goes into a field of its own, as multiplying damage in place would compound with
// each enabling: with a multiplier of 2, 1 would become 2, then 4.
void BladeTakeDamage::OnEnabled() { Damage = damage * GameMultiplier::GetInstance().Damage; }

void BladeTakeDamage::OnFrame() {
  const engine::Vec2 apart = TargetCheckDis->transform.Position() - StartCheckDis->transform.Position();
  const bool isOut = apart.Length() <= MaxDisDisableCollider;
  // Switched before the base's frame runs, so that it already works with this frame's state. At
  // exactly MaxDisDisableCollider the blade still cuts.
  thisCollider->SetEnabled(isOut);
  if (thisColliderBlock) thisColliderBlock->SetEnabled(isOut);
  SparkingZone::OnFrame();
}

void BladeTakeDamage::HitStaying(GameUnit& player) { player.TakeDamage(Damage, true); }

}  // namespace ZD
