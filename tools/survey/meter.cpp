/*
 * Samples a running battle and condenses it into Figures. Watch is called with the frame's number
 * and at every look adds one entry each to hp, harm and enemies, so the same index means the same
 * moment in all three; Sum depends on that when it finds who did the harm in the worst seconds.
 * Harm is a running total, so a stretch of time is the difference of two entries. Sum changes
 * nothing and gives empty figures when there was no look.
 */
#include "tools/survey/meter.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <map>
#include <set>
#include <utility>

#include "engine/physics/query.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/robot/robot_sight.h"
#include "game/core/utils/screen_edges.h"
#include "game/units/boss/boss.h"
#include "game/units/boss/boss_part.h"
#include "game/units/set_pieces/gate_warning.h"
#include "game/units/target_choice.h"
#include "game/vehicle/base_tank.h"

namespace survey {

namespace {

constexpr float ROW = 0.64f;  // of a map, in the world's units

// Those whom the robot fights, and towers and bunkers. A boss is one, however many of its parts can be hit.
size_t EnemiesIn(const engine::Box& screen) {
  // A set, since one unit can turn up through several colliders or in both searches, and parts of
  // a boss are replaced by their owner.
  std::set<const ZD::GameUnit*> enemies;
  for (const ZD::GameUnit* foe : ZD::FoesIn(screen)) {
    const auto* part = dynamic_cast<const ZD::BossPart*>(foe);
    enemies.insert(part && part->Owner ? part->Owner.Get() : foe);
  }
  for (const engine::Collider* collider :
       engine::InBox(screen.Center(), screen.Size(), 0, ZD::Helper::GetLayerMaskEnemy()))
    if (const ZD::GameUnit* unit = ZD::GameUnit::Of(*collider);
        unit && unit->unitType == ZD::EEnemyType::Town && ZD::Helper::CanAttackUnit(unit))
      enemies.insert(unit);
  return enemies.size();
}

// Bodies that hurt by touch are counted as enemies already.
bool IsBullet(const ZD::Threat& threat) {
  // Counted are threats of no unit, those that do not work by touch, and touch by a unit that is
  // neither boss nor enemy.
  const ZD::GameUnit* unit = threat.object->GetInParents<ZD::GameUnit>();
  return !unit || !threat.isTouch || !(unit->IsBoss() || unit->IsEnemy());
}

struct Loss {
  double percent = 0;
  size_t last = 0;  // look
};

// The most that was lost between two looks so far apart, mending left out.
Loss MostLost(const std::vector<double>& hp, size_t looks) {
  // A sliding sum in which gains count as 0. With 100, 90, 95, 80 and two looks, the last step
  // adds 15 and drops the first 10, which leaves 15 at index 3. Of equal losses the earliest
  // stays.
  Loss most;
  double lost = 0;
  for (size_t i = 1; i < hp.size(); ++i) {
    lost += std::max(0.0, hp[i - 1] - hp[i]);
    if (i > looks) lost -= std::max(0.0, hp[i - looks - 1] - hp[i - looks]);
    if (lost > most.percent) most = {lost, i};
  }
  return most;
}

// What did not grow in between stays in the result with 0.
std::map<std::string, float> Between(const std::map<std::string, float>& before, std::map<std::string, float> after) {
  for (const auto& [who, percent] : before) after[who] -= percent;
  return after;
}

Parts Largest(const std::map<std::string, float>& shares) {
  // Negated, so the plain ascending sort puts the largest first, and equal shares go by name.
  std::vector<std::pair<float, std::string>> sorted;
  for (const auto& [what, share] : shares) sorted.emplace_back(-share, what);
  std::ranges::sort(sorted);
  Parts parts;
  for (size_t i = 0; i < std::min(parts.size(), sorted.size()); ++i) {
    std::snprintf(parts[i].what, sizeof parts[i].what, "%s", sorted[i].second.c_str());
    parts[i].percent = -sorted[i].first;
  }
  return parts;
}

// Where nothing ever comes near, all is as bad as from above.
void AddDeeds(const ZD::Deeds& deeds, Figures& sum) {
  const auto [above, beside, behind] = deeds.Sides();
  const float all = above + beside + behind;
  sum.above = all > 0 ? 100 * above / all : 100;
  sum.behind = all > 0 ? 100 * behind / all : 0;
  double fallen = 0;
  size_t kinds = 0;
  for (const auto& [who, kind] : deeds.FallenByKind()) {
    fallen += kind.all;
    sum.felt += kind.felt;
    // Kinds beyond the table's size are not listed, but they have already been added to the sums
    // above.
    if (kinds == sum.fallen.size()) continue;
    std::snprintf(sum.fallen[kinds].who, sizeof sum.fallen[kinds].who, "%s", who.c_str());
    sum.fallen[kinds].all = kind.all;
    sum.fallen[kinds++].felt = kind.felt;
  }
  // 30 of 40 fallen give 75; the 1 keeps a battle without any from dividing by zero.
  sum.felt *= 100 / std::max(fallen, 1.0);
}

}  // namespace

bool IsBossFight() {
  return ZD::GateWarning::Instance && ZD::GateWarning::Instance->State() == ZD::GateWarningState::Warning &&
         ZD::MapCreator::Instance->totalBossMission > 0;
}

void Meter::Watch(ZD::BaseTank& vehicle, int frame) {
  // Made at the first call, as it needs the vehicle.
  if (!fight) fight.emplace(vehicle);
  constexpr int FRAMES_A_STEP = ZD::BulletTrack::STEP * RATE;
  // Two rhythms: the fight is looked at each step, the rest less often. The order matters below:
  // hp and harm must have their new entries before Look reads the latest.
  if (frame % FRAMES_A_STEP == 0) fight->Look();
  if (frame % FRAMES_A_LOOK != 0) return;
  hp.push_back(std::max(0.0f, 100 * vehicle.CurrentHp() / vehicle.HP()));
  harm.push_back(fight->Harm());
  Look(vehicle.transform.Position().y / ROW);
}

void Meter::Look(float row) {
  const engine::Box screen = ZD::Utils::ScreenBox();
  const std::vector<ZD::Threat> threats = ZD::ThreatsIn(screen);
  fight->LookAtBodies(threats);
  CountDamage(ZD::FoesIn(screen));
  const bool isBossFight = IsBossFight();
  // In a boss fight at least one enemy counts, even while no part of the boss is found on screen.
  enemies.push_back(static_cast<double>(std::max<size_t>(EnemiesIn(screen), isBossFight)));
  // Row 37 falls into stretch 3. Rows beyond the last stretch are added to it, and negative ones
  // to the first.
  Stretch& stretch = stretches[std::clamp(static_cast<int>(row / 10), 0, static_cast<int>(stretches.size()) - 1)];
  stretch.seconds += LOOK;
  stretch.enemies += LOOK * static_cast<float>(enemies.back());
  if (enemies.back() == 0) stretch.empty += LOOK;
  if (hp.size() > 1) stretch.lost += static_cast<float>(std::max(0.0, hp[hp.size() - 2] - hp.back()));
  if (isBossFight) {
    // The time is still 0 only at the fight's first look, so this keeps the harm from before it.
    if (boss == 0) harmBeforeBoss = harm.back();
    harmAfterBoss = harm.back();
    boss += LOOK;
  }
  const bool isBossLevel = ZD::GameplayMode::IsBossLevel();
  if (!isBossFight || isBossLevel) {  // a guard at a level's end fights alone
    crowds += enemies.back();
    ++crowdLooks;
  }
  // On a boss level, bullets count only during the boss fight.
  if (!isBossFight && isBossLevel) return;
  bullets += static_cast<double>(std::ranges::count_if(threats, IsBullet));
  ++bulletLooks;
}

void Meter::CountDamage(const std::vector<ZD::GameUnit*>& seen) {
  // A new foe enters with the hit points it has now, so what it lost before it was seen is not
  // counted.
  for (ZD::GameUnit* foe : seen)
    if (std::ranges::none_of(foes, [&](const auto& known) { return known.first == foe; }))
      foes.emplace_back(foe, foe->CurrentHp());
  // Also goes over foes that have left the screen. One that died or is gone counts as 0, so its
  // last hit points are added as dealt; healing adds nothing.
  for (auto& [foe, last] : foes) {
    const float now = foe && foe->IsAlive() ? std::max(0.0f, foe->CurrentHp()) : 0;
    dealt += std::max(0.0f, std::exchange(last, now) - now);
  }
  std::erase_if(foes, [](const auto& known) { return known.second == 0; });
}

void Meter::AddHalfMinutes(Figures& sum) const {
  const size_t looks = std::lround(30 / LOOK);
  // Stops at the table's end, so a longer battle leaves its later half minutes out. Each look
  // overwrites left, so the last one in the half minute remains.
  for (size_t i = 1; i < std::min(hp.size(), looks * sum.halfMinutes.size()); ++i) {
    HalfMinute& half = sum.halfMinutes[i / looks];
    half.left = static_cast<float>(hp[i]);
    half.lost += static_cast<float>(std::max(0.0, hp[i - 1] - hp[i]));
  }
}

Figures Meter::Sum() const {
  Figures sum;
  if (enemies.empty()) return sum;
  const double looks = static_cast<double>(enemies.size());
  sum.seconds = LOOK * looks;
  sum.boss = boss;
  sum.enemies = crowds / std::max(crowdLooks, 1.0);
  sum.bullets = bullets / std::max(bulletLooks, 1.0);
  double gap = 0;
  for (const double seen : enemies) {
    gap = seen == 0 ? gap + LOOK : 0;
    sum.gap = std::max(sum.gap, gap);
  }
  sum.empty = 100 * static_cast<double>(std::ranges::count(enemies, 0)) / looks;
  // Only time with enemies in view counts: 4000 in 100 seconds, 20 percent of them empty, is 50 a
  // second.
  sum.dealt = dealt / std::max(LOOK, sum.seconds * (1 - sum.empty / 100));
  std::vector<double> sorted = enemies;
  std::ranges::sort(sorted);
  // With 42 looks this is index 38, cut from 38.95, so at most three looks had more.
  sum.crowd = sorted[static_cast<size_t>(0.95 * (looks - 1))];
  sum.low = std::ranges::min(hp);
  // A window as long as the record never drops anything, so this is the whole loss.
  sum.lost = MostLost(hp, hp.size()).percent;
  const size_t fiveSeconds = std::lround(5 / LOOK);
  const Loss burst = MostLost(hp, fiveSeconds);
  sum.burst = burst.percent;
  const std::vector<ZD::Fight> fights = fight->Fights();
  sum.kinds = ZD::KindsOf(fights);
  sum.shots = 100 * std::ranges::max(ZD::SharesOfVolleys(fights));
  AddDeeds(fight->EnemyDeeds(), sum);
  sum.stretches = stretches;
  AddHalfMinutes(sum);
  sum.harm = Largest(fight->Harm());
  // If the worst seconds lie at the battle's start, nothing came before them to take off.
  const Harm& beforeWorst = burst.last > fiveSeconds ? harm[burst.last - fiveSeconds - 1] : Harm();
  sum.worst = Largest(Between(beforeWorst, harm[std::min(burst.last, harm.size() - 1)]));
  const Harm bossFight = Between(harmBeforeBoss, harmAfterBoss);
  sum.bossFight = Largest(bossFight);
  for (const auto& [who, percent] : bossFight) {
    sum.cost += percent;
    if (fight->IsSoldier(who)) sum.soldiers += percent;
  }
  // Turned from hit points into a share of the boss fight's cost, so it must come after the loop
  // has summed both.
  sum.soldiers *= 100 / std::max(sum.cost, 1.0);
  float all = 0;
  std::map<std::string, float> volleys, manners;
  // The total comes first, as both tables below need it; they split the same volleys in two ways.
  for (const ZD::Fight& part : fights) all += part.volleys;
  for (const ZD::Fight& part : fights) {
    const float percent = 100 * part.volleys / std::max(all, 1.0f);
    volleys[part.who + " " + part.behaviour.Name()] += percent;
    manners[part.Manner()] += percent;
  }
  sum.volleys = Largest(volleys);
  sum.manners = Largest(manners);
  return sum;
}

}  // namespace survey
