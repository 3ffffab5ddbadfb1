#include "tools/balance/curves.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

void MakeUpgrades() {
  WriteTable("playerExp", Data::Members{{"ExpNeeded", ListOf(PLAYER_LEVELS, [](int level) {
                                           return level == 1 ? Data(0) : RoundWhole(ExperienceNeeded(level));
                                         })}});
  WriteTable(
      "dataUpgradeLevelTank",
      Data::Members{
          {"Levels", ListOf(VEHICLE_LEVELS, [](int level) {
             return Data::Members{{"gold", RoundWhole(VehicleCoins(level))}, {"titanium", VehicleTitanium(level)}};
           })}});
  WriteTable("costUpgradeEquipment", Data::Members{{"costUpgrade", ListOf(EQUIPMENT_LEVELS - 1, [](int level) {
                                                      return Data::Members{{"level", level + 1},
                                                                           {"gold", RoundWhole(EquipmentCoins(level))},
                                                                           {"scroll", EquipmentScrolls(level)}};
                                                    })}});
}

}  // namespace balance
