#include "game/battle_ui/ui_hp_boss_bar.h"

#include "engine/core/object.h"
#include "engine/ui/rect.h"
#include "game/units/boss/boss.h"

namespace ZD {

static const engine::Registered<UIHPBossBar> registered;

void UIHPBossBar::Fields(engine::FieldList& f) {
  f("PreviousHPBar", PreviousHPBar)("CurrentHPBar", CurrentHPBar)("Speed", Speed);
  f("MinLength", MinLength)("MaxLength", MaxLength);
}

void UIHPBossBar::ShowHPBar() {
  TotalHP = 0;
  for (const auto& boss : Bosses) {
    TotalHP += boss->BossHp();
    boss->OnHpBossChanged.Add(this, &UIHPBossBar::OnHpChange);
    boss->OnUnitDie.Add(this, &UIHPBossBar::OnABossDie);
  }
  lengthPerHP = TotalHP > 0 ? (MaxLength - MinLength) / TotalHP : 0;
  PreviousHPBar->SetWidth(MaxLength);
  CurrentHPBar->SetWidth(MaxLength);
}

void UIHPBossBar::OnHpChange() {
  float hp = 0;
  for (const auto& boss : Bosses)
    if (boss) hp += boss->BossCurrentHp();
  const float length = MinLength + lengthPerHP * hp, behind = PreviousHPBar->Width();
  CurrentHPBar->SetWidth(length);
  hpBarTween.Kill();
  hpBarTween = engine::Vary(this, behind, length, engine::AtSpeed(Speed + (behind - length) / TotalHP * 200),
                            [this](float width) { PreviousHPBar->SetWidth(width); })
                   .Ease(engine::EEase::Linear);
}

void UIHPBossBar::OnABossDie(GameUnit& unit) {
  Boss& boss = static_cast<Boss&>(unit);
  boss.OnHpBossChanged.Remove(this, &UIHPBossBar::OnHpChange);
  boss.OnUnitDie.Remove(this, &UIHPBossBar::OnABossDie);
  std::erase(Bosses, &boss);
  if (Bosses.empty()) object.SetActive(false);
}

}  // namespace ZD
