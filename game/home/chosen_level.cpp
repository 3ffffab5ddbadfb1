#include "game/home/chosen_level.h"

#include <string>

#include "engine/ui/label.h"
#include "game/data/tables/data_level.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<ChosenLevel> registered;

void ChosenLevel::Fields(engine::FieldList& f) { f("txtName", txtName)("txtZone", txtZone)("missions", missions); }

void ChosenLevel::OnStarted() {
  Player& player = *Player::Instance;
  Show();
  player.CurrentZone.Changed.Add(this, &ChosenLevel::Show);
  player.CurrentLevel.Changed.Add(this, &ChosenLevel::Show);
}

void ChosenLevel::Show() {
  const Player& player = *Player::Instance;
  const int zone = player.CurrentZone.Get(), level = player.CurrentLevel.Get();
  txtName->SetKey("name_Level_" + std::to_string(zone) + "_" + std::to_string(level));
  txtZone->SetKey("home_zone_level", engine::Translate("name_Zone_" + std::to_string(zone)), zone, level);
  for (size_t i = 0; i < missions.size(); ++i) {
    const auto mission = Tables::dataLevel->GetMission(player.CurrentMode, zone, level, static_cast<int>(i));
    missions[i].text->SetText(Tables::dataMissionCampaign->GetInfoMission(mission).GetDes());
  }
}

}  // namespace ZD
