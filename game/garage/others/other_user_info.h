// What the server tells of another player. Most of it comes from that player's save, and is only their word: the lists
// that are read from it hold nothing that the tables lack, and no number beyond them.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "game/data/ids/captain_ids.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/ids/vehicle_ids.h"

namespace ZD {

struct OtherUserVehicles {
  std::string ID, BaseID;
  int Level = 1;     // up to 80
  int LevelNew = 0;  // those above
  ESkinVehicle skin = ESkinVehicle::Skin_0;

  int LevelSum() const { return Level + LevelNew; }
};

struct OtherUserEquipments {
  std::string ID, BaseID;
  int Level = 1;
  ERarity Rarity{};
};
using WornEquipment = std::array<std::optional<OtherUserEquipments>, 9>;  // by slot

struct InfoCaptainShow {
  ECaptain idCap{};
  int rankCap = 0, levelCap = 1, levelSkill = 1;
  ESkinCaptain idSkin = ESkinCaptain::Skin_0;
  bool isInUse = false;
};

struct OtherUserInfo {
  std::string UserID, DisplayName, Avatar, AvatarFrame;
  float Exp = 0;
  int PlayerLevel = 0, MaxUnlockZone = 0, MaxUnlockLevel = 0;
  float TotalATK = 0, TotalHP = 0, PVPWinRate = 0;
  int PVPRankNumber = 0, PVPScore = 0, SurvivalRankNumber = 0, SurvivalScore = 0;

  // Only testers are told.
  int64_t Coin = 0;
  int Cash = 0, Titanium = 0, RealityDailyLogin = 0, AppVersion = 0;
  float LTVInApp = 0;

  // JSON, in the forms of older and newer saves.
  std::optional<std::string> OwnedVehicles, OwnedVehiclesNew;
  std::string CurrentVehicleID, VehicleSkins;
  std::string EquipmentsWearing, EquipWearingOther, EquipWearing2023;
  std::string InfoCaptain, InfoCaptainNew;

  void Fields(engine::FieldList& f);

  std::vector<OtherUserVehicles> GetCharacter() const;  // a mail car when the lists can't be read
  WornEquipment GetEquipmentWearing() const;
  std::vector<InfoCaptainShow> GetCaptains() const;  // the highest rank first; none while nobody rides along
  std::pair<int, int> ZoneAndLevel() const;          // how far the campaign is done
};

}  // namespace ZD
