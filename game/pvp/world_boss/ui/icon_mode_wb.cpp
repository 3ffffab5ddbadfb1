// The world boss's card on the page of modes.
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/ranking/icon_mode.h"
#include "game/online/context.h"
#include "game/profile/messages.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"
#include "game/pvp/world_boss/ui/ui_world_boss_controller.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

// Adds nothing to its base, but gives the window a type of its own, by which it is registered and
// found.
class UIInfoModeWB : public UIGameModeInfoPopup {};

static void ShowRules() {
  if (auto* popup = GetUI<UIInfoModeWB>()) popup->ShowData(EModeGamePlay::WORLD_BOSS);
}

// Shows the season's time, plays and tickets, and leads to the battle, the ranking and the ticket
// offer. It holds no numbers itself: each message makes it read them again from the controller.
// Until a season has been accepted, InitInfo and UpdateTicket return at once and the placeholders
// stay.
class IconModeWB : public IconMode {
 public:
  void Fields(engine::FieldList& f) override {
    IconMode::Fields(f);
    f("_txtTimeSeason", _txtTimeSeason)("_txtCountPlay", _txtCountPlay)("_TxtCountTicket", _TxtCountTicket);
    f("_noti", _noti)("play", play)("beaten", beaten);
    f("OpenUIPlayWB", &IconModeWB::OpenUIPlayWB)("OpenUITopScoreWB", &IconModeWB::OpenUITopScoreWB);
    f("AddTicket", &IconModeWB::AddTicket)("Add5Ticket", &IconModeWB::Add5Ticket);
    f("ResetDaily", &IconModeWB::ResetDaily);
  }

  // It listens also while its page is out of sight.
  void OnStarted() override {
    _txtCountPlay->SetKey("tit_count_play_wb", "--/--");
    _txtTimeSeason->SetText("-------");
    _TxtCountTicket->SetText("---");
    // The season may have been loaded before this card started, and then its message has already
    // gone by. If not, this call does nothing and the message brings the numbers later.
    InitInfo();
    Messages::EVENT_LOAD_DATA_WB_SUCCSESS.Listen(this, &IconModeWB::InitInfo);
    Messages::EVENT_RESET_DAILY.Listen(this, &IconModeWB::InitInfo);
    Messages::EVENT_CHANGE_TIME_WB.Listen(this, &IconModeWB::UpdateTime);
    Messages::EVENT_CHANGE_TICKET_WB.Listen(this, &IconModeWB::UpdateTicket);
    // The plays shown include the VIP bonus, so they change with the level.
    VipController::Current().ActionChangeVipLevel.Add(this, &IconModeWB::InitInfo);
  }
  void OnEnabled() override {
    IconMode::OnEnabled();
    // The hit points may have fallen since the page was last open, so they are asked for each
    // time.
    AskForBoss();
  }

 private:
  static WorldBossController& Season() { return WorldBossController::Current(); }

  std::string WhyLocked() const override {
    return MapController::Current().WhyLocked(GameConfigManager::ZONE_UNLOCK_WB);
  }

  void InitInfo() {
    if (!Season().IsLoaded()) return;
    _txtCountPlay->SetKey("tit_count_play_wb", Season().GetCountPlayReal());
    UpdateTicket();
    UpdateTime();
    AskForBoss();
  }
  // One that has fallen calls nobody until the next season.
  void AskForBoss() {
    if (!Season().IsLoaded() || !UIWorldBossController::IsUnlocked()) return;
    // Exactly one of the two objects is on after an answer; 0 hit points show the beaten one.
    // Without an answer both stay as they were.
    const auto show = [this](float hp) {
      play->SetActive(hp > 0);
      beaten->SetActive(hp <= 0);
    };
    Season().GetHpRequest({this, show}, false);
  }
  void UpdateTicket() {
    if (!Season().IsLoaded()) return;
    _TxtCountTicket->SetText(std::to_string(Season().GetCountTicket()));
    // The dot needs all three conditions: 3 tickets with no plays left do not light it.
    _noti->Set(UIWorldBossController::IsUnlocked() && Season().GetCountTicket() > 0 && Season().GetCountPlayReal() > 0);
  }
  void UpdateTime() { _txtTimeSeason->SetText(Season().GetTimeRemain()); }

  // Goes by the last answer and not by IsLoaded, which stays true once a season has been accepted.
  // No answer yet is blamed on the network, a refused one announces that the mode is still to
  // come.
  static bool HasSeasonOrTell() {
    const std::optional<InfoWorldBoss>& info = Season().Info();
    if (!info)
      ToastManager::ShowKey("lb_check_network");
    else if (!info->IsOpen())
      TellWarning("lb_coming_soon");
    return info && info->IsOpen();
  }

  void ShowInfo() override { ShowRules(); }
  // Logs in first and opens the battle's window from the reply, unlike the ranking and the
  // tickets, which rely on the season already received.
  void OpenUIPlayWB() { Context::LoginServer({this, UIWorldBossController::OpenUIPlayWorldBoss}); }
  void OpenUITopScoreWB() {
    if (HasSeasonOrTell()) UIWorldBossController::OpenUIRankingWorldBoss();
  }
  void AddTicket() {
    if (HasSeasonOrTell()) UIWorldBossController::AddTicket();
  }

  static bool MayCheat() { return GameManager::IsTesterVarlok() && Season().IsLoaded(); }
  void Add5Ticket() {
    // Adds five to the tickets held, because SetCountTicket takes a difference and not a total.
    if (MayCheat()) Season().SetCountTicket(5);
  }
  void ResetDaily() {
    // The card needs no refresh here, since ResetDaily sends the message that InitInfo listens to.
    if (MayCheat()) Season().ResetDaily();
  }

  engine::Ref<engine::Label> _txtTimeSeason, _txtCountPlay, _TxtCountTicket;
  engine::Ref<NotifyDot> _noti;              // a battle can be had
  engine::Ref<engine::Object> play, beaten;  // one in place of the other
};

static const engine::Registered<IconModeWB> registered;
static const RegisteredWindow<UIInfoModeWB> registeredRules{"UI/07 UIWorldBoss/UIInfoModeWB", {.sample = ShowRules}};

}  // namespace ZD
