// A ball that hops along a line and blasts each spot that it lands on. Its skill says the hops, then calls Setup and
// ShotBullet. After the last one OnImpact is raised, and its template says what follows.
#pragma once

#include <string>
#include <vector>

#include "engine/time/curve.h"
#include "engine/time/path.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/no_weapon_enemy_bullet.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class BouncingBulletNew : public NoWeaponEnemyBullet {
 public:
  engine::Ref<engine::Animator> anim;
  std::string animationName;  // of a second: it is fitted to each hop
  engine::Vec2 dirToFire{0, 1};
  int bounceNumb = 0;
  std::vector<float> bounceDistances;  // of each landing, from the start
  std::vector<float> bouceHeights;     // of each hop, in parts of that; one up or down the screen shows none
  std::vector<float> overlapRadius;    // of each blast
  engine::Curve bulletMoveCurve;
  bool dealDamageAoe = false;
  float bouncingExploseDamage = 0;
  engine::Ref<engine::Object> fxBouncingExplose, fxGroundMark;
  float bouncingFxStartScale = 1;  // for each unit of the radius

  using Bullet::Setup;
  void Setup(GameUnit* owner, float maxDistance, const engine::Vec3& startPosition, float bulletDamage,
             float speed) override;
  void ShotBullet() { Run(Hop()); }
  engine::Waypoints GetPath(int hop) const { return {jumpPos.at(hop), bouncePos.at(hop)}; }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Hop();
  void Blast(engine::Vec2 place, float radius);
  std::vector<engine::Vec2> jumpPos, bouncePos;  // the top of each hop, and its end
};

}  // namespace ZD
