// An armoured bus that never stays: for each attack it crosses the screen on one of its lanes. It stops to fire its
// front guns or those in its roof, and sets down turrets. When the last of these has fallen it opens its rear guns
// too, and rolls rows of barrels down the street. It falls with both groups and the last turret.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/timed_boss.h"

namespace ZD {

class EnemyHitPlayer;
class ParaTrooper;

class Boss2_2 : public TimedBoss {
 public:
  static constexpr int FRONT_GUNS = 0, ROOF_GUNS = 1;  // attacks and their groups
  static constexpr int TURRET = 2, BARRELS = 3;        // attacks without one
  static constexpr int PHASE_1 = 0, PHASE_2 = 1;

  // Templates say Lines, Attack3_2_Box and Attack4ExplosionLine around the place where it is put, and X1 and X2 from
  // the screen's edges; once it has begun they all lie in the world.

  // --- The crossing. As it is drawn it drives to the left.
  engine::Ref<engine::Animator> Anim;
  float X1 = -5, X2 = 5;     // its ends
  std::vector<float> Lines;  // the lanes' y: even ones lead to the left, and barrels come from the first
  float MoveDelay = 1;       // seconds from the warning until it sets off
  engine::Ref<engine::Object> MoveWarningPrefab;
  float MoveWarningOffsetX = 0, MoveWarningOffsetY = 0;  // inside the screen's edge, above the lane
  engine::Ref<engine::Object> TrackMarkPrefab;
  engine::Ref<engine::Object> TrackMarkTransform1, TrackMarkTransform2;  // behind the turret's mount, and without that
  std::vector<engine::Ref<EnemyHitPlayer>> HitPlayers;
  float HitBodyDamage = 50, HitBodyDamageInterval = 1;
  engine::Ref<engine::Object> FxDiePrefab, FxDieTransform;

  // --- Front guns
  int Attack1_Loops = 2;  // bursts
  float Attack1_Rest = 1;
  engine::Ref<engine::Object> Attack1_Transform;  // their mount

  // --- Roof guns
  int Attack2Loops = 3;                               // passes over all of them
  float Attack2Delta_Min = -2, Attack2Delta_Max = 2;  // how far beyond the middle it stops
  engine::Ref<engine::Object> Attack2_Gun_1, Attack2_Gun_2, Attack2_Gun_3, Attack2_Gun_4;  // seen once opened
  engine::Ref<engine::Object> Attack2FXPrefab;                                             // on one about to fire

  // --- Turrets
  engine::Ref<BossPart> BossPart3Prefab;
  engine::Ref<engine::Object> Attack3Transform;  // the mount that brings one, which then stands where its parent was
  int Attack3_Max = 3;
  float Attack3_DeltaMin = 1, Attack3_DeltaMax = 2;
  float Attack3_HP = 10000, Attack3_BulletSpeed = 5, Attack3_BulletDamage = 15;
  float Attack3_1_Rotation_Speed = 180;  // degrees of a sweep
  float Attack3_Rate = 0.15f, Attack3_Loops = 10;
  int Attack3_Unit_Num = 3;  // paratroopers of a drop
  engine::Ref<ParaTrooper> Attack3_2_UnitPrefab;
  float Attack3_2_Height = 3;
  engine::Vec3 Attack3_2_StartOffset;
  engine::Box Attack3_2_Box{{-2, -2}, {2, 2}};
  int Attack3_2_MaxUnitOnMap = 6;  // in the air and landed

  // --- Barrels
  engine::Ref<GameUnit> Attack4_Barel_Prefab;
  float Attack4_Space = 1;                       // between their columns
  engine::Ref<engine::Object> Attack4Transform;  // the door
  float Attack4ExplosionLine = 0;

  Boss2_2() { DeathCount = 3; }

  void Init() override;
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnLateFrame() override;

 protected:
  bool TakeRequest() override;
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  void OnGroupFell(int count) override;
  engine::Routine Dying() override;

 private:
  // boss_2_2.cpp
  void SetUp();
  void HitBody(Enemy* owner, engine::Collider& touched);
  engine::Routine Move(float speed);  // waits for the crossing that runs, and begins the next
  engine::Routine Cross(float speed, float from, float to);
  engine::Routine ShowWarning(float seconds);
  engine::Routine Reach(float beyondMiddle);
  float WayTo(float x) const;  // below 0 when it has passed
  void StopMoving();
  void ResumeMoving();
  void Animate(const char* trigger);
  void ShowTrackMark(bool show);
  engine::Routine FireFrontGuns();
  engine::Routine FireRoofGuns();
  engine::Routine OpenRoof();
  engine::Routine OpenGuns(const char* trigger, float seconds, engine::Ref<engine::Object> one,
                           engine::Ref<engine::Object> other);
  engine::Routine ChargeAndFire(engine::Ref<BossPart> gun);

  // boss_2_2_cargo.cpp
  engine::Routine SetDownTurret();
  engine::Routine DriveOnSoon();
  void CreateAttack3();
  void OnTurretDie(GameUnit& turret);
  engine::Routine WorkTurret();
  engine::Routine FireSeries(float degrees);
  engine::Routine DropParatroopers(engine::Ref<BossPart> turret);
  void Land(ParaTrooper& trooper);
  void Count(GameUnit& soldier);
  void OnUnitDieHandler(GameUnit& soldier);
  engine::Routine RollBarrels();
  void DropBarrel(float x);

  int lineIndex = 0;
  bool MoveRightToLeft = true;
  bool isActive = false;   // a crossing is under way
  bool isOpening = false;  // its roof
  bool attacked = false;   // a request was taken, and its crossing hasn't begun
  engine::Tween moveTweener;
  engine::Ref<engine::Object> moveWarning, trackMark;

  engine::Ref<BossPart> part3;  // the turret that stands
  engine::RoutineHandle attack3Coroutine;
  int attack3Count = 0, attack3_2_MaxUnitOnMapCount = 0;  // turrets so far, soldiers alive
};

}  // namespace ZD
