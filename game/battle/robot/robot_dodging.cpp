#include "game/battle/robot/robot_dodging.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/battle/robot/robot_ground.h"

namespace ZD {

using engine::Vec2;

static constexpr float DELAY = 0.25f;                    // seconds from first seeing a thing to acting on it, at least
static constexpr float OVERLOOKED = 0.2f, LATE = 1.2f;   // that share is noticed only after so many seconds
static constexpr float MISJUDGED = 10;                   // degrees of a course, at most
static constexpr size_t MINDED = 6;                      // at once
static constexpr float FORESIGHT = 0.9f, SWERVE = 0.6f;  // seconds that it thinks ahead, and means to drive of these
static constexpr float MARGIN = 0.25f;                   // by which it wants things to miss
static constexpr float LASTING = 5;                      // seconds
static constexpr int DIRECTIONS = 12, MOMENTS = 9;

float RobotDodging::Chance() { return static_cast<float>(chance() % 1000) / 1000; }

void RobotDodging::Watch(const std::vector<Threat>& inView, Vec2 place, bool isDaring) {
  const double now = engine::GameTime();
  std::vector<std::pair<float, Threat>> noticed;  // with how near each will come
  for (Threat threat : inView) {
    Watched& known = watched[threat.object->Id()];
    if (!known.threat.object) {
      known.noticed = now + (Chance() < OVERLOOKED ? LATE : DELAY);
      known.misjudged = MISJUDGED * (2 * Chance() - 1);
    } else if (now > known.seen) {
      const Vec2 velocity = (threat.center - known.threat.center) / static_cast<float>(now - known.seen);
      threat.velocity = engine::Rotated(velocity, known.misjudged);
    }
    known.threat = threat;
    known.seen = now;
    if (now < known.noticed || (isDaring && now > known.noticed + LASTING)) continue;
    noticed.emplace_back(std::min(threat.DistanceTo(place, 0.2f), threat.DistanceTo(place, 0.6f)), threat);
  }
  std::erase_if(watched, [now](const auto& entry) { return entry.second.seen < now; });
  std::ranges::stable_sort(noticed, {}, [](const auto& entry) { return entry.first; });
  minded.clear();
  for (size_t i = 0; i < std::min(noticed.size(), MINDED); ++i) minded.push_back(noticed[i].second);
}

// Each thing counts by how deep, how long and how soon the vehicle would be in it.
float RobotDodging::Harm(const Vehicle& vehicle, Vec2 direction, float freeLength) const {
  float harm = 0;
  for (int moment = 1; moment <= MOMENTS; ++moment) {
    const float time = FORESIGHT * static_cast<float>(moment) / MOMENTS;
    const Vec2 place = vehicle.place + direction * std::min(vehicle.speed * time, freeLength);
    for (const Threat& threat : minded)
      if (const float depth = vehicle.radius + MARGIN - threat.DistanceTo(place, time); depth > 0)
        harm += (std::min(depth / MARGIN, 1.0f) + depth) * (1.3f - time);
  }
  return harm;
}

Vec2 RobotDodging::Steer(const Vehicle& vehicle, Vec2 wish, const RobotGround& ground) const {
  const float swerve = vehicle.speed * SWERVE;
  Vec2 best = wish;
  float least = Harm(vehicle, wish, swerve);
  if (least == 0) return wish;
  const float ahead = wish == Vec2{} ? 90 : engine::AngleOf(wish);
  for (int i = 0; i <= DIRECTIONS; ++i) {
    const Vec2 direction =
        i < DIRECTIONS ? engine::Direction(ahead + 360.0f * static_cast<float>(i) / DIRECTIONS) : Vec2{};
    const float harm = Harm(vehicle, direction, ground.FreeLength(vehicle.place, direction, swerve));
    const float cost = harm + 0.5f * (direction - wish).Length();
    if (cost >= least) continue;
    least = cost;
    best = direction;
  }
  return best;
}

}  // namespace ZD
