// A helper who is made like an enemy on foot, with a mover, a mind and skills, and goes after enemies by himself.
#pragma once

#include <functional>
#include <vector>

#include "engine/time/routine.h"
#include "game/units/ground_enemy.h"

namespace engine {
class CircleCollider;
}

namespace ZD {

class Weapon;

// A circle that widens until an enemy is in it.
class DetectEnemyByRange : public engine::Component {
 public:
  using Found = std::function<void(Enemy*)>;
  // The last one that it picked, when there is nobody. While a search runs it begins no other.
  void FindAvaiableEnemy(Found found);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnDisabled() override { isSearching = false; }

 private:
  engine::Routine Search(Found found);
  void AddEnemy(Enemy& enemy);
  void RemoveEnemy(GameUnit& enemy);
  Enemy* GetNearestUnitPirority() const;

  float RangeDetect = 5;  // at first
  engine::Ref<engine::CircleCollider> Collider;
  std::vector<engine::LifeRef<Enemy>> lstEnemy;
  engine::LifeRef<Enemy> ChoiceEnemy;
  bool isSearching = false;
};

class AllySoldierSupport : public GroundEnemy {
 public:
  void SetDMG(float damage);
  void SetTarget(engine::Object* target);  // with none he looks for one

  bool IsEnemy() const override { return false; }
  void CheckPayload() override {}

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  void Chase(Enemy* enemy);
  void TakeSpeed();

  float speedMove = 5;
  engine::Ref<DetectEnemyByRange> controlDetect;
  engine::Ref<Weapon> waepon;
  engine::LifeRef<Enemy> chased;
};

}  // namespace ZD
