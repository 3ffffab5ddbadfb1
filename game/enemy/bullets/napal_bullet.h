// A burning glob. Its weapon lets it swell as it rises; toward the end of its way it sinks back to its own size. What
// it leaves there is its template's matter.
#pragma once

#include "engine/time/tween.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

class NapalBullet : public EnemyBullet {
 public:
  engine::Event<> OnDespawn;
  bool dropdown = false;  // it keeps its size

  void PlayFx() override {}
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  engine::Tween sinking;
};

}  // namespace ZD
