// Drones that fly in, make their rounds over the battle, and leave when their time is up.
#pragma once

#include <array>
#include <vector>

#include "engine/time/tween.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

class EditorPointSetup;

// Fires where it looks.
class SingleShotPlayerDrone : public BaseWeapon {
 public:
  void Setup(float damage);
  void Attack() override;
  void Fields(engine::FieldList& f) override;

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override;

 private:
  float maxDistance = 0, speed = 4;
  unsigned shots = 0;
};

// Its nose is its right axis. Each path lies around the place where the drone begins it.
class SkillDrone : public engine::Component {
 public:
  struct Orders {
    float damage = 400, speedDrone = 5, timeExits = 10, attackSpeed = 1;
  };
  void Setup(const Orders& given);
  void MoverPlane(int dir);  // takes off by its first way in for 1, else by its second

  void Fields(engine::FieldList& f) override;

 protected:
  virtual engine::Routine Attack() = 0;  // until it is gone
  void FireGuns();

  Orders orders;

 private:
  using Paths = std::array<engine::Ref<EditorPointSetup>, 2>;

  engine::Routine Fly(int dir);
  engine::Routine MoverLoop(double until);
  engine::Tween FlyAlong(const std::vector<engine::Vec3>& path, float speed);

  std::vector<engine::Ref<SingleShotPlayerDrone>> weaponShot;
  Paths pathStart, pathNextMove, pathOut;
  engine::EPath PathType = engine::EPath::CatmullRom;
  engine::Curve CurveMove;
  float LevelRotate = 0.4f;  // it looks so far ahead, as a share of the path
};

// A skill that sends drones up from points around the vehicle, one after another.
class SquadronSkill : public BaseActiveSkill {
 public:
  void Excute() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override { Follow(); }

 protected:
  void Init() override;
  virtual float GunDamage() const = 0;
  virtual SkillDrone& Spawn(size_t point) = 0;

  std::vector<engine::Ref<engine::Object>> posPlane;
  int quantityPlane = 0;

 private:
  engine::Routine SetupDrone();

  SkillDrone::Orders orders;
  float timeInterval = 0;
};

}  // namespace ZD
