/*
 * Shows how many boss plays the day still has and leads the player to the map of stages. LoadData
 * redraws the card from the controller's state whenever something that state depends on changes. A
 * press runs through a chain: login first, then the lock, then the player's name, and only then
 * the window. A small dot elsewhere asks the same controller whether a play is waiting.
 */
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/boss/boss_plays.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/modes/boss/popup_progress_mode_boss.h"
#include "game/modes/ranking/icon_mode.h"
#include "game/online/context.h"
#include "game/online/name/change_name_controller.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/home/icon_notify.h"
#include "game/ui/window.h"

namespace ZD {

// The card of boss mode: the day's plays, and the way to its stages.
class IconModeBoss : public IconMode {
 public:
  void Fields(engine::FieldList& f) override {
    IconMode::Fields(f);
    f("btnPlay", btnPlay)("btnOff", btnOff)("lbTimeCounterBattle", lbTimeCounterBattle)("Play", &IconModeBoss::Play);
  }

  void OnCreated() override {
    IconMode::OnCreated();
    // The text and the buttons depend on the day's counters, on the login and on the VIP level, so
    // a change in one of them redraws the card.
    ModeBossController::Current().OnResetModeBoss.Add(this, &IconModeBoss::LoadData);
    TimerSystem::Instance->OnLoginSuccess.Add(this, &IconModeBoss::LoadData);
    VipController::Current().ActionChangeVipLevel.Add(this, &IconModeBoss::LoadData);
  }

  void OnEnabled() override {
    IconMode::OnEnabled();
    LoadData();
  }

 private:
  // An empty answer means unlocked; PlayBossModeSuccess relies on that.
  std::string WhyLocked() const override {
    if (ModeBossController::IsUnlockModeBoss()) return {};
    return engine::Translate("message_can_play_mode_boss", GameConfigManager::ZONE_UNLOCK_MODE_BOSS);
  }
  void OnChangeLanguage() override { LoadData(); }

  void LoadData() {
    // Before login the plays are unknown: isOver is then false without asking NextBossPlay, so the
    // card shows no text but keeps its play button, which starts the login.
    const bool isKnown = TimerSystem::IsLoginServerSuccess(), isOver = isKnown && NextBossPlay() == EBossPlay::None;
    lbTimeCounterBattle->SetText(isKnown ? BossPlaysText() : "");
    btnPlay->SetActive(!isOver);
    btnOff->SetActive(isOver);
  }

  void Play() {
    Context::LoginServer({this, [this] { PlayBossModeSuccess(); }});
  }

  void PlayBossModeSuccess() {
    if (const std::string why = WhyLocked(); !why.empty()) return TellLocked(why);
    // When the name popup takes over, its callback starts again from Play, so login and lock are
    // checked anew.
    if (ChangeNameController::ShowPopupChangeNameBeforeOpenModeOnline({this, [this] { Play(); }})) return;
    if (!FindOpen<PopupProgressModeBoss>()) Open<PopupProgressModeBoss>();
  }

  engine::Ref<engine::Object> btnPlay, btnOff;
  engine::Ref<engine::Label> lbTimeCounterBattle;
};

struct IconNotifyModeBoss : IconNotify<IconNotifyModeBoss> {
  static bool IsWaiting() { return ModeBossController::Current().IsWaiting(); }
};

static const engine::Registered<IconModeBoss> registered;
static const engine::Registered<IconNotifyModeBoss> registeredDot;

}  // namespace ZD
