/*
 * Shrinks a bar to the share of hit points left, measured from its size at creation, so repeated
 * changes don't compound.
 */
#include "game/enemy/hits/enemy_hp_bar.h"

#include <algorithm>

#include "engine/render/sprite.h"

namespace ZD {

static const engine::Registered<EnemyHPBar> registered;

void EnemyHPBar::Fields(engine::FieldList& f) { f("fullbar", fullbar); }

void EnemyHPBar::OnCreated() { original = fullbar->Size(); }

void EnemyHPBar::UpdateHp(float currentHp, float hp) {
  fullbar->SetSize({original.x * std::clamp(currentHp / hp, 0.0f, 1.0f), original.y});
}

}  // namespace ZD
