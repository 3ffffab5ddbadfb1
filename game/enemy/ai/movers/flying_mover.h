// Flies straight over everything, turns to where it goes, and drags a shadow over the ground.
#pragma once

#include "game/enemy/ai/movers/path_mover.h"

namespace ZD {

class FlyingMover : public PathMover {
 public:
  engine::Ref<engine::Object> Transformer;  // the body; its own object unless said
  engine::Ref<engine::Object> shadowPrefab;
  engine::Vec3 shadowOffset{0, -0.2f};
  bool ForceUpdateShadow = false;           // also while it stands still
  bool ForwardToPositionWhenMoving = true;  // turns

  engine::Object* Shadow() const { return shadow.Get(); }

  void Go(const engine::Vec3& position) override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  engine::LifeRef<engine::Object> shadow;

 private:
  void TurnToGoal();
};

}  // namespace ZD
