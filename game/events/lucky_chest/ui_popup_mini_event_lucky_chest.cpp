/*
 * Runs the lucky chest's window: it draws the board, plays the openings and keeps labels and
 * buttons in step with LuckyChestController. The controller settles an opening first, and the
 * light that then runs round the board only shows the result. Openings and shuffles are routines,
 * and checkOpenChest marks that one is under way: it holds back a second start, the buttons and
 * Hide. Timer ticks refresh the countdown and close the window once the event is over. The home
 * screen's entry and its load step are registered here too.
 */
#include "game/events/lucky_chest/ui_popup_mini_event_lucky_chest.h"

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/time/clock.h"
#include "engine/time/format.h"
#include "engine/time/random.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/lucky_chest/item_mini_event_lucky_chest.h"
#include "game/events/lucky_chest/ui_shop_lucky_chest.h"
#include "game/online/context.h"
#include "game/profile/held_counters.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;
using engine::Translate;
using Window = UIPopupMiniEventLuckyChest;

static constexpr float AUTO_OPEN_SECONDS = 3;  // between two starts, at least

static LuckyChestController& Chest() { return LuckyChestController::Current(); }

// The home entry gets these as functions, so each call asks the controller anew. Waiting means
// that the keys cover the next opening and the board isn't full.
struct BtnLuckyChest {
  static bool IsShown() { return Chest().IsOpen(); }
  static bool IsWaiting() { return Chest().CanOpenChest(); }
  static std::string CountDown() { return Chest().CountDown(); }
};

static const RegisteredWindow<Window> registered{"UI/UI NEW/UI EVENT MINI LUCKY CHEST"};
static const HomeStep load{EHomeStep::LoadLuckyChest, [] { Chest().LoadData(); }};
static const HomeEntry entry{{.name = "LuckyChest",
                              .place = EHomePlace::Activities,
                              .order = 34,
                              .icon = "events/lucky_chest/icon",
                              .title = "btn_lucky_chest",
                              .open = [] { Open<Window>(); },
                              .isShown = BtnLuckyChest::IsShown,
                              .isWaiting = BtnLuckyChest::IsWaiting,
                              .timeLeft = BtnLuckyChest::CountDown}};

static void ShowNeedInventory(const char* textKey) {
  AskPlayer(Translate(textKey), [] { Open<UIShopLuckyChest>(); });
}

void Window::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("ListItemSeason", ListItemSeason)("ListItemOwned", ListItemOwned)("BtnReset", BtnReset);
  f("BtnGetReward", BtnGetReward)("BtnAutoOpen", BtnAutoOpen)("BtnOpenShopOff", BtnOpenShopOff)("txtKey", txtKey);
  f("txtChest", txtChest)("txtRequire", txtRequire)("countDown", countDown)("textShowHack", textShowHack);
  f("itemView", itemView)("chest", chest)("soundStep", soundStep)("soundWin", soundWin)("soundShuffle", soundShuffle);
  f("quantityLoopAnimNoChange", quantityLoopAnimNoChange)("quantityLoopAnim", quantityLoopAnim)("timeAnim", timeAnim);
  f("timeMaxAnim", timeMaxAnim)("offsetStart", offsetStart)("offsetChange", offsetChange);
  f("quantityLoopAnimReceiver", quantityLoopAnimReceiver)("timeAnimReceiver", timeAnimReceiver);
  f("quantityAnim", quantityAnim)("timeAnimReset", timeAnimReset);
  f("PlayOpenChest", &Window::PlayOpenChest)("AutoOpen", &Window::AutoOpen);
  f("ResetChestReward", &Window::ResetChestReward)("OpenShopLuckyChest", &Window::OpenShopLuckyChest);
  f("ShowInfo", &Window::ShowInfo)("ShowItem", &Window::ShowItem)("ShowRate", &Window::ShowRate);
  f("HackRate", &Window::HackRate)("AddKey", &Window::AddKey)("AddChest", &Window::AddChest);
}

void Window::Show() {
  UIBase::Show();
  Chest().LoadData();
  LoadData();
  ChangeInventory();
  ShowTime();
  Chest().ChangeKeyOrChest.Add(this, &Window::ChangeInventory);
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &Window::Tick);
}

