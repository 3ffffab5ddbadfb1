// A whirlwind that wanders along a zigzag or a spiral, and what draws units toward its middle.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/layers.h"
#include "engine/time/curve.h"
#include "engine/time/path.h"
#include "engine/time/routine.h"
#include "game/units/unit_types.h"

namespace engine {
class CircleCollider;
}

namespace ZD {

class EnvirmentDamageByTime;

class TornadoPullingEffect : public engine::Component {
 public:
  bool pullPlayer = false;
  float pullForce = 0;  // units a second
  std::vector<EEnemyType> effectedEnemyType;
  engine::LayerMask blockLayer;  // nobody is drawn through these

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;
};

class TornadoEffect : public engine::Component {
 public:
  enum class EMoveType { circle, ziczac };

  engine::Ref<engine::CircleCollider> effectCollider, damageCollider;
  engine::Ref<TornadoPullingEffect> pullingEffect;
  engine::Ref<EnvirmentDamageByTime> damageZone;
  EMoveType moveType = EMoveType::ziczac;
  float moveSpeed = 3;
  engine::Vec3 endPos;                               // from where it stands; the middle of a spiral
  float startDrawDistance = 1, endDrawDistance = 4;  // how wide a zigzag is
  float deltaY = 0.3f, deltaYMultiple = 1.2f;        // its first step onward, and how steps grow
  int circlePoint = 8;                               // points in each turn of a spiral
  engine::Curve speedCurve;
  engine::EPath pathType = engine::EPath::Straight;
  float fadeTime = 0;
  std::vector<engine::Vec3> posToGo;

  void GetPosToGo();
  void StartMove();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override;

 private:
  void LayZigzag(float backward);
  void LaySpiral(float backward);
  void SetHarmful(bool on);
  engine::Routine Travel();
};

}  // namespace ZD
