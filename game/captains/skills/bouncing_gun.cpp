// Juggling Act: the vehicle sets down guns. Each throws stars of shells that hop outward and burst, and bursts itself.
#include "engine/core/world.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/bullets/slowing_bullets.h"
#include "game/vehicle/summon.h"

namespace ZD {

using engine::Vec2;

// It meets units and walls as the slowing bullets do. One that something stops doesn't burst.
class SkillBouncingGunBullet : public SlowingBullet {
 public:
  // The list is taken by value because the routine outlives the call that starts it; a reference
  // to the caller's temporary would dangle after the first wait. An empty list means no hop, so
  // the shell bursts at the muzzle.
  engine::Routine ShotBulletMove(std::vector<Vec2> landings, float speed, float percentExplode) {
    Throw hop{speed, powerUnit, animationCurve};
    for (const Vec2 landing : landings) {
      co_await hop.Move(transform, transform.Position(), landing);
      // The cut comes after the hop, so the first one runs at full speed. A speed of 10 and a
      // share of 0.2 give 10, 8, 6.4 and so on.
      hop.bulletSpeed -= hop.bulletSpeed * PercentSpeed;
    }
    // percentExplode is a plain factor, not hundredths: a Damage of 10 with a factor of 10 bursts
    // for 100. Only a shell that has made its last hop gets here.
    explosion.Burst(transform.Position(), Damage * percentExplode);
    Despawn();
  }

  void Fields(engine::FieldList& f) override {
    SlowingBullet::Fields(f);
    f("_powerUnit", powerUnit)("animationCurve", animationCurve)("PercentSpeed", PercentSpeed);
    explosion.ListIn(f);
  }

 private:
  float powerUnit = 0.3f;
  engine::Curve animationCurve;
  float PercentSpeed = 0.2f;  // each hop is slower by this share
  Skills::Explosion explosion;
};

class PartskillBouncingGun : public engine::Component {
 public:
  struct Orders {
    int QuantityBullet = 6;
    float moveSpeed = 10, timeExist = 10, damageBullet = 10;
    float percentDmgExplode = 10;  // times that damage, for all bursts
    float timeInterval = 0.3f;
  };

  void SetupParam(const Orders& given) { orders = given; }
  // The shooting starts first, so that its handle can go to StartExist, which ends it. Call
  // SetupParam before this, as both routines read the orders.
  void ExcuteShot() { Run(StartExist(Run(Attack()))); }

  void Fields(engine::FieldList& f) override {
    f("QuantityStep", QuantityStep)("sizeStep", sizeStep)("percentSizeStep", percentSizeStep);
    f.Required("prefBullet", prefBullet).Required("lstPos", lstPos)("OnShot", OnShot);
    explosion.ListIn(f);
  }

 private:
  engine::Routine Attack() {
    // The first volley waits 0.2 seconds longer than the later ones: with an interval of 0.3 they
    // come at about 0.5, 0.8 and 1.1 seconds.
    co_await engine::Seconds(orders.timeInterval + 0.2f);
    for (;;) {
      // A volley is a whole star, fired in one go. The loop around it has no end of its own and
      // relies on StartExist to stop it.
      for (int i = 0; i < orders.QuantityBullet; ++i) Shoot(i);
      OnShot.Raise();
      co_await engine::Seconds(orders.timeInterval);
    }
  }

  void Shoot(int direction) {
    // Directions beyond the last muzzle wrap round: with 4 muzzles, direction 5 uses muzzle 1. The
    // max keeps the remainder from dividing by zero when the list is empty; at() then throws.
    const Vec2 muzzle = lstPos.at(direction % std::max<size_t>(lstPos.size(), 1))->transform.Position();
    SkillBouncingGunBullet& shell = Utils::Spawn(*prefBullet, muzzle);
    shell.SetDamage(orders.damageBullet);
    // The landings are measured from the gun's centre and not from the muzzle, so the first hop
    // also brings the shell from its muzzle onto its ray of the star.
    shell.Run(shell.ShotBulletMove(Landings(Skills::StarAngle(direction, orders.QuantityBullet)), orders.moveSpeed,
                                   orders.percentDmgExplode));
  }

