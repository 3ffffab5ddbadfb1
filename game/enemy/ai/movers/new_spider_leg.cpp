/*
 * Keeps a two-bone leg standing on its foot while the body moves. Late in each frame the hip is
 * compared with where it was at the last step; when it has left the box, a tween carries
 * life.footPos to a new place. Pose then derives both bones from the foot and the hip, so whatever
 * changes footPos or life.lift shows only once Pose has run. Plant has to come before all of this,
 * as it measures the bone lengths that Pose solves with.
 */
#include "game/enemy/ai/movers/new_spider_leg.h"

#include <utility>

#include "engine/time/tween.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<NewSpiderLeg> registered;

using engine::Vec2;

void NewSpiderLeg::Fields(engine::FieldList& f) {
  f.Required("bodyJoint", bodyJoint).Required("leg0", leg0).Required("leg0Joint", leg0Joint);
  f.Required("leg1", leg1).Required("leg1Joint", leg1Joint).Required("foot", foot);
  f("bottomLeft", bottomLeft)("topRight", topRight)("legMoveTime", legMoveTime)("jumpForce", jumpForce);
  f("footImpactPos", footImpactPos)("stepFx", stepFx)("fxScale", fxScale)("OnLegMoveDone", OnLegMoveDone);
  f("useCamShake", useCamShake)("timeCamShake", timeCamShake)("camShakeStrong", camShakeStrong);
}

void NewSpiderLeg::OnEnabled() {
  life = {};
  if (!footImpactPos) footImpactPos = foot;
}

void NewSpiderLeg::OnDisabled() { engine::KillTweens(*this); }

// Not before its first frame: who spawns the spider may still move it.
void NewSpiderLeg::Plant() {
  // LegMove, Lift and the late frame all call this, and whichever is first does the measuring.
  // OnEnabled clears the flag, so each new life measures again.
  if (std::exchange(life.isPlanted, true)) return;
  life.footPos = foot->transform.Position();
  life.lastBodyJointPos = bodyJoint->transform.Position();
  life.leg0Length = Vec2(leg0Joint->transform.Position() - leg0->transform.Position()).Length();
  life.leg1Length = Vec2(leg1Joint->transform.Position() - leg1->transform.Position()).Length();
}

void NewSpiderLeg::OnLateFrame() {
  Plant();
  const Vec2 way = Vec2(bodyJoint->transform.Position()) - life.lastBodyJointPos;
  // The box bounds how far the hip has travelled, not where it is: with corners (-1, -1) and (1,
  // 1), a hip 1.2 to the right of its last place sets off a step, while one exactly on the edge
  // does not.
  const bool isOut = way.x < bottomLeft.x || way.x > topRight.x || way.y < bottomLeft.y || way.y > topRight.y;
  if (isOut && life.steps && !life.moving) LegMove();
  Pose();
}

void NewSpiderLeg::LegMove() {
  Plant();
  life.moving = true;
  const Vec2 hip = bodyJoint->transform.Position(), from = life.footPos;
  // The foot moves by just as much as the hip has since the last step, which restores the stance
  // between them.
  const Vec2 way = hip - std::exchange(life.lastBodyJointPos, hip);
  const auto hop = [this, from, way](float share) {
    // The arc adds nothing at both ends and exactly jumpForce in the middle: 4 * 0.5 * 0.5 = 1.
    life.footPos = from + way * share + Vec2(0, 4 * jumpForce * share * (1 - share));
  };
  engine::Vary(this, 0.0f, 1, legMoveTime, hop).Ease(engine::EEase::Linear).OnComplete({this, [this] { Land(); }});
}

engine::Tween NewSpiderLeg::Lift(float height, float seconds) {
  Plant();
  // From -1 to 1 the height goes up and down again: for height 2 it is 1 at share -0.5, 2 at 0 and
  // 0 at the end. It is kept apart from footPos, so the standing place is not lost.
  return engine::Vary(this, -1.0f, 1, seconds, [this, height](float share) {
    life.lift = height * (1 - std::abs(share));
    Pose();
  });
}

void NewSpiderLeg::Land() {
  life.moving = false;
  // Before the effect, which is placed at footImpactPos, by default the foot itself.
  Pose();
  if (stepFx) Utils::Spawn(*stepFx, footImpactPos->transform.Position()).transform.SetLocalScale(fxScale);
  if (useCamShake && GameplayManager::Instance) GameplayManager::Instance->CamShake(timeCamShake, camShakeStrong);
  OnLegMoveDone.Raise(*footImpactPos);
}

// With the foot out of reach the bones keep their pose.
void NewSpiderLeg::Pose() {
  const Vec2 tip = life.footPos + Vec2(0, life.lift);
  foot->transform.SetPosition(tip);
  const Vec2 hip = bodyJoint->transform.Position();
  const auto knee = FindCircleCircleIntersections(tip, life.leg1Length, hip, life.leg0Length);
  if (!knee) return;
  leg0->transform.SetPosition(hip);
  leg0->transform.SetRight(*knee - hip);
  leg1->transform.SetPosition(*knee);
  leg1->transform.SetRight(tip - *knee);
}

std::optional<Vec2> NewSpiderLeg::FindCircleCircleIntersections(Vec2 c0, float r0, Vec2 c1, float r1) {
  constexpr float TOUCHING = 1e-5f;
  const float apart = (c1 - c0).Length();
  // Equal centres would divide by zero below; otherwise the circles are too far apart, or one lies
  // inside the other. TOUCHING lets a fully stretched leg pass despite rounding.
  if (apart == 0 || apart >= r0 + r1 + TOUCHING || apart < std::abs(r0 - r1)) return std::nullopt;
  const Vec2 way = (c1 - c0) / apart;
  // Distance from c0 to the line through both meeting points. With both radii 5 and centres 6
  // apart it is 3, and the points lie 4 to either side.
  const float along = (r0 * r0 - r1 * r1 + apart * apart) / (2 * apart);
  // Rounding can make the difference slightly negative for a stretched leg, which the square root
  // would turn into NaN.
  const Vec2 aside = Vec2(way.y, -way.x) * std::sqrt(std::max(r0 * r0 - along * along, 0.0f));
  return c0 + way * along + (aside.y > 0 ? aside : -aside);
}

}  // namespace ZD
