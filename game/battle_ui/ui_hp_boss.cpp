#include "game/battle_ui/ui_hp_boss.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/rect.h"
#include "game/battle_ui/ui_hp_boss_bar.h"
#include "game/core/game_mode.h"
#include "game/units/boss/boss.h"

namespace ZD {

static const engine::Registered<UIHPBoss> registered;

void UIHPBoss::Fields(engine::FieldList& f) {
  f("Container", Container)("NumberOfCondition", NumberOfCondition)("PositionNormal", PositionNormal);
  f("PositionCondition", PositionCondition)("HPBossBar", HPBossBar);
}

void UIHPBoss::OnCreated() {
  Instance = this;
  HPBossBar->object.SetActive(false);
}

void UIHPBoss::OnDisabled() {
  Instance = nullptr;
  HPBossBar->Bosses.clear();
}

void UIHPBoss::AddBoss(Boss& boss) {
  if (std::ranges::find(HPBossBar->Bosses, &boss) == HPBossBar->Bosses.end()) HPBossBar->Bosses.emplace_back(boss);
}

void UIHPBoss::AddWorldBoss(Boss& boss, float maxHp, std::function<float()> currentHp) {
  HPBossBar->worldBoss = {boss, maxHp, std::move(currentHp)};
}

void UIHPBoss::ShowHPBar() {
  const bool hasMarks = NumberOfCondition && NumberOfCondition->Children().size() > 1;
  Container->SetPosition(hasMarks ? PositionCondition : PositionNormal);
  Run(Show());
}

engine::Routine UIHPBoss::Show() {
  if (IsMode(EModeGamePlay::MODE_BOSS)) co_await engine::Seconds(1);
  if (HPBossBar->worldBoss.boss) co_await engine::Until([this] { return HPBossBar->worldBoss.currentHp() > 0; });
  HPBossBar->ShowHPBar();
  HPBossBar->object.SetActive(true);
}

}  // namespace ZD
