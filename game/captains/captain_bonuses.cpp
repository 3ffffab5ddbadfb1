// What the captain who rides along, and the skins of all who have joined, add to the vehicle: at home and in battle.
#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_tables.h"
#include "game/profile/player_totals.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/tank_animation.h"
#include "game/vehicle/tank_stats_sources.h"

namespace ZD {

static void AddCaptain(PlayerTotals& totals) {
  const CaptainInventory& roster = CaptainInventory::Current();
  if (const InfoCaptain* captain = roster.GetInfoCaptain(roster.CurrentCaptain())) {
    totals.atk += static_cast<float>(captain->GetAtk());
    totals.hp += static_cast<float>(captain->GetHp());
  }
  for (const std::string& substat : roster.GetListAttributeSkinCaptain()) totals.AddSubstat(substat);
}

static void LoadStatsCaptain(BaseTank& tank) {
  const ECaptain captain = CaptainInventory::Current().CurrentCaptain();
  tank.object.Need<TankAnimation>().SetHuman(Tables::databaseCaptainCharacter->GetHumanIngameCaptain(captain));
  if (captain == NO_CAPTAIN) return;
  PlayerTotals gains;
  AddCaptain(gains);
  tank.unitAttribute.Damage.UpdateValueCount(gains.atk);
  tank.unitAttribute.MaxHp.UpdateValueCount(gains.hp);
}

static const TotalsPart atHome(AddCaptain);
static const TankStatsSource inBattle("Captain", LoadStatsCaptain);

}  // namespace ZD
