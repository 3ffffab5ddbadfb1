/*
 * Builds a train out of a locomotive and carriages, each with its own mover on the same path. Init
 * subscribes to the movers and takes the enemies on the carriages aboard, and their hit points add
 * up to the train's. Move starts a run, and arrivals are counted down until OnMoveDone is raised.
 * The boss pauses and resumes the run, wakes or quiets the enemies and has containers let soldiers
 * off. A hit or death among the enemies leads to a recount; the last death ends the train.
 */
#include "game/bosses/zone_10/mini_boss_10_train.h"

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "game/battle/maps/grid_obstacles.h"
#include "game/battle/pickups/drop_resources_mode_campaign.h"
#include "game/bosses/zone_10/mini_boss_10.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/movers/dotween_path_mover.h"
#include "game/enemy/zones/enemy_hit_player.h"

namespace ZD {

using Container = MiniBoss10TrainSoldierContainer;

static const engine::Registered<TrainCarriage> registeredCarriage;
static const engine::Registered<MiniBoss10TrainSoldierContainer> registeredContainer;
static const engine::Registered<MiniBoss10Train> registered;

void TrainCarriage::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f.Required("Mover", Mover)("Objects", Objects);
}

// --- Soldiers

void Container::Fields(engine::FieldList& f) {
  Enemy::Fields(f);
  f.Required("SoldierPrefab", SoldierPrefab).Required("spawnPositions", spawnPositions);
  f("TakenItems", TakenItems)("OnTaken", OnItemTaken);
}

void Container::OnEnabled() {
  Enemy::OnEnabled();
  if (TakenItems.empty()) engine::LogError(object.Path() + ": TakenItems is not valid!");
  count = Capacity();
}

void Container::Take() {
  if (IsEmpty()) return;
  // Figures go from the back of the list: of 7, the one at index 6 is first. It is stored before
  // the event so that listeners can read it, and hidden after they have run.
  lastTakenItem = TakenItems[--count];
  OnItemTaken.Raise(*this);
  lastTakenItem->SetActive(false);
}

void Container::Fill() {
  count = Capacity();
  for (const auto& figure : TakenItems) figure->SetActive(true);
}

void Container::DropSoldiers(MiniBoss10& boss) { Run(Drop(boss)); }

engine::Routine Container::Drop(engine::Ref<MiniBoss10> boss) {
  co_await engine::Seconds(SpawnDelay);
  for (int i = 0; i < NumEnemy; ++i) {
    // The cap is shared by both trains' containers. A turn that finds it reached is lost, not put
    // off: with NumEnemy 7 there are 7 turns, and fewer soldiers if some of them fall at a full
    // map.
    if (boss->CurrentNumEnemyOnMap < boss->MaxEnemyOnMap) {
      Take();
      Enemy& soldier = Utils::Spawn(*SoldierPrefab, transform.ToWorld(Utils::Random(spawnPositions)));
      soldier.patrolType = PatrolType::RandomInBox;
      soldier.PatrolBox = boss->PatrolBox;
      // Counted at once, so that the next container to take its turn already sees him.
      boss->CountSoldier(soldier);
    }
    co_await engine::Seconds(SpawnRate);
  }
}

// --- Making up the train

void MiniBoss10Train::Fields(engine::FieldList& f) {
  Boss::Fields(f);
  f("PathList", PathList)("MoveInRandomTrack", MoveInRandomTrack)("Carriages", Carriages);
  f("FirstCarriageDelay", FirstCarriageDelay)("CarriageDelay", CarriageDelay);
  f("MoveDoneWhenAllDone", MoveDoneWhenAllDone)("HideWhenNotMoving", HideWhenNotMoving);
  f.Required("smoke", smoke)("fxLeave", fxLeave)("fxBreak", fxBreak)("HitPlayers", HitPlayers);
  f("OnMoveStart", OnMoveStart)("OnMoveDone", OnMoveDone)("Go", &MiniBoss10Train::Go);
}

// The cast is to a reference, so a Mover of another type throws std::bad_cast.
DotweenPathMover& MiniBoss10Train::Locomotive() const { return dynamic_cast<DotweenPathMover&>(*Mover); }

void MiniBoss10Train::Init() {
  if (IsInitialize) return;
  Boss::Init();
  Mover->OnStart.Add(this, [this](GameUnit&) { OnMoveStart.Raise(*this); });
  Mover->OnDone.Add(this, &MiniBoss10Train::OnArrival);
  for (const auto& carriage : Carriages) Couple(*carriage);
  for (const auto& detector : HitPlayers) {
    detector->Owner = *this;
    detector->StayHitInterval = HitPlayerDamageInterval;
    detector->OnStayEvent.Add(this, &MiniBoss10Train::OnContact);
  }
  // Couple has summed bossHp through Board by now. Set any earlier, the current value would be 0
  // and IsAlive false.
  bossCurrentHp = bossHp;
}

