/*
 * Draws the road of boss stages as a list with the highest stage on top, and opens a stage or its
 * leaderboard when pressed. Showing the window fills the list and then jumps to the highest open
 * stage. Each row takes its state from the controller in Init and keeps its level and popup for
 * later presses. Two return hooks reopen the map, or the map with the last stage over it, when the
 * player comes home.
 */
#include "game/modes/boss/popup_progress_mode_boss.h"

#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "game/core/scene_switch.h"
#include "game/core/utils/time_texts.h"
#include "game/data/tables/zone_info.h"
#include "game/modes/boss/boss_missions.h"
#include "game/modes/boss/boss_stages.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/modes/boss/ui_level_select_map_boss.h"
#include "game/modes/boss/ui_ranking_boss_mode.h"
#include "game/modes/campaign/road/zone_item_view.h"
#include "game/modes/ranking/icon_mode.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/arrival.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<PopupProgressModeBoss> registered{"BossMode/Stages"};
static const engine::Registered<LineStreetStage> registeredStreet;
static const engine::Registered<StageInfoModeBoss> registeredStage;

static constexpr int STAGES = ModeBossController::MAX_LEVEL_BOSS;
static ModeBossController& Mode() { return ModeBossController::Current(); }

static engine::Routine ReopenMap() {
  Open<PopupProgressModeBoss>();
  co_return;
}
static engine::Routine ReopenStage() {
  Open<PopupProgressModeBoss>();
  // The map gets a frame to open before the stage's window goes on top of it.
  co_await engine::NextFrame();
  const int level = Mode().PlayCurrentLevel;
  // PlayCurrentLevel is -1 when no stage was chosen; then only the map opens.
  if (level >= 1 && Mode().IsUnlockLevel(level, true)) Open<UILevelSelectMapBoss>(level);
}
static const HomeReturn toMap{EUIReturnHome::PopupProgreesMapModeBoss, ReopenMap};
static const HomeReturn toStage{EUIReturnHome::Boss_Mode, ReopenStage};

// --- The map

void PopupProgressModeBoss::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("contentParent", contentParent)("uiToolTips", uiToolTips);
}

void PopupProgressModeBoss::Show() {
  UIBase::Show();
  LoadMap();
  // The list has to be filled before it can jump to a row.
  ScrollMap();
  contentParent->object.Need<engine::Scroll>().OnScroll.Add(this, &PopupProgressModeBoss::HideToolTips);
}

void PopupProgressModeBoss::LoadMap() {
  // Rows count from 0 and stages run downwards: row 0 is stage 52 and row 51 is stage 1.
  contentParent->Show<StageInfoModeBoss>(STAGES,
                                         [this](StageInfoModeBoss& stage, int i) { stage.Init(*this, STAGES - i); });
}

void PopupProgressModeBoss::ScrollMap() {
  const float aboveMiddle = contentParent->object.Need<engine::Rect>().Height() * 0.4f;
  // The same reversal as in LoadMap: stage 10 is at row 42. Once all are won the mark is 53, which
  // would give row -1, so it is held at 0.
  contentParent->JumpTo(std::max(STAGES - Mode().GetMaxUnlockLevel(), 0), aboveMiddle);
}

void PopupProgressModeBoss::ShowTooltip(float x, float y, TitleMissionModeBoss_Home& mission,
                                        const BasePackage& reward) {
  uiToolTips->Show(x, y, mission, reward);
}

void PopupProgressModeBoss::HideToolTips() { uiToolTips->Hide(); }
bool PopupProgressModeBoss::IsActiveToolTip() const { return uiToolTips->IsActive(); }

// --- A stage

void LineStreetStage::Fields(engine::FieldList& f) { f("lineOn", lineOn)("lineOff", lineOff); }

void LineStreetStage::Init(int level) {
  // The road ignores the campaign's condition, so it can be lit up to a stage that still shows its
  // lock.
  lineOn->SetActive(Mode().IsUnlockLevel(level, false));
  lineOff->SetActive(!lineOn->IsActive());
}

void StageInfoModeBoss::Fields(engine::FieldList& f) {
  f("lbValueLevel", lbValueLevel)("lbBestTimer", lbBestTimer)("noTime", noTime)("iconLock", iconLock);
  f("missions", missions)("street", street)("zone", zone)("Select", &StageInfoModeBoss::Select);
  f("OpenRank", &StageInfoModeBoss::OpenRank);
}

void StageInfoModeBoss::Init(PopupProgressModeBoss& popup, int level) {
  cachedPopup = popup;
  cachedLevel = level;
  object.SetName("Stage" + std::to_string(level));
  // Both the order of stages and the campaign's boss count for the lock.
  const bool isOpen = Mode().IsUnlockLevel(level, true);
  lbValueLevel->SetText(std::to_string(level));
  lbValueLevel->object.SetActive(isOpen);
  iconLock->SetActive(!isOpen);
  const float best = Mode().GetBestMiliSeconds(level);
  // The best time is kept in milliseconds: 65000 becomes 65 seconds.
  lbBestTimer->SetText(Helper::FulllTime_HMS(engine::TimeSpan::FromSeconds(best / 1000.0)));
  lbBestTimer->object.SetActive(best > 0);
  noTime->SetActive(best <= 0);
  for (int i = 0; i < std::ssize(missions); ++i) missions[i]->Init(popup, level, i);
  street->Init(level);
  // Zones count from 1 but this lookup from 0: stage 7 lies in zone 4 and asks for index 3.
  zone->SetZoneInfo(Tables::zoneInfo->GetZoneInfo(DataConfigModeBoss::ConvertZoneInCampaign(level) - 1));
}

void StageInfoModeBoss::Select() {
  cachedPopup->HideToolTips();
  // The reasons are tested from the nearest to the furthest, so the player hears of the previous
  // stage before the campaign. Stage 1 never fails this test, as the highest open stage is at
  // least 1, so the message cannot name stage 0.
  if (!Mode().IsUnlockLevel(cachedLevel, false))
    ShowNotify(engine::Translate("alert_mode_boss_complete_level_previous", cachedLevel - 1));
  else if (!Mode().IsUnlockLevel(cachedLevel, true))
    IconMode::TellLocked(DataConfigModeBoss::GetDescriptionConditionLevel(cachedLevel));
  else if (IconMode::HasNetworkOrTell())
    Open<UILevelSelectMapBoss>(cachedLevel);
}

void StageInfoModeBoss::OpenRank() {
  if (!IconMode::HasNetworkOrTell()) return;
  RequestRanking({.client = &Mode(),
                  .ask = [level = cachedLevel](Reply done, Reply fail) { Mode().GetTopRanking(level, done, fail); },
                  .open =
                      [level = cachedLevel] {
                        // An answer that comes while a ranking window is open does not stack a
                        // second one.
                        if (!FindOpen<UIRankingBossMode>()) Open<UIRankingBossMode>(level);
                      },
                  .retry = [this] { OpenRank(); }});
}

}  // namespace ZD
