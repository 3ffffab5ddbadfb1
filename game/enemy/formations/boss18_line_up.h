// A squad of the parade: its members march as one, each to its place around a point, whatever their minds want.
#pragma once

#include <vector>

#include "engine/time/timer.h"
#include "game/units/dynamic_enemy.h"

namespace ZD {

class LineUpSkill;
class StaticMover;

enum class ELineUpEnemyType { Ranger, Tanker };

// Who stands where.
class Boss18SpawnLineupConfig : public engine::Component {
 public:
  struct PointSetting {
    engine::Ref<Enemy> enemyPrefabs;
    engine::Vec3 pointPos;  // from the middle
    ELineUpEnemyType typeInLine = ELineUpEnemyType::Ranger;
    void Fields(engine::FieldList& f);
  };
  std::vector<PointSetting> pointSettings;

  void Fields(engine::FieldList& f) override;
};

class Boss18EnemyLineUp : public engine::Component {
 public:
  engine::Ref<LineUpSkill> bossSKill;  // none: members come from the pool
  float timeMoveMax = 5;               // seconds after which a move counts as done
  engine::Event<> OnTeamMoveDone, OnAllTeamDie;

  void SetLineUp(const Boss18SpawnLineupConfig& config);
  void TeamMove(const engine::Vec3& center);
  void TeamMoveDone() { OnTeamMoveDone.Raise(); }
  void ClearLineUp();  // they stay on the field, free

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { timeLimit.Stop(); }

 private:
  struct Member {
    engine::Ref<DynamicEnemy> enemy;
    engine::Ref<BaseMover> mover;  // its own
    engine::Ref<StaticMover> pin;
    engine::Vec3 offset;
  };
  void AddEnemy(DynamicEnemy& enemy, const engine::Vec3& offset);
  void Forget(const Member& member);
  void OnMemberMoveDone();
  void OnMemberDie(GameUnit& unit);

  std::vector<Member> members;
  int totalMember = 0, currenActionDone = 0;  // of this move
  engine::Timer timeLimit;
};

}  // namespace ZD
