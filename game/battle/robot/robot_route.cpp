#include "game/battle/robot/robot_route.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/battle/maps/door_next_wave.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/maps/wave_component.h"
#include "game/battle/robot/robot_sight.h"
#include "game/core/game_mode.h"
#include "game/units/battle_targets.h"
#include "game/units/boss/boss.h"
#include "game/units/set_pieces/elevator.h"
#include "game/units/set_pieces/gate_warning.h"

namespace ZD {

using engine::Box;
using engine::GameTime;
using engine::Vec2;

static constexpr float DETOUR = 6;                       // the longest way that it goes for somebody in view
static constexpr float LEASH = 4.5f;                     // from an escorted truck
static constexpr Vec2 BEYOND{0, 3};                      // past the end of the road, so that the truck rolls in
static constexpr double PATIENCE = 12, PRESSING_ON = 2;  // seconds that it fights in one place, and then drives on

static Box Around(Vec2 place, float distance) {
  return {place - Vec2{distance, distance}, place + Vec2{distance, distance}};
}

RobotRoute::RobotRoute(Map& map, float vehicleRadius)
    : map(map), ground(map.camColider->Bounds(), vehicleRadius), lastAdvance(GameTime()), lastProgress(GameTime()) {}

double RobotRoute::SecondsWithoutProgress() const { return map ? GameTime() - lastProgress : 0; }

Vec2 RobotRoute::Wish(Vec2 from, float range, const Foes& inView) {
  place = from;
  NoteProgress();
  NoteBlocking();
  // When its shots achieve nothing, it tries from nearer.
  reach = range * (0.85f - 0.2f * static_cast<float>(static_cast<int>(SecondsWithoutProgress() / 8) % 3));
  if (GameTime() >= nextPlan) Plan(inView);
  const Vec2 ahead = Follow();
  return OnLeash(ahead == Vec2{} ? Circle() : ahead);
}

// It waits for a truck that it escorts, goes back for one that has been left behind, and draws one aside that drives
// against something.
Vec2 RobotRoute::OnLeash(Vec2 wish) {
  const auto& truck = BattleTargets::Current().Payload;
  const Vec2 away = truck ? place - Vec2(truck->transform.Position()) : Vec2{};
  if (away.Length() < LEASH || away.x * wish.x + away.y * wish.y < 0) return wish;
  lastFreeMove = GameTime();
  if (away.Length() > LEASH + 1.5f) return away.Normalized() * -1;
  if ((place - away - truckPlace).Length() > 0.3f) {
    truckPlace = place - away;
    truckMoved = GameTime();
  }
  return GameTime() > truckMoved + 3 ? Vec2{-away.y, away.x}.Normalized() : Vec2{};
}

// The gate to the bosses, while it lies ahead. In boss mode the vehicle lands behind it.
const GateWarning* RobotRoute::GateAhead() const {
  const GateWarning* gate = GateWarning::Instance.Get();
  return gate && gate->State() != GateWarningState::Warning && !map->FirstPlayerPosition ? gate : nullptr;
}

void RobotRoute::NoteProgress() {
  float hp = 0;
  for (const auto& target : map->conditionals)
    if (const auto* boss = dynamic_cast<const Boss*>(target.Get()))
      hp += boss->BossCurrentHp();
    else if (target)
      hp += target->CurrentHp();
  const bool hasHurt = hp < std::exchange(targetsHp, hp);
  const bool holdsOut = IsMode(EModeGamePlay::SURVIVAL);  // an arena leads nowhere
  if (ground.Visit(place) || hasHurt || holdsOut) lastProgress = GameTime();
}

// A belt or something unseen may hold it where the way looks free.
void RobotRoute::NoteBlocking() {
  const bool drives = passed + 1 < way.size();
  if (drives && (place - lastFreePlace).Length() < 0.6f) {
    if (GameTime() < lastFreeMove + 2) return;
    ground.Shun(way[std::min(passed + 2, way.size() - 1)]);
    nextPlan = wayOnUntil = 0;
  }
  lastFreePlace = place;
  lastFreeMove = GameTime();
}

// --- What to do next

void RobotRoute::Plan(const Foes& inView) {
  nextPlan = GameTime() + 0.55;
  ground.Look(Around(place, 6));
  Way near = WayToFight(inView);
  if (near.empty()) near = WayToPickUp();
  const bool wasFighting = std::exchange(isFighting, !near.empty());
  const bool isWayGood = !wasFighting && GameTime() < wayOnUntil && passed + 1 < way.size() &&
                         (way[passed] - place).Length() < 1.5f &&
                         ground.IsFree(way[std::min(passed + 6, way.size() - 1)]);
  if (!isFighting && isWayGood) return;
  way = isFighting ? std::move(near) : WayOn();
  passed = 0;
  wayOnUntil = GameTime() + 3;  // long ways are dear to find
}

RobotRoute::Way RobotRoute::WayToFight(const Foes& inView) {
  Foes parts;
  std::ranges::copy_if(inView, std::back_inserter(parts), &GameUnit::IsBoss);
  if (Way toBoss = GateAhead() ? Way() : WayToShoot(parts, 3 * DETOUR); !toBoss.empty()) return toBoss;

  const double fought = GameTime() - lastAdvance;
  if (fought > PATIENCE + PRESSING_ON || (!isFighting && fought < PATIENCE))
    lastAdvance = GameTime();
  else if (fought > PATIENCE)
    return {};
  return WayToShoot(inView, DETOUR);
}

RobotRoute::Way RobotRoute::WayToPickUp() {
  // A belt may carry it away from a gift as fast as it drives there.
  if (GameTime() >= lastAdvance + PATIENCE || SecondsWithoutProgress() > PATIENCE) return {};
  if (const engine::Collider* gift = engine::FirstInCircle(place, DETOUR, {"PICKUP"}))
    return WayInto(Around(gift->Center(), 0.4f), DETOUR);
  return WayToShoot(SkillHoldersIn(Around(place, DETOUR)), DETOUR);
}

// Those that stand, on this side of the boss's gate.
RobotRoute::Foes RobotRoute::Targets() const {
  const bool isBeforeGate = GateAhead();
  const bool areBossesDue = map->FirstPlayerPosition || (!isBeforeGate && MapCreator::Instance->totalBossMission > 0);
  Foes targets;
  for (const auto& target : map->conditionals) {
    if (!target || !target->IsAlive() || (target->IsBoss() && !areBossesDue)) continue;
    if (!isBeforeGate || target->HitCenter().y < GateWarning::Instance->transform.Position().y)
      targets.push_back(target.Get());
  }
  return targets;
}

static Box InWorld(const Box& box, const engine::Component& owner) {
  const Vec2 at = owner.transform.Position(), inset{0.2f, 0.2f};
  return {box.min + at + inset, box.max + at - inset};
}

RobotRoute::Way RobotRoute::WayOn() {
  const Foes targets = Targets();
  const GateWarning* gate = GateAhead();
  Box goal = Around({place.x, ground.Area().max.y}, 3);
  if (!targets.empty())
    goal = Around(targets[0]->HitCenter(), reach);
  else if (gate)
    goal = InWorld(gate->State() == GateWarningState::Idle ? gate->openBox : gate->warningBox, *gate);
  else if (const DoorNextWave* exit = DoorNextWave::Instance.Get())
    goal = InWorld(exit->PassBox, *exit);
  else if (auto* wave = MapCreator::Instance->currentMap->Get<WaveComponent>(); wave && wave->Exit())
    goal = Around(Vec2(wave->Exit()->transform.Position()) + BEYOND, 0.5f);

  auto find = [&] { return targets.empty() ? WayInto(goal) : WayToShoot(targets); };
  if (Way found = find(); !found.empty()) return found;
  ground.Look(ground.Area());  // a gate far away may have opened
  if (Way found = find(); !found.empty()) return found;
  nextPlan = GameTime() + 1;
  return WayOut(goal.Center());
}

// Whoever is left may be a gate's lock. Else it waits as near as it gets, and in turn goes where it hasn't been.
RobotRoute::Way RobotRoute::WayOut(Vec2 goal) {
  Way found = WayToShoot(FoesIn(ground.Area()));
  if (found.empty()) found = WayToLift();
  if (found.empty() && std::fmod(GameTime(), 30) > 15)
    found = ground.FindWay(place, [this](Vec2 point) { return !ground.WasNear(point); });
  return found.empty() ? ground.FindWayToward(place, goal) : found;
}

RobotRoute::Way RobotRoute::WayToLift() {
  for (const auto* lift : map->object.world.FindAll<PlayerElevatorController>()) {
    const Vec2 middle = lift->transform.Position();
    if (lift->decorate || std::ranges::find(boardedLifts, &lift->object) != boardedLifts.end()) continue;
    if ((middle - place).Length() < 0.5f) boardedLifts.push_back(lift->object);
    if (Way found = WayInto(Around(middle, 0.2f)); !found.empty()) return found;
  }
  return {};
}

// A boss whose parts can't be hit yet is waited for within reach.
RobotRoute::Way RobotRoute::WayToShoot(const Foes& foes, float longest) {
  if (foes.empty()) return {};
  std::vector<Vec2> centers;
  for (const GameUnit* foe : foes) centers.push_back(foe->HitCenter());
  auto canShoot = [&](Vec2 point) {
    for (size_t i = 0; i < foes.size(); ++i) {
      const float x = centers[i].x - point.x, y = centers[i].y - point.y;
      if (x * x + y * y > reach * reach || !IsLineOfFireFree(point, *foes[i])) continue;
      quarry = foes[i];
      return true;
    }
    return false;
  };
  return ground.FindWay(place, canShoot, longest);
}

RobotRoute::Way RobotRoute::WayInto(const Box& box, float longest) {
  quarry = nullptr;
  return ground.FindWay(
      place, [&](Vec2 point) { return box.Contains(point); }, longest);
}

// --- Driving

// Toward the farthest of the next points that lies straight ahead; none at the end.
Vec2 RobotRoute::Follow() {
  auto distance = [this](size_t i) { return (way[i] - place).Length(); };
  for (size_t i = passed + 1, end = std::min(passed + 10, way.size()); i < end; ++i)
    if (distance(i) < distance(passed)) passed = i;
  if (passed + 1 >= way.size()) return {};
  size_t aim = std::min(passed + 8, way.size() - 1);
  auto toward = [this](size_t i) { return (way[i] - place).Normalized(); };
  while (aim > passed + 1 && ground.FreeLength(place, toward(aim), distance(aim)) < distance(aim)) --aim;
  return toward(aim);
}

// Around whom it shoots at, at a good distance, and back where it would lose the line of fire.
Vec2 RobotRoute::Circle() {
  if (!quarry || !quarry->IsAlive()) return {};
  const Vec2 to = quarry->HitCenter() - place, ahead = to.Normalized();
  const Vec2 closing = ahead * std::clamp(to.Length() - 0.85f * reach, -1.0f, 1.0f);
  for (int tries = 0; tries < 2; ++tries, side = -side) {
    const Vec2 direction = (Vec2{-ahead.y, ahead.x} * side + closing).Normalized(), next = place + direction;
    // It stays below, where it came from and sees most.
    if (next.y > quarry->HitCenter().y - 1 && direction.y > 0) continue;
    if (ground.FreeLength(place, direction, 1) >= 1 && IsLineOfFireFree(next, *quarry)) return direction;
  }
  return {};
}

}  // namespace ZD
