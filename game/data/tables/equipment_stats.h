// The main stat of equipment by rarity and level. Items share curves: Asset<DataEquipment>("equipment/gun").
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/data/ids/equipment_ids.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class EAttribute { Hp, Damage };

// What a thing adds to the player's hit points or damage.
struct BaseAttribute {
  float value = 0;
  EAttribute type = EAttribute::Damage;
};

struct EquipmentStats {
  ERarity rarity = ERarity::Common;
  std::vector<float> rariryValue;  // by level
  void Fields(engine::FieldList& f);
};

class DataEquipment {
 public:
  static std::shared_ptr<DataEquipment> Load(const std::string& path) { return engine::LoadTable<DataEquipment>(path); }
  void Fields(engine::FieldList& f);

  // Rarities beyond the table have its last one's.
  int GetMaxLevel(ERarity rarity) const;
  float GetValue(int level, ERarity rarity) const;  // 0 for a level that there isn't

 private:
  const EquipmentStats* Find(ERarity rarity) const;
  std::vector<EquipmentStats> stats;  // by rarity
};

}  // namespace ZD
