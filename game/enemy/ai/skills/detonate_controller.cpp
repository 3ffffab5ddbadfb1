/*
 * Burns a fuse in step with its spark. Explose starts PreExplose, which sends the spark off beside
 * itself, burns the pieces one by one and then lets ExploseDone fire the weapon and despawn the
 * fuse. Both share conductor and currentStep with OnDisabled, so these must hold the laid rope
 * before the burning begins.
 */
#include "game/enemy/ai/skills/detonate_controller.h"

#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<DetonateController> registered;

static constexpr float ROPE_LEAD = 1.1f;  // it burns a little faster than the spark runs

void ExplosionConductor::Fields(engine::FieldList& f) {
  f("Paths", Paths)("damageZoneCenter", damageZoneCenter)("damageZoneRadius", damageZoneRadius);
}

void DetonateController::Fields(engine::FieldList& f) {
  f("thisRenderer", thisRenderer)("robeBurnedSpr", robeBurnedSpr)("robeSpr", robeSpr)("fireSpeed", fireSpeed);
  f("fadeDuration", fadeDuration)("exploseType", exploseType)("firtPath", firtPath)("t1Multiple", t1Multiple);
  f("ropeDistance", ropeDistance)("Explose", &DetonateController::Explose);
}

engine::Routine DetonateController::PreExplose() {
  currentStep = 0;
  co_await engine::NextFrame();
  if (thisRenderer) thisRenderer->SetEnabled(true);
  const float burn = fireSpeed > 0 ? ropeDistance / fireSpeed : 0;
  // Not waited for: the spark and the pieces run side by side.
  Run(MoveSpark(burn));
  const size_t count = conductor.robes.size();
  while (currentStep < count) {
    // The step is counted before the piece burns, so OnDisabled leaves burning pieces to their own
    // fade.
    if (const auto& robe = conductor.robes.at(currentStep++)) Burn(*robe);
    // A rope of 11 at a speed of 1 in 10 pieces gives 11 / (10 * 1.1) = 1 second each, so the
    // pieces take 10 seconds and the spark 11.
    co_await engine::Seconds(burn / (static_cast<float>(count) * ROPE_LEAD));
  }
  ExploseDone();
}

engine::Routine DetonateController::MoveSpark(float seconds) {
  const engine::Vec3 start = transform.Position();
  for (const bool isFirst : {true, false}) {
    std::vector<engine::Vec3> path = isFirst ? firtPath : conductor.Paths;
    if (path.empty()) continue;
    // Points of both paths are relative to where the spark began, not to the end of the first
    // path.
    for (engine::Vec3& point : path) point += start;
    // Of 8 seconds, a t1Multiple of 0.25 gives 2 to the first path and 6 to the second.
    const float share = isFirst ? t1Multiple : 1 - t1Multiple;
    co_await engine::MoveAlong(transform, path, exploseType, seconds * share).Ease(engine::EEase::Linear);
  }
}

void DetonateController::Burn(engine::Object& robe) const {
  auto& sprite = robe.Need<engine::SpriteRenderer>();
  sprite.picture = robeBurnedSpr;
  // The whole picture is put back before the piece is despawned, so its next use doesn't begin
  // burnt.
  const auto giveBack = [&sprite, whole = robeSpr] {
    sprite.picture = whole;
    Utils::Despawn(sprite.object);
  };
  engine::FadeTo(sprite, 0, fadeDuration).OnComplete({&sprite, giveBack});
}

void DetonateController::ExploseDone() {
  for (const auto& robe : conductor.robes)
    if (robe) robe->Need<engine::SpriteRenderer>().picture = robeSpr;
  if (detonateWeapon) detonateWeapon->Shot();
  // All steps are counted by now, so OnDisabled finds no piece left to take along.
  Utils::Despawn(object);
}

// A fuse that is taken away takes what has not burnt along.
void DetonateController::OnDisabled() {
  if (thisRenderer) thisRenderer->SetEnabled(false);
  // Both members are emptied before the first piece is despawned, so the next use of this fuse
  // starts without the old rope.
  const ExplosionConductor laid = std::exchange(conductor, {});
  for (size_t i = std::exchange(currentStep, 0); i < laid.robes.size(); ++i) Utils::Despawn(laid.robes[i].Get());
}

}  // namespace ZD
