// What a map takes from the pool instead of holding it.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace ZD {

class FlameGun2;
class ShipMovingAnimatorController;

// One kind of piece, and where its copies stand in the world.
struct DataObjectMap {
  engine::Ref<engine::Object> piece;
  std::vector<engine::Ref<engine::Object>> ListCachePos;  // copies placed by hand, until LoadData
  std::vector<engine::Vec3> listPos, ListScale;

  void LoadData();  // their places and sizes become the lists
  void Fields(engine::FieldList& f);
};

// Its copies stand while it is on. It leaves its parent, so that they keep their size and their places.
class LoadObjectStaticInLevel : public engine::Component {
 public:
  std::vector<DataObjectMap> ListObjectMap;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  std::vector<engine::LifeRef<engine::Object>> copies;
};

// Gets a ship its wake or a gun its flame, once.
class SpawnFXInMap : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Ref<engine::Object> fxSpawn, parentFx;
  engine::Ref<ShipMovingAnimatorController> controllerFx;
  engine::Ref<FlameGun2> flameGun;
  bool checkInit = false;
};

}  // namespace ZD
