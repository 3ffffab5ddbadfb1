#include "game/modes/escort/payload_ambush.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/battle/spawners/campaign_enemy_spawner.h"
#include "game/captains/skills/box_skill_minitowner.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/escort/mode_escort_controller.h"
#include "game/modes/escort/payload_ui.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::RandomFloat;
using engine::Vec2;

static const engine::Registered<PayloadAmbush> registered;

void PayloadAmbush::Fields(engine::FieldList& f) {
  f.Required("spawner", spawner).Required("guardEnemyTemplate", guardEnemyTemplate);
  f.Required("lstBox", lstBox)("layer", layer);
}

void PayloadAmbush::OnStarted() {
  sendsGuards = ModeEscortController::Current().GetCurrentSeason() > GameConfigManager::SeasonUpdateSpawnEnemyEscort();
}

void PayloadAmbush::Watch(Vec2 vehicle) {
  ForgetTheFallen();
  const bool isAlone = (vehicle - Vec2(transform.Position())).Length() > TOO_FAR;
  PayloadUI::ShowWarning(isAlone);
  if (!isAlone) {
    canSpawn = false;
    spawner->object.SetActive(false);
  } else if (!sendsGuards) {
    FireSpawner();
  } else if (!std::exchange(canSpawn, true) && listTarget.empty()) {
    guardWaveRoutine = Run(SendGuardWave());
  }
}

// Also those who have gone without dying, or the truck would wait for ever.
void PayloadAmbush::ForgetTheFallen() {
  if (std::erase_if(listTarget, [](const auto& enemy) { return !enemy; }) == 0 || !listTarget.empty()) return;
  guardWaveRoutine.Stop();
  canSpawn = false;
}

engine::Routine PayloadAmbush::SendGuardWave() {
  for (int i = 0; i < 3; ++i) Run(Shield(SendEnemy(), 1));
  for (int i = 0; i < 8; ++i) {
    co_await engine::Seconds(3);
    SendEnemy();
  }
}

Enemy& PayloadAmbush::SendEnemy() {
  const Vec2 place = FreeSpot() + Vec2{RandomFloat(-0.5f, 0.5f), RandomFloat(-0.5f, 0.5f)};
  PlaceSpawner();
  Enemy& enemy = Utils::Spawn(*guardEnemyTemplate, place);
  enemy.patrolType = PatrolType::RandomInBox;
  enemy.PatrolBox = spawner->PatrolBox;
  enemy.HoldRegionRadius = spawner->HoldRegionRadius;
  enemy.StartPosition = spawner->transform.Position();
  enemy.AutoReady = false;
  enemy.Target = object;
  enemy.Ready();
  if (enemy.Mover) enemy.Mover->Go(enemy.StartPosition);
  listTarget.emplace_back(enemy);
  return enemy;
}

engine::Routine PayloadAmbush::Shield(engine::LifeRef<Enemy> enemy, float seconds) {
  const engine::Ref<engine::Collider> collider = enemy->HitCollider2D;
  if (!collider) co_return;
  collider->SetEnabled(false);
  co_await engine::Seconds(seconds);
  if (collider) collider->SetEnabled(true);  // also for its next life
}

Vec2 PayloadAmbush::FreeSpot() const {
  if (const Spots free = SpotsWithout(layer); !free.empty()) return Utils::Random(free)->GetWordPosition();
  // It is crowded. Who came out inside a wall couldn't be reached, and would hold the truck for ever.
  const Spots open = SpotsWithout(engine::LayerMask(layer.bits & ~engine::LayerMask{"ENEMY"}.bits));
  return (open.empty() ? lstBox : open).at(0)->GetWordPosition();
}

PayloadAmbush::Spots PayloadAmbush::SpotsWithout(engine::LayerMask obstacles) const {
  Spots free = lstBox;
  std::erase_if(free, [obstacles](const auto& spot) {
    spot->SetupSize(1);
    spot->GetCollider(obstacles);
    return !spot->IsEmptyCollider();
  });
  return free;
}

// Somewhere at the truck's side: there they gather.
void PayloadAmbush::PlaceSpawner() {
  const int side = engine::RandomInt(0, 3);
  const Vec2 place = side == 1 ? Vec2{RandomFloat(-0.8f, 0.8f), -1} : Vec2{side ? -0.8f : 0.8f, RandomFloat(-1, 0.5f)};
  spawner->object.SetActive(true);
  spawner->SetIsActive(false);
  spawner->transform.SetLocalPosition(place);
  const Vec2 inWorld = spawner->transform.Position();
  spawner->PatrolBox = {inWorld, inWorld};
}

void PayloadAmbush::FireSpawner() {
  if (timerSpawn_old > 0) {
    timerSpawn_old -= engine::DeltaTime();
    return;
  }
  PlaceSpawner();
  spawner->BeginPosition = spawner->EndPosition = {};
  spawner->Go();
  timerSpawn_old = 1;
}

}  // namespace ZD
