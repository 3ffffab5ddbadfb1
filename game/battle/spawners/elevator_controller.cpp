/*
 * Brings whole waves up on a lift and sends them off behind a leader. SpawnWave boards a wave,
 * starts Ride and waits for waveReady; Ride walks the leader onto the platform, raises it,
 * releases the riders, walks him to the exit and lowers the platform, which sets waveReady. riders
 * holds the squad while it is in the shaft, and leader is kept until his walk is over or he dies,
 * which also ends a wait for him. A second component plays an idle lift from animator triggers
 * alone.
 */
#include "game/battle/spawners/elevator_controller.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/battle/spawners/line_up_spawner.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"
#include "game/units/looks/sorting_order.h"
#include "game/units/set_pieces/elevator_shaft.h"

namespace ZD {

using engine::NextFrame;
using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<ElevatorController> registered;
static const engine::Registered<DecorElevatorController> registeredDecor;

static constexpr int LOWERED = -2, RISING = 1;  // the platform's order, from the floor's

void ElevatorController::Fields(engine::FieldList& f) {
  CampaignEnemySpawner::Fields(f);
  f.Required("spriteController", spriteController);
  f.Required("elevatorPanelSoringGroup", elevatorPanelSoringGroup);
  f.Required("waveEnd", waveEnd);
  f("moveDoneStringTrigger", moveDoneStringTrigger)("movingStringTrigger", movingStringTrigger);
  f("panelHighStart", panelHighStart)("panelMoveSpeed", panelMoveSpeed)("instanceSpawn", instanceSpawn);
  f("maxUnitDistance", maxUnitDistance)("savedSortingName", savedSortingName);
}

void ElevatorController::OnStarted() {
  if (riders.empty()) {
    spriteController->panelHigh = panelHighStart;
    SortPanel(LOWERED);
  }
  CampaignEnemySpawner::OnStarted();
}

// Who is on his way up is set out at once: in the shaft nobody could hit him.
void ElevatorController::OnDisabled() {
  CampaignEnemySpawner::OnDisabled();
  for (const Rider& rider : std::exchange(riders, {})) {
    if (!rider.enemy) continue;
    rider.enemy->transform.SetPosition(transform.Position() + rider.place);
    SetInShaft(rider, false);
  }
  if (leader) leader->Enemy::GoActive();
}

void ElevatorController::OnUnitDieHandler(GameUnit& unit) {
  for (const Rider& rider : riders)
    if (rider.enemy.Get() == &unit) SetInShaft(rider, false);  // for its next life
  // This follows the loop, because SetInShaft puts even a released leader to sleep. Clearing
  // leader also frees a LeaderWalksTo that waits for him.
  if (leader.Get() == &unit) {
    leader->Enemy::GoActive();
    leader = nullptr;
  }
  CampaignEnemySpawner::OnUnitDieHandler(unit);
}

// --- Waves

engine::Routine ElevatorController::SpawnRun() {
  while (currentEnemyCount >= MaxEnemiesInMap) co_await Seconds(1);
  if (BeginDelay > 0) co_await Seconds(BeginDelay);
  Begin();
  for (dataIndex = 0; dataIndex < Data.size(); ++dataIndex) co_await SpawnWave(Data[dataIndex]);
}

engine::Routine ElevatorController::SpawnWave(WaveData wave) {
  co_await Seconds(wave.Delay);
  if (!wave.Prefab || wave.NumEnemies < 1) co_return;
  Board(wave);
  // Reset before Ride starts, as ElevatorMoveDown sets it. The last wave has no way down, so the
  // wait below goes on until the routine is stopped.
  waveReady = false;
  Run(Ride());
  while (!waveReady) co_await Seconds(1);
}

// A grid around the middle, column by column from the upper left.
std::vector<Vec3> ElevatorController::StartPositionSetUp(int count) const {
  // For 5 units there are 3 rows and (5 + 2) / 3 = 2 columns; i / rows, a whole-number division,
  // fills them with 3 and 2. With spacing 1 the first stands at (-0.5, 1) and the fourth at (0.5,
  // 1).
  const int rows = static_cast<int>(std::ceil(std::sqrt(count))), columns = (count + rows - 1) / rows;
  const Vec2 size = spriteController->Size();
  const float spacing = std::min({maxUnitDistance, size.x / float(columns), size.y / float(rows)});
  std::vector<Vec3> places;
  for (int i = 0; i < count; ++i)
    places.push_back(Vec3{i / rows - (columns - 1) / 2.0f, (rows - 1) / 2.0f - i % rows} * spacing);
  return places;
}

void ElevatorController::Board(const WaveData& wave) {
  spriteController->spriteMask->SetEnabled(true);
  for (const Vec3& place : StartPositionSetUp(wave.NumEnemies)) {
    OnGameUnitBeforeSpawned.Raise();
    Enemy& enemy =
        Place(*wave.Prefab, Vec2(transform.Position() + BeginPosition + place), wave.StartRotation, wave.Scale);
    enemy.HoldRegionRadius = HoldRegionRadius;
    Order(enemy, PatrolBox, Exit() + wave.FinishOffset);
    if (riders.empty())
      leader = enemy;
    else
      LineUpBehind(leader.Get(), enemy);
    InitEnemyStats(enemy);
    // The group has to exist, and its own sorting has to be saved, before SetInShaft overwrites it
    // with the platform's.
    if (!enemy.object.sortingGroup) enemy.object.Add<engine::SortingGroup>();
    riders.push_back({enemy, place, enemy.object.sortingGroup->sorting});
    SetInShaft(riders.back(), true);
    OnGameUnitSpawned.Raise(enemy);
  }
}

// In there it is drawn on the platform and only inside the mask; it sleeps, and can't be hit.
void ElevatorController::SetInShaft(const Rider& rider, bool inside) const {
  Enemy& enemy = *rider.enemy;
  engine::Sorting& sorting = enemy.object.sortingGroup->sorting;
  sorting = inside ? elevatorPanelSoringGroup->sorting : rider.own;
  if (inside) ++sorting.order;
  if (!inside && !savedSortingName.empty()) sorting.layer = std::string_view(savedSortingName);
  if (auto* controller = enemy.Get<SortingOrderController>()) controller->SetEnabled(!inside);
  if (auto* collider = enemy.HitCollider2D ? enemy.HitCollider2D.Get() : enemy.Get<engine::Collider>())
    collider->SetEnabled(!inside);
  std::vector<engine::SpriteRenderer*> sprites;
  enemy.object.Collect(sprites, true);
  for (engine::SpriteRenderer* sprite : sprites)
    sprite->masked = inside ? engine::EMasked::Inside : engine::EMasked::No;
  // The leader sleeps on outside too: Ride steers him to the exit and wakes him there. Naming
  // Enemy in the calls bypasses overrides.
  inside || leader == &enemy ? enemy.Enemy::GoDisable() : enemy.Enemy::GoActive();
}

// With the floor at order 10 a lowered platform gets 8 and its riders 9, both under the floor;
// rising they get 11 and 12, above it. Riders are sorted again because they take their order from
// the platform.
void ElevatorController::SortPanel(int aboveFloor) {
  elevatorPanelSoringGroup->sorting.order = spriteController->floorRenderer->sorting.order + aboveFloor;
  for (const Rider& rider : riders)
    if (rider.enemy) SetInShaft(rider, true);
}

// --- One ride

engine::Routine ElevatorController::Ride() {
  // place is meant for the raised platform, so Depth is taken off to find the same spot below.
  co_await LeaderWalksTo(transform.Position() + riders.front().place - Depth(), instanceSpawn);
  co_await ElevatorMoveUp();
  ElevatorMoveUpDone();
  co_await LeaderWalksTo(Exit());
  if (leader) leader->Enemy::GoActive();
  leader = nullptr;
  if (dataIndex + 1 < Data.size()) co_await ElevatorMoveDown();
}

// Until he is there, or has fallen.
engine::Routine ElevatorController::LeaderWalksTo(Vec3 place, bool stopsAtOnce) {
  if (!leader || !leader->Mover) co_return;
  // Held apart from leader, who may die during the wait, so the handler can still be taken off.
  const engine::Ref<BaseMover> mover = leader->Mover;
  mover->Stop();
  leaderMoveDone = stopsAtOnce;
  // The |= keeps the true that stopsAtOnce has set; in that case the wait passes and Stop ends the
  // walk.
  mover->OnDone.Add(this, [this, walker = leader](GameUnit&) { leaderMoveDone |= walker && walker == leader.Get(); });
  mover->Go(place);
  co_await engine::Until([this] { return leaderMoveDone || !leader; });
  if (mover) mover->OnDone.RemoveAll(this);
  if (leader) mover->Stop();
}

engine::Routine ElevatorController::ElevatorMoveUp() {
  SortPanel(RISING);
  while (Depth().y > 0) {
    // The platform moves first, so riders placed from Depth keep level with it in the same frame
    // and end exactly on their places, where Depth is 0. From 2 units below at speed 0.5 the way
    // up takes 4 seconds; at speed 0 it would not end.
    spriteController->panelHigh += engine::DeltaTime() * panelMoveSpeed;
    for (const Rider& rider : riders)
      if (rider.enemy) rider.enemy->transform.SetPosition(transform.Position() + rider.place - Depth());
    co_await NextFrame();
  }
  if (anim) anim->Trigger(moveDoneStringTrigger);
}

void ElevatorController::ElevatorMoveUpDone() {
  spriteController->blockCollider->SetEnabled(false);
  for (const Rider& rider : std::exchange(riders, {}))
    if (rider.enemy) SetInShaft(rider, false);
  spriteController->spriteMask->SetEnabled(false);
}

engine::Routine ElevatorController::ElevatorMoveDown() {
  do co_await NextFrame();
  while (IsShaftTaken());
  // The barrier comes back only when nobody stands there, or it would close on a unit still
  // leaving.
  spriteController->blockCollider->SetEnabled(true);
  if (anim) anim->Trigger(movingStringTrigger);
  for (float& high = spriteController->panelHigh; high > panelHighStart;) {
    high -= engine::DeltaTime() * panelMoveSpeed;
    co_await NextFrame();
  }
  SortPanel(LOWERED);
  waveReady = true;
}

bool ElevatorController::IsShaftTaken() const {
  const auto found =
      engine::InBox(transform.Position(), spriteController->Size(), 0, engine::LayerMask{"PLAYER", "ENEMY"});
  return std::any_of(found.begin(), found.end(), [](const engine::Collider* one) { return GameUnit::Of(*one); });
}

Vec3 ElevatorController::Exit() const {
  // With two exits the fourth wave, index 3, takes entry min(3, 1) = 1. The list needs at least
  // one entry, since size() - 1 would wrap round.
  return transform.Position() + waveEnd.at(std::min(dataIndex, waveEnd.size() - 1));
}
Vec3 ElevatorController::Depth() const {
  return {0, std::max(0.0f, spriteController->Size().y - spriteController->panelHigh)};
}

// --- Without passengers

void DecorElevatorController::Fields(engine::FieldList& f) {
  f.Required("anim", anim);
  f("minIdleTime", minIdleTime)("maxIdleTime", maxIdleTime)("upTrigger", upTrigger)("downTrigger", downTrigger);
  f("idleClipName", idleClipName)("idle2ClipName", idle2ClipName);
}

void DecorElevatorController::Rest() { waitTime = engine::RandomFloat(minIdleTime, maxIdleTime); }

void DecorElevatorController::OnFrame() {
  const bool isFirstRest = anim->IsIn(idleClipName);
  if (!isFirstRest && !anim->IsIn(idle2ClipName)) return;
  waitTime -= engine::DeltaTime();
  if (waitTime >= 0) return;
  Rest();
  // From the second rest the condition fails at once, so the lift goes up without a draw.
  anim->Trigger(isFirstRest && engine::RandomInt(0, 2) == 1 ? downTrigger : upTrigger);
}

}  // namespace ZD
