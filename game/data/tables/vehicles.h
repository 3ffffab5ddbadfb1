// The player's vehicles as the tables define them.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/equipment_stats.h"

namespace engine {
class Picture;
class SkeletonData;
}  // namespace engine

namespace ZD {

// How a vehicle can be had.
struct UnlockVehicleCondition {
  VehicleFragmentPackage fragments;
  CurrencyPackage currency;
  std::string purchaseMoney;  // the shop's product; empty when it isn't sold
  int zoneCondition = 0;      // the zone whose end gives it
  void Fields(engine::FieldList& f);
};

namespace Data {

class BaseTank {
 public:
  std::string Id;  // the name of VehicleId
  EVehicleId VehicleId = EVehicleId::JEEP;
  float Hp = 0, Atk = 0;  // at level 1
  float hpPerlevel = 0, atkPerlevel = 0;
  float MoveSpeed = 0;
  engine::Asset<engine::SkeletonData> dataAsset, dataAsset34;  // in battle; in previews
  engine::Asset<engine::Picture> iconSprite;
  int maxLevel = 80;
  UnlockVehicleCondition unlockConditions;
  std::vector<std::string> attributes;  // substats as brace texts, one for each 20 levels; "None" for none

  void Fields(engine::FieldList& f);
  float GetAtk(int level) const { return Atk + atkPerlevel * static_cast<float>(level - 1); }
  float GetHp(int level) const { return Hp + hpPerlevel * static_cast<float>(level - 1); }
  std::vector<BaseAttribute> GetAttribute(int level) const;
  std::string NameCode() const;
  std::string DescCode() const;
  std::string Name() const;
  std::string Desc() const;
};

}  // namespace Data

class DatabaseTank {
 public:
  void Fields(engine::FieldList& f);
  const Data::BaseTank* GetBaseTank(std::string_view id) const;  // none for an unknown one
  const Data::BaseTank* GetBaseTank(EVehicleId id) const;
  bool ContainData(std::string_view id) const { return GetBaseTank(id) != nullptr; }
  int Total() const { return static_cast<int>(tanks.size()); }
  const std::vector<Data::BaseTank>& All() const { return tanks; }

 private:
  std::vector<Data::BaseTank> tanks;
};

namespace Tables {
extern Table<DatabaseTank> Tanks;
}

}  // namespace ZD
