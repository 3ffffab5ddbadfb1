/*
 * Gives lightning its touch and its motion. FlashControlHiden filters whom a bolt hurts and keeps
 * the point for its effect, and FlashControllerNew adds a line that can be drawn between two
 * points. FlashAnimation drives that line: OnEnabled folds it up at the start, and Shot stretches
 * it, draws in its tail and despawns the controller. FlashCircleCast has no part in this and just
 * ends after a delay.
 */
#include "game/enemy/bullets/flashes/flash_bodies.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/timer.h"
#include "game/effects/lighting_fx_fix.h"
#include "game/enemy/bullets/flashes/zigzag_bolt.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<FlashControlHiden> registeredHidden;
static const engine::Registered<FlashControllerNew> registeredNew;
static const engine::Registered<FlashCircleCast> registeredCircle;
static const engine::Registered<FlashAnimation> registeredAnimation;

constexpr float NEAR_ENOUGH = 0.05f;  // a bolt's ends get ever nearer to their goal, and never there

void FlashControlHiden::Fields(engine::FieldList& f) {
  HitEnemyBullet::Fields(f);
  f("childFlash", childFlash);
}

void FlashControlHiden::SetWeapon(Weapon& firedBy) { weapon = firedBy; }

void FlashControlHiden::OnEnter(engine::Collider& other) {
  // Noted before the base handles the touch, because PlayFx takes the place of the effect from it.
  // The owner is noted as well, though the touch goes no further.
  TargetEnemy = other.object;
  if (!Shooter() || &other.object != &Shooter()->object) HitEnemyBullet::OnEnter(other);
}

void FlashControlHiden::Hit(GameUnit& unit) {
  if (!unit.TakeDamageByPlayerBullet || !unit.IsAlive()) return;
  PlayFx();  // before the unit may be gone
  HitEnemyBullet::Hit(unit);
}

void FlashControlHiden::ImpactObstacle(engine::Collider& obstacle) {
  if (!canImpactObstacle) return;
  PositionImpact = obstacle.ClosestPoint(transform.Position());
  if (childFlash) childFlash->VaCham = true;
}

void FlashControlHiden::PlayFx() {
  // If the target is gone by now, PositionImpact keeps its earlier value.
  if (TargetEnemy) PositionImpact = TargetEnemy->transform.Position();
  HitEnemyBullet::PlayFx();
}

void FlashControllerNew::Fields(engine::FieldList& f) {
  FlashControlHiden::Fields(f);
  f.Required("FlashMain", FlashMain);
}

void FlashControllerNew::SetFlash(engine::Vec2 from, engine::Vec2 to) { FlashMain->ShowLine(from, to); }

void FlashCircleCast::Fields(engine::FieldList& f) {
  HitEnemyBullet::Fields(f);
  f("TimeExist", TimeExist)("DespawnThisBullet", &FlashCircleCast::DespawnThisBullet);
}

void FlashCircleCast::DespawnThisBullet() {
  engine::After(TimeExist, {this, [this] { Despawn(); }});
}

void FlashAnimation::Fields(engine::FieldList& f) {
  f.Required("flashController", flashController).Required("start", start);
  f.Required("end", end)("Speed", Speed)("Length", Length);
}

void FlashAnimation::OnEnabled() {
  // Set in local space, so the bolt turns with the bullet. A start at (0, 0) and Length 2 put the
  // end at (0, 2).
  end->transform.SetLocalPosition(start->transform.LocalPosition() + engine::Vec3(0, Length));
  // Both points begin at the start, so the bolt has no length until Leap moves them.
  startPos = endPos = start->transform.Position();
  flashController->SetFlash(startPos, endPos);
}

engine::Routine FlashAnimation::Leap() {
  // The head goes first while the tail stays, which stretches the bolt. Then the tail follows to
  // the same end and the bolt shrinks away.
  co_await Pull(endPos);
  co_await Pull(startPos);
  flashController->Despawn();
}

// Takes one of the two members by reference, so that SetFlash sees each step. The end is read anew
// each frame and may move with the bullet.
engine::Routine FlashAnimation::Pull(engine::Vec2& point) {
  while ((engine::Vec2(end->transform.Position()) - point).Length() > NEAR_ENOUGH) {
    co_await engine::NextFrame();
    // Covers a share of what is left: at Speed 10 a frame of 0.02 seconds takes 0.2 of it, so 2
    // units become 1.6 and then 1.28. The clamp keeps a frame longer than 0.1 seconds from
    // overshooting.
    point += (engine::Vec2(end->transform.Position()) - point) * std::clamp(Speed * engine::DeltaTime(), 0.0f, 1.0f);
    flashController->SetFlash(startPos, endPos);
  }
}

}  // namespace ZD
