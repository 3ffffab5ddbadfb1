// Squadron: fighters circle over the battle and fire straight ahead.
#include "game/captains/skills/fighter_zaroz.h"

#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/captains/skills/editor_point_setup.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

// --- A gun

void SingleShotPlayerDrone::Fields(engine::FieldList& f) {
  BaseWeapon::Fields(f);
  f("maxDistance", maxDistance)("bulletSpeed", speed);
}

void SingleShotPlayerDrone::Setup(float damage) {
  SetDamage(damage);
  // The tuned speed has its own field and reaches the weapon only through this call, so Setup must
  // come before the first shot.
  SetSpeed(speed);
}

void SingleShotPlayerDrone::Attack() {
  constexpr unsigned SHOTS_A_SOUND = 6;  // of each gun: a squadron fires 60 times a second
  Angle = transform.Angle();
  // The count is raised after the test, so shots 0, 6 and 12 show and the first one is among them.
  if (shots++ % SHOTS_A_SOUND == 0) ShowShot();
  GetBullet(transform.Position(), Angle);
}

BaseBullet& SingleShotPlayerDrone::GetBullet(const engine::Vec3& place, float angle) {
  return Skills::Shoot(*prefBullet, place, angle, Damage(), BulletSpeed(), maxDistance);
}

// --- A drone

void SkillDrone::Fields(engine::FieldList& f) {
  f("weaponShot", weaponShot)("PathType", PathType)("CurveMove", CurveMove)("LevelRotate", LevelRotate);
  f.Required("PathStart1", pathStart[0]).Required("PathStart2", pathStart[1]);
  f.Required("PathNextMove1", pathNextMove[0]).Required("PathNextMove2", pathNextMove[1]);
  f.Required("PathOut1", pathOut[0]).Required("PathOut2", pathOut[1]);
}

void SkillDrone::Setup(const Orders& given) {
  orders = given;
  // Hands the damage on to the guns; the other orders are read by the routines, so this must come
  // before MoverPlane.
  for (const auto& gun : weaponShot) gun->Setup(orders.damage);
}

void SkillDrone::MoverPlane(int dir) {
  // Flying and firing run side by side, and the drone also shoots on its way in and out. Fly is
  // the one that ends, by despawning the drone.
  Run(Fly(dir));
  Run(Attack());
}

void SkillDrone::FireGuns() {
  for (const auto& gun : weaponShot) gun->Attack();
}

engine::Routine SkillDrone::Fly(int dir) {
  // The clock starts before the way in, so that counts too: of 10 seconds, an entry of 3 leaves 7
  // for the rounds.
  const double until = engine::GameTime() + orders.timeExits;
  co_await FlyAlong(pathStart[dir == 1 ? 0 : 1]->GetPath(), orders.speedDrone);
  co_await MoverLoop(until);
  // One of the two ways out, at random, flown half as fast again: a speed of 5 becomes 7.5.
  co_await FlyAlong(pathOut[engine::RandomInt(0, 2)]->GetPath(), orders.speedDrone * 1.5f);
  Utils::Despawn(object);
}

// It leaves its round only at one point, two before the end.
engine::Routine SkillDrone::MoverLoop(double until) {
  // Asked for only now, after the way in, because the points are laid around where the path's
  // object stands at the time of the call.
  const std::vector<engine::Vec3> round = pathNextMove[engine::RandomInt(0, 2)]->GetPath();
  // A round of 8 points is left at index 6. The cast comes before the subtraction, so a round of
  // fewer than two points gives 0 instead of wrapping to a huge number.
  const int exit = std::max(static_cast<int>(round.size()) - 2, 0);
  // The loop has no end, so killing the tween is what lets Fly go on. Time is checked only at the
  // exit point, and a drone may stay up to about a round longer than ordered.
  co_await FlyAlong(round, orders.speedDrone).Loop(engine::FOREVER).OnWaypoint([this, exit, until](int waypoint) {
    if (waypoint == exit && engine::GameTime() >= until) engine::KillTweens(object);
  });
}

engine::Tween SkillDrone::FlyAlong(const std::vector<engine::Vec3>& path, float speed) {
  return engine::MoveAlong(transform, path, PathType, engine::AtSpeed(speed)).Ease(CurveMove).Facing(LevelRotate);
}

// --- Their skills

void SquadronSkill::Fields(engine::FieldList& f) {
  BaseActiveSkill::Fields(f);
  f.Required("posPlane", posPlane);
}

void SquadronSkill::Init() {
  // Filled by position: damage, speed, time, attack speed. Reordering the fields of Orders would
  // silently mix them up.
  orders = {GunDamage(), Number("MoveSpeed"), Number("TimeExits"), Number("AtkSpeed")};
  timeInterval = Number("TimeInterval");
}

void SquadronSkill::Excute() {
  Init();
  Run(SetupDrone());
}

// Those of the first half of the points take the first way in.
engine::Routine SquadronSkill::SetupDrone() {
  // With no points the loop doesn't start, which also keeps the remainder below from dividing by
  // zero.
  for (int i = 0; i < quantityPlane && !posPlane.empty(); ++i) {
    // More drones than points start over: with 4 points, the drone with index 5 takes point 1.
    const size_t point = i % posPlane.size();
    SkillDrone& drone = Spawn(point);
    drone.Setup(orders);
    // An odd point falls to the second way: of 5 points, 0 and 1 take the first way in, and 2 to 4
    // the second.
    drone.MoverPlane(point < posPlane.size() / 2 ? 1 : 2);
    co_await engine::Seconds(timeInterval);
  }
  object.Destroy();
}

class DroneSkillFighterZaroz : public SkillDrone {
 protected:
  engine::Routine Attack() override {
    for (;;) {
      // attackSpeed is in volleys a second, so 4 means one every 0.25 seconds. The wait comes
      // first, so the drone doesn't fire on the frame it appears.
      co_await engine::Seconds(1 / orders.attackSpeed);
      FireGuns();
    }
  }
};

class CaptainSkillFighterZaroz : public SquadronSkill {
 public:
  void Fields(engine::FieldList& f) override {
    SquadronSkill::Fields(f);
    f.Required("prefDrone", prefDrone);
  }

 protected:
  void Init() override {
    // The base fills the orders and asks GunDamage below for the damage; the number of drones is
    // left to this class, and without it none would fly.
    SquadronSkill::Init();
    quantityPlane = Count("QuantityPlane");
  }
  float GunDamage() const override { return Attack(); }
  SkillDrone& Spawn(size_t point) override { return Utils::Spawn(*prefDrone, posPlane[point]->transform.Position()); }

 private:
  engine::Ref<DroneSkillFighterZaroz> prefDrone;
};

static const engine::Registered<SingleShotPlayerDrone> registeredGun;
static const engine::Registered<DroneSkillFighterZaroz> registeredDrone;
static const engine::Registered<CaptainSkillFighterZaroz> registered;

}  // namespace ZD