// A close during an opening or a shuffle is ignored, so code that ends one early must call
// SetBusy(false) before Hide.
void Window::Hide() {
  if (!checkOpenChest) UIBase::Hide();
}

void Window::OnDisabled() {
  // OpenChests releases the counters after its animation. If the window is disabled in the middle,
  // that line may not be reached, so they are released here.
  if (checkOpenChest) HeldCounters::Release();
  UIBase::OnDisabled();
}

// Hide does nothing while an opening plays, so an event that ends meanwhile closes the window at a
// later tick.
void Window::Tick() { Chest().IsOpen() ? ShowTime() : Hide(); }

void Window::ShowTime() {
  countDown->SetMarkup(
      engine::Format("{0} <color=#FFF100FF>{1}</color>", Translate("lb_time_end_event"), Chest().CountDown()));
}

void Window::LoadData() {
  ShowBoard(Chest().Board());
  const ChestPlaces& won = Chest().Won();
  for (size_t i = 0; i < ListItemOwned.size(); ++i) {
    ItemMiniEventLuckyChest& cell = *ListItemOwned[i];
    i < won.size() ? cell.CacheDataId({won[i].tireOwn, won[i].indexOwn}) : cell.SetNone();
    cell.SetActiveFx(i < won.size());
  }
  txtRequire->SetText(engine::Format("x{0}", Chest().KeyRequire()));
  BtnOpenShopOff->SetActive(Chest().IsBoardFull());
  // This leaves the flag as it is. The call is for the buttons, whose state also depends on
  // whether the board is full.
  SetBusy(checkOpenChest);
}

void Window::ShowBoard(const ChestPlaces& board) {
  for (size_t i = 0; i < ListItemSeason.size(); ++i) {
    ItemMiniEventLuckyChest& cell = *ListItemSeason[i];
    i < board.size() ? cell.CacheDataId(board[i]) : cell.SetNone();
    cell.SetActiveFx(i < board.size() && board[i].tireOwn == DataEventLuckyChest::TOP_TIER && !board[i].owned);
  }
}

void Window::ChangeInventory() {
  const auto [chests, keys] = Chest().Inventory();
  txtChest->SetText(std::to_string(chests));
  txtKey->SetText(std::to_string(keys));
}

void Window::SetBusy(bool on) {
  checkOpenChest = on;
  BtnReset->SetInteractable(!on);
  // A full board turns off both opening buttons but not the reset, which is the way to a new
  // board.
  for (const auto& button : {BtnGetReward, BtnAutoOpen}) button->SetInteractable(!on && !Chest().IsBoardFull());
}

// --- Openings

void Window::Begin(bool isAuto) {
  if (checkOpenChest) return;
  if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
  if (!Chest().CanOpenChest()) return ShowNeedInventory("txt_luckychest_require_key");
  Run(OpenChests(isAuto));
}

// Plays one opening, or with isAuto one after another while the keys and the board allow it. The
// rewards are gathered and shown together at the end.
Routine Window::OpenChests(bool isAuto) {
  SetBusy(true);
  PackageList given;
  // The keys are spent and the reward is given here, before anything moves. An empty result means
  // that nothing was taken, and ends the loop.
  while (const auto opening = Chest().ChoiceReward()) {
    given.insert(given.end(), opening->given.begin(), opening->given.end());
    const double next = engine::GameTime() + AUTO_OPEN_SECONDS;
    co_await AnimPlayOpenChest(opening->place);
    HeldCounters::Release();
    // Without network the routine stops before another opening is paid, and skips the summary of
    // rewards.
    if (!Context::CheckNetwork()) {
      LeaveWithoutNetwork();
      co_return;
    }
    LoadData();
    if (!isAuto || !Chest().CanOpenChest()) break;
    // Waits for the rest of the interval: after an animation of 2 seconds, 1 more.
    co_await Seconds(next - engine::GameTime());
  }
  SetBusy(false);
  chest->Play("Idle", true);
  if (!given.empty()) Utils::ShowRewardBasePackage(given, {.isShowAnim = false});
}

