// The dice event's window: the prizes, the table with three dice, and its button at home.
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/time/format.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/time_texts.h"
#include "game/events/dice/dice_event_controller.h"
#include "game/events/dice/dice_move.h"
#include "game/events/dice/ui_dice_windows.h"
#include "game/online/context.h"
#include "game/profile/held_counters.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Ref;

static DiceEventController& Dice() { return DiceEventController::Current(); }

// A kind of result, and what it wins.
class UIDiceRewardItem : public engine::Component {
 public:
  TypeResultDice typeResultDice{};

  void Init(const RewardDiceGame& prize, int index) {
    typeResultDice = prize.Type;
    // The text keys count from 1, so the first prize takes desc_dice_reward_1.
    NameReward->SetKey("desc_dice_reward_" + std::to_string(index + 1));
    PackageList rewards = prize.Reward.GetAvaiablePackages();
    // The row shows the packages back to front. Only this local list is turned round, so the table
    // keeps its order.
    std::ranges::reverse(rewards);
    ListRewards->Show(rewards);
  }

  // Present awaits this, so the gifts appear only after the highlight has gone off again.
  engine::Routine WaitForAnimation(float seconds) {
    animationSuccess->SetActive(true);
    co_await engine::Seconds(seconds);
    animationSuccess->SetActive(false);
  }

  void Fields(engine::FieldList& f) override {
    f("NameReward", NameReward)("ListRewards", ListRewards)("animationSuccess", animationSuccess);
  }

 private:
  Ref<engine::Label> NameReward;
  Ref<RewardRow> ListRewards;
  Ref<engine::Object> animationSuccess;
};

// The controller has already taken the dice and given the prize when the animation starts, so this
// window only plays out a settled result. While isRolling is set, a second throw is refused and
// the window won't close.
class UIDiceEvent : public UIBase {
 public:
  void Show() override;
  void Hide() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void CheckNumberOfDice();
  void ShowTime() { textTime->SetText(Dice().ConverTimeEvent()); }
  void CheckCanShowNotifyRewardsBonus();
  void HideWhenOver();
  void RollDice();
  engine::Routine Present(DiceThrow thrown);
  void Block(bool on);

  void ShowPopupBuyDice() {
    Context::LoginServer([] { Open<UIBuyDice>(); });
  }
  void ShowBonusDice() { Open<UIRewardsBonusDice>(); }
  void ShowInfo();
  void TestRate() { ShowInfoContentMini(Tables::dataDiceEvent->TestRandom()); }
  void ClearDataDie() { Dice().ClearDataDie(); }

  Ref<engine::Label> textCurrentDice, textTime;
  Ref<engine::Button> buttonRollDice;
  Ref<engine::Object> rayCastBlocker;
  Ref<NotifyDot> iconNotifyBonus;
  std::vector<Ref<UIDiceRewardItem>> DiceRewards;
  std::vector<Ref<DiceMove>> Dices;
  // The wait is counted from the throw and has to outlast the hop. DiceMove's defaults land within
  // 2.5 seconds, which leaves the faces at rest for at least 2 of the 4.5.
  float timeWaitRollDice = 4.5f, timeAnimationRollSuccess = 3;
  Clip soundThrow, soundWin;
  bool isRolling = false;
};

// What the home button asks and does. The functions are static because the entry needs them while
// no window is open.
struct ButtonDiceEventReady {
  static void ShowDiceEvent() { Open<UIDiceEvent>(); }
  static bool IsShown() { return Dice().IsOpen(); }
  static bool CheckNotice() { return Dice().IsNotice() || Dice().CanShowNotifyRewardsBonus(); }
  static std::string TitleCooldown() { return Helper::TimeToString_HMS_TWO(Dice().CooldownEvent()); }
};

static const engine::Registered<UIDiceRewardItem> registeredRow;
static const RegisteredWindow<UIDiceEvent> registered{"UI/MiniEvent/Dice/UI Mini Event Dice"};
// The home entry reads the controller to know whether to show itself and its dot, so the data is
// loaded by a home step and not by the window.
static const HomeStep load{EHomeStep::LoadDice, [] { Dice().LoadData(); }};
static const HomeEntry entry{{.name = "Dice",
                              .place = EHomePlace::Activities,
                              .order = 32,
                              .icon = "icons/common_Dice",
                              .title = "btn_dice_event",
                              .open = ButtonDiceEventReady::ShowDiceEvent,
                              .needsLogin = true,
                              .isShown = ButtonDiceEventReady::IsShown,
                              .isWaiting = ButtonDiceEventReady::CheckNotice,
                              .timeLeft = ButtonDiceEventReady::TitleCooldown}};

