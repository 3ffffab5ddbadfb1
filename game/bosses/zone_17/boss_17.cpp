/*
 * Runs a boss that changes between a series of attacks outside its den and one inside. IEAttack
 * picks and starts an attack and waits until attacking is cleared; CountAction then ends a full
 * series by pointing attackToChoose at the other list. After the outside series it also raises
 * needToMoveIn, on which the leaves for the behaviour tree further down act: MoveIntoBase starts
 * MoveIn and waits for startMoveIn to fall, LeaveBase ends the stay.
 */
#include "game/bosses/zone_17/boss_17.h"

#include "engine/ai/path_agent.h"
#include "engine/ai/task.h"
#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/utils/angles.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/turning.h"

namespace ZD {

using engine::DeltaTime;
using engine::NextFrame;
using engine::Routine;
using engine::Vec2;

static const engine::Registered<Boss17> registered;

void Boss17::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f.Required("anim", anim)("openTrigger", openTrigger)("closeTrigger", closeTrigger).Required("ai", ai);
  f("phase2HpConfig", phase2HpConfig)("outBaseSkill", outBaseSkill);
  f("inBaseSkillsPhase1", inBaseSkillsPhase1)("inBaseSkillPhase2", inBaseSkillPhase2);
  f("numberActionOutSide", numberActionOutSide)("numberActionInside", numberActionInside);
  f("debugSkils", debugSkils)("TestId", TestId)("endPos", endPos)("startPos", startPos);
  f("rotateSpeedMoveIn", rotateSpeedMoveIn)("speedMoveIn", speedMoveIn)("obstacleLayer", obstacleLayer);
}

void Boss17::OnStarted() {
  BossFrame::OnStarted();
  const Vec2 here = transform.Position();
  endPos += here;
  startPos += here;
  boxToMove = PatrolBox;
}

void Boss17::OnBossPartHpChanged(float hp, GameUnit& unit) {
  BossFrame::OnBossPartHpChanged(hp, unit);
  // With a BossHp() of 1000 and a phase2HpConfig of 0.3 this holds from 300 down. Nothing here
  // sets the phase back should the points rise again.
  if (BossCurrentHp() <= BossHp() * phase2HpConfig) phase = 2;
}

// --- Attacks

std::vector<int> Boss17::PossibleAttacks() const {
  std::vector<int> groups = outBaseSkill;
  // InsideSkills() returns a reference, so both iterators belong to the same vector. A copy from
  // each call would break this.
  groups.insert(groups.end(), InsideSkills().begin(), InsideSkills().end());
  return groups;
}

// Picks an index into Attackers. A fresh series opens with 0; after that the last pick is struck
// from the list, however often it stands there, and if nothing else is left it is repeated. An
// AttackIndex that was changed since the last pick is kept as it is.
void Boss17::SelectSkill() {
  if (debugSkils) {
    AttackIndex = TestId;
    return;
  }
  if (lastIndex < 0) {
    AttackIndex = 0;
  } else if (lastIndex == AttackIndex) {
    std::vector<int> others = *attackToChoose;
    std::erase(others, lastIndex);
    if (!others.empty()) AttackIndex = Utils::Random(others);
  }
  lastIndex = AttackIndex;
}

// A negative level means a free pick that counts towards the series. Any other level plays just
// that attacker and leaves the count alone.
Routine Boss17::IEAttack(int level) {
  if (level < 0) SelectSkill();
  // Has to come before Attack(): a skill that is over at once would otherwise have its report
  // overwritten, and the wait would not end.
  attacking = true;
  Attackers.at(level < 0 ? AttackIndex : level).Attack();
  co_await engine::Until([this] { return !attacking; });
  if (level < 0) CountAction();
}

void Boss17::CountAction() {
  // A limit of 0 acts like 1, as the count is raised before it is compared: the series ends after
  // one attack.
  if (++action < (isInBase ? numberActionInside : numberActionOutSide)) return;
  action = 0;
  // Points at the list of the phase that holds now. If the phase changes later, a series already
  // chosen goes on with its old list.
  attackToChoose = isInBase ? &outBaseSkill : &InsideSkills();
  if (isInBase)
    lastIndex = -1;
  else
    needToMoveIn = true;
}

// --- Moves

void Boss17::SetStartMoveIn(bool start) {
  startMoveIn = start;
  if (start) Run(MoveIn());
}

void Boss17::SetIsInBase(bool inside) {
  isInBase = inside;
  anim->Trigger(inside ? openTrigger : closeTrigger);
}

void Boss17::SetCanRotate(bool can) { ai->turns = can; }

