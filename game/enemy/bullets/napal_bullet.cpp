/*
 * Shrinks the glob to its own size late in its flight, and raises OnDespawn after the other
 * listeners when it ends.
 */
#include "game/enemy/bullets/napal_bullet.h"

#include <utility>

namespace ZD {

static const engine::Registered<NapalBullet> registered;

void NapalBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("OnDespawn", OnDespawn)("dropdown", dropdown);
}

void NapalBullet::OnLateFrame() {
  // Half of the squared distance is about 0.71 of the way: with a limit of 10, it sinks after
  // 7.07.
  if (MaxDistance() <= 0 || dropdown || !sinking.IsDone()) return;
  if (engine::Vec2(transform.Position() - StartPos()).SquaredLength() <= MaxDistance() * MaxDistance() / 2) return;
  sinking = engine::ScaleTo(transform, 1, 1);
}

// Its template hears of it last, while it is still there.
void NapalBullet::Despawn() {
  // A second call would wrap OnDestroy again.
  if (IsOver()) return;
  OnDestroy = [this, told = std::move(OnDestroy)](Bullet& ended) {
    told(ended);
    OnDespawn.Raise();
  };
  EnemyBullet::Despawn();
}

}  // namespace ZD
