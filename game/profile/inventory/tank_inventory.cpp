/*
 * Keeps the player's vehicles and skins in memory and in the save. Load reads two stored lists of
 * vehicles into one and then the skins; Save writes the vehicles back to both lists. Skins have a
 * record per vehicle, stored at each change. Once loaded, each owned vehicle has an entry in
 * skins, and the methods that follow SkinsOf without a check rely on that. TankInfo looks up its
 * figures in the tables by BaseId, and has a fallback for a base that they lack.
 */
#include "game/profile/inventory/tank_inventory.h"

#include <algorithm>

#include "engine/render/picture.h"
#include "engine/time/format.h"
#include "game/core/saved_record.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/brace_text.h"
#include "game/data/data_system.h"
#include "game/data/items/enums.h"
#include "game/data/items/substat_texts.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/others/captain_data_context.h"
#include "game/profile/inventory/record_id.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

void InfoSkinVehicle::Fields(engine::FieldList& f) {
  f("eVehicle", eVehicle)("skins", skins)("currentSkins", currentSkins);
}

namespace {

constexpr int OLD_MAX_LEVEL = 80;

SavedRecord<InfoSkinVehicle> SavedSkins(EVehicleId id) {
  return SavedRecord<InfoSkinVehicle>("TANK_SKIN_").Of(engine::NameOf(id));
}

std::string WithGain(float value, float gain) {
  return AmountText(value) + (gain <= 0 ? "" : " <color=#00FF53>+" + AmountText(gain) + "</color>");
}

}  // namespace

// Splits the level so that the sum stays the same: 95 becomes 80 and 15, while 30 stays 30 and 0.
// Listeners hear of it once both parts are set, even when the level is the same as before.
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
// Without a base the present level counts as the highest. So the two texts below, which ask
// Level() < MaxLevel() first, don't reach for the gain of a base that isn't there.
int TankInfo::MaxLevel() const { return GetBaseTank() ? GetBaseTank()->maxLevel : Level(); }
std::string TankInfo::Name() const { return GetBaseTank() ? GetBaseTank()->Name() : BaseId; }
std::string TankInfo::Desc() const { return GetBaseTank() ? GetBaseTank()->Desc() : std::string(); }

std::string TankInfo::DescCurrentHp() const {
  return WithGain(GetHp(), Level() < MaxLevel() ? GetBaseTank()->hpPerlevel : 0);
}
std::string TankInfo::DescCurrentAtk() const {
  return WithGain(GetAtk(), Level() < MaxLevel() ? GetBaseTank()->atkPerlevel : 0);
}

bool TankInfo::CanUpgradeLevel(int level) const {
  const int coins = DataSystem::Getcoin_UpgradeLevelTank(level);
  const int titanium = DataSystem::GetTitanium_UpgradeLevelTank(level);
  // A negative price refuses the level. Without the first two tests, even a balance of 0 would
  // cover it.
  return coins >= 0 && titanium >= 0 && Player::Instance->Coin() >= coins &&
         Player::Instance->TitaniumMaterial() >= titanium;
}

// One more substat opens every 20 levels, the first at once: level 45 gives 45 / 20 = 2, so those
// at 0, 1 and 2. A "None" holds its place in the table's list but isn't returned.
std::vector<std::string> TankInfo::GetALLSubstatsTank() const {
  std::vector<std::string> unlocked;
  const Data::BaseTank* base = GetBaseTank();
  for (size_t i = 0; base && i < base->attributes.size() && static_cast<int>(i) <= Level() / 20; ++i)
    if (base->attributes[i] != "None") unlocked.push_back(base->attributes[i]);
  return unlocked;
}

// A substat without a Type counts as one for this vehicle alone.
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

// Gives a text for each attribute, so that its place in the list still tells the level that
// unlocks it: the one at 3 opens at level 60.
std::vector<std::string> TankInfo::DescSubstatsAttribute() const {
  std::vector<std::string> texts = GetBaseTank() ? GetBaseTank()->attributes : std::vector<std::string>();
  for (std::string& text : texts)
    text = text.empty() || text == "None" ? "None" : SubstatsHelper::GetLocalizationSubstats(text);
  return texts;
}

// The new list goes first, so a vehicle that stands in both at the same level keeps the row of the
// new one. Skins come last because LoadSkins asks which vehicles are owned.
void TankInventory::Load() {
  tanks.clear();
  LoadRows(newRows);
  LoadRows(oldRows);
  LoadSkins();
}

