/*
 * Flies the boss at its target by tweens and pours damaging wax on the way or around it. Both
 * attacks first clear the boss's aimSkill and wait a frame before they move. Each can run a second
 * routine beside its main one, and the two share a flag, canSpawnKillZone or attackPhu, which the
 * main one clears to end the other's loop. All wax comes from Pour as a Mark, and whoever holds
 * that Mark decides how long it stays.
 */
#include "game/bosses/zone_25/boss_25_flights.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/bosses/zone_25/boss_25.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<Skill3_SpawnPosition> registeredSpiral;
static const engine::Registered<Skill4_RotatePosition> registeredRing;

static Mark Pour(const NewBossKillZone& original, Vec2 place, const PerformanceSkill& skill) {
  Mark poured(original.object, place);
  auto& zone = poured.Get()->Need<NewBossKillZone>();
  zone.Owner = skill.Owner;
  zone.damage = skill.Damage;
  return poured;
}

// --- The spiral

static constexpr float MOST_TURNS = 4;  // around one who has fled far away, too

void Skill3_SpawnPosition::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f("distanceGo", distanceGo)("deltaY", deltaY)("deltaYMultiple", deltaYMultiple)("circlePoint", circlePoint);
  f("pathType", pathType)("speedCurve", speedCurve).Required("SmokePosition", SmokePosition);
  f.Required("killZone", killZone)("timeSpawnKillZone", timeSpawnKillZone)("timeZoneLasts", timeZoneLasts);
}

Routine Skill3_SpawnPosition::IEAttack() {
  canSpawnKillZone = true;
  dynamic_cast<Boss25&>(*Owner).aimSkill = false;
  co_await engine::NextFrame();
  engine::Transform& boss = Owner->transform;
  const Vec2 heading = Vec2(TargetPosition() - boss.Position()).Normalized();
  // One straight leg through the target: from 6 units away with distanceGo 10 it is 16 long, and
  // one shorter after the first phase.
  co_await Fly({TargetPosition() + heading * (InFirstPhase() ? distanceGo : distanceGo - 1)});

  Mark smoke(SmokePosition, boss.Position());
  smoke.Get()->SetParent(&Owner->object);
  Run(SpawnKillZone());
  // The centre is where the target stands now; the path does not follow it afterwards. Spiral
  // returns nothing if the boss is exactly on that spot.
  if (const auto posToGo = Spiral(boss.Position(), TargetPosition()); !posToGo.empty()) co_await Fly(posToGo);
  canSpawnKillZone = false;
  smoke.LeaveTo(*this, 4);
  ReportDone();
}

engine::Tween Skill3_SpawnPosition::Fly(engine::Waypoints points) {
  // Each point is brought into view by itself, so a spiral near the edge is flattened there rather
  // than moved.
  for (Vec3& point : points) point = BossFrame::InPicture(point);
  return move =
             engine::MoveAlong(Owner->transform, std::move(points), pathType, AtOwnSpeed()).Ease(speedCurve).Facing();
}

std::vector<Vec3> Skill3_SpawnPosition::Spiral(const Vec3& from, const Vec3& center) const {
  const int perTurn = std::max(circlePoint, 1);
  const auto angleStep = static_cast<float>(360 / perTurn);
  std::vector<Vec3> points;
  float angle = engine::AngleOf(from - center), r = (from - center).Length();
  const float perTurnLoss = deltaYMultiple * (InFirstPhase() ? deltaY : deltaY - 0.18f);
  // A turn loses at least a quarter of the starting radius, which also keeps the step above zero
  // and the loop finite. From 10 away with 8 points a turn, 10 / 4 = 2.5 outweighs 1.2 * 0.3 =
  // 0.36, so each point is 0.3125 nearer and 45 degrees further: 32 points in four turns.
  const float tightening = std::max(perTurnLoss, r / MOST_TURNS) / static_cast<float>(perTurn);
  for (; r > 0; r -= tightening, angle += angleStep) points.push_back(center + engine::Direction(angle) * r);
  return points;
}

