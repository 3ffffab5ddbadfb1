/*
 * Shows a battle's end from values that the opener has put into the window. It sets the game
 * state, fills the labels and starts the banner of EndPopup; when that has played, Reveal grows
 * the reward cells and then unlocks the close button. Closing returns to the scene before without
 * choosing a page.
 */
#include "game/battle_ui/end/ui_battle_result.h"

#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() {
  UIBattleResult& result = *GetUI<UIBattleResult>();
  result.totalCoin = 640;
  result.listScroll = {std::make_shared<ScrollPackage>(EScroll::Armor, 3)};
  result.ShowBattleResult_MapCampaign(true, true);
}
static const RegisteredWindow<UIBattleResult> registered{"Battle/End/Result", {.sample = Sample, .inBattle = true}};

void UIBattleResult::Fields(engine::FieldList& f) {
  EndPopup::Fields(f);
  f("labelCurrentStage", labelCurrentStage)("labelCharacterLevel", labelCharacterLevel);
  f("progressLevel", progressLevel)("buttonClosePopup", buttonClosePopup)("titleClose", titleClose);
}

// The filled part of the level bar, from 0 to 1: 50 of 200 points give 0.25. At the highest level
// it returns 0 before asking what a next level needs.
static float ShareOfLevel(const Player& player) {
  if (player.Level() >= DataSystem::PlayerMaxLevel()) return 0;
  return std::min(player.Exp() / DataSystem::GetExpNeeded(player.Level() + 1), 1.0f);
}

void UIBattleResult::ShowBattleResult_MapCampaign(bool won, bool canReceiveReward) {
  const Player& player = *Player::Instance;
  isWin = won;
  // Kept for Reveal, which runs only after the banner.
  revealsRewards = canReceiveReward;
  AllowClosing(false);
  PlayMusic(true);
  GameplayManager::Instance->SetState(GameState::GameOver);
  labelCurrentStage->SetText(isWin ? "10" : std::to_string(player.CurrentLevel.Get()));
  labelTitlePopup->SetText(isWin ? "WIN" : "GAMEOVER");
  labelCharacterLevel->SetText(std::to_string(player.Level()));
  if (canReceiveReward) progressLevel->transform.SetLocalScale({ShareOfLevel(player), 1, 1});
  UIBase::Show();
  StartAnimation();
}

engine::Routine UIBattleResult::Reveal() {
  if (revealsRewards) {
    float delay = 0;
    if (totalCoin > 0) GrowCell(CurrencyPackage(EMoney::Coin, totalCoin), delay, 0.3f);
    // Coins start at 0 and each find 0.01 seconds after the one before, so three finds wait 0.03
    // seconds. Closing unlocks as the last cell begins to grow.
    for (const PackageList* finds : {&listEquipment, &listScroll})
      for (const auto& find : *finds) GrowCell(*find, delay += 0.01f, 0.3f);
    // Waits in real time, like the growth of the cells, so the time scale can't hold it up.
    co_await engine::RealSeconds(delay);
  }
  AllowClosing(true);
}

void UIBattleResult::AllowClosing(bool isAllowed) {
  buttonClosePopup->SetInteractable(isAllowed);
  titleClose->SetActive(isAllowed);
}

void UIBattleResult::Close() {
  SoundManager::PlayMusicHome();
  // Without a page, Leave keeps the return page set earlier.
  Leave(std::nullopt);
}

void UIBattleResult::OnDisabled() {
  EndPopup::OnDisabled();
  // Leave resets the time scale too; this covers a window that is disabled in another way.
  engine::SetTimeScale(1);
}

}  // namespace ZD
