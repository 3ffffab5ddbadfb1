// A rocket that waits until its launcher lets it go. Then it swerves about, ever faster, turns on the target, and
// breaks into a fan of small ones, which come down where the target was.
#pragma once

#include "engine/core/layers.h"
#include "game/enemy/bullets/rockets/rocket_kinds.h"
#include "game/enemy/bullets/rockets/zig_zag.h"

namespace ZD {

class RocketCollabSoldier : public RocketNewQuorr {
 public:
  struct BreakUp {
    float SpeedPhaseEnd = 5, TimeOfChase = 5;
    engine::LayerMask Layers;  // of TakeDameBullet
    int NumOfBreak = 3;
    float AngleAll = 120, ScaleRocketBreak = 0.5f;
    float TimeWaitBreak = 0.5f, OffsetWaitMini = 0;  // seconds until the pieces show, and before each sets off
    void Fields(engine::FieldList& f);
  };

  engine::Ref<RocketCollabSoldier> RocketBreak;  // a piece
  float maxRadiusTakeDamage = 1;
  engine::Ref<engine::Object> FxTail;  // shown once it is under way
  engine::Ref<engine::Object> TailBurn, PosTail;
  float RotateFxTail = 0;
  engine::Vec3 ScaleFxTail{1, 1, 1};

  // For the launcher, in this order. Its lists of fields take both records: `zigZag.Fields(f)`.
  void SetUpRocket(const ZigZag& how) { zigZag = how; }
  void SetUpRotate(float acceleration, float startAcceleration, const BreakUp& how);
  void PhaseChase2() { Run(Fly()); }  // lets it go

  void TakeDameBullet();  // a blast around it, for its events

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Fly();
  engine::Routine Swerve(ZigZag now);
  engine::Routine Break();
  RocketCollabSoldier& ShedPiece(int number);
  void Chase(float speed, bool follows);

  ZigZag zigZag;
  BreakUp breakUp;
};

}  // namespace ZD
