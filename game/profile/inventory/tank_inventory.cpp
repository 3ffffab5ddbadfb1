#include "game/profile/inventory/tank_inventory.h"

#include <algorithm>

#include "engine/store/record.h"
#include "engine/time/format.h"
#include "game/core/utils/brace_text.h"
#include "game/data/data_system.h"
#include "game/data/items/enums.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/inventory/record_id.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

void InfoSkinVehicle::Fields(engine::FieldList& f) {
  f("eVehicle", eVehicle)("skins", skins)("currentSkins", currentSkins);
}

namespace {

constexpr const char* OLD_KEY = "PREF_USER_INFO_CHARACTER";      // id, base id, level up to 80
constexpr const char* NEW_KEY = "PREF_USER_INFO_CHARACTER_NEW";  // and the levels above
constexpr int OLD_MAX_LEVEL = 80;

std::string SkinKey(EVehicleId id) { return "TANK_SKIN_" + std::string(engine::NameOf(id)); }

}  // namespace

void TankInfo::SetLevel(int level) {
  LevelOld = std::min(level, OLD_MAX_LEVEL);
  LevelAbove80 = std::max(level - OLD_MAX_LEVEL, 0);
  OnChangeLevelTank.Raise(level);
}

const Data::BaseTank* TankInfo::GetBaseTank() const { return DataSystem::GetBaseTank(BaseId); }
EVehicleId TankInfo::GetVehicleId() const { return GetBaseTank() ? GetBaseTank()->VehicleId : EVehicleId::JEEP; }
float TankInfo::GetAtk() const { return GetBaseTank() ? GetBaseTank()->GetAtk(Level()) : 0; }
float TankInfo::GetHp() const { return GetBaseTank() ? GetBaseTank()->GetHp(Level()) : 0; }
float TankInfo::GetMoveSpeed() const { return GetBaseTank() ? GetBaseTank()->MoveSpeed : 0; }
int TankInfo::MaxLevel() const { return GetBaseTank() ? GetBaseTank()->maxLevel : Level(); }
std::string TankInfo::Name() const { return GetBaseTank() ? GetBaseTank()->Name() : BaseId; }
std::string TankInfo::Desc() const { return GetBaseTank() ? GetBaseTank()->Desc() : std::string(); }

bool TankInfo::CanUpgradeLevel(int level) const {
  const int coins = DataSystem::Getcoin_UpgradeLevelTank(level);
  const int titanium = DataSystem::GetTitanium_UpgradeLevelTank(level);
  return coins >= 0 && titanium >= 0 && Player::Instance->Coin() >= coins &&
         Player::Instance->TitaniumMaterial() >= titanium;
}

std::vector<std::string> TankInfo::GetALLSubstatsTank() const {
  std::vector<std::string> unlocked;
  const Data::BaseTank* base = GetBaseTank();
  for (size_t i = 0; base && i < base->attributes.size() && static_cast<int>(i) <= Level() / 20; ++i)
    if (base->attributes[i] != "None") unlocked.push_back(base->attributes[i]);
  return unlocked;
}

static bool IsForAll(const std::string& substat) {
  const Helper::SubStats stats = Helper::GetSubStats(substat);
  const std::string* type = stats.Find("Type");
  return type && type->find("ALLHERO") != std::string::npos;
}
std::vector<std::string> TankInfo::GetSubstatsTank_Attribute() const {
  std::vector<std::string> unlocked = GetALLSubstatsTank();
  std::erase_if(unlocked, IsForAll);
  return unlocked;
}
std::vector<std::string> TankInfo::GetSubstatsTank_AllHero() const {
  std::vector<std::string> unlocked = GetALLSubstatsTank();
  std::erase_if(unlocked, [](const std::string& substat) { return !IsForAll(substat); });
  return unlocked;
}

void TankInventory::Load() {
  tanks.clear();
  skins.clear();
  unknown.clear();
  // A vehicle that stands in both lists has the higher level of the two.
  for (const char* key : {NEW_KEY, OLD_KEY}) {
    std::vector<std::vector<std::string>> rows;
    engine::ReadRecord(engine::Store::Current(), key, rows);
    for (std::vector<std::string>& row : rows) {
      const auto level = row.size() >= 3 ? engine::ParseInt(row[2]) : std::nullopt;
      if (!level || !DataSystem::GetBaseTank(row[1])) {
        if (std::ranges::find(unknown, row) == unknown.end()) unknown.push_back(std::move(row));
        continue;
      }
      const int sum = static_cast<int>(*level + (row.size() > 3 ? engine::ParseInt(row[3]).value_or(0) : 0));
      std::shared_ptr<TankInfo> tank = GetTankInfoByBaseID(row[1]);
      if (!tank) tanks.push_back(tank = std::make_shared<TankInfo>());
      if (tank->Id.empty() || sum > tank->Level()) {
        tank->Id = row[0];
        tank->BaseId = row[1];
        tank->SetLevel(sum);
      }
    }
  }
  for (const engine::EnumName& entry : engine::ENUM_NAMES<EVehicleId>) {
    const EVehicleId id = static_cast<EVehicleId>(entry.value);
    InfoSkinVehicle info;
    if (engine::ReadRecord(engine::Store::Current(), SkinKey(id), info) || HasTank(id)) {
      info.eVehicle = id;
      skins.push_back(std::move(info));
    }
  }
}

