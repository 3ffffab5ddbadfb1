#include "game/home/page_gameplay.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/core/game_manager.h"
#include "game/data/data_system.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<PageGameplay> registered;

void PageGameplay::Fields(engine::FieldList& f) {
  f("txtName", txtName)("labelLevel", labelLevel)("imgSliderExp", imgSliderExp)("txtProgressExp", txtProgressExp);
  f("PlayBattle", &PageGameplay::PlayBattle);
}

void PageGameplay::OnStarted() {
  UpdateName();
  UpdateAvatarInfo();
  Messages::LOAD_NAME_USER.Listen(this, &PageGameplay::UpdateName);
  Messages::Exp.Listen(this, &PageGameplay::UpdateAvatarInfo);
  Messages::LevelUp.Listen(this, &PageGameplay::UpdateAvatarInfo);
}

void PageGameplay::UpdateName() { txtName->SetText(Player::Instance->GetPlayerName()); }

void PageGameplay::UpdateAvatarInfo() {
  const Player& player = *Player::Instance;
  const bool isHighest = player.Level() >= DataSystem::PlayerMaxLevel();
  const float share = isHighest ? 0 : player.Exp() / DataSystem::GetExpNeeded(player.Level() + 1);
  labelLevel->SetText(engine::NumberText(player.Level()));
  imgSliderExp->SetValue(share);
  txtProgressExp->SetText(isHighest ? "" : engine::NumberText(std::min(std::ceil(share * 100), 100.0f)) + "%");
}

void PageGameplay::PlayBattle() {
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  GameManager::Instance->PlayBattle();
  Player::Instance->LogEventLevelPlay();
}

}  // namespace ZD