// Nothing of a boss's start: it has no groups and no mind.
void MiniBoss10Train::OnStarted() {
  Enemy::OnStarted();
  for (const auto& detector : HitPlayers) detector->Target = Target;
}

void MiniBoss10Train::Couple(TrainCarriage& carriage) {
  carriage.Mover->OnStart.Add(this, &MiniBoss10Train::OnDeparture);
  carriage.Mover->OnDone.Add(this, &MiniBoss10Train::OnArrival);
  for (const auto& load : carriage.Objects) {
    if (auto* obstacle = load->Get<DynamicGridObstacle2D>()) obstacle->Destroy();  // soldiers' ways stay as they are
    if (auto* enemy = load->Get<Enemy>()) Board(*enemy);
  }
  // Hidden last, once the enemies aboard have been initialised.
  if (HideWhenNotMoving) carriage.object.SetActive(false);
}

void MiniBoss10Train::Board(Enemy& enemy) {
  // The multiplier must work on a private copy. On shared stats it would be applied again for each
  // enemy that uses them: 50 would become 500, then 5000.
  enemy.stats = engine::Asset(std::make_shared<EnemyStats>(*enemy.stats));
  enemy.stats->HP *= CarriageObjectsHpMultiplier;
  if (auto* container = dynamic_cast<Container*>(&enemy)) {
    SoldierContainers.emplace_back(*container);
    container->NumEnemy = NumEnemyPerContainer;
    container->SpawnDelay = SpawnDelay;
    container->SpawnRate = SpawnRate;
    // Replaces the multiplied value, so a container has exactly SoldierContainerHp.
    container->stats->HP = SoldierContainerHp;
  }
  if (auto* drops = enemy.Get<DropResources_ModeCampaign>()) drops->Destroy();
  enemy.Init();  // it counts before its carriage is first shown
  // Aboard but idle: Attack wakes it when the boss says so.
  enemy.GoDisable();
  enemy.OnChangeHP.Add(this, &MiniBoss10Train::OnEnemyConditionHpChanged);
  enemy.OnUnitDie.Add(this, &MiniBoss10Train::OnEnemyDie);
  enemies.emplace_back(enemy);
  bossHp += enemy.HP();
}

// --- Its runs

void MiniBoss10Train::GoActive(float /*delay*/) { smoke->Play(); }

void MiniBoss10Train::Go(float delay) {
  if (!PathList.empty()) Move(*(MoveInRandomTrack ? Utils::Random(PathList) : PathList[0]), delay, false);
}

void MiniBoss10Train::CopyTo(const DotweenPathMover& fromMover, DotweenPathMover& mover) {
  mover.Path = fromMover.Path;
  mover.SetMoveSpeed(fromMover.MoveSpeed());
  mover.ForwardToPositionWhenMoving = fromMover.ForwardToPositionWhenMoving;
  mover.Loops = fromMover.Loops;
  mover.LoopType = fromMover.LoopType;
  mover.StartFromIndexZero = fromMover.StartFromIndexZero;
}

void MiniBoss10Train::Move(DoTweenPathX& path, float delay, bool reverse) {
  // Arrivals still owed mean that the last run is being cut short. The effect is placed before the
  // movers jump to the new path.
  if (fxLeave && moveDoneRemain > 0) {
    Utils::Spawn(*fxLeave, transform.Position());
    for (const auto& carriage : Carriages) Utils::Spawn(*fxLeave, carriage->transform.Position());
  }
  IsPausing = false;
  // With 4 carriages, 5 arrivals make up a run. Otherwise the count starts at 1 and is at or below
  // 0 from the first arrival on, so each arrival raises OnMoveDone.
  moveDoneRemain = MoveDoneWhenAllDone ? static_cast<int>(Carriages.size()) + 1 : 1;
  DotweenPathMover& locomotive = Locomotive();
  locomotive.Delay = delay;
  locomotive.SetMoveSpeed(MoveSpeed);
  locomotive.MoveByPath(path, reverse);
  middleTrackTime = locomotive.PathLength() / MoveSpeed + FirstCarriageDelay + 3 * CarriageDelay;
  float lag = delay + FirstCarriageDelay;
  for (const auto& carriage : Carriages) {
    // Dividing by the speed turns a gap in length into a time. With no delay, gaps of 0.5 and a
    // speed of 3, the carriages leave 0.17, 0.33 and 0.5 seconds after the locomotive and stay 0.5
    // apart at any speed.
    carriage->Mover->Delay = lag / MoveSpeed;
    // This must come after the locomotive's MoveByPath, so that the carriage takes over its
    // settings for this run.
    CopyTo(locomotive, *carriage->Mover);
    carriage->Mover->MoveByPath(path, reverse);
    lag += CarriageDelay;
  }
  smoke->Play();
}

