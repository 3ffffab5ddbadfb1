// A boss who plays noughts and crosses with towers: they come one at a time, each leaves its sign where it falls, and
// a full line of signs is what its template opens it for.
#pragma once

#include "game/bosses/boss_frame.h"
#include "game/bosses/guide_arrow.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

enum class MiniBoss19TowerType { None, Circle, Square, Triangle };

class MB19Tower : public StaticEnemy {
 public:
  MiniBoss19TowerType towerType = MiniBoss19TowerType::None;
  int idI = 0, idJ = 0;
  engine::Ref<engine::Object> fxTowerDieSorvik, fxTowerDieQuorr;  // its sign, by either rule
  float colliderDelay = 2;                                        // it can't be hit while it rises

  void EnableCollider() { Run(UncoverLater()); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine UncoverLater();
};

// A cell of the board. It has the type of the last tower that was put there.
class MiniBoss19GroundPos : public engine::Component {
 public:
  MiniBoss19TowerType towerType = MiniBoss19TowerType::None;
  int idI = 0, idJ = 0;
};

class MiniBoss19SpawnSkill : public BaseSkillAction {
 public:
  enum class ConditionType {
    Quorr,   // towers come anywhere, and a line must be of one type
    Sorvik,  // they come on the nearest free cells, and any types make a line
  };
  engine::Event<> OnCompleteCondition;
  engine::Ref<engine::Object> conditionFx;  // a picture on each cell of the line
  engine::Vec2 fxOffset;                    // so much smaller than a cell
  ConditionType conditionType = ConditionType::Quorr;
  engine::Ref<MiniBoss19GroundPos> groundObjPrefabs;
  std::vector<engine::Ref<MB19Tower>> TowerPrefabs;
  int matrixLenght = 3;
  float objectDistance = 2, spawnDelay = 0, completeDelay1 = 1;

  void Play() override { Run(IESpawn()); }  // one tower; its fall brings the next
  void SetupGround();
  bool CheckLine();
  void CompleteCondition() { Run(IEComplete()); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { SetupGround(); }
  void OnDisabled() override;

 private:
  struct Cell {
    Mark marker, sign;
    MiniBoss19GroundPos& Ground() const { return marker.Get()->Need<MiniBoss19GroundPos>(); }
  };
  using Line = std::vector<int>;  // of cells, by their number

  engine::Routine IESpawn();
  engine::Routine IEComplete();
  const MB19Tower& DrawTower();
  int DrawCell() const;
  int StepsFromLast(int cell) const;
  MiniBoss19TowerType TypeOf(int cell) const { return cells.at(cell).Ground().towerType; }
  void OnTowerDie(GameUnit& unit);

  std::vector<Cell> cells;
  std::vector<Line> listLineCheck;
  Line completeLine;
  std::vector<Mark> leftOnBoard;
  int lastCell = -1;
  MiniBoss19TowerType lastTowerType = MiniBoss19TowerType::None;
};

class MiniBoss19 : public BossFrame {
 public:
  float colliderDelay = 2;
  GuideArrow guide;  // to its body

  MiniBoss19() { DeathCount = 1; }
  void EnableCollider();
  std::vector<int> PossibleAttacks() const override { return {}; }  // its one attack lasts for life

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Routine IEAttack(int level) override;
  engine::Routine Dying() override;

 private:
  engine::Routine UncoverLater();
  engine::Routine PointTheWay();
};

}  // namespace ZD
