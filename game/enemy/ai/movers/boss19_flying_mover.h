// A heavy plane: it turns on the spot before it flies, and can circle its target. Stopping it tells nobody.
#pragma once

#include "engine/time/tween.h"
#include "game/enemy/ai/movers/enemy_mover.h"

namespace ZD {

class Boss19FlyingMover : public EnemyMover {
 public:
  float radiusCheckPos = 0.5f;  // this near it has arrived
  float distanceAround = 4;
  float margin = 0;  // between its circle and the sides of the screen; 0: the circle may leave the screen
  engine::Ref<engine::Object> bigShadow, smallShadow;  // children: before and after BigPlaneDie

  void Go(const engine::Vec3& position) override;
  void Stop() override;
  void Pause() override { flight.Pause(); }
  void Resume() override { flight.Resume(); }
  void MoveAround();
  void StopMoveAround() { aroundTween.Kill(); }
  void BigPlaneDie() { ShowShadow(false); }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { ShowShadow(true); }
  void OnLateFrame() override;
  void OnDisabled() override { Stop(); }

 private:
  void Fly();
  void ShowShadow(bool big);
  engine::Tween flight, aroundTween;
  engine::Vec3 bigShadowOffset, smallShadowOffset;
};

}  // namespace ZD
