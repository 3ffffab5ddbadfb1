/*
 * Attack and hit points of the player, and of the balance's table, as pairs that can be compared.
 * OfPlayer swaps the worn gun's attack for that of a Stapler of the same rarity and level;
 * Expected walks the easy rows and follows them to the harder ones.
 */
#include "tools/career/strength.h"

#include "game/app/expected_gear.h"
#include "game/profile/player.h"

namespace career {

using ZD::Player;

// Guns with more attack shoot more rarely, so each counts as the first one.
Strength Strength::OfPlayer() {
  const Player& player = *Player::Instance;
  const Player::Equipment gun = player.GetEquipmentWearing(0);
  if (!gun) return {player.TotalAtk, player.TotalHp};
  const auto first = ZD::EquipmentResource::GetEquipment("Stapler", gun->Rarity, gun->Level);
  return {player.TotalAtk - gun->GetStats() + first->GetStats(), player.TotalHp};
}

std::vector<Strength> Strength::Expected(ZD::EModeCampaign difficulty) {
  std::vector<Strength> levels;
  const auto& rows = ZD::ExpectedGear::Rows();
  for (const auto& easy : rows) {
    const int replayed = difficulty == ZD::EModeCampaign::NORMAL ? easy.normal : easy.hard;
    // The references count from 1: a 3 reads rows.at(2).
    const auto& row = difficulty == ZD::EModeCampaign::EASY ? easy : rows.at(replayed - 1);
    levels.push_back({row.attack, row.hp});
  }
  return levels;
}

}  // namespace career
