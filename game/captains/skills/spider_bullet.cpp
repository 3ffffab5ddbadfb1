// Spare Parts: clockwork spiders drop off the vehicle. Each throws rings of slowing needles, and bursts in the end.
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/slowing_bullets.h"

namespace ZD {

// Two routines run side by side in a spider: one throws rings without end, the other waits out the
// spider's time, stops the first and plays the ending. A spider comes from Utils::Spawn and leaves
// by Utils::Despawn, so Setup puts back what an earlier use may have changed: the turn of the
// rings and the two icons.
class SpiderBulletPrefab : public engine::Component {
 public:
  struct Orders {
    int numberBullet = 20;
    float damgeBullet = 550, timeExist = 15, damageBomb = 550, timeIntervalShotBullet = 0.5f;
  };

  void Setup(const Orders& given) {
    orders = given;
    angleTmp = 0;
    ShowSpent(false);
  }
  // The inner Run hands Live the handle of the shooting, which it needs because that loop has no
  // end of its own. Setup must come first, as both routines read the orders.
  void Attack() { Run(Live(Run(KeepShooting()))); }

  void Fields(engine::FieldList& f) override {
    f.Required("prefBullet", prefBullet)("bulletSpeed", bulletSpeed)("maxDistance", maxDistance);
    f("percentSlow", percentSlow)("angleOffset", angleOffset)("OnShot", OnShot);
    f.Required("iconPin", iconPin).Required("iconPinEnd", iconPinEnd);
    explosion.ListIn(f);
  }

 private:
  engine::Routine KeepShooting() {
    for (;;) {
      ShootBullet();
      co_await engine::Seconds(orders.timeIntervalShotBullet);
    }
  }

  // With the default orders the burst and one ring come at 15 s, another ring at 15.5 s, and the
  // spider is gone at 17 s.
  engine::Routine Live(engine::RoutineHandle shooting) {
    co_await engine::Seconds(orders.timeExist);
    // Stopped before the burst, so that from here on only this routine times the rings.
    shooting.Stop();
    Die();
    ShootBullet();
    co_await engine::Seconds(orders.timeIntervalShotBullet);
    ShootBullet();
    co_await engine::Seconds(3 * orders.timeIntervalShotBullet);
    Utils::Despawn(object);
  }

  void ShootBullet() {
    if (!Skills::LivingVehicle()) return;
    const Skills::Ring ring{.count = orders.numberBullet, .turn = angleTmp};
    for (int i = 0; i < ring.count; ++i)
      Skills::Shoot(*prefBullet, transform.Position(), ring.AngleOf(i), orders.damgeBullet, bulletSpeed, maxDistance)
          .object.Need<BulletSpikeWorld>()
          .SetSpeedSlow(percentSlow, true);
    // By default the turns go 0, 15 and so on up to 90; the next would be 105, so they start again
    // at 0. A ring skipped for want of a living vehicle doesn't advance the turn.
    angleTmp = angleTmp + angleOffset > 90 ? 0 : angleTmp + angleOffset;
    OnShot.Raise();
  }

  void Die() {
    explosion.Burst(transform.Position(), orders.damageBomb);
    ShowSpent(true);
  }

  void ShowSpent(bool on) {
    iconPin->SetActive(!on);
    iconPinEnd->SetActive(on);
  }

  engine::Ref<BulletSpikeWorld> prefBullet;
  float bulletSpeed = 10, maxDistance = 10, percentSlow = 10;
  float angleOffset = 15;  // from ring to ring
  engine::Event<> OnShot;
  engine::Ref<engine::Object> iconPin, iconPinEnd;  // before and after it bursts
  Skills::Explosion explosion{.radiusTakeDmg = 5};
  Orders orders;
  float angleTmp = 0;
};

class CaptainSkillSpiderBullet : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    Run(DropSpiders());
  }

  void OnFrame() override { FollowOrEnd(); }
  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("prefabPriderBullet", prefabPriderBullet);
  }

 protected:
  void Init() override {
    timeIntervalSpider = Number("TimeIntervalSpider");
    quantitySpider = Count("QuantitySpider");
    orders = {.numberBullet = Count("NumberBullet"),
              .damgeBullet = FirstAttack(),
              .timeExist = Number("TimeExist"),
              .damageBomb = SecondAttack(),
              .timeIntervalShotBullet = Number("TimeIntervalShotBullet")};
  }

 private:
  // With four spiders half a second apart, this object goes about two seconds after the first
  // drop, since the wait follows the last spider too. The spiders run their own routines.
  engine::Routine DropSpiders() {
    co_await engine::NextFrame();
    for (int i = 0; i < quantitySpider; ++i) {
      // The position is read anew for each spider, so each drops where this object is by then.
      SpiderBulletPrefab& spider = Utils::Spawn(*prefabPriderBullet, transform.Position());
      spider.Setup(orders);
      spider.Attack();
      co_await engine::Seconds(timeIntervalSpider);
    }
    object.Destroy();
  }

  engine::Ref<SpiderBulletPrefab> prefabPriderBullet;
  float timeIntervalSpider = 0.5f;
  int quantitySpider = 4;
  SpiderBulletPrefab::Orders orders;
};

static const engine::Registered<SpiderBulletPrefab> registeredSpider;
static const engine::Registered<CaptainSkillSpiderBullet> registered;

}  // namespace ZD
