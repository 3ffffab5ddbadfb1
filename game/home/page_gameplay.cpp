#include "game/home/page_gameplay.h"

#include "engine/core/bus.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<PageGameplay> registered;

void PageGameplay::Fields(engine::FieldList& f) {
  f("txtCoin", txtCoin)("txtLevel", txtLevel)("PlayBattle", &PageGameplay::PlayBattle);
}

void PageGameplay::OnStarted() {
  const Player& player = *Player::Instance;
  txtLevel->SetKey("home_next_level", player.CurrentZone.Get(), player.CurrentLevel.Get());
  ShowCoins();
  engine::Bus::Current().Listen("Coin", this, &PageGameplay::ShowCoins);
}

void PageGameplay::ShowCoins() { txtCoin->SetText(engine::NumberText(Player::Instance->Coin(), "#,0")); }

void PageGameplay::PlayBattle() {
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  GameManager::Instance->PlayBattle();
}

}  // namespace ZD
