// What levels of the player, the vehicle, equipment and talents cost.
#include "tools/balance/curves.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

// Writes three tables about talents: the values by level, the cost of each upgrade and the order
// of the first ones. The values depend on the talent, the cost only on how many upgrades came
// before.
static void MakeTalents() {
  constexpr int MOST = 20;
  static constexpr struct {
    const char* type;
    float first, last;
  } TALENTS[] = {{"Power", 3, 220},
                 {"Strength", 25, 1800},
                 {"Agile", 0.005f, 0.15f},
                 {"HeadShot", 0.005f, 0.12f},
                 {"Glory", 0.003f, 0.08f},
                 {"Recover", 10, 600},
                 {"IronBulwalk", 0.005f, 0.12f},
                 {"TimeReward", 4, 30},
                 {"ItemAbsorption", 0.05f, 1},
                 {"BonusCoin", 0.01f, 0.3f},
                 {"SKillPower", 0.02f, 0.6f},
                 {"SkillCooldown", 0.01f, 0.25f}};
  Data::List talents, order;
  for (const auto& talent : TALENTS)
    talents.push_back(Data::Members{{"type", talent.type},
                                    {"levelValues", ListOf(MOST, [&](int level) {
                                       // `way` runs from 0 at level 1 to 1 at level 20, so the
                                       // ends are exactly `first` and `last`. Between them the
                                       // curve starts flat and steepens. Power at level 10 has way
                                       // 9/19, which gives 3 + 217 * 0.324, written as 73.
                                       const double way = (level - 1.0) / (MOST - 1);
                                       const double value =
                                           talent.first + (talent.last - talent.first) * way * (0.4 + 0.6 * way);
                                       // Decided by the last value for all levels, so that a
                                       // talent doesn't switch from fractions to whole numbers on
                                       // the way. Small ones such as 0.005 would become 0 if made
                                       // whole.
                                       return talent.last > 100 ? RoundWhole(value) : Round(value);
                                     })}});
  // Sixteen upgrades in which each of the twelve talents comes at least once. The names must be
  // spelled as in TALENTS, odd letters included, as nothing here compares them.
  for (const char* type :  // the first upgrades raise them in turn
       {"Power", "Strength", "BonusCoin", "Power", "Strength", "Agile", "TimeReward", "HeadShot", "Power", "Strength",
        "Glory", "ItemAbsorption", "Recover", "IronBulwalk", "SKillPower", "SkillCooldown"})
    order.push_back(type);
  WriteTable("talentConfig", Data::Members{{"listTalentInfo", talents}});
  auto cost = [](int upgrade) {
    return Data::Members{
        {"level", upgrade}, {"amount", RoundWhole(TalentCoins(upgrade))}, {"levelPlayer", TalentPlayerLevel(upgrade)}};
  };
  // One row for each level of each talent, 20 * 12 = 240, so another talent makes this list longer
  // by itself.
  WriteTable("costTalent", Data::Members{{"listCost", ListOf(MOST * static_cast<int>(std::size(TALENTS)), cost)}});
  WriteTable("talentUpgradeOrderLifetime", Data::Members{{"upgradeOrders", order}});
}

void MakeUpgrades() {
  // The first level is where a player begins and needs nothing, so the curve isn't asked for it.
  WriteTable("playerExp", Data::Members{{"ExpNeeded", ListOf(PLAYER_LEVELS, [](int level) {
                                           return level == 1 ? Data(0) : RoundWhole(ExperienceNeeded(level));
                                         })}});
  WriteTable(
      "dataUpgradeLevelTank",
      Data::Members{
          {"Levels", ListOf(VEHICLE_LEVELS, [](int level) {
             // These rows carry no level; their place in the list tells it.
             return Data::Members{{"gold", RoundWhole(VehicleCoins(level))}, {"titanium", VehicleTitanium(level)}};
           })}});
  // A row is named by the level reached, but its cost is computed from the level left: the first
  // says level 2 and holds EquipmentCoins(1). Hence there is one row fewer than there are levels.
  WriteTable("costUpgradeEquipment", Data::Members{{"costUpgrade", ListOf(EQUIPMENT_LEVELS - 1, [](int level) {
                                                      return Data::Members{{"level", level + 1},
                                                                           {"gold", RoundWhole(EquipmentCoins(level))},
                                                                           {"scroll", EquipmentScrolls(level)}};
                                                    })}});
  MakeTalents();
}

}  // namespace balance
