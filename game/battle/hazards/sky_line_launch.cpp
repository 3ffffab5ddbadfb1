/*
 * Plans and times a barrage of rockets. LaunchRocket starts Launch for the current line; this
 * takes drop points from GetListPos, fires a rocket at each, waits until none is in the air and
 * has SetOff burst them in order. SetOff then moves on to the next line and calls LaunchRocket
 * again, until totalLaunch is reached. Launchers with signs take turns through isWriting, which
 * one keeps between its own launches.
 */
#include "game/battle/hazards/sky_line_launch.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/rockets/sky_line_rocket.h"

namespace ZD {

static const engine::Registered<SkyLineLaunch> registered;

using engine::Seconds;
using engine::Vec2;

void SkyLineLaunch::LineConfig::Fields(engine::FieldList& f) {
  f("startPos", startPos)("endPos", endPos)("sign", sign);
}

void SkyLineLaunch::Fields(engine::FieldList& f) {
  f.Required("rocketPrefabs", rocketPrefabs)("lineConfigs", lineConfigs)("totalLaunch", totalLaunch);
  f("rocketDamage", rocketDamage)("playerDamageRatio", playerDamageRatio)("damageRadius", damageRadius);
  f("rocketInRow", rocketInRow)("rocketDistance", rocketDistance)("rowDistance", rowDistance);
  f("warningDelay", warningDelay)("rocketPerSec", rocketPerSec)("bulletFlyHigh", bulletFlyHigh);
  f("rocketFlyTime", rocketFlyTime)("randomAngle", randomAngle)("rocketWarningTime", rocketWarningTime);
  f("oneByOne", oneByOne)("rowDelay", rowDelay)("exploseInterval", exploseInterval)("endDelay", endDelay);
  f("OnLaunch", OnLaunch);
  f("LaunchRocket", &SkyLineLaunch::LaunchRocket)("GoExplose", &SkyLineLaunch::GoExplose);
}

void SkyLineLaunch::LaunchRocket() {
  if (lineConfigs.empty()) return;
  currentLineID %= static_cast<int>(lineConfigs.size());
  if (currentLaunch < totalLaunch) Run(Launch());
}

// Nobody would set them off.
void SkyLineLaunch::OnDisabled() {
  isWriting = false;
  for (const auto& rocket : std::exchange(rocketList, {}))
    if (rocket) Utils::Despawn(rocket->object);
}

std::vector<Vec2> SkyLineLaunch::GetListPos() const {
  const LineConfig& line = lineConfigs.at(currentLineID);
  const Vec2 start = line.startPos + transform.Position(), way = line.endPos - line.startPos;
  const Vec2 along = way.Normalized(), across{along.y, -along.x};
  // A line of 10 units with rows 0.7 apart gets ceil(14.3) = 15 rows, the last at 9.8. A
  // rowDistance of 0 gives no rows rather than a division by zero.
  const int rows = rowDistance > 0 ? static_cast<int>(std::ceil(way.Length() / rowDistance)) : 0;
  std::vector<Vec2> points;
  for (int i = 0; i < rows; ++i) {
    const Vec2 row = start + along * (rowDistance * static_cast<float>(i));
    if (line.sign.empty()) {
      // 5 in a row lie at 2, 1, 0, -1 and -2 steps; an even number leans to one side, 4 at 2, 1, 0
      // and -1.
      for (int j = 0; j < rocketInRow; ++j)
        points.push_back(row + across * (rocketDistance * static_cast<float>(rocketInRow / 2 - j)));
      continue;
    }
    const std::string& letters = line.sign[i % line.sign.size()];
    // On a line that runs down, across points left, so the first letter lies leftmost and the sign
    // reads the right way round.
    const float middle = static_cast<float>(letters.size() - 1) / 2;
    for (size_t j = 0; j < letters.size(); ++j)
      if (letters[j] == 'o') points.push_back(row + across * (rocketDistance * (middle - static_cast<float>(j))));
  }
  return points;
}

// Down is 270: with a randomAngle of 20 the bounds are 45 + 225 - 20 = 250 and 290.
float SkyLineLaunch::GetShotAngle(float lineAngle) const {
  return std::lerp((lineAngle - 180) / 2 + 225 - randomAngle, lineAngle + randomAngle, engine::RandomFloat(0, 1));
}

engine::Routine SkyLineLaunch::Launch() {
  ++currentLaunch;
  if (!lineConfigs[currentLineID].sign.empty() && !isWriting) {
    // Not in each frame: the search goes through the whole world.
    while (std::ranges::any_of(object.world.FindAll<SkyLineLaunch>(), &SkyLineLaunch::IsWriting))
      co_await Seconds(0.25f);
    if (!Utils::IsPointInScreen(transform.Position())) co_return;  // the vehicle has driven on
    // Nothing is awaited between the end of the search and this, so two launchers can't both take
    // the turn.
    isWriting = true;
  }
  OnLaunch.Raise();
  const std::vector<Vec2> points = GetListPos();
  const Vec2 way = lineConfigs[currentLineID].endPos - lineConfigs[currentLineID].startPos;
  rocketList.clear();
  flying.clear();
  co_await Seconds(warningDelay);
  // The angle has to lie in 0 to 360: down given as -90 would make the lower bound 70 instead of
  // 250.
  const float angle = GetShotAngle(std::fmod(engine::AngleOf(way) + 360, 360.0f));
  for (const Vec2 point : points) {
    ShotBullet(angle, point);
    co_await Seconds(1.0f / static_cast<float>(std::max(rocketPerSec, 1)));
  }
  // A rocket that is gone counts as landed, or the wait would never end.
  co_await engine::Until([this] { return std::ranges::none_of(flying, [](const auto& one) { return one.Get(); }); });
  co_await Seconds(rocketWarningTime);
  GoExplose();
}

void SkyLineLaunch::ShotBullet(float angle, Vec2 dropPoint) {
  const float own = angle + engine::RandomFloat(-randomAngle / 2, randomAngle / 2);
  // It starts bulletFlyHigh units back along its own direction, so that the drop point lies
  // straight ahead of it.
  SkyLineRocket& rocket = Utils::Spawn(*rocketPrefabs, dropPoint - engine::Rotated({bulletFlyHigh, 0}, own), own);
  rocket.exploseRadius = damageRadius;
  rocket.playerDamageRatio = playerDamageRatio;
  rocket.damage = rocketDamage * GameMultiplier::GetInstance().Damage;
  rocketList.emplace_back(rocket);
  // Listed before it is shot, so that onLanded finds it.
  flying.emplace_back(rocket);
  auto onLanded = [this](SkyLineRocket& landed) {
    std::erase_if(flying, [&](const auto& one) { return one.Get() == &landed; });
  };
  rocket.ShotBullet(dropPoint, rocketFlyTime, angle, warningDelay, {this, onLanded});
}

// It works on a copy, as rocketList may be emptied meanwhile. Lost rockets still count, so the
// rhythm holds: by default a rowDelay after every fifth.
engine::Routine SkyLineLaunch::SetOff(Rockets rockets) {
  const size_t together = oneByOne ? 1 : std::max(rocketInRow, 1);
  for (size_t i = 0; i < rockets.size(); ++i) {
    if (rockets[i]) rockets[i]->goExplose = true;
    if ((i + 1) % together == 0) co_await Seconds(oneByOne ? exploseInterval : rowDelay);
  }
  if (currentLaunch >= totalLaunch) isWriting = false;
  co_await Seconds(endDelay);
  ++currentLineID;
  LaunchRocket();
}

}  // namespace ZD
