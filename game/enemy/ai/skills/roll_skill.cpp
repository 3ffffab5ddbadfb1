#include "game/enemy/ai/skills/roll_skill.h"

#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/core/utils/random_picks.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<RollSkill> registered;

static constexpr float FROM_WALL = 0.3f;

void RollSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f("Anim", Anim)("UseRandomDistanceRoll", UseRandomDistanceRoll)("DistanceRoll", DistanceRoll);
  f("MinDistanceRoll", MinDistanceRoll)("MaxDistanceRoll", MaxDistanceRoll);
  f("MinDistanceToExecuteRoll", MinDistanceToExecuteRoll)("RollAngles", RollAngles)("RangeAngle", RangeAngle);
  f("SpeedRoll", SpeedRoll)("LayerCheckCollision", LayerCheckCollision)("AnimationCurve", AnimationCurve);
  f("GunRenderer", GunRenderer);
}

engine::Vec2 RollSkill::EndPoint() const {
  const engine::Vec2 here = Owner->transform.Position();
  const float toTarget = Owner->Target ? engine::AngleOf(Owner->Target->transform.Position() - here) : 0;
  const int aside = Utils::Random(RollAngles) + engine::RandomInt(-RangeAngle / 2, RangeAngle / 2);
  const engine::Vec2 way = engine::Direction(toTarget + static_cast<float>(aside));
  const float length = UseRandomDistanceRoll ? engine::RandomFloat(MinDistanceRoll, MaxDistanceRoll) : DistanceRoll;
  const engine::Hit wall = engine::CastRay(here, way, length + FROM_WALL, LayerCheckCollision, &Owner->object);
  return wall ? wall.point - way * FROM_WALL : here + way * length;
}

void RollSkill::Play() {
  engine::Transform& body = Owner->transform;
  const engine::Vec2 end = EndPoint();
  if ((end - body.Position()).Length() < MinDistanceToExecuteRoll) return Complete();
  if (Anim) {
    Anim->Set("DirectionX", body.Position().x > end.x ? 1 : -1);
    Anim->Trigger("Roll");
  }
  if (GunRenderer) GunRenderer->SetActive(false);
  rollTween = engine::MoveTo(body, end, engine::AtSpeed(SpeedRoll)).Ease(AnimationCurve).OnComplete({this, [this] {
                                                                                                       StandUp();
                                                                                                       Complete();
                                                                                                     }});
}

void RollSkill::Stop() {
  if (rollTween.IsDone()) return;
  rollTween.Kill();
  StandUp();
}

void RollSkill::StandUp() {
  if (GunRenderer) GunRenderer->SetActive(true);
  if (Anim) Anim->Trigger("Idle");
}

}  // namespace ZD
