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

// A ball whose every hop is longer and higher and blasts wider than the one before, by its multiple.
struct GrowingHops {
  engine::Ref<BouncingBulletNew> bulletPrefabs;
  int bounceNumb = 5;
  float bouncingDistance = 2, bounceDistanceMultiple = 1.5f;
  float bounceHeight = 2, bouncingHighMultiple = 1.2f;
  float bouncingDamageRadius = 1, overlapRadiusMultiple = 1.2f;
  engine::Curve bulletMoveCurve;
  bool deadlDamageAOE = false;
  float bouncingExplosionDamageMultiple = 1.2f;
  engine::Ref<engine::Object> fxBouncingExplose, fxGroundMark;
  float bouncingFxStartScale = 1;

  void SetOff(GameUnit* owner, const engine::Vec3& from, engine::Vec2 direction, float damage, float speed) const;
  void Fields(engine::FieldList& f);

 private:
  void LoadConfig(BouncingBulletNew& ball) const;
};

}  // namespace ZD
