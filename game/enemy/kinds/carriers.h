// Units whose fate hangs together with others'.
#pragma once

#include <vector>

#include "game/units/enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

// Holds a row of things that somebody takes one by one.
class TakableContainerUnit : public GameUnit {
 public:
  bool UseRandomTaken = false;  // else from the end
  std::vector<engine::Ref<engine::Object>> TakenItems;
  std::vector<engine::Vec2> TakenPositions;  // around it, where the taker stands
  engine::Event<TakableContainerUnit&> OnItemTaken;
  engine::Ref<engine::Object> lastTakenItem;

  int Count() const { return static_cast<int>(left.size()); }
  int Capacity() const { return static_cast<int>(TakenItems.size()); }
  bool IsEmpty() const { return left.empty(); }

  virtual void Take();
  virtual void Fill();
  engine::Vec2 GetTakenPositionRandom() const;
  engine::Vec2 GetTakenPosition(int index) const;  // as it is listed; its own place for one that isn't

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  std::vector<int> left;  // of TakenItems
};

// Nothing hurts a train car while enemies ride on it.
class TrainCarController : public engine::Component {
 public:
  engine::Ref<Enemy> Owner;
  engine::Ref<engine::Collider> OwnerCollider;
  std::vector<engine::Ref<Enemy>> EnemiesOnTrain;
  engine::Ref<engine::Animator> OwnerAnim;  // gets "Direction": how far above it the target is

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  void OnEnemieOnTrainDie();
  void Open(bool toAttacks);
  int totalEnemy = 0;  // alive
};

// Carries an enemy, and goes with it.
class Raft : public engine::Component {
 public:
  engine::Ref<Enemy> Unit;
  engine::Event<> OnDie;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  void Sink();
};

}  // namespace ZD
