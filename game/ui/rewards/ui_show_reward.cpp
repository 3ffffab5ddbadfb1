/*
 * Presents rewards as cells that pop up in a window, which can be closed once they have appeared.
 * Callers append every cell first, at scale 0, and then call ShowRewards once; it sizes the
 * window, locks closing and starts a routine that grows the cells and unlocks it. Hide sends the
 * money icons flying from the cells, so they must still exist then. OnDisabled clears them away
 * and reports the closing.
 */
#include "game/ui/rewards/ui_show_reward.h"

#include <algorithm>
#include <utility>

#include "engine/core/world.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/rewards/package.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() {
  const Package rewards = Package::FromText("{Gold:500}{Cash:20}{Gas:5}{Silver Key:2}{GoldenKey:1}");
  Utils::ShowRewardBasePackage(rewards.GetAvaiablePackages(), {.timeOn = 0.5f});
}
static const RegisteredWindow<UIShowReward> registered{"UI/ShowReward", {.sample = Sample}};

void UIShowReward::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("holder", holder)("window", window)("maxHeight", maxHeight)("lbTapToClose", lbTapToClose);
  f("note", note);
  f("original", original)("animFxSequence", animFxSequence);
}

UIResourceItem& UIShowReward::AddCell() {
  auto& cell = object.world.Copy(*original, holder.Get()).Need<UIResourceItem>();
  // Unseen until PopIn lets it grow.
  cell.transform.SetScale(0);
  return *rewardItems.emplace_back(cell);
}

// The false asks for what a random reward came to, not for the offer.
void UIShowReward::Append(const BasePackage& reward) { AddCell().Init(reward, false); }
void UIShowReward::AppendEquipment(const EquipmentResource& equipment) { AddCell().InitFound(equipment); }

void UIShowReward::ShowRewards(Presentation how) {
  presentation = std::move(how);
  ActiveCloseButton(false);
  if (presentation.noteKey) {
    note->SetKey(presentation.noteKey);
    note->object.SetActive(true);
  }
  // Measures the cells appended so far; beyond maxHeight the window stops growing.
  FitWindow();
  SoundManager::PlaySoundFx(SoundData::sound_ClaimReward);
  Run(presentation.timeOn > 0 ? ShowRewardsSequentially() : ShowAtOnce());
}

void UIShowReward::FitWindow() {
  window->SetHeight(std::min(holder->Need<engine::Layout>().NeededSize().y, maxHeight));
}

static void PopIn(UIResourceItem& cell) {
  // In real time, so that cells grow even while the game stands still.
  engine::ScaleTo(cell.transform, 1, 0.2).Ease(engine::EEase::OutBack).InRealTime();
}

engine::Routine UIShowReward::ShowAtOnce() {
  for (const auto& cell : rewardItems) PopIn(*cell);
  // Game time doesn't pass while the game is paused, so with the flag off closing stays locked
  // until it goes on.
  if (presentation.mainThreadIgnoreTimeScale)
    co_await engine::RealSeconds(0.5);
  else
    co_await engine::Seconds(0.5);
  ActiveCloseButton(true);
}

// At most thirty come one by one; the rest appears together after them.
engine::Routine UIShowReward::ShowRewardsSequentially() {
  // A copy, because rewardItems may be emptied by OnDisabled while the loop waits.
  const auto cells = rewardItems;
  const size_t oneByOne = std::min<size_t>(cells.size(), 30);
  for (size_t i = 0; i < cells.size(); ++i) {
    PopIn(*cells[i]);
    // Later cells skip the effect and the wait, so they all pop up in the same frame.
    if (i >= oneByOne) continue;
    PlayCellEffect(*cells[i]);
    // With 60 cells and timeOn 3 each step takes 3 / 30 = 0.1 seconds of game time.
    co_await engine::Seconds(presentation.timeOn / static_cast<double>(oneByOne));
  }
  ActiveCloseButton(true);
}

void UIShowReward::PlayCellEffect(const UIResourceItem& cell) {
  if (animFxSequence) object.world.Copy(*animFxSequence, &cell.object).DestroyAfter(1);
}

void UIShowReward::ActiveCloseButton(bool isActive) {
  lbTapToClose->SetActive(isActive);
  // The text and the button change together, so the hint shows just when a tap works.
  ButtonClose()->SetEnabled(isActive);
}

void UIShowReward::Hide() {
  // The exchange turns the flight off once it has run, so a second Hide sends nothing.
  if (std::exchange(presentation.isShowAnim, false))
    for (const auto& cell : rewardItems)
      if (cell->Reward()) Utils::ShowFXReward(*cell->Reward(), cell->transform.Position());
  UIBase::Hide();
}

void UIShowReward::OnDisabled() {
  UIBase::OnDisabled();
  // The list is emptied even when the cells aren't destroyed here, so the next use starts without
  // old ones.
  for (const auto& cell : std::exchange(rewardItems, {}))
    if (cell && KeepInScene()) cell->object.Destroy();
  // Taken out before the call, so that it runs once and may itself set up the next popup.
  if (const auto closed = std::exchange(presentation.actionClosePopup, nullptr)) closed();
  Openers::AfterRewardPopup();
}

}  // namespace ZD
