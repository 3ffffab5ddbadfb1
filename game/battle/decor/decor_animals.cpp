#include "game/battle/decor/decor_animals.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

using engine::RandomFloat;
using engine::Seconds;
using engine::Vec3;

static const engine::Registered<DecorFish> registeredFish;
static const engine::Registered<DuckSwimming> registeredDuck;
static const engine::Registered<DecorRat> registeredRat;
static const engine::Registered<RatController> registeredRats;

// --- Fish

void DecorFish::Fields(engine::FieldList& f) {
  f.Required("anim", anim)("IdleString", IdleString)("SwimString", SwimString)("ActionString", ActionString);
  f("moveSpeed", moveSpeed)("speedCurve", speedCurve)("minActionTime", minActionTime)("maxActionTime", maxActionTime);
  f("minPos", minPos)("maxPos", maxPos);
}

void DecorFish::OnEnabled() { Run(Swim(transform.Position())); }

void DecorFish::OnDisabled() {
  StopRoutines();
  engine::KillTweens(object);
}

engine::Routine DecorFish::Swim(Vec3 startPos) {
  for (;;) {
    anim->Trigger(SwimString);
    const Vec3 target{startPos.x + RandomFloat(minPos.x, maxPos.x), startPos.y + RandomFloat(minPos.y, maxPos.y)};
    const Vec3 way = target - transform.Position();
    transform.SetRight(way);
    const engine::Tween move = engine::MoveTo(transform, target, engine::AtSpeed(moveSpeed)).Ease(speedCurve);
    co_await Seconds(way.Length() / moveSpeed / 2);
    anim->Trigger(IdleString);
    co_await move;
    if (!Utils::Chance(0.5f)) continue;
    anim->Trigger(ActionString);
    co_await Seconds(RandomFloat(minActionTime, maxActionTime));
  }
}

// --- Ducks

void DuckSwimming::Fields(engine::FieldList& f) {
  f.Required("anim", anim)("deltaX", deltaX)("deltaY", deltaY)("triggerString", triggerString);
  f("swimString", swimString)("Path", Path)("moveType", moveType)("moveSpeed", moveSpeed)("moveCurve", moveCurve);
  f("minSwimTime", minSwimTime)("maxSwimTime", maxSwimTime)("minEatTime", minEatTime)("maxEatTime", maxEatTime);
}

void DuckSwimming::OnEnabled() {
  life = {.lastPos = transform.Position()};
  if (pathToMove.empty()) {
    pathToMove.push_back(transform.Position());
    for (const Vec3& point : Path) pathToMove.push_back(transform.Position() + point);
  }
  if (!Path.empty()) MoveOn();
  Run(EatNowAndThen());
}

void DuckSwimming::OnDisabled() { engine::KillTweens(object); }

void DuckSwimming::MoveOn() {
  const engine::Pace pace = engine::AtSpeed(moveSpeed);
  engine::Tween move = moveType == MoveType::Circle
                           ? engine::MoveAlong(transform, pathToMove, engine::EPath::CatmullRom, pace)
                           : engine::MoveTo(transform, pathToMove.at(life.idMove), pace);
  move.Ease(moveCurve).OnComplete({this, [this] { MoveOn(); }});
  if (life.idMove == 0) life.turn = 1;
  if (life.idMove == std::ssize(pathToMove) - 1) life.turn = -1;
  life.idMove += life.turn;
}

engine::Routine DuckSwimming::EatNowAndThen() {
  for (;;) {
    co_await Seconds(RandomFloat(minSwimTime, maxSwimTime));
    engine::PauseTweens(object);
    anim->Trigger(triggerString);
    co_await Seconds(RandomFloat(minEatTime, maxEatTime));
    engine::ResumeTweens(object);
    anim->Trigger(swimString);
  }
}

void DuckSwimming::OnFrame() {
  const Vec3 heading = (transform.Position() - std::exchange(life.lastPos, transform.Position())).Normalized();
  if (heading == Vec3()) return;  // while it eats it looks on
  anim->Set(deltaX, heading.x);
  anim->Set(deltaY, heading.y);
}

// --- Rats

void DecorRat::Fields(engine::FieldList& f) {
  f("ratAnims", ratAnims)("showTrigger", showTrigger)("runTrigger", runTrigger).Required("eyeRenderer", eyeRenderer);
  f("endPos", endPos)("moveSpeed", moveSpeed)("moveSpeedRandompercent", moveSpeedRandompercent);
  f("animDelay", animDelay)("Show", &DecorRat::Show)("Run", &DecorRat::Run);
}

void DecorRat::Show() {
  for (const auto& anim : ratAnims) anim->Trigger(showTrigger);
  eyeRenderer->SetEnabled(true);
}

void DecorRat::Run() { Component::Run(Flee()); }

engine::Routine DecorRat::Flee() {
  for (const auto& anim : ratAnims) anim->Trigger(runTrigger);
  eyeRenderer->SetEnabled(false);
  co_await Seconds(animDelay);
  const float speed = moveSpeed * RandomFloat(1 - moveSpeedRandompercent, 1 + moveSpeedRandompercent);
  co_await engine::MoveTo(transform, transform.Position() + endPos, engine::AtSpeed(speed)).Ease(engine::EEase::Linear);
  Utils::Despawn(object);
}

void RatController::Fields(engine::FieldList& f) {
  f("listRats", listRats)("minInterval", minInterval)("maxInterval", maxInterval)("startDelay", startDelay);
  f("timeWaitToRun", timeWaitToRun)("Go", &RatController::Go);
}

engine::Routine RatController::Startle() {
  auto byChance = listRats;
  engine::RandomShuffle(byChance);
  co_await Seconds(startDelay);
  for (const auto& rat : byChance) {
    if (rat) rat->Show();
    co_await Seconds(RandomFloat(minInterval, maxInterval));
  }
  co_await Seconds(timeWaitToRun);
  for (const auto& rat : listRats) {
    if (rat) rat->Run();
    co_await Seconds(RandomFloat(minInterval, maxInterval));
  }
}

}  // namespace ZD
