// The slot machine's window. It plays out spins that the controller has settled already.
#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/time/format.h"
#include "engine/time/tween.h"
#include "engine/ui/label.h"
#include "game/core/sound/sound_manager.h"
#include "game/events/jackpot/jackpot_controller.h"
#include "game/events/jackpot/ui_jackpot_windows.h"
#include "game/online/context.h"
#include "game/profile/held_counters.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

using engine::EEase;
using engine::Ref;
using engine::Routine;
using engine::Translate;

static constexpr float TimeUpdateCashJP = 10;  // between two questions for the pot
static constexpr float REWARD_SECONDS = 0.8f;  // for which each of ten spins shows its prize

// Dereferences the instance that OnCreated sets, so the controller must exist before the window or
// its opener runs.
static JackpotController& Machine() { return *JackpotController::Instance; }
static std::string PotText(int cash) { return engine::NumberText(cash, "0,0", '.'); }

// Shows what the controller has settled, by way of coroutines. OnClickRoll asks for a play, Play
// runs its spins one after another through Roll and RollDone, and IsRolling bars another roll and
// closing until the last one is shown. Beside this, FollowPot keeps the pot's amount fresh.
class UIJackpot : public UIBase {
 public:
  void Show() override;
  void Hide() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void UpdateCashJP();
  void UpdateChipJP() { _txtChipJP->SetText(std::to_string(Player::Instance->ChipJP())); }
  Routine FollowPot();

  void OnClickRoll(int type);
  Routine Play(JackpotPlay play);
  Routine Roll(ReelSymbols symbols, int type);
  Routine Turn(Ref<ColumnItemJackpot> reel, float delay, int type);
  Routine Breathe();
  void RollDone(const JackpotPlay& play, const JackpotPlay::Spin& spin);
  Routine HideRewardSoon();
  void SetRolling(bool on);

  void ActivePanelReward(bool on) { _panelReward->SetActive(on); }
  void ActivePanelRewardJP(bool on) { _panelRewardJP->SetActive(on); }
  void OnClickInfo() { ShowInfoContent(Translate("lb_info_jp")); }
  void OnClickAddChip() { Open<UIShopChipJP>(); }
  void OnClickLeaderBoard();
  void Add10Chip() { Player::Instance->SetChipJP(Player::Instance->ChipJP() + 10); }

  // From left to right, matching the three symbols of a spin by index; they also stop in this
  // order.
  std::array<Ref<ColumnItemJackpot>, 3> reels;
  Ref<engine::Object> _panelLock, _panelReward, _panelRewardJP, _fxRollJP, _pig;
  Ref<UIResourceItem> _reward;
  Ref<engine::Label> _txtCashRewardJP, _txtNotiRewardJP, _txtChipJP, _txtCashJP;
  Ref<engine::Animator> cabinet;  // its lever and lamps
  Clip _clipButton, _clipRolling, _clipRolling10, _clipRollDone, _clipJackpot, clipStop;
  // UpdateCashJP restarts the first, and Roll stops the second before it touches the reels.
  engine::RoutineHandle following, breathing;
  // True from the start of Play to its end, which is also the time in which OnDisabled has to
  // release the counters.
  bool IsRolling = false;
};

// The window opens with the pot's amount, or not at all.
static void OpenPopupJackpot() {
  // Also serves as the failure reply of both the login and the request, so the waiting canvas goes
  // away whichever of them fails.
  const auto stopWaiting = [] { WaitingCanvas::Instance()->Hide(); };
  const auto open = [=] {
    Open<UIJackpot>();
    stopWaiting();
  };
  WaitingCanvas::Instance()->Show(10);
  // The controller stands as the owner of the reply, because the window does not exist yet.
  Context::LoginServer({&Machine(), [=] { Machine().GetCashJPRequest(open, stopWaiting); }}, stopWaiting);
}

static const RegisteredWindow<UIJackpot> registered{"UI/02 UIJackpot/UIJackPot", {.opener = OpenPopupJackpot}};
static const HomeEntry entry{{.name = "Jackpot",
                              .place = EHomePlace::Activities,
                              .order = 42,
                              .icon = "events/jackpot/pig",
                              .title = "title_jackpot",
                              .open = OpenPopupJackpot,
                              .isWaiting = [] { return Player::Instance->ChipJP() > 0; }}};

