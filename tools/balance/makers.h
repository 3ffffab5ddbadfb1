// What the tool makes.
#pragma once

#include "engine/core/data.h"

namespace balance {

void MakeCampaign();   // grids by zone, difficulty and level
void MakeUpgrades();   // what levels cost, and talents
void MakeEquipment();  // the items, how they grow, and the vehicles
void MakeSeasons();
void MakeCaptains();  // their ranks, levels and skills
void MakeProducts();  // what is sold for real money
void MakeRewards();   // achievements, medals, the first week and what each day brings
void MakeBossStages();
void MakeVip(const engine::Data& pointsByProduct);
void Report();  // who pays nothing against the enemies, level by level

}  // namespace balance
