// The looks that vehicles can be given, and what they add.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
class SkeletonData;
}  // namespace engine

namespace ZD {

// What a vehicle's or a captain's skin adds, a line for each substat.
std::string SkinBonusText(const std::vector<std::string>& lstAttribute);

struct SkinVehicle {
  struct DataInfoSkin {
    ESkinVehicle skin = ESkinVehicle::Skin_1;
    engine::Asset<engine::Picture> avatar;
    std::string conditional;                // how it can be had, as a brace text
    std::vector<std::string> lstAttribute;  // what it adds; "None" for nothing
    void Fields(engine::FieldList& f);
    std::string StatsBuff() const { return SkinBonusText(lstAttribute); }
  };

  EVehicleId eVehicle = EVehicleId::JEEP;
  ESkinVehicle skinDefault = ESkinVehicle::Skin_0;
  engine::Asset<engine::Picture> avatarDefault;
  engine::Asset<engine::SkeletonData> dataAsset, dataAsset34;  // in battle; in previews
  std::vector<DataInfoSkin> infoSkins;
  void Fields(engine::FieldList& f);
};

class DataSkinTank {
 public:
  void Fields(engine::FieldList& f);

  // None for vehicles without skins, and skins that they don't have.
  const SkinVehicle* GetDataSkinVehicle(EVehicleId vehicle) const;
  const SkinVehicle::DataInfoSkin* GetDataSkin(EVehicleId vehicle, ESkinVehicle skin) const;
  bool HasSkinTank(EVehicleId vehicle) const { return GetDataSkinVehicle(vehicle) != nullptr; }
  engine::Asset<engine::Picture> GetSprite(EVehicleId vehicle,
                                           ESkinVehicle skin) const;  // of any other skin the default
  const std::vector<SkinVehicle>& All() const { return skinVehicle; }

 private:
  std::vector<SkinVehicle> skinVehicle;
};

namespace Tables {
extern Table<DataSkinTank> dataTankSkin;
}

}  // namespace ZD
