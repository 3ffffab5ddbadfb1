/*
 * Keeps two flags for each relic, owned and not yet looked at, and passes the bonuses of the owned
 * ones to the player's totals and to the tank in battle. Both lists have a row for each zone and
 * are saved under separate keys. Changes go to the flags first, then to the save, then to the
 * listeners and totals, which read the flags back.
 */
#include "game/garage/collections/museum/museum_item_owned_controller.h"

#include <algorithm>

#include "game/core/saved_record.h"
#include "game/profile/player.h"
#include "game/profile/player_totals.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/tank_stats_sources.h"

namespace ZD {

namespace {

using Museum = MuseumItemOwnedController;

constexpr size_t ROWS = 100;  // as saves have them, whatever the zones
const SavedRecord<Museum::Flags> OWNED("MUSEUM_OWNED"), NOTI("MUSEUM_NOTI");

const InProfile<Museum> registered("ControllerMuseum");

// The same substats are registered twice: here for the totals outside battle, and below for the
// tank that fights.
const TotalsPart atHome([](PlayerTotals& totals) {
  for (const std::string& substat : Museum::Current().GetStatsItemString()) totals.AddSubstat(substat);
});
const TankStatsSource inBattle("Museum", [](BaseTank& tank) {
  for (const std::string& substat : Museum::Current().GetStatsItemString()) tank.ExcuteSubStats(substat);
});

// Relic 7 is in row 7 / 3 = 2, column 7 % 3 = 1. A row beyond the list throws.
auto& FlagOf(auto& flags, const Museum::Relic& relic) {
  return flags.at(relic.Type / RELICS_OF_ZONE)[relic.Type % RELICS_OF_ZONE];
}

// An empty record is written back at once with a row for each zone of the table. In memory the
// list grows to at least ROWS rows, the new ones false, and longer saves keep their length.
Museum::Flags LoadFlags(const SavedRecord<Museum::Flags>& key) {
  Museum::Flags flags = key.Get();
  if (flags.empty()) key.Set(Museum::Flags(Tables::dataMuseum->CountZone()));
  flags.resize(std::max(flags.size(), ROWS));
  return flags;
}

}  // namespace

Museum& Museum::Current() { return Player::Instance->Part<Museum>(); }

void Museum::Load() {
  itemNoti = LoadFlags(NOTI);
  itemDataCheck = LoadFlags(OWNED);
}

void Museum::SaveAll() const {
  OWNED.Set(itemDataCheck);
  NOTI.Set(itemNoti);
}

bool Museum::IsOwned(const Relic& relic) const { return FlagOf(itemDataCheck, relic); }

// Finding a relic again neither saves nor lights its dot anew, but listeners and totals are still
// refreshed. The totals come last because they gather substats from the flags just set.
void Museum::AddItem(const Relic& relic) {
  if (!IsOwned(relic)) {
    FlagOf(itemDataCheck, relic) = FlagOf(itemNoti, relic) = true;
    SaveAll();
  }
  CallEvent();
  Player::Instance->UpdateTotalPlayerStat();
}

std::string Museum::CountOwned() const {
  const auto& all = Tables::dataMuseum->dataItemMuseum;
  const auto owned = std::ranges::count_if(all, [this](const Relic& relic) { return IsOwned(relic); });
  return std::to_string(owned) + "/" + std::to_string(all.size());
}

std::vector<std::string> Museum::GetStatsItemString() const {
  std::vector<std::string> substats;
  for (const Relic& relic : Tables::dataMuseum->dataItemMuseum)
    for (const std::string& substat : relic.statsSub)
      if (IsOwned(relic) && !substat.empty() && substat != "None") substats.push_back(substat);
  return substats;
}

// Asks for both flags, so a dot left in the save for a relic that isn't owned stays dark.
bool Museum::CheckNoti(const Relic& relic) const { return IsOwned(relic) && FlagOf(itemNoti, relic); }

bool Museum::CheckAllNoti() const {
  return std::ranges::any_of(Tables::dataMuseum->dataItemMuseum,
                             [this](const Relic& relic) { return CheckNoti(relic); });
}

void Museum::SetNotiOff(const Relic& relic) {
  // The exchange clears the flag and tells whether it was set. If it wasn't, nothing is saved and
  // no event is raised.
  if (!std::exchange(FlagOf(itemNoti, relic), false)) return;
  NOTI.Set(itemNoti);
  CallEvent();
}

void Museum::Reset() {
  // ROWS rows of false, as after loading, so that every relic FlagOf could find before is still in
  // range.
  itemDataCheck = itemNoti = Flags(ROWS);
  SaveAll();
  CallEvent();
  Player::Instance->UpdateTotalPlayerStat();
}

}  // namespace ZD
