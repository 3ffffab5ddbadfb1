#include "game/vehicle/allies/ally.h"

#include "engine/ai/path_agent.h"
#include "engine/ai/path_grid.h"
#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/battle/effects/base_effect.h"
#include "game/vehicle/summon.h"

namespace ZD {

using engine::Vec2;

void Ally::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f.Required("anim", anim).Required("seeker", seeker);
  f("MoveSpeedAlly", MoveSpeedAlly)("effectHit", effectHit)("sizeFx", sizeFx);
}

void Ally::OnDisabled() {
  GameUnit::OnDisabled();
  sought.reset();
}

void Ally::Hide() {
  PlayHitEffect(effectHit, Place(), sizeFx);
  Despawn();
}

void Ally::WalkTo(Vec2 goal) {
  anim->Set("Speed", MoveSpeedAlly);
  const auto& grid = object.world.Part<engine::PathGrid>();
  if (!grid.Exists() || grid.IsStraightFree(Place(), goal)) {
    EndPath();
    Face(goal);
    const Vec2 way = goal - Place();
    transform.Move(way.Normalized() * std::min(way.Length(), MoveSpeedAlly * engine::DeltaTime()));
  } else if (!sought || (*sought - goal).Length() > 0.5f) {
    sought = goal;
    seeker->speed = MoveSpeedAlly;
    seeker->SetDestination(goal);
  }
}

void Ally::Stand() {
  anim->Set("Speed", 0);
  EndPath();
}

void Ally::EndPath() {
  if (sought) seeker->Halt();
  sought.reset();
}

void Ally::Face(Vec2 point) {
  const float turn = engine::AngleBetween(transform.Angle(), engine::AngleOf(point - Place()) - 90);
  const float most = seeker->turnSpeed * engine::DeltaTime();
  transform.Turn(std::clamp(turn, -most, most));
}

}  // namespace ZD
