#include "game/battle_ui/ui_hp_boss_bar.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/core/game_mode.h"
#include "game/core/utils/percent_text.h"
#include "game/events/season/event_generaity_context.h"
#include "game/units/battle_targets.h"
#include "game/units/boss/boss.h"

namespace ZD {

static const engine::Registered<UIHPBossBar> registered;

static void TellEvent(float percentLeft) {
  const auto& vehicle = BattleTargets::Current().Vehicle;
  if (vehicle && IsMode(EModeGamePlay::EVENT_BOSS))
    Season().boss.UpdateHpBoss(percentLeft, vehicle->transform.Position());
}

void UIHPBossBar::Fields(engine::FieldList& f) {
  f("PreviousHPBar", PreviousHPBar)("CurrentHPBar", CurrentHPBar)("Speed", Speed);
  f("MinLength", MinLength)("MaxLength", MaxLength)("percentText", percentText);
}

void UIHPBossBar::ShowHPBar() {
  TotalHP = 0;
  if (worldBoss.boss) {
    TotalHP = worldBoss.maxHp;
    worldBoss.boss->OnHpBossChanged.Add(this, &UIHPBossBar::OnHpChange);
    ShowPercent();
  } else {
    std::erase_if(Bosses, [](const auto& boss) { return !boss; });
    for (const auto& boss : Bosses) {
      TotalHP += boss->BossHp();
      boss->OnHpBossChanged.Add(this, &UIHPBossBar::OnHpChange);
      boss->OnUnitDie.Add(this, &UIHPBossBar::OnABossDie);
    }
  }
  const float length = worldBoss.boss ? Length() : MaxLength;
  PreviousHPBar->SetWidth(length);
  CurrentHPBar->SetWidth(length);
}

float UIHPBossBar::CurrentHP() const {
  if (worldBoss.boss) return worldBoss.currentHp();
  float hp = 0;
  for (const auto& boss : Bosses)
    if (boss) hp += boss->BossCurrentHp();
  return hp;
}

void UIHPBossBar::ShowPercent() { percentText->SetText(Utils::GetPercent(0.00001f, CurrentHP(), TotalHP)); }

void UIHPBossBar::OnHpChange() {
  const float length = Length(), behind = PreviousHPBar->Width();
  CurrentHPBar->SetWidth(length);
  hpBarTween.Kill();
  if (TotalHP > 0) TellEvent(CurrentHP() / TotalHP * 100);
  if (worldBoss.boss) ShowPercent();
  if (worldBoss.boss && std::exchange(firstTime, false)) return PreviousHPBar->SetWidth(length);
  hpBarTween = engine::Vary(this, behind, length, engine::AtSpeed(Speed + (behind - length) / TotalHP * 200),
                            [this](float width) { PreviousHPBar->SetWidth(width); })
                   .Ease(engine::EEase::Linear);
}

void UIHPBossBar::OnABossDie(GameUnit& unit) {
  Boss& boss = static_cast<Boss&>(unit);
  boss.OnHpBossChanged.Remove(this, &UIHPBossBar::OnHpChange);
  boss.OnUnitDie.Remove(this, &UIHPBossBar::OnABossDie);
  std::erase(Bosses, &boss);
  if (!Bosses.empty()) return;
  object.SetActive(false);
  TellEvent(0);
}

}  // namespace ZD
