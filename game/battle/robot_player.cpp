/*
 * Steers the vehicle by sending the same joystick messages that a finger would. Play must run in
 * each frame: it adds up a dodge around the nearest enemy and a pull along the way found, and Push
 * turns the sum into touch messages. The way comes from the PathGrid by callback, so the robot
 * drives on along the old corners until the answer arrives.
 */
#include "game/battle/robot_player.h"

#include <cmath>

#include "engine/ai/path_grid.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/map_manager.h"
#include "game/battle/maps/door_next_wave.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/move_control.h"

namespace ZD {

using engine::Vec2;

// The callback holds `this`, so a pending request must not outlive the robot. The world may
// already be gone at shutdown.
RobotPlayer::~RobotPlayer() {
  if (request && engine::World::Exists()) engine::World::Current().Part<engine::PathGrid>().Cancel(request);
}

void RobotPlayer::Play() {
  if (!GameplayManager::IsRunning()) return Push({});
  const Vec2 place = GameplayManager::Instance->CurrenTank()->transform.Position();
  const Vec2 dodge = Dodge(place), ahead = Follow(place).Normalized();
  // While it dodges, the way ahead has a quarter of the weight, just enough to drift on.
  Push(dodge == Vec2{} ? ahead : dodge + ahead * 0.25f);
}

// The first target that still stands, then the gate and the road behind it.
Vec2 RobotPlayer::Goal() const {
  const bool isOpen = DoorNextWave::Instance && DoorNextWave::Instance->IsOpen();  // a boss's wreck keeps hit points
  for (const auto& target : MapCreator::Instance->currentMap->conditionals)
    if (!isOpen && target && target->IsAlive())
      return Vec2(target->transform.Position()) - Vec2{0, target->IsBoss() ? 4.6f : 2.5f};
  if (!DoorNextWave::Instance) return {};
  return Vec2(DoorNextWave::Instance->transform.Position()) + Vec2{0, isOpen ? 1.0f : -1.5f};
}

// Around the nearest enemy in range, to the other side every now and then, and away from it when it is close.
Vec2 RobotPlayer::Dodge(Vec2 from) const {
  Vec2 nearest;
  // Both the range of sight and the best distance so far: it shrinks with each nearer enemy.
  float distance = 5;
  for (const auto& unit : MapManager::Instance->avaiableEnemy) {
    if (!unit || !unit->IsAlive()) continue;
    const Vec2 to = unit->HitCenter() - from;
    if (to.Length() >= distance) continue;
    nearest = to;
    distance = to.Length();
  }
  if (nearest == Vec2{}) return {};
  // The sine changes sign every 1.3 seconds or so, and with it the side.
  const float side = std::sin(engine::GameTime() * 2.4) > 0 ? 1.0f : -1.0f;
  const Vec2 ahead = nearest.Normalized();
  // The first part is at right angles to the enemy. Closer than 3 units, a push backwards joins
  // it.
  return Vec2{-ahead.y, ahead.x} * side - ahead * (distance < 3 ? 0.8f : 0.0f);
}

Vec2 RobotPlayer::Follow(Vec2 place) {
  if (engine::GameTime() >= nextLook) FindWay(place, Goal());
  while (!way.empty() && (way.front() - place).Length() < 0.3f) way.erase(way.begin());
  return way.empty() ? Vec2{} : way.front() - place;
}

void RobotPlayer::FindWay(Vec2 place, Vec2 goal) {
  nextLook = engine::GameTime() + 0.5;
  auto& grid = engine::World::Current().Part<engine::PathGrid>();
  // Without this, a late answer to the older question could replace the newer way.
  if (request) grid.Cancel(request);
  request = grid.Find(place, goal, [this](const engine::PathAnswer& answer) {
    request = 0;
    way = answer.corners;
  });
}

// Start and End go out once each, when the touch changes; Touching goes out on every call with a
// direction. Repeated zeros send nothing.
void RobotPlayer::Push(Vec2 direction) {
  const bool touches = direction != Vec2{};
  if (touches && !isTouching) Messages::On_JoyTouchStart.Send({});
  if (touches) Messages::On_JoyTouching.Send(JoyData::Towards(90 - engine::AngleOf(direction), 100));
  if (!touches && isTouching) Messages::On_JoyTouchEnd.Send({});
  isTouching = touches;
}

}  // namespace ZD
