#include "game/battle_ui/hp_bar.h"

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/render/text.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<HPBar> registered;

constexpr float LOW = 0.3f;  // of all hit points: another picture warns

void HPBar::Fields(engine::FieldList& f) {
  f("cachedUnit", cachedUnit)("fullbar", fullbar)("labelCurrentHp", labelCurrentHp)("lowPicture", lowPicture);
}

void HPBar::OnEnabled() {
  if (!cachedUnit) cachedUnit = object.GetInParents<GameUnit>();
  if (!goodPicture) goodPicture = fullbar->picture;
}

void HPBar::OnLateFrame() {
  if (!cachedUnit || !cachedUnit->IsInitialize) return;
  const float hp = std::max(0.0f, cachedUnit->CurrentHp()), full = cachedUnit->HP();
  if (hp == shownHp && full == shownFull) return;
  shownHp = hp;
  shownFull = full;
  Show(hp, full);
}

void HPBar::Show(float hp, float full) {
  const float share = full > 0 ? std::min(1.0f, hp / full) : 0;
  fullbar->fill = share;
  fullbar->picture = share > LOW ? goodPicture : lowPicture;
  if (labelCurrentHp) labelCurrentHp->SetText(std::to_string(static_cast<int>(std::nearbyint(hp))));
}

}  // namespace ZD
