// Its enemy leaps at the target in a bow, and bursts where it lands.
#pragma once

#include "engine/audio/sound.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/zones/mark.h"

namespace engine {
class Animator;
}

namespace ZD {

class BaseBulletAnimation;

class TakeOffSkill : public PerformanceSkill {
 public:
  float minBulletSpeed = 1;              // the share of its speed for no way at all; all of it for its attack range
  float MaxDistanceJump = -1;            // no limit at 0 and below
  float offsetMidX = 0, offsetMidY = 0;  // the bow's middle: so far aside, at that share of the way
  float offsetEndY = 0;                  // beyond the target
  bool reverseRuleSide = false;          // it bows downwards on the screen
  bool isRandomAreaTarget = false;
  engine::Vec2 offsetRandomTarget;  // to both sides
  engine::Curve animationCurve;
  bool FollowPath = false;  // looks where it flies

  engine::Ref<engine::Animator> Anim;                // "Angry", "Jump", "Idle"
  engine::Ref<BaseBulletAnimation> bulletAnimation;  // whose animation...
  bool isFixAnimatorSpeedBulletTime = false;         // ...lasts as long as the jump,
  float timeBase = 2;                                // ...not these seconds
  engine::Ref<engine::SortingGroup> sortingGroup;    // lifted over what stands
  engine::Ref<engine::Object> landingMark;

  DamageRings DamageRadius;
  engine::LayerMask Layers;
  float playerDamageRatio = 1;
  engine::Ref<engine::Object> fxExplosion;
  engine::Vec2 fxExplosionOffset;
  float scaleFxExplosion = 1;
  engine::Asset<engine::Sound> soundAttack;
  engine::Event<> OnExplode;

  void Play() override;
  void Warning(bool show) override;
  void Stop() override;  // without a burst
  void CompleteSkill();  // bursts here and now
  void Explode();
  virtual engine::Waypoints GetListPositon();  // start, middle and end

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 private:
  engine::Vec2 Aim() const;
  void ShowFlight(float seconds, engine::Vec2 landing);
  void Settle();

  engine::Tween takeOffTween;
  Mark mark;
};

}  // namespace ZD
