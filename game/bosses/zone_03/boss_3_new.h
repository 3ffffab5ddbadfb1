// A hovercraft that crosses the screen, down one lane and up the other. Each request is one pass, with a halt in the
// middle for one or two attacks. All the while its corner guns fire by their own clocks, and it drops bombs as it
// moves.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/timed_boss.h"

namespace ZD {

class SpawnDiverBoss3;

class Boss_3_new : public TimedBoss {
 public:
  static constexpr int CORNERS = 0, BOMBS = 4;               // groups that fire by themselves
  static constexpr int DIVERS = 1, HATCHES = 2, CANNON = 3;  // attacks of a halt, and their groups

  engine::Ref<engine::Animator> Anim;  // "Idle", "Move"
  engine::Ref<engine::Object> MoveWarningPrefab;
  float YTop = 15, YBot = -15, lineLeft = -2, lineRight = 2;  // of its passes, from where the map has put it
  engine::Vec3 leftLocalScale{1, 1, 0}, rightLocalScale{-1, 1, 0};
  std::vector<engine::Ref<engine::Object>> parts;   // turned with the way that it goes
  std::vector<engine::Ref<engine::Object>> counts;  // for each corner gun: shown before it fires,
  float countSpeed = 1;                             // for so many seconds
  float distanceBetweenSkill = 1.5f;                // seconds after each attack
  engine::Ref<SpawnDiverBoss3> house1, house2;
  int MaxEnemiesAtOnce = 8;  // divers of both

  void StartBehaviour();  // once; at the latest with the first request
  bool IsHalted() const { return moveTweener.IsPaused(); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  bool TakeRequest() override;
  engine::Routine IEAttack(int level) override;
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  engine::Routine Dying() override;

 private:
  void Move();
  engine::Routine WarnOfPass(engine::Vec2 place, float angle);
  bool IsAtHalt() const;
  void StopMoving();
  void ResumeMoving();

  engine::Routine SendDivers();
  engine::Routine FireFromHatch();
  engine::Routine FireCannon();
  bool HasRoomForDivers() const;
  engine::Routine KeepFiring(engine::Ref<BossPart> gun, engine::Ref<engine::Object> count);
  engine::Routine KeepBombing();

  engine::Ref<engine::Object> moveWarning;
  engine::Tween moveTweener;
  bool isMoveLeft = true, useSkillBomb = true;
};

}  // namespace ZD
