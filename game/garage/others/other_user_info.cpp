/*
 * Turns the texts of another player's saved profile into values fit to show. They may come from an
 * older or newer version, so rows that can't be understood are skipped, while numbers beyond what
 * the tables here allow are brought back into range. Where a value has been saved in several
 * forms, the newer one is preferred if it isn't empty, except that vehicles take both: the old
 * rows for levels up to 80, the new ones for those above.
 */
#include "game/garage/others/other_user_info.h"

#include <algorithm>
#include <span>

#include "game/captains/tables/captain_tables.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/items/enums.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/others/captain_data_context.h"
#include "game/garage/others/read_quietly.h"
#include "game/profile/inventory/equipment_resource.h"
#include "game/profile/inventory/record_id.h"
#include "game/profile/inventory/stored_rows.h"

namespace ZD {

void OtherUserInfo::Fields(engine::FieldList& f) {
  f("UserID", UserID)("DisplayName", DisplayName)("Avatar", Avatar)("AvatarFrame", AvatarFrame)("Exp", Exp);
  f("PlayerLevel", PlayerLevel)("Coin", Coin)("Cash", Cash)("LTVInApp", LTVInApp)("Titanium", Titanium);
  f("RealityDailyLogin", RealityDailyLogin)("MaxUnlockZone", MaxUnlockZone)("MaxUnlockLevel", MaxUnlockLevel);
  f("PVPWinRate", PVPWinRate)("PVPRankNumber", PVPRankNumber)("PVPScore", PVPScore);
  f("SurvivalRankNumber", SurvivalRankNumber)("SurvivalScore", SurvivalScore)("TotalATK", TotalATK)("TotalHP", TotalHP);
  f("AppVersion", AppVersion)("OwnedVehicles", OwnedVehicles)("CurrentVehicleID", CurrentVehicleID);
  f("EquipmentsWearing", EquipmentsWearing)("EquipWearingOther", EquipWearingOther)("InfoCaptain", InfoCaptain);
  f("InfoCaptainNew", InfoCaptainNew)("OwnedVehiclesNew", OwnedVehiclesNew)("VehicleSkins", VehicleSkins);
  f("EquipWearing2023", EquipWearing2023);
}

namespace {

constexpr size_t MOST_ROWS = 64;
constexpr int OLD_MAX_LEVEL = 80, LOWEST_MAX_LEVEL_ABOVE_OLD = 120;

// None when the text is missing or no list of rows.
std::optional<std::vector<Row>> RowsOf(const std::optional<std::string>& text) {
  std::vector<Row> rows;
  // Empty text counts as an empty list, which callers tell apart from a missing one.
  if (!text || (!text->empty() && !ReadQuietly(*text, rows))) return {};
  rows.resize(std::min(rows.size(), MOST_ROWS));
  return rows;
}

std::optional<int> AnyNumberIn(const Row& row, size_t column) { return NumberIn(row, column, INT32_MAX); }

// In any letter case; the first member for a name that this version lacks.
template <class E>
E MemberNamed(std::string_view name) {
  try {
    return name.empty() ? E{} : Utils::ToEnum<E>(name);
  } catch (const std::invalid_argument&) {
    return {};
  }
}

// Looks up how many levels a vehicle has beyond 80. The search ends at the first row without
// numbers in columns 2 and 3; a vehicle not found before that has 0.
int LevelsAbove80(const std::vector<Row>& newRows, const std::string& baseId) {
  for (const Row& row : newRows) {
    if (!AnyNumberIn(row, 2) || !AnyNumberIn(row, 3)) break;
    if (row[1] == baseId) return *AnyNumberIn(row, 3);
  }
  return 0;
}

std::optional<OtherUserVehicles> VehicleOf(const Row& row, std::optional<int> above80, const engine::Data& skins) {
  const std::optional<int> level = AnyNumberIn(row, 2);
  // A number in column 2 proves that the row is long enough to read row[1].
  const Data::BaseTank* base = level && above80 ? DataSystem::GetBaseTank(row[1]) : nullptr;
  if (!base) return {};
  // With a highest level of 120, a saved 95 with 50 above becomes 80 and 40. With a highest level
  // of 100 nothing above 80 counts, and with 60 the level stops at 60.
  const int mostAbove = base->maxLevel >= LOWEST_MAX_LEVEL_ABOVE_OLD ? base->maxLevel - OLD_MAX_LEVEL : 0;
  return OtherUserVehicles{row[0], row[1], std::clamp(*level, 1, std::min(base->maxLevel, OLD_MAX_LEVEL)),
                           std::min(*above80, mostAbove),
                           MemberNamed<ESkinVehicle>(skins[row[1]]["currentSkins"].AsText())};
}

std::optional<OtherUserEquipments> EquipmentOf(const Row& row) {
  const std::optional<int> level = AnyNumberIn(row, 2), rarity = AnyNumberIn(row, 3);
  if (!level || !rarity || row[0].empty() || !DataSystem::GetBaseEquipment(row[1])) return {};
  // A rarity above those known here is lowered to the highest one. This goes first, since the
  // level limit below is asked of a piece of that rarity.
  const ERarity known{std::min(*rarity, Utils::GetMaxEnum<ERarity>() - 1)};
  const int highest = EquipmentResource::GetEquipment(row[1], known)->MaxLevel();
  return OtherUserEquipments{row[0], row[1], std::clamp(*level, 1, highest), known};
}

std::optional<InfoCaptainShow> CaptainOf(const std::vector<int>& row, const DataCapParse& data) {
  // The length is checked before any column is read, as the row holds captain, rank, level and
  // skill level.
  const auto* base = row.size() >= 4 ? Tables::databaseCaptainCharacter->GetBaseCaptain(ECaptain{row[0]}) : nullptr;
  if (!base) return {};
  // Both level limits below follow from the rank, so it is clamped first: with an endRank of 5, a
  // saved 9 becomes 5 and the levels are held to what rank 5 allows.
  const ERankCaptain rank{std::clamp(row[1], 0, static_cast<int>(base->endRank))};
  const auto skins = std::ranges::find(data.DataSkinAllCap, row[0], &DataCapGet::eCaptain);
  return InfoCaptainShow{base->eCaptain,
                         static_cast<int>(rank),
                         std::clamp(row[2], 1, base->MaxLevelCaptainFollowRank(rank)),
                         std::clamp(row[3], 1, base->MaxLevelSkillFollowRank(rank)),
                         MemberNamed<ESkinCaptain>(skins == data.DataSkinAllCap.end() ? "" : skins->currentSkins),
                         row[0] == data.CurrCap};
}

// Equal ranks don't keep their order, but come out alike on every device.
void SortByRank(std::span<InfoCaptainShow> captains) {
  // Highest rank first. Of ranks 1, 1, 2 the last changes places with the first, so the two equal
  // ones end up the other way round.
  for (size_t i = 0; i < captains.size(); ++i)
    for (InfoCaptainShow& later : captains.subspan(i + 1))
      if (captains[i].rankCap < later.rankCap) std::swap(captains[i], later);
}

}  // namespace

std::vector<OtherUserVehicles> OtherUserInfo::GetCharacter() const {
  const auto oldRows = RowsOf(OwnedVehicles), newRows = RowsOf(OwnedVehiclesNew);
  // Without both lists the player is shown with a single JEEP under a fresh id. Lists that are
  // there but empty don't lead here.
  if (!oldRows || !newRows) return {{NewRecordId(), "JEEP"}};
  engine::Data skins;
  // Unreadable skins are emptied and don't keep the vehicles from being listed.
  if (!engine::ParseJson(VehicleSkins, skins)) skins = {};

  std::vector<OtherUserVehicles> vehicles;
  // The new rows stand alone only when there are no old ones. Then each brings its levels above 80
  // in its own column 3; otherwise these are looked up by base id.
  for (const Row& row : oldRows->empty() ? *newRows : *oldRows) {
    if (row.size() < 3) continue;
    const std::optional<int> above80 = oldRows->empty() ? AnyNumberIn(row, 3) : LevelsAbove80(*newRows, row[1]);
    if (auto vehicle = VehicleOf(row, above80, skins)) vehicles.push_back(*vehicle);
  }
  return vehicles;
}

WornEquipment OtherUserInfo::GetEquipmentWearing() const {
  // The choice goes by which text is filled, not by which can be read: an unreadable newer one
  // leaves all slots empty.
  const std::string& older = EquipWearingOther.empty() ? EquipmentsWearing : EquipWearingOther;
  const auto rows = RowsOf(EquipWearing2023.empty() ? older : EquipWearing2023).value_or(std::vector<Row>());
  WornEquipment worn;
  // The row's place is its slot, so a bad row leaves its own slot empty and moves none of the
  // others.
  for (size_t slot = 0; slot < std::min(worn.size(), rows.size()); ++slot) worn[slot] = EquipmentOf(rows[slot]);
  return worn;
}

std::vector<InfoCaptainShow> OtherUserInfo::GetCaptains() const {
  DataCapParse data;
  // A CurrCap of -1 means that no captain was chosen, and then none are listed, even if there are
  // rows.
  if (!ReadQuietly(InfoCaptainNew.empty() ? InfoCaptain : InfoCaptainNew, data) || data.CurrCap == -1) return {};
  std::vector<InfoCaptainShow> captains;
  for (const std::vector<int>& row : data.LsCap)
    if (auto captain = CaptainOf(row, data); captain && captains.size() < MOST_ROWS) captains.push_back(*captain);
  // Done before sorting, so the mark goes to the first captain as saved and not to the one of
  // highest rank.
  if (!captains.empty() && std::ranges::none_of(captains, &InfoCaptainShow::isInUse)) captains[0].isInUse = true;
  SortByRank(captains);
  return captains;
}

std::pair<int, int> OtherUserInfo::ZoneAndLevel() const {
  using namespace GameConfigManager;
  // A zone beyond the last one known here shows as the last zone at its last level.
  if (MaxUnlockZone > MAX_ZONE) return {MAX_ZONE, MAX_LEVEL_ZONE};
  // A saved level is taken as it is, within the limits. The lines below deal with profiles that
  // have none.
  if (MaxUnlockLevel >= 1) return {std::max(MaxUnlockZone, 1), std::min(MaxUnlockLevel, MAX_LEVEL_ZONE)};
  if (MaxUnlockZone <= 1) return {1, 1};
  // Without a level, the zone before the unlocked one counts as finished: zone 5 gives zone 4 at
  // its last level. Zone 2 stays 2.
  return {MaxUnlockZone >= 3 ? MaxUnlockZone - 1 : MaxUnlockZone, MAX_LEVEL_ZONE};
}

}  // namespace ZD
