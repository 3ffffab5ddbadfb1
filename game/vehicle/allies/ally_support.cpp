/*
 * Makes a scout for the player out of a ground enemy, by changing whom he hunts. Without a target
 * he asks his detector, which widens its circle until somebody is in it and answers through Chase.
 * Chase sets Target, and the gun takes its own from there. Each frame he checks that the target
 * still stands, and asks again if not.
 */
#include "game/vehicle/allies/ally_support.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/aiming/aiming_controller.h"
#include "game/units/target_choice.h"
#include "game/vehicle/allies/ally_gun_order.h"

namespace ZD {

using engine::Vec2;

// His gun. It stays with whom he chases now, where an enemy's keeps its first target.
class AimingAlly : public AimingController {
 public:
  void Fields(engine::FieldList& f) override {
    AimingController::Fields(f);
    order.ListIn(f);
  }
  void OnFrame() override {
    order.SetWeapon(order.PointsDown(Transformer->transform));
    AimingController::OnFrame();
  }

 protected:
  void FindTarget() override {
    if (Agent) Target = Agent->Target;
  }

 private:
  AllyGunOrder order;
};

static const engine::Registered<AimingAlly> registeredAim;
static const engine::Registered<DetectEnemyByRange> registeredDetector;
static const engine::Registered<AllySoldierSupport> registered;

// --- The detector

void DetectEnemyByRange::Fields(engine::FieldList& f) { f("RangeDetect", RangeDetect).Required("Collider", Collider); }

void DetectEnemyByRange::OnCreated() { Collider->SetRadius(RangeDetect); }

void DetectEnemyByRange::OnEnter(engine::Collider& other) {
  if (auto* enemy = other.Get<Enemy>()) AddEnemy(*enemy);
}

void DetectEnemyByRange::OnExit(engine::Collider& other) {
  if (auto* enemy = other.Get<Enemy>()) RemoveEnemy(*enemy);
}

void DetectEnemyByRange::AddEnemy(Enemy& enemy) {
  const bool isHostile = enemy.InforType == EInforTypeChoice::ENEMY || enemy.InforType == EInforTypeChoice::BOSS;
  // Scouts are enemies by type as well, so without the last test they would hunt each other.
  if (!isHostile || !enemy.CanBeAttacked || enemy.Get<AllySoldierSupport>()) return;
  // A unit with several colliders enters several times, and must be listed and listened to just
  // once.
  if (std::ranges::any_of(lstEnemy, [&](const auto& known) { return known.Get() == &enemy; })) return;
  lstEnemy.emplace_back(enemy);
  enemy.OnUnitDie.Add(this, &DetectEnemyByRange::RemoveEnemy);
}

void DetectEnemyByRange::RemoveEnemy(GameUnit& enemy) {
  enemy.OnUnitDie.Remove(this, &DetectEnemyByRange::RemoveEnemy);
  // Entries whose unit no longer exists go along with it.
  std::erase_if(lstEnemy, [&](const auto& known) { return !known || known.Get() == &enemy; });
}

void DetectEnemyByRange::FindAvaiableEnemy(Found found) {
  // While a search runs, further requests are dropped along with their replies. The scout asks
  // every frame until he has a target, so each request would otherwise start a search of its own.
  if (!std::exchange(isSearching, true)) Run(Search(std::move(found)));
}

engine::Routine DetectEnemyByRange::Search(Found found) {
  constexpr float FARTHEST = 100;
  Collider->SetRadius(RangeDetect);
  // Starts small so that near enemies are found first. From a range of 10 it grows to 15, 20 and
  // so on, and gives up at 100 after 18 steps, or 3.6 s. The wait gives the physics time to report
  // who is inside the new circle.
  while (lstEnemy.empty() && Collider->Radius() < FARTHEST) {
    Collider->SetRadius(Collider->Radius() + 5);
    co_await engine::Seconds(0.2);
  }
  // If nobody is found the earlier choice stands, so the answer may be null or an enemy already
  // dead.
  if (Enemy* enemy = GetNearestUnitPirority()) ChoiceEnemy = enemy;
  // Cleared before the answer, so that the reply itself may ask for a new search.
  isSearching = false;
  found(ChoiceEnemy.Get());
}

// The newest that a shot would reach, else the nearest.
Enemy* DetectEnemyByRange::GetNearestUnitPirority() const {
  const Vec2 here = transform.Position();
  const auto distance = [&](const Enemy& enemy) { return (Vec2(enemy.transform.Position()) - here).Length(); };
  Enemy *inSight = nullptr, *nearest = nullptr;
  for (const auto& enemy : lstEnemy) {
    if (!enemy) continue;
    const engine::Hit hit = engine::CastLine(here, enemy->transform.Position(), Helper::GetLayerMaskStopsShots());
    // The line must end at this very enemy; a wall or another unit before him means no shot. With
    // A listed at 4 and B after him at 9, B is chosen if both are in sight, A if neither is.
    if (hit && GameUnit::Of(*hit.collider) == enemy.Get()) inSight = enemy.Get();
    if (!nearest || distance(*enemy) < distance(*nearest)) nearest = enemy.Get();
  }
  return inSight ? inSight : nearest;
}

// --- The soldier

void AllySoldierSupport::Fields(engine::FieldList& f) {
  GroundEnemy::Fields(f);
  f("speedMove", speedMove).Required("controlDetect", controlDetect).Required("waepon", waepon);
}

void AllySoldierSupport::SetDMG(float damage) {
  Damage = damage;
  waepon->SetDamage(damage);
}

void AllySoldierSupport::OnEnabled() {
  Target = nullptr;  // the pool gives its units the vehicle
  chased = nullptr;
  GroundEnemy::OnEnabled();
  // Comes after the base call, so that its speed doesn't stand.
  TakeSpeed();
}

void AllySoldierSupport::OnStarted() { TakeSpeed(); }

void AllySoldierSupport::TakeSpeed() {
  MoveSpeed = speedMove;
  ChangeMoveSpeed(speedMove);
}

void AllySoldierSupport::OnFrame() {
  GroundEnemy::OnFrame();
  // The chased one is checked apart, since a dead unit may still be active in the scene.
  if (!Target || !Target->IsActiveInScene() || (chased && !chased->IsAlive())) SetTarget(nullptr);
}

void AllySoldierSupport::SetTarget(engine::Object* target) {
  // Set before the search, whose answer may come at once and must not be wiped out afterwards.
  Target = target;
  chased = nullptr;
  if (!target) controlDetect->FindAvaiableEnemy([this](Enemy* enemy) { Chase(enemy); });
}

void AllySoldierSupport::Chase(Enemy* enemy) {
  // He may have died while the search ran. Target then stays empty, and the next frame asks again.
  if (!enemy || !enemy->IsAlive()) return;
  chased = enemy;
  Target = enemy->object;
}

}  // namespace ZD
