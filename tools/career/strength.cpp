#include "tools/career/strength.h"

#include "game/app/test_app.h"
#include "game/app/trial.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/player.h"

namespace career {

using ZD::Player;
using ZD::GameConfigManager::MAX_LEVEL_ZONE, ZD::GameConfigManager::MAX_ZONE;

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
  ZD::TestApp app;
  app.GoHome();
  for (int zone = 1; zone <= MAX_ZONE; ++zone)
    for (int level = 1; level <= MAX_LEVEL_ZONE; ++level) {
      for (const auto& worn : Player::Instance->GetListEquipmentWearing())
        if (worn) Player::Instance->RemoveEquipment(worn->Id);
      ZD::Trial{.zone = zone, .level = level, .difficulty = difficulty}.WearGear();
      levels.push_back(OfPlayer());
    }
  return levels;
}

}  // namespace career