// A vehicle that stands in both lists has the higher level of the two: older versions raise it in the old one alone.
void TankInventory::LoadRows(StoredRows& stored) {
  for (Row& row : stored.Read()) {
    // A row without a fourth cell has 0 levels above, but one whose fourth cell isn't a fitting
    // number is kept for later. The level is tested first, as having one proves that row[0] and
    // row[1] exist.
    const std::optional<int> level = NumberIn(row, 2), above = row.size() > 3 ? NumberIn(row, 3) : 0;
    if (!level || !above || row[0].empty() || !DataSystem::GetBaseTank(row[1])) {
      stored.Keep(std::move(row));
      continue;
    }
    std::shared_ptr<TankInfo> tank = GetTankInfoByBaseID(row[1]);
    // The lower row is dropped, not kept. A higher one overwrites the record that is there, its id
    // included: 45 in the new list and 50 in the old one give 50.
    if (tank && tank->Level() >= *level + *above) continue;
    if (!tank) tank = tanks.emplace_back(std::make_shared<TankInfo>());
    tank->Id = row[0];
    tank->BaseId = row[1];
    tank->SetLevel(*level + *above);
  }
}

void TankInventory::LoadSkins() {
  skins.clear();
  for (const engine::EnumName& entry : engine::ENUM_NAMES<EVehicleId>) {
    const EVehicleId id = static_cast<EVehicleId>(entry.value);
    const std::optional<InfoSkinVehicle> stored = SavedSkins(id).Find();
    // An owned vehicle without a record gets an entry in Skin_0. The id comes from the loop and
    // not from the record, as SkinsOf searches by it.
    if (stored || HasTank(id)) skins.emplace_back(stored.value_or(InfoSkinVehicle())).eVehicle = id;
  }
}

// A vehicle of level 95 goes into the old list as 80 and into the new one as 80 and 15; Load then
// settles on 95, the higher.
void TankInventory::Save() const {
  RowWriter upTo80, whole;
  for (const std::shared_ptr<TankInfo>& tank : tanks) {
    const std::string level = std::to_string(tank->LevelOld);
    upTo80.Add({tank->Id, tank->BaseId, level});
    whole.Add({tank->Id, tank->BaseId, level, std::to_string(tank->LevelAbove80)});
  }
  oldRows.Write(std::move(upTo80));
  newRows.Write(std::move(whole));
}

// For an owned vehicle this changes nothing. Skins that came before their vehicle keep their
// entry, and with it the one that the vehicle now wears.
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

std::vector<std::string> TankInventory::SubStatsAllHero() const {
  std::vector<std::string> substats;
  for (const std::shared_ptr<TankInfo>& tank : tanks)
    std::ranges::move(tank->GetSubstatsTank_AllHero(), std::back_inserter(substats));
  return substats;
}

// Points into the vector: adding an entry to skins may move them all, so look it up again after
// that.
InfoSkinVehicle* TankInventory::SkinsOf(EVehicleId id) {
  auto found = std::ranges::find(skins, id, &InfoSkinVehicle::eVehicle);
  return found == skins.end() ? nullptr : &*found;
}
void TankInventory::SaveSkins(const InfoSkinVehicle& info) const {
  SavedSkins(info.eVehicle).Set(info);
  CaptainDataContext::LoadData();
}

// Skin_0 can still make an entry for a vehicle that the player lacks, and is then its current
// skin. Skins that come later join the list, once each, and leave the current one alone.
void TankInventory::AddSkin(EVehicleId id, ESkinVehicle skin) {
  const bool isPlain = skin == ESkinVehicle::Skin_0;  // comes with the vehicle, and isn't listed
  if (isPlain && HasTank(id)) return;
  const std::string name(engine::NameOf(skin));
  const bool isFirst = !SkinsOf(id);
  if (isFirst) skins.push_back({id});
  InfoSkinVehicle& info = *SkinsOf(id);
  if (isFirst) info.currentSkins = name;  // the vehicle will come in it
  if (!isPlain && std::ranges::find(info.skins, name) == info.skins.end()) info.skins.push_back(name);
  SaveSkins(info);
  Player::Instance->UpdateTotalPlayerStat();
  if (HasTank(id))
    Messages::EVENT_CHANGE_SKIN_TANK.Send(id);
  else
    Messages::EVENT_CHANGE_SKIN_CAPTAIN.Send(static_cast<int>(id));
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
// A vehicle that has no skins in the table shows the icon of its base, and one without a base an
// empty picture.
engine::Asset<engine::Picture> TankInventory::GetAvatarVehicle(EVehicleId id) const {
  if (Tables::dataTankSkin->HasSkinTank(id)) return Tables::dataTankSkin->GetSprite(id, GetCurrentSkinVehicle(id));
  const Data::BaseTank* base = DataSystem::GetBaseTank(id);
  return base ? base->iconSprite : engine::Asset<engine::Picture>();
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
// Skins that came before their vehicle add nothing until it is owned. Names that don't parse and
// skins that the table lacks are passed over.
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
