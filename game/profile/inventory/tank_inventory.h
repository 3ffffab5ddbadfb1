// The vehicles that the player owns, and their skins. Skins may come before their vehicle.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/event.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/profile/inventory/stored_rows.h"

namespace engine {
class FieldList;
class Picture;
}  // namespace engine

namespace ZD {

namespace Data {
class BaseTank;
}

class TankInfo {
 public:
  std::string Id;      // of this record
  std::string BaseId;  // the name of its EVehicleId
  int LevelOld = 1;    // up to 80
  int LevelAbove80 = 0;

  int Level() const { return LevelOld + LevelAbove80; }
  void SetLevel(int level);
  engine::Event<int> OnChangeLevelTank;  // with the new level

  const Data::BaseTank* GetBaseTank() const;  // none when the tables lack it
  EVehicleId GetVehicleId() const;
  float GetAtk() const;
  float GetHp() const;
  float GetMoveSpeed() const;
  int MaxLevel() const;
  std::string Name() const;
  std::string Desc() const;
  // With what the next level adds, in green.
  std::string DescCurrentHp() const;
  std::string DescCurrentAtk() const;
  bool CanUpgradeLevel(int level) const;  // the player has the coins and the titanium

  // The substats that its level has unlocked, as brace texts: all, those for this vehicle, those for all of the
  // player's.
  std::vector<std::string> GetALLSubstatsTank() const;
  std::vector<std::string> GetSubstatsTank_Attribute() const;
  std::vector<std::string> GetSubstatsTank_AllHero() const;
  std::vector<std::string> DescSubstatsAttribute() const;  // for players, also the locked ones; "None" for none
};

struct InfoSkinVehicle {
  EVehicleId eVehicle = EVehicleId::JEEP;
  std::vector<std::string> skins;  // received, by name; Skin_0 comes with the vehicle
  std::string currentSkins = "Skin_0";
  void Fields(engine::FieldList& f);
};

class TankInventory {
 public:
  using Tanks = std::vector<std::shared_ptr<TankInfo>>;

  void Load();
  void Save() const;  // the vehicles; skins are kept as they change

  std::shared_ptr<TankInfo> AddTank(EVehicleId id);  // or the one that the player has. Features call Player::AddTank.
  bool HasTank(EVehicleId id) const { return GetTankInfo(id) != nullptr; }
  int TotalTank() const { return static_cast<int>(tanks.size()); }
  const Tanks& GetListTankInfo() const { return tanks; }
  std::shared_ptr<TankInfo> GetTankInfo(EVehicleId id) const;          // none when the player lacks it
  std::shared_ptr<TankInfo> GetTankInfo(const std::string& id) const;  // by the record's id
  std::shared_ptr<TankInfo> GetTankInfoByBaseID(const std::string& baseId) const;
  std::vector<std::string> SubStatsAllHero() const;  // what each vehicle gives to all

  void AddSkin(EVehicleId id, ESkinVehicle skin);
  void SelectSkin(EVehicleId id, ESkinVehicle skin);  // of a vehicle that the player has
  ESkinVehicle GetCurrentSkinVehicle(EVehicleId id) const;
  engine::Asset<engine::Picture> GetAvatarVehicle(EVehicleId id) const;  // in its skin
  bool HasTankAndSkin(EVehicleId id, ESkinVehicle skin) const;
  bool HasOnlySkin(EVehicleId id, ESkinVehicle skin) const;  // and not yet the vehicle
  bool CanReceiveSkinTank(EVehicleId id, ESkinVehicle skin) const;
  const std::vector<InfoSkinVehicle>& Skins() const { return skins; }
  // What the skins of the player's vehicles add, whether they are worn or not.
  std::vector<std::string> GetSkinSubstats() const;

 private:
  void LoadRows(StoredRows& stored);
  void LoadSkins();
  InfoSkinVehicle* SkinsOf(EVehicleId id);
  const InfoSkinVehicle* SkinsOf(EVehicleId id) const { return const_cast<TankInventory*>(this)->SkinsOf(id); }
  void SaveSkins(const InfoSkinVehicle& info) const;

  Tanks tanks;
  std::vector<InfoSkinVehicle> skins;                     // also of vehicles that the player doesn't have yet
  StoredRows oldRows{"PREF_USER_INFO_CHARACTER", 4};      // id, base id, level up to 80
  StoredRows newRows{"PREF_USER_INFO_CHARACTER_NEW", 4};  // and the levels above
};

}  // namespace ZD
