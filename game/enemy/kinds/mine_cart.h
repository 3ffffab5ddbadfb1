// Carts on rails: one with a rider, the dust behind it, and one that runs a fixed way by itself.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace engine {
class Animator;
}

namespace ZD {

class Enemy;

// Follows something without hanging on it, and goes when that is gone.
class MineCartFXController : public engine::Component {
 public:
  void Init(engine::Object& followed);
  void Despawn();

  void OnFrame() override;
  void OnDisabled() override { checkSpawn = false; }

 private:
  engine::LifeRef<engine::Object> ParentStock;
  bool checkSpawn = false;
};

enum class EtypeMineCart { Soldier_Girl, Soldier_Bazooka, Soldier_Bomb };

// Seats a rider who doesn't turn with the cart. Until he has fallen the cart can't be hit.
class MineCartController : public engine::Component {
 public:
  EtypeMineCart type = EtypeMineCart::Soldier_Girl;
  std::vector<engine::Ref<Enemy>> EnemySpawn;    // one for each type
  engine::Ref<engine::Object> EnemyDoNotRotate;  // the seat
  engine::Vec3 offSetPos, offSetScale{1, 1, 1};
  engine::Ref<Enemy> Owner;
  engine::Ref<engine::Collider> OwnerCollider;
  engine::Ref<engine::Animator> OwnerAnim;  // its "Direction" says how far above it the target is
  engine::Ref<engine::Object> IconCart;
  engine::Ref<MineCartFXController> FxSpawn;

  Enemy* Rider() const { return life.enemyTmp.Get(); }

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& /*original*/) override { life = {}; }
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void Seat();
  void Shield(bool on);

  struct Life {
    engine::LifeRef<Enemy> enemyTmp;
    bool isSeated = false, isShielded = false;
  } life;
  engine::LifeRef<MineCartFXController> fxCache;
};

// Runs its way so many times, each from the first point, and then perhaps as often back.
class MineCartMoverPathSet : public engine::Component {
 public:
  std::vector<engine::Vec3> startPaths;  // in the world
  float Speed = 10, RotateOffset = 0.1f;
  float Behind = 0;  // how far it keeps behind whoever sets off at once: a train's wagons
  int QuantityLoops = 1;
  bool GoBackPath = false;
  engine::Ref<engine::Object> Icon;  // turned round for the way back

  void MoverAround();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { MoverAround(); }

 private:
  engine::Routine SetOff();
  void GoBack();
  engine::Tween& Ride(const std::vector<engine::Vec3>& way);

  engine::Tween ride;
};

// Gives its way and speed to the carts below it, each of which says how far `Behind` it runs.
class OreTrain : public engine::Component {
 public:
  std::vector<engine::Vec3> startPaths;  // in the world
  float Speed = 3;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;  // before the carts set off
};

}  // namespace ZD
