/*
 * Drops rockets one by one on the target's place and on random places in an area.
 * AttackWarning(true) chooses the places and marks them; Attack takes over those places, or
 * chooses them itself if there are none. Rain then drops a rocket on each, StepDelay apart, and
 * Land clears up when one is destroyed. targetPosList and warningSigns share their index, which is
 * how a rocket finds its own sign.
 */
#include "game/enemy/weapons/rocket_rain.h"

#include "engine/core/box_format.h"
#include "engine/core/object.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rocket.h"
#include "game/units/game_unit.h"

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
  for (size_t i = 0; i < warningSigns.size(); ++i) HideWarning(static_cast<int>(i));
}

void RocketRain::ChoosePlaces() {
  const engine::Vec2 target = Owner->Target->transform.Position();
  const engine::Vec2 corner = FollowTarget ? target - AttackArea.Size() / 2 : AttackArea.min;
  const auto steps = static_cast<float>(TargtResolution);
  const auto along = [&](float from, float length) {
    // Places lie on a grid of 1 / TargtResolution. A length of 3 at a resolution of 2 draws 0 to 6
    // steps, thus 0 to 3 in halves; the + 1 lets the far edge come up.
    return from + static_cast<float>(engine::RandomInt(0, static_cast<int>(length * steps) + 1)) / steps;
  };
  targetPosList = {target};
  while (static_cast<int>(targetPosList.size()) < NumRockets)
    targetPosList.push_back({along(corner.x, AttackArea.Size().x), along(corner.y, AttackArea.Size().y)});
}

void RocketRain::AttackWarning(bool show) {
  for (size_t i = 0; i < warningSigns.size(); ++i) HideWarning(static_cast<int>(i));
  warningSigns.clear();
  // ChoosePlaces puts the target in the list before it counts, so a NumRockets of 0 has to be
  // turned away here.
  if (!show || NumRockets <= 0 || !Owner || !Owner->Target) return;
  ChoosePlaces();
  if (!AttackWarningPrefab) return;
  for (engine::Vec2 place : targetPosList) warningSigns.emplace_back(Utils::Spawn(*AttackWarningPrefab, place));
}

void RocketRain::HideWarning(int index) {
  // Without a prefab there are no signs, though rockets still land with an index.
  if (index >= static_cast<int>(warningSigns.size())) return;
  Utils::Despawn(warningSigns[index].Get());
  // The slot stays, emptied, so that the indices of the others hold.
  warningSigns[index] = nullptr;
}

void RocketRain::Attack() {
  if (NumRockets <= 0 || !Owner || !Owner->Target) return;
  if (targetPosList.empty()) ChoosePlaces();
  OnStartAttack.Raise(*this);
  Run(Rain());
}

engine::Routine RocketRain::Rain() {
  if (Icon) Icon->SetActive(false);
  for (int i = 0; i < static_cast<int>(targetPosList.size()); ++i) {
    Drop(i);
    co_await engine::Seconds(StepDelay);
  }
  // An empty list makes the next attack choose anew if no warning comes first.
  targetPosList.clear();
  OnEndAttack.Raise(*this);
}

void RocketRain::Drop(int index) {
  const engine::Vec2 place = targetPosList[index];
  // With the launcher at y 5, a place at y 1 and an offset of 3, the rocket starts at 8 with
  // StartAtSameY and at 4 without.
  const engine::Vec3 start(place.x, (StartAtSameY ? transform.Position().y : place.y) + StartOffsetY);
  auto& rocket = static_cast<Rocket&>(SpawnBullet(start, engine::AngleTo(start, place)));
  rocket.speed = bulletSpeed;
  rocket.SetDestination(place);
  rocket.OnDestroyCallback = {this, [this, index, place] { Land(index, place); }};
  rocket.Init();
  OnShot.Raise(rocket);
}

void RocketRain::Land(int index, const engine::Vec3& place) {
  if (Icon) Icon->SetActive(true);
  if (fxBulletExplosion) Utils::Spawn(*fxBulletExplosion, place);
  if (AutoTurnoffWarning) HideWarning(index);
  OnRocketDestroyed.Raise();
}

}  // namespace ZD