  // Adds up ever shorter hops along one ray. With a length of 3 and a share of 0.2 the hops are 3,
  // 2.4 and 1.92, which puts the landings 3, 5.4 and 7.32 from the centre; the sixth lies about
  // 11.1 away.
  std::vector<Vec2> Landings(float angle) const {
    std::vector<Vec2> landings;
    Vec2 place = transform.Position(), hop = engine::Direction(angle) * sizeStep;
    for (int i = 0; i < QuantityStep; ++i) {
      place = place + hop;
      // Shortened only after it has been added, so that the first hop keeps the full sizeStep.
      hop = hop * (1 - percentSizeStep);
      landings.push_back(place);
    }
    return landings;
  }

  engine::Routine StartExist(engine::RoutineHandle attack) {
    co_await engine::Seconds(orders.timeExist);
    // Without this the gun would go on firing through the pause that follows.
    attack.Stop();
    // The gun stands silent before it bursts, so it lives two seconds longer than timeExist: 12
    // seconds for a timeExist of 10.
    co_await engine::Seconds(2);
    // Worked out as for a shell, damage times factor, from the same orders. It must come before
    // the object is destroyed, since it needs the gun's place.
    explosion.Burst(transform.Position(), orders.damageBullet * orders.percentDmgExplode);
    object.Destroy();
  }

  int QuantityStep = 6;                        // hops of a shell
  float sizeStep = 3, percentSizeStep = 0.2f;  // the first one's length; each is shorter by this share
  engine::Ref<SkillBouncingGunBullet> prefBullet;
  std::vector<engine::Ref<engine::Object>> lstPos;  // muzzles, used in turn
  engine::Event<> OnShot;
  Skills::Explosion explosion;
  Orders orders;
};

class CaptainSkillBouncingGun : public BaseActiveSkill {
 public:
  void Excute() override {
    // The routine reads the counts, the interval and the orders, so they have to be filled in
    // before it starts.
    Init();
    Run(StartSkill());
  }

  void OnFrame() override { FollowOrEnd(); }
  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("prefabPart", prefabPart);
  }

 protected:
  void Init() override {
    quantitySpawnPart = Count("QuantitySpawnPart");
    timeIntervalSpawn = Number("TimeIntervalSpawn");
    // The names must stay in the order in which Orders declares them, or this doesn't compile.
    orders = {.QuantityBullet = Count("QuantityBullet"),
              .moveSpeed = Number("SpeedBullet"),
              .timeExist = Number("TimeExist"),
              .damageBullet = Attack(),
              .percentDmgExplode = Number("PercentDmgExplode"),
              .timeInterval = Number("TimeIntervalShot")};
  }

 private:
  engine::Routine StartSkill() {
    for (int i = 0; i < quantitySpawnPart; ++i) {
      // Each gun is set down where this object is at that moment, so if it moves between two guns
      // they stand apart.
      auto& gun = object.world.Copy(prefabPart->object, transform.Position()).Need<PartskillBouncingGun>();
      gun.SetupParam(orders);
      gun.ExcuteShot();
      // It also waits after the last gun: three guns at an interval of 1 come at 0, 1 and 2
      // seconds, and the object goes at 3.
      co_await engine::Seconds(timeIntervalSpawn);
    }
    object.Destroy();
  }

  engine::Ref<PartskillBouncingGun> prefabPart;
  int quantitySpawnPart = 3;
  float timeIntervalSpawn = 1;
  PartskillBouncingGun::Orders orders;
};

static const engine::Registered<SkillBouncingGunBullet> registeredShell;
static const engine::Registered<PartskillBouncingGun> registeredGun;
static const engine::Registered<CaptainSkillBouncingGun> registered;

}  // namespace ZD