Routine Skill3_SpawnPosition::SpawnKillZone() {
  while (canSpawnKillZone) {
    co_await Seconds(timeSpawnKillZone);
    Pour(*killZone, Owner->transform.Position(), *this).LeaveTo(*this, timeZoneLasts);
  }
}

// --- The ring

void Skill4_RotatePosition::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f("radius", radius)("speedCurve", speedCurve).Required("Anim", Anim).Required("AnimShadow", AnimShadow);
  f.Required("SmokePosition", SmokePosition)("numbSmoke", numbSmoke)("timeAttack", timeAttack);
  f("phase1RotateSpeed", phase1RotateSpeed)("randomRotate", randomRotate)("offsetAngle", offsetAngle);
  f.Required("warningPrefab", warningPrefab);
}

void Skill4_RotatePosition::OnFrame() {
  transform.Turn((randomRotate == 0 ? phase1RotateSpeed : -phase1RotateSpeed) * engine::DeltaTime());
}

Routine Skill4_RotatePosition::IEAttack() {
  dynamic_cast<Boss25&>(*Owner).aimSkill = false;
  co_await engine::NextFrame();
  const Vec3 end = BossFrame::InPicture(TargetPosition() + engine::RandomInCircle(radius));
  move = engine::MoveAlong(Owner->transform, {end}, engine::EPath::Straight, AtOwnSpeed()).Ease(speedCurve).Facing();
  co_await move;
  turn = engine::TurnTo(Owner->transform, -90, 2, engine::ETurn::Shortest);
  co_await turn;
  co_await SpawnDoc(!InFirstPhase());
  ReportDone();
}

Routine Skill4_RotatePosition::SpawnDoc(bool aimsToo) {
  attackPhu = true;
  Anim->Trigger("AttackSkill4");
  AnimShadow->Trigger("Attack");
  co_await Seconds(1);
  std::vector<Mark> arrayKillZone;
  // The step is a whole number of degrees: 6 jets stand 60 apart, while 7 stand 51 apart with 54
  // left between last and first.
  for (int i = 0; i < numbSmoke; ++i)
    arrayKillZone.push_back(Jet(transform.Angle() + static_cast<float>(360 / numbSmoke * i)));
  if (aimsToo) {
    co_await Seconds(1);
    Run(IEAttackPhuPhase2());
  }
  co_await Seconds(timeAttack);
  // An aimed jet already under way still finishes its 1.5 + 3 seconds. The five seconds of waiting
  // from here to the end cover that.
  attackPhu = false;
  co_await Seconds(3);
  arrayKillZone.clear();
  co_await Seconds(1);
  AnimShadow->Trigger("Done");
  Anim->Trigger("AttackSkill4Done");
  co_await Seconds(1);
}

Routine Skill4_RotatePosition::IEAttackPhuPhase2() {
  // Points from the target to the boss. A jet streams to its left, so turning it to this angle
  // makes it face the target. With offsetAngle -25 it starts 25 degrees clockwise of the target,
  // and at 20 degrees a second counter-clockwise it sweeps across to 35 on the other side in its 3
  // seconds.
  const auto away = [this] { return Vec2(transform.Position() - TargetPosition()).Normalized(); };
  while (attackPhu) {
    Mark warning(warningPrefab, transform.Position() - away());
    warning.Get()->SetParent(&object);
    co_await Seconds(1.5f);
    warning.Hide();
    const Mark killZone = Jet(engine::AngleOf(away()) + offsetAngle);
    co_await Seconds(3);
  }
}

Mark Skill4_RotatePosition::Jet(float angle) {
  Mark jet = Pour(*SmokePosition, transform.Position(), *this);
  // As a child of this skill the jet is swung round by OnFrame.
  jet.Get()->SetParent(&object);
  jet.Get()->transform.SetAngle(angle);
  return jet;
}

}  // namespace ZD
