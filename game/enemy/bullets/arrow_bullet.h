// An arrow that stays in the vehicle for a while, and fades there.
#pragma once

#include <vector>

#include "engine/render/sprite.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace engine {
class Animator;
}

namespace ZD {

class ArrowBullet : public EnemyBullet {
 public:
  float timeFollowPlayer = 1;          // it sticks so long, and lives three times as long at most
  float offsetPlayer = 0;              // from the vehicle's middle, along its flight
  engine::Ref<engine::Animator> anim;  // while it flies
  engine::Ref<engine::SpriteRenderer> icon;
  std::vector<engine::Asset<engine::Picture>> ListRandomSprite;  // one of them while it sticks

  using Bullet::Setup;
  void Setup(float depth, float stuckTime);

  void Hit(GameUnit& unit) override;  // whoever it is
  void Despawn() override;            // or sticks

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnFrame() override;

 private:
  engine::Routine FollowPlayer(engine::Ref<engine::Object> body);
  void PlayAnimRandom();

  engine::Ref<GameUnit> TargetFollow;  // the vehicle, once it is hit
  float TimeExist = 0;
};

}  // namespace ZD
