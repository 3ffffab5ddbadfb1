// What chests of the shop hold.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class EShopChest {
  Silver_Chest,
  Golden_Chest,
  Golden_Chest_Combo_10,
  Wooden_Box_Material,
  Wooden_Box_War_Hammer,
  Wooden_Box_Material_X_10,
  Wooden_Box_Material_X_10_Pack,
  Event_Chest,
  Event_Chest_Combo_10,
  Captain_Chest,
  Captain_Chest_X_10
};

// Pieces of captains, and now and then one of any soul.
struct DataCaptainChest {
  float poSRate = 0;  // of a piece of soul in each draw, in percent
  void Fields(engine::FieldList& f);
  Package GetReward(int chestNumb) const;  // five draws for each chest
};

// An Asset for each kind of box, in assets/data/Data/Wooden Box/.
struct DataChestWoodenBox {
  struct WoodenBoxInfo {
    float percent = 0;  // its weight
    Package package;
    void Fields(engine::FieldList& f);
  };
  EShopChest chestType = EShopChest::Wooden_Box_Material;
  std::vector<WoodenBoxInfo> rewards;

  static std::shared_ptr<DataChestWoodenBox> Load(const std::string& path) {
    return engine::LoadTable<DataChestWoodenBox>(path);
  }
  void Fields(engine::FieldList& f);
  PackageList GetRandomChest() const;  // what one box holds; random parts are drawn when it is given
};

namespace Tables {
extern Table<DataCaptainChest> dataCaptainChest;
}

}  // namespace ZD
