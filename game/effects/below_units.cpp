/*
 * Sorts shots twice: once when they are enabled, against an enemy at their place, and again late
 * in each frame, by the dark. A shot that passes its checks notes the result in own and joins a
 * shared list. Darkness walks that list and gives each shot either shining or its own sorting
 * back.
 */
#include "game/effects/below_units.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "game/core/utils/constant.h"

namespace ZD {

static const engine::Registered<BelowUnits> registered;
static const engine::Registered<Darkness> registeredDarkness;

// The group as which it is drawn among all others.
static engine::SortingGroup* OutermostGroup(const engine::Object& object) {
  engine::SortingGroup* outermost = nullptr;
  // The walk goes on to the root, so the last group found wins; with none the result is null.
  for (const engine::Object* above = &object; above; above = above->Parent())
    if (above->sortingGroup) outermost = above->sortingGroup;
  return outermost;
}

void BelowUnits::Fields(engine::FieldList& f) { f("highest", highest); }

void BelowUnits::OnEnabled() {
  static const engine::LayerMask enemies{Constant::LAYER_ENEMY};
  engine::SortingGroup* group = OutermostGroup(object);
  if (!group || group != object.sortingGroup) return;  // a part of somebody
  if (const engine::Collider* hit = engine::FirstInCircle(transform.Position(), 0.5f, enemies))
    if (const engine::SortingGroup* enemy = OutermostGroup(hit->object)) {
      const int layer = enemy->sorting.layer.Number();
      // With an enemy on Enemy_Flying at order 5, a shot from a lower layer moves there at order
      // 6, if highest allows that layer.
      if (layer > group->sorting.layer.Number() && layer <= highest.Number())
        group->sorting = {enemy->sorting.layer, enemy->sorting.order + 1};
    }
  // Noted after the lift, so that Darkness gives back the lifted sorting.
  own = group->sorting;
  all.push_back(this);
}

void BelowUnits::OnDisabled() { std::erase(all, this); }

void Darkness::Fields(engine::FieldList& f) {
  f.Required("pictures", pictures);
  f("headlights", headlights);
}

bool Darkness::IsDark() const {
  return std::ranges::any_of(pictures, [](const auto& dark) { return dark && dark->IsRunning() && dark->color.a > 0; });
}

void Darkness::OnLateFrame() {
  const bool isDark = IsDark();
  const engine::Vec2 vehicle = transform.Position();
  for (BelowUnits* shot : BelowUnits::all) {
    const bool isLit = (engine::Vec2(shot->transform.Position()) - vehicle).Length() < headlights;
    // The group is there, since OnEnabled lists no shot without one. Exactly headlights away
    // counts as unlit.
    shot->object.sortingGroup->sorting = isDark && !isLit ? shining : shot->own;
  }
}

}  // namespace ZD
