/*
 * Shows the stage's title and redraws the clock whenever the controller raises OnChangeValueTimer.
 * Init draws it once itself, so it doesn't stay blank until the first beat; without a MapModeBoss
 * it reads 00:00.
 */
#include "game/modes/boss/boss_mode_ui.h"

#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/core/utils/time_texts.h"
#include "game/modes/boss/map_mode_boss.h"
#include "game/modes/boss/mode_boss_controller.h"

namespace ZD {

static const engine::Registered<BossModeUI> registered;

void BossModeUI::Fields(engine::FieldList& f) { f("titleBossMode", titleBossMode)("lbTimer", lbTimer); }

void BossModeUI::Init() {
  ModeBossController& mode = ModeBossController::Current();
  mode.OnChangeValueTimer.Add(this, &BossModeUI::ShowTime);
  titleBossMode->SetText(engine::Translate("title_boss", mode.PlayCurrentLevel));
  ShowTime();
}

void BossModeUI::ShowTime() {
  lbTimer->SetText(MapModeBoss::Instance ? Helper::TimeToString(MapModeBoss::Instance->TimePlay()) : "00:00");
}

}  // namespace ZD
