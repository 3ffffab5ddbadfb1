#include "game/battle_ui/hp_bar.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/render/text.h"
#include "engine/ui/rect.h"
#include "game/core/utils/amount_text.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<HPBar> registered;

constexpr float LOW = 0.3f;  // of all hit points

void HPBar::Fields(engine::FieldList& f) {
  EnemyHPBar::Fields(f);
  f("cachedUnit", cachedUnit)("labelCurrentHp", labelCurrentHp)("lowPicture", lowPicture);
  f("isUseImage", isUseImage)("imgHpBar", imgHpBar);
}

void HPBar::OnCreated() {
  if (!cachedUnit) cachedUnit = object.GetInParents<GameUnit>();
  offset = transform.LocalPosition();
  if (isUseImage) {
    originalWidth = imgHpBar->Width();
  } else {
    EnemyHPBar::OnCreated();
    goodPicture = fullbar->picture;
  }
}

void HPBar::SetTargetUnit(GameUnit& unit) {
  cachedUnit = unit;
  ShowHp();
}

void HPBar::HideNumber() { labelCurrentHp->object.SetActive(false); }

// Below its unit it is carried along, and goes when that does.
void HPBar::OnLateFrame() {
  if (!cachedUnit || !cachedUnit->IsInitialize) return;
  if (!object.IsBelow(cachedUnit->object))
    transform.SetPosition(engine::Vec2(cachedUnit->transform.Position()) + offset);
  ShowHp();
}

void HPBar::ShowHp() {
  const float hp = std::max(0.0f, cachedUnit->CurrentHp()), full = cachedUnit->HP();
  if (hp == shownHp && full == shownFull) return;
  shownHp = hp;
  shownFull = full;
  labelCurrentHp->SetText(AmountText(hp));
  if (isUseImage) return imgHpBar->SetWidth(originalWidth * std::min(hp / full, 1.0f));
  UpdateHp(hp, full);
  fullbar->picture = hp > LOW * full ? goodPicture : lowPicture;
}

}  // namespace ZD
