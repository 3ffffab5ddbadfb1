// Soldiers who roll aside, out of the line of fire.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "game/enemy/ai/skills/scripted_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class BaseBulletAnimation;
class DetectPlayer;

class DodgeSkill : public ScriptedSkill {
 public:
  engine::Ref<engine::Animator> Anim;  // "Roll", and "DirectionX": -1 to the right, 1 to the left
  float DistanceRoll = 2, SpeedRoll = 3;
  engine::LayerMask LayerCheckCollision;  // what stops it
  engine::Curve AnimationCurve;
  bool IsFixAnimSpeed = false;  // the animation, of this length, is fitted to the roll
  float TimeAnimBase = 2;
  engine::Ref<engine::Object> GunRenderer;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Vec2 EndPoint(float angle, float length) const;  // before a wall
  float DistanceTo(engine::Vec2 place) const;
  float AngleToTarget() const;
  engine::Routine RollTo(engine::Vec2 end, std::function<bool()> each);
  void ShowGun(bool show) const;
};

// By one of its angles, with the gun put away.
class RollSkill : public DodgeSkill {
 public:
  bool UseRandomDistanceRoll = true;
  float MinDistanceRoll = 1, MaxDistanceRoll = 3;
  float MinDistanceToExecuteRoll = 0.5f;             // where there is less room it stays
  std::vector<int> RollAngles{90, -90};              // from the way to the target
  int RangeAngle = 20;                               // how far it strays from that, to both sides together
  engine::Ref<BaseBulletAnimation> bulletAnimation;  // what is fitted to the roll

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  void Relax() override;
  bool rolls = false;
};

// Where a soldier asks for a roll; his tree answers by the condition NeedSlide.
class SoldierSlideAttackController : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;  // "Attack"
  engine::Ref<DetectPlayer> shootingDetect;
  bool NeedSlide = false;

  bool Shooting() const;  // the vehicle stands where he fires
  void Attack();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { NeedSlide = false; }
};

// To the side with more room, never uphill, and then he is dizzy for a while. Hit in his attack pose, he asks for one.
class RollSkill2 : public DodgeSkill {
 public:
  engine::Ref<SoldierSlideAttackController> controller;
  float timeDelaySlide = 5;               // between two requests
  float speedUp = 0.1f, timeSpeedUp = 2;  // his speed after a roll, and for how long
  bool Reloading = false;                 // he asks for none

  bool Attack() const { return life.attack; }
  void SetAttack(bool on);  // his pose
  static float GetAngleRoll(float dirAngle);

  void Stop() override;
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnEnabled() override { ShowGun(true); }  // in his last life he may have fallen while he reloaded
  void OnDisabled() override;

 private:
  bool MayBegin() const override { return OwnerTarget(); }
  engine::Routine Perform() override;
  void Relax() override;
  void CheckSlide();
  engine::Routine TakePose(bool on);
  engine::Routine IESlideDelay();
  engine::Routine IEPlusSpeed();
  void Recover();

  struct Life {
    bool attack = false, isInPose = false, canSlide = true;
    std::optional<float> cacheSpeed;  // while he is dizzy
    engine::RoutineHandle dizzy;
  };
  Life life;
};

}  // namespace ZD
