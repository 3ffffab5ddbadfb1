// Tasks that change how an enemy is, and small ones for the course of a tree.
#include "engine/ai/task.h"
#include "engine/time/random.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

using engine::Param;
using engine::RegisteredLeaf;

struct Alert : engine::TaskOf<Enemy> {
  void OnStart() override {
    agent->IsAlert = true;
    End();
  }
};
const RegisteredLeaf<Alert> alert;

struct Neutral : engine::TaskOf<Enemy> {
  void OnStart() override {
    agent->Neutral();
    // Both flags are cleared after Neutral(), so they are false at the end whatever that call does
    // with them.
    agent->IsAlert = agent->IsAttacking = false;
    End();
  }
};
const RegisteredLeaf<Neutral> neutral;

struct Idle : engine::TaskOf<Enemy> {
  float IdleTime = 1;
  bool UseRandom = true;
  float MinTime = 1, MaxTime = 3;

  void Fields(engine::FieldList& f) override {
    f("IdleTime", IdleTime)("UseRandom", UseRandom)("MinTime", MinTime)("MaxTime", MaxTime);
  }
  void OnStart() override {
    // Drawn anew for each run, over the value from the tree; IdleTime as written there counts only
    // with UseRandom=false.
    if (UseRandom) IdleTime = engine::RandomFloat(MinTime, MaxTime);
    agent->Idle();
  }
  void OnTick() override {
    if (Elapsed() > IdleTime) End();
  }
};
const RegisteredLeaf<Idle> idle;

struct Despawn : engine::TaskOf<Enemy> {
  void OnStart() override {
    // The task ends first, so that it does nothing more with the agent once that is despawned.
    End();
    agent->Despawn();
  }
};
const RegisteredLeaf<Despawn> despawn;

// Puts the enemy there at once, without its mover. The point comes from PositionTransform if that
// is set, else from Position, which Relative counts from where the enemy stands.
struct SetPosition : engine::TaskOf<Enemy> {
  Param<engine::Vec3> Position;
  bool Relative = false;
  Param<engine::Ref<engine::Object>> PositionTransform;
  bool AlignTargetXPosition = false;

  void Fields(engine::FieldList& f) override {
    f("Position", Position)("Relative", Relative)("PositionTransform", PositionTransform);
    f("AlignTargetXPosition", AlignTargetXPosition);
  }
  void OnStart() override {
    engine::Transform& placed = agent->transform;
    engine::Vec3 point = *Position;
    if (*PositionTransform)
      point = (*PositionTransform)->transform.Position();
    else if (Relative)
      point += placed.Position();
    // Comes last, so it replaces x whichever way the point was found. From (4, 0), a relative (2,
    // 1) gives (6, 1), and with the target at x = 9 it becomes (9, 1). Without a target x stays.
    if (AlignTargetXPosition && agent->Target) point.x = agent->Target->transform.Position().x;
    placed.SetPosition(point);
    End();
  }
};
const RegisteredLeaf<SetPosition> setPosition;

struct EnableGameObject : engine::Task {
  Param<engine::Ref<engine::Object>> Target;
  bool Active = true;

  void Fields(engine::FieldList& f) override { f("Target", Target)("Active", Active); }
  void OnStart() override {
    (*Target)->SetActive(Active);
    End();
  }
};
const RegisteredLeaf<EnableGameObject> enableGameObject;

// Waits as long at each run of its life.
struct WaitRandom : engine::Task {
  Param<float> MinTime = 1.0f, MaxTime = 2.0f;
  bool succeeds = true;
  float waitTime = 0;

  void Fields(engine::FieldList& f) override { f("MinTime", MinTime)("MaxTime", MaxTime)("succeeds", succeeds); }
  // Drawn here and not in OnStart, unlike Idle: a later change of MinTime or MaxTime does not
  // alter the wait.
  void OnInit() override { waitTime = engine::RandomFloat(MinTime, MaxTime); }
  void OnTick() override {
    // Reaching the time is enough, so a wait of 0 ends with the first tick.
    if (Elapsed() >= waitTime) End(succeeds);
  }
};
const RegisteredLeaf<WaitRandom> waitRandom;

struct Return : engine::Task {
  engine::EStatus status = engine::EStatus::Success;

  void Fields(engine::FieldList& f) override { f("status", status); }
  // Every status but Success ends the task as failed.
  void OnStart() override { End(status == engine::EStatus::Success); }
};
const RegisteredLeaf<Return> returns;
// The same class under a second name, which trees can use like any other task.
const RegisteredLeaf<Return> reversePatrol("ReversePatrol");  // patrols have one direction: it only succeeds

// Answers in the place of what stands below it, which never runs.
struct ReturnStatus : engine::Decorator {
  engine::EStatus status = engine::EStatus::Success;

  void Fields(engine::FieldList& f) override { f("status", status); }
  // The function that would run the child is left uncalled. With status=Failure a selector
  // therefore goes on to its next entry, even if the child could have succeeded.
  engine::EStatus Evaluate(const std::function<engine::EStatus()>&) override { return status; }
};
const RegisteredLeaf<ReturnStatus> returnStatus;

}  // namespace
}  // namespace ZD
