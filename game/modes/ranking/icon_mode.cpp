#include "game/modes/ranking/icon_mode.h"

#include "engine/language/language.h"
#include "engine/time/format.h"
#include "engine/ui/button.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/network_checker.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

using engine::Translate;

static const engine::Registered<IconMode> registered;

void IconMode::Fields(engine::FieldList& f) {
  f("mode", mode)("buttonInfo", buttonInfo)("buttonLocked", buttonLocked)("season", season);
  f("ComingSoon", &IconMode::ComingSoon);
}

void IconMode::OnCreated() {
  buttonInfo->OnClick.Add(this, &IconMode::ShowInfo);
  buttonLocked->object.SetSiblingIndex(static_cast<int>(object.Children().size()) - 1);  // above what the card adds
  buttonLocked->OnClick.Add(this, [this] { TellLocked(WhyLocked()); });
}

void IconMode::OnEnabled() {
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &IconMode::OnSecond);
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &IconMode::ShowLock);
  GameManager::Instance->OnChangeLanguage.Add(this, &IconMode::OnChangeLanguage);
  ShowLock();
}

void IconMode::OnDisabled() {
  if (!GameManager::Instance || !TimerSystem::Instance) return;  // the game ends
  TimerSystem::Instance->OnChangeValueTimer.Remove(this, &IconMode::OnSecond);
  TimerSystem::Instance->OnChangeValueTimer.Remove(this, &IconMode::ShowLock);
  GameManager::Instance->OnChangeLanguage.Remove(this, &IconMode::OnChangeLanguage);
  RankingAsker::OnDisabled();
}

void IconMode::ShowInfo() { ShowUI_GameModeInfo(mode); }
void IconMode::ComingSoon() { OpenUIComingSoon(); }

void IconMode::ShowLock() {
  const std::string why = WhyLocked();
  buttonLocked->object.SetActive(!why.empty());
  buttonLocked->SetText(why);
  if (season) season->SetActive(why.empty());
}

void IconMode::TellLocked(int zone) { TellLocked(Translate("desc_clear_zone_to_unlock", zone)); }

void IconMode::TellLocked(std::string_view why) {
  TellAndLead(why, [] {
    Openers::BottomBarTabChanged(HomePage::BATTLE);
    Openers::OpenUIProgresstionMap();
  });
}

bool IconMode::HasNetworkOrTell() {
  if (NetworkChecker::HasInternetAvaiableAndUserLogin()) return true;
  ToastManager::ShowKey("lb_check_network");
  return false;
}

void IconMode::StartBattle(EModeGamePlay mode) {
  GameManager& game = *GameManager::Instance;
  game.CurrentPageMainUI = HomePage::EVENT;
  game.CurrentModeGameplay = mode;
  game.PlayBattle();
}

std::string PlaysText(std::string_view key, int used, int most) {
  return engine::Format("{0} {1}/{2}", Translate(key), used, most);
}

}  // namespace ZD