void UIJackpot::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("_c1", reels[0])("_c2", reels[1])("_c3", reels[2])("_panelLock", _panelLock)("_panelReward", _panelReward);
  f("_reward", _reward)("_panelRewardJP", _panelRewardJP)("_txtCashRewardJP", _txtCashRewardJP);
  f("_txtNotiRewardJP", _txtNotiRewardJP)("_fxRollJP", _fxRollJP)("_txtChipJP", _txtChipJP)("_txtCashJP", _txtCashJP);
  f("_pig", _pig)("cabinet", cabinet)("_clipButton", _clipButton)("_clipRolling", _clipRolling)("clipStop", clipStop);
  f("_clipRolling10", _clipRolling10)("_clipRollDone", _clipRollDone)("_clipJackpot", _clipJackpot);
  f("OnClickRoll", &UIJackpot::OnClickRoll)("OnClickInfo", &UIJackpot::OnClickInfo)("Add10Chip", &UIJackpot::Add10Chip);
  f("OnClickAddChip", &UIJackpot::OnClickAddChip)("OnClickLeaderBoard", &UIJackpot::OnClickLeaderBoard);
  f("ActivePanelReward", &UIJackpot::ActivePanelReward)("ActivePanelRewardJP", &UIJackpot::ActivePanelRewardJP);
}

// The reels get their sprites before anything can roll. Clearing IsBigWin lets FollowPot ask for
// the pot again, and UpdateCashJP shows the amount last heard and starts that routine.
void UIJackpot::Show() {
  UIBase::Show();
  for (const auto& reel : reels) reel->InitInfo(Machine().sprReward);
  Machine().IsBigWin = false;
  UpdateCashJP();
  UpdateChipJP();
  Messages::EVENT_ADD_CHIP.Listen(this, &UIJackpot::UpdateChipJP);
  Machine().ActionUpdateCashJP.Add(this, &UIJackpot::UpdateCashJP);
}

// Closing takes two steps when a prize is on show: the first call hides the prize panel, the next
// one the window. During a roll it does nothing.
void UIJackpot::Hide() {
  if (IsRolling) return;
  _panelReward->IsActive() ? ActivePanelReward(false) : UIBase::Hide();
}

// A window that is disabled in the middle of a roll may not reach the release at the end of Play,
// so the counters are let go here.
void UIJackpot::OnDisabled() {
  if (IsRolling) HeldCounters::Release();
  UIBase::OnDisabled();
}

void UIJackpot::UpdateCashJP() {
  const int pot = Machine().CashJP;
  _txtCashJP->SetText(PotText(pot));
  // The pig grows with the pot, and each bound belongs to the larger size: 1499 gives 0.7, 1500
  // gives 0.8, 2999 gives 0.9 and 3000 gives full size.
  _pig->transform.SetScale(pot < 1500 ? 0.7f : pot < 2500 ? 0.8f : pot < 3000 ? 0.9f : 1);
  // Stopping the old routine keeps a single one running and counts the ten seconds from the latest
  // update, so news from a play also puts off the next question.
  following.Stop();
  following = Run(FollowPot());
}

// After a jackpot the amount that was won stays to be seen.
Routine UIJackpot::FollowPot() {
  while (true) {
    co_await engine::Seconds(TimeUpdateCashJP);
    // The loop goes on while a big win is shown and only leaves out the question, so it needs no
    // restart once the flag is cleared.
    if (!Machine().IsBigWin) Machine().GetCashJPRequest();
  }
}

void UIJackpot::OnClickLeaderBoard() {
  const auto open = [](const DataLeaderBoardJackpot& winners) { Open<UILeaderBoardJackpot>(winners); };
  Context::LoginServer({this, [this, open] { JackpotController::GetLeaderboardJPRequest({this, open}); }});
}

// --- Spins

void UIJackpot::OnClickRoll(int type) {
  if (IsRolling) return;
  SoundManager::PlaySoundFx(_clipButton);
  // A spin costs one chip, so a player with 9 chips can roll once but is sent to the shop when
  // asking for ten.
  if (Player::Instance->ChipJP() < JackpotController::SpinsOf(type)) {
    AskPlayer(Translate("notify_not_enough_chip"), [] { Open<UIShopChipJP>(); });
    return;
  }
  const auto show = [this](const JackpotPlay& play) { Run(Play(play)); };
  Context::LoginServer({this, [this, type, show] { Machine().PlayJPRequest(type, {this, show}); }});
}

