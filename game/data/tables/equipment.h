// What there is to equip: a definition for each base id, in a table for each kind.
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/asset.h"
#include "game/data/tables/equipment_stats.h"

namespace engine {
class Picture;
class SkeletonData;
}  // namespace engine

namespace ZD::Data {

class BaseEquipment {
 public:
  std::string id;
  engine::Asset<engine::Picture> spriteRefrence;
  engine::Asset<DataEquipment> stats;
  std::vector<std::string> subStats;  // unlocked by each rarity, as brace texts; "None" for none

  void Fields(engine::FieldList& f);

  float GetStatsValue(int level, ERarity rarity) const;
  BaseAttribute GetAttribute(int level, ERarity rarity) const { return {GetStatsValue(level, rarity), mainStat}; }
  int MaxLevel(ERarity rarity) const;
  std::string Name() const;
  std::string Desc() const;
  const engine::Asset<engine::Picture>& GetSprite() const { return spriteRefrence; }

  // "Damage: 120 (+8)", with what one more level would add.
  std::string DescAttributeEquipment(int level, ERarity rarity, bool canShowUpgrade, EEquipment type) const;
  // The substats unlocked up to a rarity, as brace texts.
  std::vector<std::string> GetDataSubStats(ERarity rarity) const;
  std::string SingleSubstatsAttribute(ERarity rarity) const;  // what players read of the one that a rarity brings
  std::vector<std::string> DescSubstatsAttribute() const;     // of all rarities; "None" where there is none

 protected:
  explicit BaseEquipment(EAttribute mainStat) : mainStat(mainStat) {}

 private:
  EAttribute mainStat;
};

struct BaseWeapon : BaseEquipment {
  BaseWeapon() : BaseEquipment(EAttribute::Damage) {}
  float BulletSpeed = 6;
  float AttackSpeed = 5;  // shots a second
  float AttackRange = 5;
  engine::Asset<engine::SkeletonData> dataAsset, dataAsset34;  // in battle; in previews
  std::string dataWeapon;                                      // more for the gun, as a brace text
  void Fields(engine::FieldList& f);
};
struct BaseDrone : BaseEquipment {
  BaseDrone() : BaseEquipment(EAttribute::Damage) {}
  float BulletSpeed = 6;
  float AttackSpeed = 5;
  float AttackRange = 3.5f;
  std::string prefDrone;  // path of the template for battles
  engine::Asset<engine::SkeletonData> dataAsset34, dataAsset;
  std::string dataDrones;  // more for its weapons
  void Fields(engine::FieldList& f);
};
struct BaseArmor : BaseEquipment {
  BaseArmor() : BaseEquipment(EAttribute::Hp) {}
};
struct BaseModuleChip : BaseEquipment {
  BaseModuleChip() : BaseEquipment(EAttribute::Damage) {}
};
struct BaseEnegine : BaseEquipment {
  BaseEnegine() : BaseEquipment(EAttribute::Damage) {}
};
struct BaseBattery : BaseEquipment {
  BaseBattery() : BaseEquipment(EAttribute::Hp) {}
};
struct BaseCaptain : BaseEquipment {
  BaseCaptain() : BaseEquipment(EAttribute::Hp) {}
};

}  // namespace ZD::Data

namespace ZD {

// Definitions by their base id.
template <class T>
class Database {
 public:
  void Fields(engine::FieldList& f) { f("list", list); }
  void Init() {
    places.clear();
    for (size_t i = 0; i < list.size(); ++i) places.try_emplace(list[i].id, i);
  }

  const T* Find(const std::string& id) const {
    auto found = places.find(id);
    return found == places.end() ? nullptr : &list[found->second];
  }
  bool ContainData(const std::string& id) const { return places.contains(id); }
  int Total() const { return static_cast<int>(list.size()); }
  const std::vector<T>& All() const { return list; }  // in the designers' order

 private:
  std::vector<T> list;
  std::unordered_map<std::string, size_t> places;
};

class DatabaseWeapon : public Database<Data::BaseWeapon> {
 public:
  engine::Asset<engine::SkeletonData> dataAssetDefaulGun, dataAsset34DefaulGun;  // shown when none is worn
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DatabaseWeapon> Weapon;
extern Table<Database<Data::BaseArmor>> Armor;
extern Table<Database<Data::BaseModuleChip>> ModuleChip;
extern Table<Database<Data::BaseDrone>> databaseDrones;
extern Table<Database<Data::BaseEnegine>> Enegine;
extern Table<Database<Data::BaseBattery>> Battery;
extern Table<Database<Data::BaseCaptain>> Captains;
}  // namespace Tables

}  // namespace ZD
