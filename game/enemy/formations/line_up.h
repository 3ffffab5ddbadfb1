// Keeps an enemy in its place beside a leader: whither that goes, it goes, whatever its own mind wants. When the leader
// falls, it is free.
#pragma once

#include <deque>

#include "engine/core/math.h"
#include "game/units/aiming/gun_aiming.h"
#include "game/units/dynamic_enemy.h"

namespace ZD {

class StaticMover;

class EnemyLineUp : public engine::Component {
 public:
  engine::Ref<DynamicEnemy> leader;  // set before StartSetUp, by the template or who brings both

  void StartSetUp();  // again does nothing
  bool IsLed() const { return isLed; }
  bool HasLostLeader() const { return hasLostLeader; }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { StartSetUp(); }
  void OnTaken(const engine::Component& original) override;

 protected:
  virtual void OnJoined() {}
  virtual void MoveTo(GameUnit& leaderUnit);  // the leader begins to move
  virtual void OnDone(GameUnit& leaderUnit);  // and has arrived for the first time
  virtual void OnDie();
  virtual void LeaderDie();
  void Follow(DynamicEnemy& another);  // once its leader has fallen

  engine::Ref<DynamicEnemy> thisEnemy;
  engine::Ref<BaseMover> thisMover, leaderMover;  // their own ones

 private:
  void Forget();   // the leader
  void Release();  // and go one's own way
  engine::Ref<StaticMover> staticMover;
  engine::Vec3 offsetPosition;
  bool inited = false, isLed = false, hasLostLeader = false;
};

// Goes round its leader instead: a ring of them is a wheel, which rolls along with him.
class WheelLineUp : public EnemyLineUp {
 public:
  float speed = 2.4f;  // along the ring, units a second

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 protected:
  void OnJoined() override;
  void MoveTo(GameUnit& /*leaderUnit*/) override {}
  void OnDone(GameUnit& /*leaderUnit*/) override {}

 private:
  float radius = 0, bearing = 0;  // of its place, from the leader
  float untilStep = 0;
};

// Follows in its leader's tracks, as far behind and aside as it stood when it joined: a column that wheels at each
// corner.
class ColumnLineUp : public EnemyLineUp {
 public:
  bool closesUp = false;  // when the leader falls, the next one leads the others on

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnFrame() override;

 protected:
  void OnJoined() override;
  void LeaderDie() override;
  void MoveTo(GameUnit& /*leaderUnit*/) override {}
  void OnDone(GameUnit& /*leaderUnit*/) override {}

 private:
  void KeepPlace(engine::Vec2 ahead);  // as it stands now, behind a leader who looks there

  engine::LifeRef<DynamicEnemy> heir;  // leads on when this one falls
  std::deque<engine::Vec2> tracks;     // from its own place to the leader's
  float behind = 0, aside = 0;
  float untilStep = 0;
};

// In a rank all guns point as the leader's would, so that a volley leaves gaps as wide as those between the men.
class RankAiming : public NewSoldierGunAimingController {
 protected:
  engine::Vec2 WayToTarget() const override;
};

}  // namespace ZD