// Takes the play by value, since the coroutine runs on long after the reply that passed it by
// reference has returned.
Routine UIJackpot::Play(JackpotPlay play) {
  // Leaves before SetRolling, so an empty play never locks the window.
  if (play.spins.empty()) co_return;
  SetRolling(true);
  ActivePanelReward(false);
  // After a big win the label is left alone here and keeps the amount it had.
  if (!Machine().IsBigWin) UpdateCashJP();
  // Gathers the prizes of all spins for the common list that ends a play of ten.
  PackageList all;
  for (const JackpotPlay::Spin& spin : play.spins) {
    co_await Roll(spin.symbols, play.type);
    RollDone(play, spin);
    all.insert(all.end(), spin.given.begin(), spin.given.end());
  }
  // A single spin leaves its prize panel open, until the player closes it or the next play hides
  // it. Ten spins end with the list of everything won.
  if (play.type == 0) {
    SoundManager::PlaySoundFx(_clipRollDone);
    breathing = Run(Breathe());
  } else {
    // Gives the last prize its full time on screen before the list covers it.
    co_await HideRewardSoon();
    // The jackpot panel is waited for only here, not between spins, so the remaining spins go on
    // while it is open.
    co_await engine::Until([this] { return !_panelRewardJP->IsActive(); });
    Utils::ShowRewardBasePackage(all, {.isShowAnim = false});
    Machine().GetCashJPRequest();
  }
  SetRolling(false);
  // After a jackpot this is the second release of the play, as RollDone has already made one.
  HeldCounters::Release();
}

void UIJackpot::SetRolling(bool on) {
  IsRolling = on;
  _panelLock->SetActive(on);
  _fxRollJP->SetActive(on);
  cabinet->Play(on ? "Pull" : "Win");
}

Routine UIJackpot::Roll(ReelSymbols symbols, int type) {
  // Breathe loops its tweens forever and can leave a symbol at any scale up to 1.15. So the
  // routine is stopped first, lest it start new tweens, then the running ones are killed and the
  // scale is set back to 1.
  breathing.Stop();
  for (size_t i = 0; i < reels.size(); ++i) {
    engine::Transform& result = reels[i]->GetItemReward();
    engine::KillTweens(result.object);
    result.SetScale(1);
    reels[i]->InitReward(symbols[i]);
    reels[i]->ResetInfo();
  }
  SoundManager::PlaySoundFx(type == 0 ? _clipRolling : _clipRolling10);
  // The reels start at 0.1, 1.1 and 2.1 seconds in a single spin, and at 0.1, 0.3 and 0.5 in each
  // of ten.
  const float apart = type == 0 ? 1 : 0.2f;
  Run(Turn(reels[0], 0.1f, type));
  Run(Turn(reels[1], 0.1f + apart, type));
  // Only the third reel is awaited. All three get the same pace and this one has the longest
  // delay, so its end stands for the end of the roll.
  co_await Turn(reels[2], 0.1f + 2 * apart, type);
}

Routine UIJackpot::Turn(Ref<ColumnItemJackpot> reel, float delay, int type) {
  co_await reel->Move(delay, Machine().Pace(type));
  SoundManager::PlaySoundFx(clipStop);
  // The pulse goes up in a quarter of a second and back in another, which leaves the symbol at
  // scale 1. In ten spins it is left out, as the next roll follows at once.
  if (type == 0)
    engine::ScaleTo(reel->GetItemReward(), 1.2f, 0.25f).Ease(EEase::Linear).Loop(2, engine::ELoop::BackAndForth);
}

Routine UIJackpot::Breathe() {
  co_await engine::Seconds(1);  // the last reel's pulse, and as long again
  for (const auto& reel : reels)
    engine::ScaleTo(reel->GetItemReward(), 1.15f, 0.8f)
        .Ease(EEase::Linear)
        .Loop(engine::FOREVER, engine::ELoop::BackAndForth);
}

// Shows the outcome of one spin that has stopped; nothing is granted here. The jackpot is tested
// first, so its own panel takes the place of the ordinary prize panel, and a spin without a prize
// shows neither.
void UIJackpot::RollDone(const JackpotPlay& play, const JackpotPlay::Spin& spin) {
  if (spin.symbols == JACKPOT_SYMBOLS) {
    _txtCashRewardJP->SetText(PotText(play.currentJackPot));
    _txtNotiRewardJP->SetKey("lb_reward_jp", play.totalUser);
    ActivePanelRewardJP(true);
    SoundManager::PlaySoundFx(_clipJackpot);
    // The counters may move now and need not wait for the spins that are left.
    HeldCounters::Release();
  } else if (!spin.given.empty()) {
    ActivePanelReward(true);
    // The panel has room for one reward, so only the first package of the spin appears in it.
    _reward->Init(*spin.given.front());
    // Not awaited, so the next spin already rolls while the prize is still up.
    if (play.type != 0) Run(HideRewardSoon());
  }
}

Routine UIJackpot::HideRewardSoon() {
  co_await engine::Seconds(REWARD_SECONDS);
  ActivePanelReward(false);
}

}  // namespace ZD