void UIDiceEvent::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("textCurrentDice", textCurrentDice)("textTime", textTime)("buttonRollDice", buttonRollDice);
  f("rayCastBlocker", rayCastBlocker)("iconNotifyBonus", iconNotifyBonus)("DiceRewards", DiceRewards)("Dices", Dices);
  f("timeWaitRollDice", timeWaitRollDice)("timeAnimationRollSuccess", timeAnimationRollSuccess);
  f("soundThrow", soundThrow)("soundWin", soundWin);
  f("RollDice", &UIDiceEvent::RollDice)("ShowPopupBuyDice", &UIDiceEvent::ShowPopupBuyDice);
  f("ShowBonusDice", &UIDiceEvent::ShowBonusDice)("ShowInfo", &UIDiceEvent::ShowInfo);
  f("TestRate", &UIDiceEvent::TestRate)("ClearDataDie", &UIDiceEvent::ClearDataDie);
}

void UIDiceEvent::Show() {
  UIBase::Show();
  const auto& prizes = Tables::dataDiceEvent->PrizeDiceGame;
  // Prize i goes to row i, as far as both lists reach: 6 prizes and 5 rows fill the first 5.
  for (size_t i = 0; i < std::min(prizes.size(), DiceRewards.size()); ++i) DiceRewards[i]->Init(prizes[i], i);
  CheckNumberOfDice();
  CheckCanShowNotifyRewardsBonus();
  ShowTime();
  // Everything was filled in once above. From here on the dice count, the clock and the closing
  // follow these events.
  Messages::Dice.Listen(this, &UIDiceEvent::CheckNumberOfDice);
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &UIDiceEvent::ShowTime);
  Dice().EventChangeState.Add(this, &UIDiceEvent::HideWhenOver);
}

void UIDiceEvent::Hide() {
  // A request to close during a throw is dropped, not kept for later. Present makes up for it by
  // calling HideWhenOver when it is done.
  if (!isRolling) UIBase::Hide();
}

void UIDiceEvent::OnDisabled() {
  // If the window is disabled in mid-throw, Present may not reach its own Block(false), and the
  // back key would stay off and the counters held.
  if (isRolling) Block(false);
  UIBase::OnDisabled();
}

void UIDiceEvent::HideWhenOver() {
  // The event is also raised when a load leaves the state as it was, so the state itself is
  // checked.
  if (!Dice().IsOpen()) Hide();
}

void UIDiceEvent::CheckNumberOfDice() {
  const int owned = Player::Instance->Dice();
  // The second number comes from the table and doesn't limit the first: 12 dice against a table
  // value of 5 show as 12/5.
  textCurrentDice->SetText(engine::Format("{0}/{1}", owned, Tables::dataDiceEvent->MaxDiceReceiveFreeDice));
  buttonRollDice->SetInteractable(owned > 0);
}

void UIDiceEvent::CheckCanShowNotifyRewardsBonus() {
  iconNotifyBonus->Watch([] { return Dice().CanShowNotifyRewardsBonus(); });
}

void UIDiceEvent::ShowInfo() {
  const int most = Tables::dataDiceEvent->MaxDiceReceiveFreeDice;
  ShowInfoContent(engine::Translate("desc_dice_event", Player::Instance->Dice(), most));
}

void UIDiceEvent::RollDice() {
  // Checked before the controller is asked, because asking is what spends the dice. If the
  // controller returns nothing, no animation starts.
  if (isRolling) return;
  if (const auto thrown = Dice().RollDice()) Run(Present(*thrown));
}

// The throw is taken by value because this routine goes on long after RollDice and its local
// result are gone.
engine::Routine UIDiceEvent::Present(DiceThrow thrown) {
  Block(true);
  SoundManager::PlaySoundFx(soundThrow);
  // Die i shows face i. The layout must hold at least as many dice as there are faces, or at()
  // throws.
  for (size_t i = 0; i < thrown.faces.size(); ++i) Dices.at(i)->Run(thrown.faces[i]);
  co_await engine::Seconds(timeWaitRollDice);
  SoundManager::PlaySoundFx(soundWin);
  const auto row = std::ranges::find(DiceRewards, thrown.type, [](auto& one) { return one->typeResultDice; });
  // A result without a row of its own skips the highlight, but its gifts are still shown below.
  if (row != DiceRewards.end()) co_await (*row)->WaitForAnimation(timeAnimationRollSuccess);
  Block(false);
  Utils::ShowRewardBasePackage(thrown.given);
  // This has to come after Block(false), since Hide does nothing while isRolling is set. It closes
  // the window if the event ended during the throw.
  HideWhenOver();
}

// Both ends of a throw, the normal one and the interrupted one, pass through here with false, so
// the held counters are released in either case. The null checks let it work without a blocker in
// the layout or a current UIManager.
void UIDiceEvent::Block(bool on) {
  isRolling = on;
  if (rayCastBlocker) rayCastBlocker->SetActive(on);
  if (UIManager* manager = UIManager::Current()) manager->allowBackKey = !on;
  if (!on) HeldCounters::Release();
}

}  // namespace ZD