void MiniBoss10Train::OnDeparture(GameUnit& carriage) {
  if (HideWhenNotMoving) carriage.object.SetActive(true);
  // Each departure puts the figures back, so a container shows its full number again however many
  // got off on the last run. Loads that are gone or switched off are passed over.
  for (const auto& load : static_cast<TrainCarriage&>(carriage).Objects)
    if (auto* container = load && load->IsActive() ? load->Get<Container>() : nullptr) container->Fill();
}

void MiniBoss10Train::OnArrival(GameUnit& unit) {
  if (&unit == this)
    smoke->Stop();
  else if (HideWhenNotMoving)
    unit.object.SetActive(false);
  if (--moveDoneRemain <= 0) OnMoveDone.Raise(*this);
}

void MiniBoss10Train::Pause() {
  IsPausing = true;
  Mover->Pause();
  // The movers are held together; one left running would close or stretch the gaps.
  for (const auto& carriage : Carriages) carriage->Mover->Pause();
}

void MiniBoss10Train::Resume() {
  IsPausing = false;
  Mover->Resume();
  for (const auto& carriage : Carriages) carriage->Mover->Resume();
}

// --- Its fight

void MiniBoss10Train::Attack(std::function<void()> done, int /*level*/) {
  WakeEnemies(true);
  // Waking takes no time, so the caller is answered at once and not when the firing ends.
  if (done) done();
}

void MiniBoss10Train::WakeEnemies(bool on) {
  // The list keeps its entries after a death, hence both checks.
  for (const auto& enemy : enemies)
    if (enemy && enemy->IsAlive()) on ? enemy->GoActive() : enemy->GoDisable();
}

void MiniBoss10Train::DropSoldiers() {
  for (const auto& container : SoldierContainers) {
    if (!container || !container->IsAlive()) continue;
    container->object.SetActive(true);
    container->DropSoldiers(*Boss);
  }
}

void MiniBoss10Train::OnContact(Enemy* /*owner*/, engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  // A train without hit points hurts nobody, even while it still moves along the track.
  if (IsAlive() && unit && unit->IsAlive()) unit->TakeDamage(Damage * GameMultiplier::GetInstance().Damage, true);
}

// A remainder below 1, such as 0.4, counts as fallen, and so does an infinite or undefined sum.
bool MiniBoss10Train::IsAlive() const { return bossCurrentHp >= 1 && std::isfinite(bossCurrentHp); }

void MiniBoss10Train::OnEnemyConditionHpChanged(float /*hp*/, GameUnit& /*unit*/) {
  // Summed afresh from the living, not reduced by the hit, so the order and number of calls don't
  // matter.
  bossCurrentHp = 0;
  for (const auto& enemy : enemies)
    if (enemy && enemy->IsInitialize && enemy->IsAlive()) bossCurrentHp += enemy->CurrentHp();
  BossMultiPower();
  OnHpBossChanged.Raise();
}

static bool IsEmpty(const TrainCarriage& carriage) {
  // A carriage that holds no enemies at all counts as empty too.
  return std::ranges::none_of(carriage.Objects, [](const engine::Ref<engine::Object>& load) {
    const Enemy* enemy = load ? load->Get<Enemy>() : nullptr;
    return enemy && enemy->IsAlive();
  });
}

void MiniBoss10Train::OnEnemyDie(GameUnit& unit) {
  // Its later changes of hit points no longer concern the train; the recount below is made by
  // hand.
  unit.OnChangeHP.RemoveAll(this);
  OnEnemyConditionHpChanged(0, unit);  // it may have fallen without a hit
  // The carriage it stood on breaks only if nobody else on it is alive.
  for (const auto& carriage : Carriages)
    if (std::ranges::count(carriage->Objects, &unit.object, &engine::Ref<engine::Object>::Get) > 0 &&
        IsEmpty(*carriage))
      Break(carriage->object);
  // The count goes up once for each death: of 3 enemies, the third gets past this line.
  if (++enemyDie < std::ssize(enemies)) return;
  Break(object);
  Die();
}

// It goes on its way unseen, and keeps the others' time.
void MiniBoss10Train::Break(engine::Object& vehicle) const {
  // A carriage hidden at the end of the track breaks without an effect. Only the children are
  // switched off, so the vehicle's own object and its mover stay in use.
  if (fxBreak && vehicle.IsActiveInScene()) Utils::Spawn(*fxBreak, vehicle.transform.Position());
  for (engine::Object* part : vehicle.Children()) part->SetActive(false);
}

}  // namespace ZD
