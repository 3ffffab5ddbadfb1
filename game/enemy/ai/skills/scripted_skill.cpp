/*
 * Runs a skill as a routine: Play starts PlayRun, which awaits the subclass's Perform, cleans up
 * in End and then reports by Complete. Stop goes through the same End but doesn't complete. The
 * steps that Perform awaits, Wait, GlideWhile and GoTo, hold while the owner is paused.
 */
#include "game/enemy/ai/skills/scripted_skill.h"

#include "engine/time/clock.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"
#include "game/units/strikes/slowdown.h"

namespace ZD {

using engine::Routine;
using engine::Vec3;

void ScriptedSkill::Play() {
  if (!Owner || !object.IsActiveInScene() || !MayBegin()) return Complete();
  // Named by its class, so an override of Stop, with its own effects, isn't run on a mere restart.
  ScriptedSkill::Stop();
  playing = true;
  const int number = ++plays;
  const engine::RoutineHandle begun = Run(PlayRun(number));
  // The run may finish inside Run and its completion may start the next play; that one has stored
  // its own handle, which mustn't be overwritten.
  if (number == plays) script = begun;
}

Routine ScriptedSkill::PlayRun(int number) {
  co_await Perform();
  if (!playing || number != plays) co_return;  // a handler of its last step has stopped it
  // Before Complete, or it would tear down a play that Complete has just started.
  End();
  Complete();
}

void ScriptedSkill::Stop() {
  script.Stop();
  if (playing) End();
}

// Clears playing first, which holds any step still running. The handler goes before the mover is
// stopped, so that this stop isn't taken for an arrival. Relax comes last and runs even without an
// owner.
void ScriptedSkill::End() {
  playing = false;
  beside.Stop();
  glide.Kill();
  if (Owner && Owner->Mover) {
    Owner->Mover->OnDone.Remove(this, &ScriptedSkill::OnMoveDone);
    if (std::exchange(isUnderWay, false)) Owner->Mover->Stop();
    ResetPace();
  }
  Relax();
}

// Also holds a step that runs on after it was stopped from inside, as when a hit strikes back and kills the owner.
Routine ScriptedSkill::Unpaused() {
  co_await engine::Until([this] { return playing && !Owner->IsPausing; });
}

// Takes at least one frame, even for 0 seconds, so loops may await it freely. Time spent paused
// isn't counted down.
Routine ScriptedSkill::Wait(float seconds) {
  do {
    co_await engine::NextFrame();
    co_await Unpaused();
    seconds -= engine::DeltaTime();
  } while (seconds > 0);
}

Routine ScriptedSkill::Glide(Vec3 place, float seconds, engine::Curve ease) {
  return GlideWhile(place, seconds, ease, [] { return true; });
}

Routine ScriptedSkill::GlideWhile(Vec3 place, float seconds, engine::Curve ease, std::function<bool()> goesOn) {
  co_await Unpaused();
  if (!std::isfinite(seconds)) co_return;  // without a speed it would never arrive
  glide = engine::MoveTo(Owner->transform, place, seconds).Ease(ease);
  do {
    co_await engine::NextFrame();
    co_await Unpaused();
  } while (goesOn() && !glide.IsDone());
  glide.Kill();
}

Routine ScriptedSkill::GoTo(Vec3 place) {
  co_await Unpaused();
  if (!Owner->Mover || Owner->Mover->MoveSpeed() <= 0) {
    co_await engine::NextFrame();
    co_return;
  }
  // Twice the time of the straight way and a second more: 10 away at speed 5 gives 5 seconds. An
  // owner that is stuck then gives up, and the skill goes on.
  float patience = 1 + 2 * (place - Owner->transform.Position()).Length() / Owner->Mover->MoveSpeed();
  isUnderWay = wasHalted = true;
  Owner->Mover->OnDone.Add(this, &ScriptedSkill::OnMoveDone);
  for (; isUnderWay && patience > 0; patience -= engine::DeltaTime()) {
    // Sends it off the first time, and again after a pause that the mover reported as an arrival.
    if (std::exchange(wasHalted, false)) Send(place);
    co_await engine::NextFrame();
    co_await Unpaused();
  }
  if (isUnderWay) Owner->Mover->Stop();
  Owner->Mover->OnDone.Remove(this, &ScriptedSkill::OnMoveDone);
}

void ScriptedSkill::Send(const Vec3& place) { Owner->Mover->Go(place); }

// Some movers report a pause as the end of their way.
void ScriptedSkill::OnMoveDone(GameUnit& unit) {
  wasHalted = unit.IsPausing;
  if (!wasHalted) isUnderWay = false;
}

void ScriptedSkill::SetPace(float speed) {
  if (!Owner->Mover) return;
  // Saved only once, so a second SetPace in the same run doesn't take the rush speed for the
  // owner's own.
  if (!saveMoveSpeed) saveMoveSpeed = Slowdown::OwnSpeed(*Owner->Mover);
  Owner->IsMoving = false;  // or a new speed sends it to its last place again
  Owner->Mover->SetMoveSpeed(speed);
}

void ScriptedSkill::ResetPace() {
  if (!saveMoveSpeed) return;
  Owner->IsMoving = false;
  Slowdown::SetOwnSpeed(*Owner->Mover, *std::exchange(saveMoveSpeed, {}));
}

float ScriptedSkill::OwnPace() const { return saveMoveSpeed.value_or(Owner->Mover ? Owner->Mover->MoveSpeed() : 0); }

void ScriptedSkill::RunBeside(Routine routine) {
  beside.Stop();
  beside = Run(std::move(routine));
}

// Without a target the skill's own position stands in, so callers needn't check for one.
Vec3 ScriptedSkill::TargetPosition() const {
  const engine::Object* target = OwnerTarget();
  return (target ? *target : object).transform.Position();
}

float ScriptedSkill::TargetDistance() const { return (TargetPosition() - Owner->transform.Position()).Length(); }

}  // namespace ZD