void TankInventory::Save() const {
  std::vector<std::vector<std::string>> oldRows, newRows;
  for (const std::shared_ptr<TankInfo>& tank : tanks) {
    const std::string level = std::to_string(tank->LevelOld);
    oldRows.push_back({tank->Id, tank->BaseId, level});
    newRows.push_back({tank->Id, tank->BaseId, level, std::to_string(tank->LevelAbove80)});
  }
  for (auto* rows : {&oldRows, &newRows}) std::ranges::copy(unknown, std::back_inserter(*rows));
  engine::WriteRecord(engine::Store::Current(), OLD_KEY, oldRows);
  engine::WriteRecord(engine::Store::Current(), NEW_KEY, newRows);
}

std::shared_ptr<TankInfo> TankInventory::AddTank(EVehicleId id) {
  if (std::shared_ptr<TankInfo> owned = GetTankInfo(id)) return owned;
  auto tank = std::make_shared<TankInfo>();
  tank->Id = NewRecordId();
  tank->BaseId = engine::NameOf(id);
  tanks.push_back(tank);
  Save();
  if (!SkinsOf(id)) skins.push_back({id});
  SaveSkins(*SkinsOf(id));
  return tank;
}

std::shared_ptr<TankInfo> TankInventory::GetTankInfo(EVehicleId id) const {
  return GetTankInfoByBaseID(std::string(engine::NameOf(id)));
}
std::shared_ptr<TankInfo> TankInventory::GetTankInfo(const std::string& id) const {
  auto found = std::ranges::find(tanks, id, &TankInfo::Id);
  return found == tanks.end() ? nullptr : *found;
}
std::shared_ptr<TankInfo> TankInventory::GetTankInfoByBaseID(const std::string& baseId) const {
  auto found = std::ranges::find(tanks, baseId, &TankInfo::BaseId);
  return found == tanks.end() ? nullptr : *found;
}

InfoSkinVehicle* TankInventory::SkinsOf(EVehicleId id) {
  auto found = std::ranges::find(skins, id, &InfoSkinVehicle::eVehicle);
  return found == skins.end() ? nullptr : &*found;
}
void TankInventory::SaveSkins(const InfoSkinVehicle& info) const {
  engine::WriteRecord(engine::Store::Current(), SkinKey(info.eVehicle), info);
}

void TankInventory::AddSkin(EVehicleId id, ESkinVehicle skin) {
  if (skin == ESkinVehicle::Skin_0) return;  // comes with the vehicle
  const std::string name(engine::NameOf(skin));
  const bool isFirst = !SkinsOf(id);
  if (isFirst) skins.push_back({id});
  InfoSkinVehicle& info = *SkinsOf(id);
  if (isFirst) info.currentSkins = name;  // the vehicle will come in it
  if (std::ranges::find(info.skins, name) == info.skins.end()) info.skins.push_back(name);
  SaveSkins(info);
  Player::Instance->UpdateTotalPlayerStat();
  Messages::EVENT_CHANGE_SKIN_TANK.Send(id);
}
void TankInventory::SelectSkin(EVehicleId id, ESkinVehicle skin) {
  if (!HasTank(id)) return;
  SkinsOf(id)->currentSkins = engine::NameOf(skin);
  SaveSkins(*SkinsOf(id));
  Messages::EVENT_CHANGE_SKIN_TANK.Send(id);
}
ESkinVehicle TankInventory::GetCurrentSkinVehicle(EVehicleId id) const {
  ESkinVehicle skin = ESkinVehicle::Skin_0;
  if (HasTank(id)) Utils::TryToEnum(SkinsOf(id)->currentSkins, skin);
  return skin;
}
bool TankInventory::HasTankAndSkin(EVehicleId id, ESkinVehicle skin) const {
  if (!HasTank(id)) return false;
  return skin == ESkinVehicle::Skin_0 ||
         std::ranges::find(SkinsOf(id)->skins, engine::NameOf(skin)) != SkinsOf(id)->skins.end();
}
bool TankInventory::HasOnlySkin(EVehicleId id, ESkinVehicle skin) const {
  if (skin == ESkinVehicle::Skin_0) return true;
  const InfoSkinVehicle* info = HasTank(id) ? nullptr : SkinsOf(id);
  return info && std::ranges::find(info->skins, engine::NameOf(skin)) != info->skins.end();
}
std::vector<std::string> TankInventory::GetSkinSubstats() const {
  std::vector<std::string> substats;
  for (const InfoSkinVehicle& info : skins) {
    if (!HasTank(info.eVehicle)) continue;
    for (const std::string& name : info.skins)
      if (ESkinVehicle skin; Utils::TryToEnum(name, skin))
        if (const auto* data = Tables::dataTankSkin->GetDataSkin(info.eVehicle, skin))
          substats.insert(substats.end(), data->lstAttribute.begin(), data->lstAttribute.end());
  }
  return substats;
}
bool TankInventory::CanReceiveSkinTank(EVehicleId id, ESkinVehicle skin) const { return !HasTankAndSkin(id, skin); }

}  // namespace ZD
