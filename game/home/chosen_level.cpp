/*
 * Chooses the campaign level to play, keeps it in the player's CurrentZone and CurrentLevel, and
 * starts it for gas. To step across zone borders, the pair is turned into one running number and
 * back: Number joins it, Choose splits it. Choose checks nothing itself, so its callers must stay
 * on open levels: OnStarted walks back to one, and Show hides an arrow that would lead to a closed
 * one.
 */
#include "game/home/chosen_level.h"

#include <string>

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"
#include "game/data/tables/mission_tables.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/ui/dialog/notices.h"

namespace ZD {

using GameConfigManager::MAX_LEVEL_ZONE;
using GameConfigManager::QUANTITY_GAS_PLAY_BATTLE;

static const engine::Registered<ChosenLevel> registered;

void ChosenLevel::Mission::Fields(engine::FieldList& f) { f("text", text)("done", done); }

void ChosenLevel::Fields(engine::FieldList& f) {
  f("txtName", txtName)("txtZone", txtZone)("previous", previous)("next", next)("missions", missions);
  f("txtGas", txtGas)("Next", &ChosenLevel::Next)("Previous", &ChosenLevel::Previous);
}

// Whoever has come to the end of the road plays its last level again.
void ChosenLevel::OnStarted() {
  txtGas->SetText(engine::NumberText(QUANTITY_GAS_PLAY_BATTLE));
  // The stored level may have no map or lie beyond what is unlocked. The walk back ends at the
  // first open level, or at 1 in any case.
  int number = Number();
  while (number > 1 && !IsOpen(number)) --number;
  Choose(number);
}

void ChosenLevel::Play() {
  // TODO(battle_ui): the campaign map counts "n_play_campaign" when it takes over.
  GameManager& game = *GameManager::Instance;
  Trade trade(PlacementLog::None);
  // isPaid is tested before the trade, so a second tap while the battle loads costs no more gas.
  // It is set only once the trade is made, so a player short of gas can try again.
  if (isPaid || !MakeOrOffer(trade.Take(ECurrency::Gas, QUANTITY_GAS_PLAY_BATTLE))) return;
  isPaid = true;
  game.CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  game.PlayBattle();
  Player::Instance->LogEventLevelPlay();
}

int ChosenLevel::Number() const {
  const Player& player = *Player::Instance;
  // If a zone had 10 levels, level 4 of zone 3 would be number 2 * 10 + 4 = 24.
  return (player.CurrentZone - 1) * MAX_LEVEL_ZONE + player.CurrentLevel;
}

bool ChosenLevel::IsOpen(int number) const {
  const Player& player = *Player::Instance;
  const int done = (player.MaxUnlockedZone - 1) * MAX_LEVEL_ZONE + player.MaxUnlockedLevel;
  // Open means one past the furthest level done at most, and only where a map exists. The test for
  // number > 0 comes first and keeps 0, which Previous would reach from level 1, away from the map
  // lookup.
  return number > 0 && number <= done + 1 &&
         DataZone::HasMap((number - 1) / MAX_LEVEL_ZONE + 1, (number - 1) % MAX_LEVEL_ZONE + 1);
}

void ChosenLevel::Choose(int number) {
  Player& player = *Player::Instance;
  // Taking off 1 first keeps a zone's last level in its zone: with 10 levels each, number 10 gives
  // zone 1, level 10, and number 11 gives zone 2, level 1.
  player.CurrentZone = (number - 1) / MAX_LEVEL_ZONE + 1;
  player.CurrentLevel = (number - 1) % MAX_LEVEL_ZONE + 1;
  Show();
}

void ChosenLevel::Show() {
  const Player& player = *Player::Instance;
  const int zone = player.CurrentZone, level = player.CurrentLevel;
  txtName->SetKey("name_Level_" + std::to_string(zone) + "_" + std::to_string(level));
  txtZone->SetKey("home_zone_level", engine::Translate("name_Zone_" + std::to_string(zone)), zone, level);
  previous->SetActive(IsOpen(Number() - 1));
  next->SetActive(IsOpen(Number() + 1));

  const MapController& campaign = MapController::Current();
  for (size_t i = 0; i < missions.size(); ++i) {
    // The position in the list is the mission's index, so the labels have to be listed in mission
    // order.
    const int mission = static_cast<int>(i);
    missions[i].text->SetText(campaign.GetConfigMission(mission).GetDes());
    missions[i].done->SetActive(campaign.IsSuccessMission(mission));
  }
}

}  // namespace ZD
