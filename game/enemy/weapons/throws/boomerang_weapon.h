// Throwers of blades that swing out to a side and come to rest near the target. There a blade's OnImpact is raised,
// and its template says what follows.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/enemy/weapons/throws/path_shot_weapon.h"

namespace ZD {

// Fits the animation of a blade into its flight.
struct BladeSpin {
  bool isFixAnimatorSpeedBulletTime = false;
  float timeBase = 1.3f;  // seconds of it that the flight takes

  void Fit(Bullet& blade, float seconds) const;
  void Fields(engine::FieldList& f);
};

// One blade.
class BoomerangWeapon : public PathShotWeapon {
 public:
  float offsetMidX = 0, offsetMidY = 0;  // the middle of its way: aside, and ahead in parts of the throw
  float offsetEndX = 0, offsetEndY = 0;  // its end: aside of the target, and beyond it
  bool isLeft = true;                    // aside is clockwise from the throw, else counter-clockwise
  bool isRandomAreaTarget = false;
  engine::Vec2 offsetRandomTarget;  // how far around the target it may aim
  BladeSpin spin;

  std::vector<engine::Vec3> GetListPosition() const override;
  static engine::Vec2 GetOffset(engine::Vec2 start, engine::Vec2 end, bool isLeft);  // a unit to that side
  void Fields(engine::FieldList& f) override;

 protected:
  void SendOff(Bullet& bullet, engine::Tween flight, float seconds) override;
};

// Rows and columns of blades that end in a block around the target. The outer columns swing out furthest.
class NBoomerangWeapon : public ThrowWeapon {
 public:
  int row = 1, column = 1;
  float distance_row = 1, distance_column = 1;           // in the block
  float offsetMidX = 0, offsetMidY = 0, offsetEndY = 0;  // as for one blade
  bool isShottingLeft = false;                           // from which side the columns count
  bool isFollowTarget = false;                           // aims each blade anew
  float timeDelayColumn = 0, timeDelayRow = 1;           // after each
  float timeDelayRow_Outside_Inside = 0;                 // the columns beside the middle wait so long, outer ones less
  float timeDelayEndRow = 0.3f;                          // each row flies so much longer than the one before
  std::vector<engine::Curve> animationCurves;            // one a row; the last serves those that lack theirs
  bool isUsePrefabBulletCustom = false, isUsePosCustom = false;
  std::vector<engine::Ref<engine::Object>> PrefabBulletCustom;  // one a row
  std::vector<engine::Ref<engine::Object>> posShot;             // one a blade, row by row
  BladeSpin spin;

  using Weapon::Attack;
  void Attack() override;  // nothing while it throws

  engine::Vec2 GetPositionStart(int inRow, int inColumn) const;
  engine::Vec2 GetPositionEnd(engine::Vec2 target, int inRow, int inColumn) const;
  engine::Vec2 GetPositionMid(engine::Vec2 start, engine::Vec2 end, int inColumn) const;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Volley();
  void Throw(engine::Vec2 target, int inRow, int inColumn);
  float FromMiddle(int inColumn) const { return static_cast<float>(2 * inColumn - column + 1) / 2; }

  engine::RoutineHandle volley;
  float timeMove = 0;  // of its first blade, which sets the pace for all
};

}  // namespace ZD
