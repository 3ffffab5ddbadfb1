#include "game/home/page_gameplay.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/data/data_system.h"
#include "game/home/chosen_level.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

static const RegisteredPage<PageGameplay> registered{HomePage::BATTLE, "Home/Battle"};

void PageGameplay::Fields(engine::FieldList& f) {
  f("txtName", txtName)("labelLevel", labelLevel)("imgSliderExp", imgSliderExp)("txtProgressExp", txtProgressExp);
  f("gBtnPlay", gBtnPlay)("chosenLevel", chosenLevel)("PlayBattle", &PageGameplay::PlayBattle);
}

void PageGameplay::OnStarted() {
  UpdateName();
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

// TODO(home/tutorial): first hide a guided step that shows, and allow swiping again.
// TODO(battle_ui): Openers::OpenUIProgresstionMap in place of ChosenLevel, which then goes; the map takes the gas.
void PageGameplay::PlayBattle() { chosenLevel->Play(); }

engine::Transform& PageGameplay::GetTranformBtnPlay() const { return gBtnPlay->transform; }

}  // namespace ZD
