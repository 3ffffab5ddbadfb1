// The spider's eye: two lines close, then a beam creeps after the vehicle and leaves burning patches where it ends.
#pragma once

#include "game/enemy/weapons/boss_gun_controller.h"

namespace engine {
class LineRenderer;
}

namespace ZD {

class AimingByQuorr;
class Boss14ControllerLaserAlert;

class Boss14Skill4Laser : public Boss13GunController {
 public:
  engine::Ref<Boss14ControllerLaserAlert> Alert;
  engine::Ref<engine::Object> StartPos, EndPos, StartFx, EndFx;
  engine::Ref<engine::LineRenderer> LineLaser;
  float Speed = 1;  // the share of the way to the target that its end covers in a second
  float TimeFireSkill = 3, TimeBetweenFire = 0.5f;
  float TimeExist = 3;      // of a patch
  engine::LayerMask layer;  // what stops the beam
  float offsetFix = 1;      // patches lie so far before that

  using Weapon::Attack;
  void Attack() override;
  void ShotNewAttackFromAlert();
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  engine::Routine LayPatches();
  engine::Routine BurnOut();
  void ShowBeam(bool on);
  void Cast(const engine::Vec3& aimed);

  bool CheckShot = false;
  engine::Vec2 setBack;
};

class Boss14ControllerLaserAlert : public engine::Component {
 public:
  engine::Ref<engine::Object> LineLaser1, LineLaser2;
  float offsetAngle = 30, SpeedRotate = 2;  // of each line
  engine::Ref<Boss14Skill4Laser> controllerSkill;
  engine::Ref<AimingByQuorr> Aiming;  // switched on for the beam
  bool controller = false;            // asks for a warning

  engine::Routine AlertPhase2();  // the short way to the beam: after a second
  void Cancel();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { ShowLines(false); }
  void OnFrame() override;

 private:
  void SetAngle(float open);
  void HideLaser();
  void ShowLines(bool show);

  bool rotateCheck = false;
  float tempOffset = 0;  // degrees closed so far
};

}  // namespace ZD
