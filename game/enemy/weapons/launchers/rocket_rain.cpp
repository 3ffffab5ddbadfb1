/*
 * Places are chosen either by a warning or, without one, by the attack itself. ChoosePlaces fills
 * targetPosList, and AttackWarning puts a mark on each place in the same order. Attack hands a
 * list to the routine Rain, which drops the rockets one by one. A place's index travels with its
 * rocket, so that Land can take down the matching mark.
 */
#include "game/enemy/weapons/launchers/rocket_rain.h"

#include <algorithm>
#include <utility>

#include "engine/core/box_format.h"
#include "engine/core/object.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/rocket.h"

namespace ZD {

static const engine::Registered<RocketRain> registered;

void RocketRain::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Icon", Icon)("AttackWarningPrefab", AttackWarningPrefab)("fxBulletExplosion", fxBulletExplosion);
  f("AutoTurnoffWarning", AutoTurnoffWarning)("NumRockets", NumRockets)("AttackArea", AttackArea);
  f("FollowTarget", FollowTarget)("StartOffsetY", StartOffsetY)("StartAtSameY", StartAtSameY)("StepDelay", StepDelay);
  f("TargtResolution", TargtResolution)("OnRocketDestroyed", OnRocketDestroyed);
}

void RocketRain::OnDisabled() {
  Weapon::OnDisabled();
  warningSigns.clear();
  // With the places gone too, an attack after this draws new ones unless a warning comes first.
  targetPosList.clear();
}

void RocketRain::ChoosePlaces() {
  targetPosList.clear();
  if (NumRockets <= 0 || !OwnerTarget()) return;
  const engine::Vec2 target = OwnerTarget()->transform.Position(), half = AttackArea.Size() / 2;
  // When it follows the target, only the size of AttackArea counts, not where it lies.
  const engine::Box area = FollowTarget ? engine::Box{target - half, target + half} : AttackArea;
  const auto between = [steps = static_cast<float>(std::max(TargtResolution, 1))](float from, float to) {
    // Both ends are cut towards zero to whole steps, and the + 1 lets the upper one be drawn. With
    // 2 steps a unit, -2 to 2 becomes -4 to 4, nine values half a unit apart; -0.7 to 3.3 becomes
    // -1 to 6, so -0.5 to 3.
    const int step = engine::RandomInt(static_cast<int>(from * steps), static_cast<int>(to * steps) + 1);
    return static_cast<float>(step) / steps;
  };
  targetPosList = {target};
  for (int i = 1; i < NumRockets; ++i)
    targetPosList.push_back({between(area.min.x, area.max.x), between(area.min.y, area.max.y)});
}

void RocketRain::AttackWarning(bool show) {
  // Hiding the warning removes the marks but keeps the places, so the attack that follows still
  // goes where they stood.
  warningSigns.clear();
  if (!show) return;
  ChoosePlaces();
  for (const engine::Vec2 place : targetPosList) warningSigns.emplace_back(AttackWarningPrefab, place);
}

// Every salvo goes where the last warning said. One that never warns draws its places each time.
void RocketRain::Attack() {
  const bool hasWarned = !targetPosList.empty();
  if (!hasWarned) ChoosePlaces();
  OnStartAttack.Raise(*this);
  // Warned places are copied and stay for later salvos. Places drawn here are moved out, which
  // leaves the list empty, or the next attack would take them for a warning. Either way Rain owns
  // its list, and a new warning cannot change a salvo under way.
  Run(Rain(hasWarned ? targetPosList : std::exchange(targetPosList, {})));
}

engine::Routine RocketRain::Rain(std::vector<engine::Vec2> places) {
  for (int i = 0; i < static_cast<int>(places.size()); ++i) {
    if (Icon) Icon->SetActive(false);
    OnEndAttack.Raise(*this);
    Drop(i, places[i]);
    co_await engine::Seconds(StepDelay);
  }
  OnEndAttack.Raise(*this);
}

void RocketRain::Drop(int index, engine::Vec2 place) {
  // From a launcher at height 5, a rocket for (1, -2) begins at (1, 17) with the default offset;
  // without StartAtSameY it begins at (1, 10).
  const engine::Vec3 start(place.x, (StartAtSameY ? transform.Position().y : place.y) + StartOffsetY);
  Rocket& rocket = Spawn<Rocket>(start, engine::AngleTo(start, place));
  rocket.SetDestination(place);
  rocket.bulletSpeed = bulletSpeed;
  rocket.Init();
  rocket.Data = index;
  rocket.OnDestroyCallback = {this, [this, &rocket](int landed) { Land(landed, rocket.transform.Position()); }};
  OnShot.Raise(rocket);
}

void RocketRain::Land(int index, const engine::Vec3& place) {
  if (Icon) Icon->SetActive(true);
  if (fxBulletExplosion) Utils::Spawn(*fxBulletExplosion, place);
  // There may be fewer marks than rockets, or none, if no warning was shown or it was taken down
  // meanwhile.
  if (AutoTurnoffWarning && index < static_cast<int>(warningSigns.size())) warningSigns[index].Hide();
  OnRocketDestroyed.Raise();
}

}  // namespace ZD
