#include "game/modes/boss/ui_level_select_map_boss.h"

#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/modes/boss/boss_missions.h"
#include "game/modes/boss/boss_plays.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/modes/ranking/icon_mode.h"
#include "game/services/ads/ads_manager.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static const RegisteredWindow<UILevelSelectMapBoss> registered{"BossMode/Stage",
                                                               {.sample = [] { Open<UILevelSelectMapBoss>(1); }}};

void UILevelSelectMapBoss::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("textTitle", textTitle)("lbEndCounterToday", lbEndCounterToday)("missions", missions);
  f("buttonPlayNormal", buttonPlayNormal)("buttonPlayAds", buttonPlayAds)("buttonEndPlay", buttonEndPlay);
  f("buttonCheat", buttonCheat)("Play", &UILevelSelectMapBoss::Play)("ResetDate", &UILevelSelectMapBoss::ResetDate);
}

void UILevelSelectMapBoss::Show(int level) {
  cachedLevel = level;
  ModeBossController::Current().OnResetModeBoss.Add(this, &UILevelSelectMapBoss::ShowPlays);
  UIBase::Show();
  buttonCheat->SetActive(false);
  textTitle->SetText(Translate("title_boss", level));
  missions->Show(level);
  ShowPlays();
}

void UILevelSelectMapBoss::ShowPlays() {
  const EBossPlay next = NextBossPlay();
  buttonPlayNormal->SetActive(next == EBossPlay::Free);
  buttonPlayAds->SetActive(next == EBossPlay::Ads);
  buttonEndPlay->SetActive(next == EBossPlay::None);
  lbEndCounterToday->SetText(next == EBossPlay::None ? "" : BossPlaysText());
}

void UILevelSelectMapBoss::Play() {
  if (!ModeBossController::HasMap(cachedLevel)) return ShowNotify(Translate("boss_mode_no_map"));
  switch (NextBossPlay()) {
    case EBossPlay::Free:
      return PlayFree();
    case EBossPlay::Ads:
      AskPlayer(Translate("alert_mode_boss_play_by_ads"), engine::Reply<>(this, [this] { PlayAds(); }));
      return;
    case EBossPlay::None:
      return ShowNotify(Translate("notify_end_times_play"));
  }
}

void UILevelSelectMapBoss::PlayFree() {
  if (IconMode::HasNetworkOrTell()) StartBattle();
}

void UILevelSelectMapBoss::PlayAds() {
  if (IconMode::HasNetworkOrTell())
    AdsManager::ShowVideoOrTell({this, [this] { StartBattle(); }}, "video_play_free_boss_mode");
}

void UILevelSelectMapBoss::StartBattle() {
  ModeBossController::Current().SetPlayLevel(cachedLevel);
  IconMode::StartBattle(EModeGamePlay::MODE_BOSS);
  Hide();
}

void UILevelSelectMapBoss::ResetDate() {
  ModeBossController::Current().ResetModeBoss();
  ShowPlays();
}

}  // namespace ZD
