// Rafts on which a ferryman rows a crew of enemies. A single one shuttles; a group lands, and bars the way until its
// crews have fallen. A raft can be shot to pieces only when nobody fights from it any more.
#pragma once

#include <string>
#include <vector>

#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
class BoxCollider;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class Enemy;
class GameUnit;

class BambooRaft : public engine::Component {
 public:
  engine::Ref<GameUnit> unit;                          // the raft itself
  engine::Ref<engine::SpriteRenderer> spriteRenderer;  // says how large both its colliders are
  engine::Ref<engine::BoxCollider> blockCollider;
  std::vector<engine::Ref<Enemy>> enemies;
  engine::Vec3 startPos;  // from its place: where it waits, or where a single one rows to
  float raftMoveSpeed = 2;
  engine::Curve moveCurve;
  bool IsSingleRaft = false, Loop = false;

  engine::Ref<engine::Object> ferryMan;
  engine::Ref<engine::Animator> ferryAnim;
  std::string idleTrigger = "Idle", rowTrigger = "Row", runTrigger = "Run", jumpingTrigger = "Jump";
  engine::Vec3 jumpStartPos, jumpEndPos, swimDir;  // of his flight, from the raft
  float ferryMoveSpeed = 1, ferryJumpForce = 2, jumpTime = 1;

  engine::Event<> OnAllUnitDie, OnRaftMoveDone;

  bool HasCrew() const;
  void Go();
  void GoSingle();
  void FreeEnemy();
  void FerryMove();
  void GoActiveHitColldier();
  void GoActiveBlockCollider();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void Hold(Enemy& enemy);
  void RowTo(const engine::Vec3& place, void (BambooRaft::*then)());
  void MoveDone();
  void OnUnitDie(GameUnit& fallen);
  void FerryJunp(engine::Object& man, const engine::Vec3& raft);
  void Show(const std::string& trigger) const;

  engine::Vec3 savedPos;
  std::vector<engine::Vec3> goPos;
  size_t idPos = 0;
};

class RaftController : public engine::Component {
 public:
  std::vector<engine::Ref<BambooRaft>> bambooRafts;
  engine::Vec2 topRight, bottomLeft;             // of the area, from here
  engine::Ref<engine::BoxCollider> blockPLayer;  // over it, until all have landed
  engine::Ref<engine::BoxCollider> upCollider, downCollider, leftCollider, rightCollider;  // the fence from then on
  float collidierThickness = 0.75f;
  engine::Event<> OnCleared;  // nothing bars the way any more

  void Go();
  void ActiveCollider() { ShowFence(true); }
  void DeactiveColldier() { ShowFence(false); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void LayOutFence();
  void ShowFence(bool show);
  void OnRaftMoveDone(const BambooRaft* raft);
  void OnAllRaftEnemyDie();

  int totalRaft1 = 0;                     // with a living crew
  std::vector<const BambooRaft*> rowing;  // only compared
};

}  // namespace ZD
