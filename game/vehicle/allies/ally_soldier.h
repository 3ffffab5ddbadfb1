// A neighbour with a rifle. He walks to some spot near whom he follows, waits, and looks for another. His AllyAttack
// stops him to shoot; left too far behind, he holds his fire and catches up.
#pragma once

#include "engine/core/layers.h"
#include "game/vehicle/allies/ally.h"

namespace ZD {

class AllyAttack;

class AllySoldier : public Ally {
 public:
  // He walks straight until something is in the way, and by paths until one leads nowhere. In Attack he stands.
  enum class StateAlly { FollowPlayerDirection, FollowPlayerAI, Attack };

  void SetTarget(engine::Object& followed);  // from now on he acts
  void InitData(float damage);
  void StopAll();                                            // for good
  engine::Tween MarchTo(engine::Vec2 place, float seconds);  // after StopAll; through all that is in the way

  StateAlly State() const { return duty.state; }
  void ChangeState(StateAlly state);
  void SetFollow(bool on);  // off: he stands until it is on again
  void ResumeMove();
  using Ally::Face;
  void Recoil();

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void ResetSetup();  // another spot
  void StopMove();
  void ShowDirection(float upward);
  void KeepOnLeash();
  void Linger();
  void SetOut();
  void MoveNormal();
  void MindObstacles();
  void DelegatePath(const Path& path);
  void Replan(StateAlly next);
  engine::Routine Arrive();

  float StopRange = 2;                                 // of his spot from whom he follows
  float MaxRangeReset = 2;                             // from farther off he catches up
  float minTimeWaitRandom = 3, maxTimeWaitRandom = 8;  // at one spot
  engine::LayerMask layer;                             // that ends a straight walk
  float MincheckCollider = 2;                          // when it is so near
  float distanceMaxCheck = 0.5f;                       // a path that ends farther from his spot leads nowhere
  engine::Ref<AllyAttack> attackWeapon;

  struct Duty {
    engine::Ref<engine::Object> TargetMove;  // whom he follows
    engine::Vec2 offSetPlayer, targetMove;   // his spot from there, and in the world when he set out
    StateAlly state = StateAlly::FollowPlayerDirection;
    float timeWaitPatrol = 8, timeTmp = 0;  // how long he stands, and has stood in Attack
    bool checkInit = false;                 // he acts
    bool IsFollow = true;                   // he may walk on
    bool MoveCheck = false;                 // he has set out for this spot
    bool checkReset = false;                // he has chosen a spot, and not been near since
    bool checkCallResum = false;            // his gun has stopped him
  };
  Duty duty;
};

}  // namespace ZD