// The cells still show the board as it was: those that were won before are passed over.
Routine Window::AnimPlayOpenChest(ChestOwnSearson won) {
  const Cells cells(ListItemSeason.begin(),
                    ListItemSeason.begin() + std::min(ListItemSeason.size(), Chest().Board().size()));
  chest->Play("Rattle", true);
  float delay = timeAnim, step = offsetStart;
  for (int round = 0; round < quantityLoopAnimNoChange; ++round)
    for (const auto& cell : cells) co_await Light(cell, delay);
  co_await Seconds(delay);
  for (int round = 0; round < quantityLoopAnim; ++round) {
    for (const auto& cell : cells) {
      // The delay grows by a step that itself grows: with timeAnim 0.1 and both offsets 0.01, the
      // first cells get 0.11, 0.13 and 0.16 seconds. The limit is tested before adding, so the
      // delay can pass timeMaxAnim by up to one step. Cells won before aren't lit but still move
      // the delay on.
      if (delay < timeMaxAnim) delay += step;
      step += offsetChange;
      co_await Light(cell, delay);
    }
  }
  // The last round keeps the final delay and ends at the won cell. A lost network cuts it short,
  // and OpenChests then tests the network itself and closes the window.
  for (const auto& cell : cells) {
    if (!Context::CheckNetwork()) break;
    co_await Light(cell, delay);
    if (!cell->Place().IsSame(won)) continue;
    co_await Blink(cell);
    break;
  }
  co_await Seconds(0.1f);
}

Routine Window::Light(engine::Ref<ItemMiniEventLuckyChest> cell, float seconds) {
  // Returning before the wait lets the light jump over the cell without a pause or a sound.
  if (cell->Place().owned) co_return;
  cell->SetSelected(true);
  SoundManager::PlaySoundFx(soundStep);
  co_await Seconds(seconds);
  cell->SetSelected(false);
}

Routine Window::Blink(engine::Ref<ItemMiniEventLuckyChest> cell) {
  chest->Play("Open");
  SoundManager::PlaySoundFx(soundWin);
  for (int i = 0; i < 2 * quantityLoopAnimReceiver; ++i) {
    // Even steps are dark and odd ones lit, so 3 blinks take 6 steps and the cell is left
    // selected.
    cell->SetSelected(i % 2 == 1);
    co_await Seconds(timeAnimReceiver);
  }
}

void Window::LeaveWithoutNetwork() {
  TellWarning("txt_No_Internet_Missing_Reward");
  // The window must be freed first, or Hide would be ignored.
  SetBusy(false);
  Hide();
}

// --- A new board

void Window::ResetChestReward() {
  if (checkOpenChest) return;
  if (!Chest().CanReset()) return ShowNeedInventory("txt_luckychest_require_chest");
  // The new board is made and saved before the shuffle starts, so the animation has no say in what
  // it holds.
  if (Chest().ResetRewardChest()) Run(IAnimReset());
}

Routine Window::IAnimReset() {
  SetBusy(true);
  LoadData();
  SoundManager::PlaySoundFx(soundShuffle);
  for (int i = 0; i < quantityAnim; ++i) {
    // These boards are only for show, and the last LoadData puts the real one back. With the
    // defaults, 20 boards at up to 0.1 seconds each, the waits add up to 2 seconds at most.
    ShowBoard(Tables::dataLuckyChest->GetRandom());
    co_await Seconds(engine::RandomFloat(0, timeAnimReset));
  }
  SetBusy(false);
  LoadData();
}

// --- The other buttons

void Window::ShowInfo() { ShowInfoContentMini(" " + std::string(Translate("txt_context_lucky_chest"))); }
void Window::OpenShopLuckyChest() { Open<UIShopLuckyChest>(); }

void Window::ShowItem(int index) {
  const auto [chests, keys] = Chest().Inventory();
  index == 0 ? itemView->Init(LuckyChest_ChestPack(chests)) : itemView->Init(LuckyChest_KeyPack(keys));
  itemView->Showinfo();
}

void Window::ShowRate() { textShowHack->SetText(Chest().TestRate()); }
void Window::HackRate() { Chest().HackRate(); }
void Window::AddKey() { Chest().AddKey(10); }
void Window::AddChest() { Chest().AddChest(10); }

}  // namespace ZD