bool Boss17::TarGetInRange() const {
  return Target && (Target->transform.Position() - transform.Position()).Length() < detecRange;
}

bool Boss17::InBox() const {
  const Vec2 here = transform.Position();
  return here.x > boxToMove.min.x && here.x < boxToMove.max.x && here.y > boxToMove.min.y && here.y < boxToMove.max.y;
}

// Drives to endPos, turns to 180 and then goes to startPos without turning again. If startMoveIn
// is cleared before the second leg, the boss stays at endPos.
Routine Boss17::MoveIn() {
  co_await TurnTo(Utils::Get360Angle(Utils::GetAngleFromTwoPosition(transform.Position(), endPos)));
  co_await DriveTo(endPos);
  co_await TurnTo(180);
  if (!startMoveIn) co_return;
  co_await DriveTo(startPos);
  startMoveIn = false;
}

// Never across 0 degrees, though that be shorter.
Routine Boss17::TurnTo(float angle) {
  // Compares plain angles, so from 350 to 10 it turns back through 180. The goal is held at 359.5
  // to stay short of the wrap: for 359.9 that leaves 0.4, which is within the 1 degree that ends
  // the loop.
  while (std::abs(angle - transform.Angle()) > 1) {
    const float step = rotateSpeedMoveIn * DeltaTime();
    transform.Turn(std::clamp(std::min(angle, 359.5f) - transform.Angle(), -step, step));
    co_await NextFrame();
  }
}

Routine Boss17::DriveTo(Vec2 place) {
  for (Vec2 way; (way = place - Vec2(transform.Position())).Length() > 0.1f; co_await NextFrame())
    transform.SetPosition(transform.Position() + way.Normalized() * std::min(speedMoveIn * DeltaTime(), way.Length()));
}

Routine Boss17::BackAway() {
  for (co_await NextFrame(); attacking; co_await NextFrame()) {
    if (!InBox() || !targetInRange) continue;
    const Vec2 here = transform.Position(), back = Vec2(transform.Up()) * -1;
    const float step = MoveSpeed * DeltaTime();
    // The ray is as long as the step. With a step of 0.1 and an obstacle 0.04 behind, the boss
    // moves just 0.04.
    const engine::Hit wall = engine::CastRay(here, back, step, obstacleLayer);
    transform.SetPosition(here + back * (wall ? wall.distance : step));
  }
}

// --- What its tree drives it by

namespace {

struct NeedToMoveIn : engine::ConditionOf<Boss17> {
  bool Check() override { return agent->needToMoveIn; }
};
const engine::RegisteredLeaf<NeedToMoveIn> needToMoveIn;

struct FightsInBase : engine::ConditionOf<Boss17> {
  bool Check() override { return agent->IsInBase() && agent->HasInsideSeries(); }
};
const engine::RegisteredLeaf<FightsInBase> fightsInBase;

struct MoveIntoBase : engine::TaskOf<Boss17> {
  void OnStart() override {
    agent->SetCanRotate(false);
    // If a move is already under way, a second MoveIn would pull at the same transform.
    if (!agent->StartMoveIn()) agent->SetStartMoveIn(true);
  }
  void OnTick() override {
    if (agent->StartMoveIn()) return;
    agent->needToMoveIn = false;
    agent->SetIsInBase(true);
    End();
  }
};
const engine::RegisteredLeaf<MoveIntoBase> moveIntoBase;

struct LeaveBase : engine::TaskOf<Boss17> {
  void OnStart() override {
    if (agent->IsInBase()) agent->SetIsInBase(false);
    agent->SetCanRotate(true);
    End();
  }
};
const engine::RegisteredLeaf<LeaveBase> leaveBase;

// Turns its nose to the target: quickly and until it is there, or at the heavy gun's pace and without end.
struct FaceTarget : engine::TaskOf<Boss17> {
  bool Aiming = false;

  void Fields(engine::FieldList& f) override { f("Aiming", Aiming); }
  // Without a target the way is 0, so the quick kind ends at once. Otherwise it ends in the frame
  // whose step covers the rest of the way.
  void OnTick() override {
    const float way = agent->Target ? Helper::TurnTo(agent->transform, agent->Target->transform.Position()) : 0;
    const float step = (Aiming ? agent->rotateSpeedWhileAiming : agent->rotateSpeedMoveIn) * DeltaTime();
    agent->transform.Turn(std::clamp(way, -step, step));
    if (!Aiming && std::abs(way) <= step) End();
  }
};
const engine::RegisteredLeaf<FaceTarget> faceTarget;

}  // namespace

}  // namespace ZD
