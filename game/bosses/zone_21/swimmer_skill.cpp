/*
 * Runs the common frame of a swimmer's attack: trigger the animation, await the derived class's
 * IEAttack, wait out endDelay and report the end. Derived attacks build on the moves and gun
 * helpers here, which keep the boss out of walls by asking Boss21 for the blocked layer and the
 * shortened way. Init has to run before any gun is fired, as it arms them. A jump is shared state
 * between TakeOff, Landing and Relax: jumpAim is set exactly while one is open, and that is how
 * Relax knows it must bring the boss down.
 */
#include "game/bosses/zone_21/swimmer_skill.h"

#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/bosses/zone_21/boss_21.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/looks/moving_animation.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;

void PlayScaled(const engine::Ref<engine::Object>& effect, Vec2 place, float scale) {
  if (effect) Utils::Spawn(*effect, place).transform.SetLocalScale({scale, scale, scale});
}

void SwimmerSkill::Fields(engine::FieldList& f) {
  ScriptedSkill::Fields(f);
  f.Required("Anim", Anim)("Weapons", Weapons)("AttackTrigger", AttackTrigger);
  f("startDelay", startDelay)("endDelay", endDelay);
}

void SwimmerSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  ScriptedSkill::Init(stats, multiplier);
  for (const auto& weapon : Weapons) {
    weapon->parentTranform = object;
    weapon->SetBulletSpeed(BulletSpeed);
    weapon->damage = Damage;
    weapon->Owner = Owner;
  }
}

Routine SwimmerSkill::Perform() {
  Anim->Trigger(AttackTrigger);
  co_await IEAttack();
  co_await Wait(endDelay);
  ReportDone();
}

void SwimmerSkill::Relax() {
  StopWeapons();
  // Without an open jump only the guns need stopping, and the boss stays where it is.
  if (!jumpAim || !Owner) return;
  jump.Kill();
  Owner->transform.SetPosition(Swimmer().ShortOfWalls(jumpStart, Place()));  // its arc may be over a wall
  EndJump();
}

// The cast throws if the owner is not a Boss21, so skills that other bosses use must keep away
// from the moves that call this.
Boss21& SwimmerSkill::Swimmer() const { return dynamic_cast<Boss21&>(*Owner); }

Vec2 SwimmerSkill::Place() const { return Owner->transform.Position(); }

// --- Moves

Vec2 SwimmerSkill::FreeWayFromTarget(float length) const {
  const float toBoss = engine::AngleOf(-ToTarget());
  // Step 0, the way toward the boss, is left out of the loop and returned unchecked when the other
  // seven are blocked. With the boss at 90 degrees from the target the order is 135, 180, 225 and
  // so on to 45, then 90.
  for (int step = 1; step < 8; ++step) {
    const Vec2 way = engine::Direction(toBoss + 45 * static_cast<float>(step));
    if (!engine::CastRay(TargetPosition(), way, length, Swimmer().blockLayer)) return way;
  }
  return engine::Direction(toBoss);
}

Routine SwimmerSkill::MoveAt(Vec2 place, float speed) {
  // Speed is turned into a duration, so 6 units at 4 a second take 1.5 s. A speed of zero must not
  // reach this division.
  if (speed > 0) return Glide(place, (place - Place()).Length() / speed, engine::EEase::Linear);
  return Wait(0);
}

Routine SwimmerSkill::Swim(Vec2 place, float speed) {
  Owner->transform.SetUp(Place() - place);
  co_await MoveAt(place, speed);
}

Routine SwimmerSkill::MoveAwayPlayer(float distance, float speed) {
  // The spot is measured from the target, not from the boss, so the boss ends at that distance
  // however near or far it began, unless a wall cuts the way short.
  const Vec2 spot = Vec2(TargetPosition()) + FreeWayFromTarget(distance) * distance;
  Swimmer().trailSlide->SetActive(true);
  co_await Swim(Swimmer().ShortOfWalls(Place(), spot), speed);
  Owner->transform.SetAngle(0);
  Anim->Trigger(AttackTrigger);
  Swimmer().trailSlide->SetActive(false);
}

void SwimmerSkill::StepAhead(Vec2 way, float speed) {
  // Looks a full unit ahead, far more than a frame's step, so the boss is held before it touches
  // the wall.
  const bool isBlocked = static_cast<bool>(engine::CastRay(Place(), way, 1, Swimmer().blockLayer));
  Owner->transform.SetPosition(isBlocked ? Swimmer().ShortOfWalls(Place(), Place() + way)
                                         : Place() + way * (speed * engine::DeltaTime()));
}

void SwimmerSkill::TakeOff(Boss21AnimDirectionController& aim, Vec2 place, float height, float seconds,
                           const engine::Curve& ease) {
  Owner->transform.SetAngle(0);
  aim.SetDir(place);
  jumpAim = aim;
  // Kept because an interrupted jump is brought down on the line from here, as far as walls allow.
  jumpStart = Place();
  jump = engine::JumpTo(Owner->transform, place, height, seconds).Ease(ease);
}

Routine SwimmerSkill::Landing() {
  co_await engine::Until([this] { return jump.IsDone(); });
  EndJump();
}

void SwimmerSkill::EndJump() {
  if (jumpAim) jumpAim->SetDir(jumpAim->transform.Position());
  // Closes the jump; a later Relax would otherwise move the boss again.
  jumpAim = nullptr;
}

// --- Guns

void SwimmerSkill::FireWeapons(size_t most) {
  for (size_t i = 0; i < most && i < Weapons.size(); ++i) Weapons[i]->Shot();
}

void SwimmerSkill::StopWeapons() {
  for (const auto& weapon : Weapons)
    if (weapon) weapon->Stop();
}

}  // namespace ZD
