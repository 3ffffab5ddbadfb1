/*
 * The common course of the screens that end a battle. Present chooses music, title and buttons by
 * the result and starts the banner; when its first part has played, the banner loops, the hidden
 * content appears and AnimationState_Complete lets a subclass add its rewards. The helpers for
 * rewards grow cells in one row, and the buttons go out through Leave, which returns to the scene
 * before.
 */
#include "game/battle_ui/end_popup.h"

#include "engine/anim/skeleton.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/rewards/ui_show_reward.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<EndPopup> registered;

void EndPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("musicWin", musicWin)("musicLose", musicLose)("soundFireWorkBorn", soundFireWorkBorn);
  f("labelTitlePopup", labelTitlePopup)("animationPopup", animationPopup)("particlesFireWork", particlesFireWork);
  f("activeWhenFinishAnimation", activeWhenFinishAnimation)("partilcesActives", partilcesActives);
  f("buttonNextLevel", buttonNextLevel)("buttonReplay", buttonReplay)("buttonReplayWon", buttonReplayWon);
  f("buttonShowMap", buttonShowMap)("buttonHome", buttonHome)("contentRewardsBattle", contentRewardsBattle);
  f("nothingCollected", nothingCollected)("rewadsPrefabs", rewadsPrefabs);
}

void EndPopup::OnCreated() {
  // A layout may lack some of the buttons. OpenHome is virtual, so a subclass's own version
  // answers the click.
  const auto bind = [this](const auto& button, void (EndPopup::*action)()) {
    if (button) button->OnClick.Add(this, action);
  };
  bind(buttonNextLevel, &EndPopup::NextLevel);
  bind(buttonReplay, &EndPopup::ReplayLevel);
  bind(buttonReplayWon, &EndPopup::ReplayLevel);
  bind(buttonShowMap, &EndPopup::OpenMap);
  bind(buttonHome, &EndPopup::OpenHome);
}

static void ShowButtons(std::initializer_list<engine::Ref<engine::Button>> buttons, bool on) {
  for (const auto& button : buttons)
    if (button) button->object.SetActive(on);
}

// Unlike ShowButtons it doesn't test for empty refs, so the lists must be filled without gaps.
static void Switch(std::span<const engine::Ref<engine::Object>> objects, bool on) {
  for (const auto& one : objects) one->SetActive(on);
}

void EndPopup::Present(bool won) {
  // Set first, because the music, the title, the buttons and the banner all depend on it.
  isWin = won;
  PlayMusic(false);
  SetTitlePopup();
  ShowButtons({buttonNextLevel, buttonReplayWon}, isWin);
  ShowButtons({buttonReplay}, !isWin);
  UIBase::Show();
  StartAnimation();
}

void EndPopup::PlayMusic(bool loop) { SoundManager::PlayMusic(isWin ? musicWin : musicLose, loop); }
void EndPopup::SetTitlePopup() { labelTitlePopup->SetKey(isWin ? "title_win" : "title_gameover"); }

// Call it after Present, which would switch the next or replay button on again. The home button is
// left as it is.
void EndPopup::ShowOnlyHome() { ShowButtons({buttonNextLevel, buttonReplay, buttonReplayWon, buttonShowMap}, false); }

// --- The banner

EndPopup::Banner EndPopup::BannerOf(bool won) const {
  return won ? Banner{ANIMATION_START_WIN, ANIMATION_LOOP_WIN} : Banner{ANIMATION_START_LOSE, ANIMATION_LOOP_LOSE};
}

void EndPopup::StartAnimation() {
  // Hides the content until the banner has ended, or until its event in a defeat.
  Switch(activeWhenFinishAnimation, false);
  animationPopup->Called.Add(this, &EndPopup::OnBannerCall);
  animationPopup->Completed.Add(this, &EndPopup::OnBannerEnd);
  animationPopup->Play(BannerOf(isWin).start);
  // A defeat has no fireworks and no sound for them.
  if (!isWin) return;
  if (particlesFireWork) particlesFireWork->SetActive(true);
  SoundManager::PlaySoundFx(soundFireWorkBorn);
}

// The animation can bring the content on before it ends, by calling this one name. Other names are
// ignored.
void EndPopup::OnBannerCall(int /*track*/, const std::string& name) {
  if (name != "lose_event") return;
  AnimationState_Event();
  Switch(activeWhenFinishAnimation, true);
}

void EndPopup::OnBannerEnd() {
  // Removed before the loop starts, or each round of it would run the steps below again.
  animationPopup->Completed.Remove(this, &EndPopup::OnBannerEnd);
  animationPopup->Play(BannerOf(isWin).loop, true);
  Switch(activeWhenFinishAnimation, true);
  Switch(partilcesActives, isWin);
  AnimationState_Complete();
  // Asked after AnimationState_Complete, in which a subclass may just have added cells.
  if (nothingCollected) nothingCollected->SetActive(contentRewardsBattle->Children().empty());
  OnBannerPlayed.Raise();
}

// --- Rewards

UIResourceItem& EndPopup::GrowCell(const BasePackage& reward, float delay, float seconds) {
  UIResourceItem& cell = GrowCell(delay, seconds);
  cell.Init(reward, false);
  return cell;
}

// Copies the prefab into the row and lets it grow from nothing after the delay. Real time keeps it
// growing even when the game's time is slowed or stopped.
UIResourceItem& EndPopup::GrowCell(float delay, float seconds) {
  engine::Object& row = *contentRewardsBattle;
  UIResourceItem& cell = object.world.Copy(rewadsPrefabs->object, &row).Need<UIResourceItem>();
  cell.transform.SetScale(0);
  ScaleTo(cell.transform, 1, seconds).Ease(engine::EEase::OutBack).Delay(delay).InRealTime();
  RewardRow::FitCells(row);  // all have room
  return cell;
}

void EndPopup::ShowFxSroll(const PackageList& given) {
  // Adds up the scrolls by kind over all packages: 2 and 3 of one kind become a single entry of 5.
  engine::Map<EScroll, int> scrollRandom;
  for (const auto& reward : given)
    if (const auto* scrolls = dynamic_cast<const ScrollPackage*>(reward.get()))
      for (const auto& [kind, count] : scrolls->scrollRandom) scrollRandom[kind] += count;
  // With no scrolls among the rewards the window isn't opened at all.
  auto* popup = scrollRandom.Empty() ? nullptr : Open<UIShowReward>();
  if (!popup) return;
  for (const auto& [kind, count] : scrollRandom) popup->Append(ScrollPackage(kind, count));
  popup->AddCanvas(120);
  popup->ShowRewards();
}

// --- Leaving

void EndPopup::OpenHome() { Leave(EUIReturnHome::None); }

void EndPopup::Leave(std::optional<EUIReturnHome> page) {
  // A second press while the window closes does nothing, so the scene is left once.
  if (CurrentState() == States::Closing) return;
  UIBase::Hide();
  engine::SetTimeScale(1);
  // None is itself a page to store, whereas an empty value leaves the stored one alone. It has to
  // be set before the scene changes.
  if (page) GameManager::Instance->UpdatePageGameReturn(*page);
  GameplayManager::Instance->BackScene();
}

}  // namespace ZD
