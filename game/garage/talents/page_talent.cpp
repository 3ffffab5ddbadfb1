/*
 * Sells talent upgrades and plays the light that reveals the result. A tap checks the price, goes
 * through the login and then buys; the type bought is handed to Roll, which only animates, and
 * UpgradeTalentSuccess refreshes the page and shows the outcome. While the light hops,
 * isBlockClickSpam holds off refreshes and further purchases. SetRolling is the one place that
 * changes it, together with the sound and the touch lock.
 */
#include "game/garage/talents/page_talent.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "engine/audio/sound_source.h"
#include "engine/core/object.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/ids/item_ids.h"
#include "game/garage/talents/talent_button.h"
#include "game/garage/talents/talent_icon.h"
#include "game/garage/talents/talent_upgrade.h"
#include "game/garage/talents/ui_random_talent_success.h"
#include "game/home/main_bottom_bar.h"
#include "game/home/main_ui.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/home/ui_home_manager.h"
#include "game/online/context.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home_pages.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

// A blink takes 0.1 seconds, on and off, so 15 hops last about 1.5 seconds and the 3 on the result
// about 0.3 more.
static constexpr int HOPS = 15, LAST_BLINKS = 3;
static constexpr double BLINK = 0.05;  // seconds on, and as many off

struct IconNotifyTalent {
  static bool IsWaiting() { return TalentUpgrade::IsWaiting(); }
};

static const RegisteredPage<PageTalent> registered{HomePage::TALENT, "Garage/Talents/Page",
                                                   IconNotifyTalent::IsWaiting};

void PageTalent::Fields(engine::FieldList& f) {
  f("button", button)("grid", grid)("goRandomPoint", goRandomPoint)("goFxUnlock", goFxUnlock)("soundRoll", soundRoll);
}

void PageTalent::OnCreated() {
  Instance = this;
  for (engine::Object* child : grid->Children())
    talentIcon.emplace_back(child->Need<TalentIcon>())->OnTapped.Add(this, &PageTalent::BtnTooltipClicked);
  button->buttonUpgrade->object.Need<engine::Button>().OnClick.Add(this, &PageTalent::UpgradeTalent);
}

void PageTalent::LoadInfo() {
  if (isBlockClickSpam) return;  // it would give the result away
  button->LoadButton();
  for (const auto& icon : talentIcon) icon->LoadData();
}

void PageTalent::BtnTooltipClicked(TalentIcon& tapped) {
  // Closes the tooltips of all the others, so at most one is open; a second tap on the same icon
  // closes its own.
  for (const auto& icon : talentIcon) icon.Get() == &tapped ? icon->ToggleTooltip() : icon->ShowTooltip(false);
}

void PageTalent::HideAllTooltip() {
  for (const auto& icon : talentIcon) icon->ShowTooltip(false);
}

void PageTalent::CheckTutorials() {
  engine::Object& learn = button->buttonUpgrade->object;
  // The button is hidden when the next upgrade is locked or there is none, and then the tutorial
  // has nothing to point at.
  if (learn.IsActive()) TutorialController::Current().RunIfActive(TutStep::UPGRADE_TALENT, learn.transform);
}

void PageTalent::UpgradeTalent() {
  const std::optional<TalentUpgrade> next = TalentUpgrade::Next();
  // This check is only for the offer. Buy decides again after the login, when the save may differ.
  if (next && HasEnoughOrOffer(EMoney::Coin, next->price)) Context::LoginServer({this, [this] { ClickTalent(); }});
}

// The login may have taken a while, and brought another save.
void PageTalent::ClickTalent() {
  // Two taps can both be waiting for the login; the second to arrive finds the roll under way and
  // buys nothing.
  if (isBlockClickSpam || !IsRunning()) return;
  const std::optional<ETalentType> type = TalentUpgrade::Buy();
  // Nothing was bought, so the page is only brought up to date with the save.
  if (!type) return LoadInfo();
  HideAllTooltip();
  TutorialController::Current().Finish(TutStep::UPGRADE_TALENT);
  Run(Roll(*type));
}

void PageTalent::SetRolling(bool isOn) {
  // Acts only on a change, so OnDisabled can call it at any time without releasing a touch lock
  // that this page didn't take.
  if (std::exchange(isBlockClickSpam, isOn) == isOn) return;
  isOn ? soundRoll->Play() : soundRoll->Stop();
  // A roll cut short may have left the light on.
  goRandomPoint->SetActive(false);
  // Sound and light are settled before this point, so they end properly even when there is no home
  // screen.
  if (!UIHomeManager::Instance) return;
  UIHomeManager::Instance->ActiveLockTouch(isOn);
  UIHomeManager::Instance->allowBackKey = !isOn;
}

engine::Routine PageTalent::Roll(ETalentType type) {
  const auto landing = std::ranges::find(talentIcon, type, [](const auto& icon) { return icon->Type(); });
  // Without an icon for the type the light is skipped, but the result is still shown.
  if (landing != talentIcon.end()) {
    SetRolling(true);
    // The effect may still be on from the last roll; turning it off lets it start anew at the
    // landing.
    goFxUnlock->SetActive(false);
    for (int hop = 0; hop < HOPS; ++hop) co_await Blink(*talentIcon.at(GetRandomIndex()));
    soundRoll->Stop();
    goFxUnlock->transform.SetPosition((*landing)->transform.Position());
    goFxUnlock->SetActive(true);
    for (int blink = 0; blink < LAST_BLINKS; ++blink) co_await Blink(**landing);
    // Must come before UpgradeTalentSuccess, whose LoadInfo does nothing while the flag is set.
    SetRolling(false);
    engine::PunchScale((*landing)->transform, 0.15f, 0.3);
  }
  UpgradeTalentSuccess(type);
}

engine::Routine PageTalent::Blink(TalentIcon& icon) {
  goRandomPoint->transform.SetPosition(icon.transform.Position());
  goRandomPoint->SetActive(true);
  co_await engine::Seconds(BLINK);
  goRandomPoint->SetActive(false);
  co_await engine::Seconds(BLINK);
}

// Each once before any comes again.
int PageTalent::GetRandomIndex() {
  if (tmpFullIndex.empty()) {
    tmpFullIndex.resize(talentIcon.size());
    std::iota(tmpFullIndex.begin(), tmpFullIndex.end(), 0);
  }
  // The pick is swapped to the end and popped, so nothing has to shift: from {0, 1, 2, 3},
  // position 1 gives {0, 3, 2, 1}, returns 1 and leaves {0, 3, 2}. What a roll leaves over is used
  // by the next.
  std::swap(tmpFullIndex[engine::RandomInt(0, static_cast<int>(tmpFullIndex.size()))], tmpFullIndex.back());
  const int index = tmpFullIndex.back();
  tmpFullIndex.pop_back();
  return index;
}

void PageTalent::UpgradeTalentSuccess(ETalentType type) {
  SoundManager::PlaySoundFx(SoundData::sound_OpenChest);
  LoadInfo();
  if (TutorialController::Current().IsActiveStep(TutStep::UPGRADE_TANK))
    Run(LeadOn());
  else
    Open<UIRandomTalentSuccess>(type);
}

// Once the new talent has been seen.
engine::Routine PageTalent::LeadOn() {
  co_await engine::Seconds(1.5);
  // Checked after the wait, since another roll or tutorial may have begun in the meantime.
  if (!isBlockClickSpam && !TutorialController::Current().IsShowTutorials())
    MainUI::Instance->BottomBar().LeadTo(TutStep::UPGRADE_TANK, HomePage::BATTLE);
}

}  // namespace ZD
