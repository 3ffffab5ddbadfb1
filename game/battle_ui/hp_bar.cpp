#include "game/battle_ui/hp_bar.h"

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/render/text.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<HPBar> registered;

constexpr float LOW = 0.3f;  // of all hit points

void HPBar::Fields(engine::FieldList& f) {
  EnemyHPBar::Fields(f);
  f("cachedUnit", cachedUnit)("labelCurrentHp", labelCurrentHp)("lowPicture", lowPicture);
}

void HPBar::OnCreated() {
  EnemyHPBar::OnCreated();
  if (!cachedUnit) cachedUnit = object.GetInParents<GameUnit>();
  goodPicture = fullbar->picture;
}

void HPBar::OnLateFrame() {
  if (!cachedUnit || !cachedUnit->IsInitialize) return;
  const float hp = std::max(0.0f, cachedUnit->CurrentHp()), full = cachedUnit->HP();
  if (hp == shownHp && full == shownFull) return;
  shownHp = hp;
  shownFull = full;
  UpdateHp(hp, full);
  fullbar->picture = hp > LOW * full ? goodPicture : lowPicture;
  labelCurrentHp->SetText(std::to_string(static_cast<int>(std::nearbyint(hp))));
}

}  // namespace ZD
