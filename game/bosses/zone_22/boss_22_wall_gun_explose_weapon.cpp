/*
 * Uses up a stock of wall guns, one for each attack. Attack draws a side that still has guns,
 * takes one out of its list, shows the burst and the wreck, and hands over to Explosion. That
 * starts IEFire, which waits and then sends bullets on bent paths from where the gun stood. The
 * drawn gun is kept in wallGunlast, so Explosion does nothing before the first attack.
 */
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/throws/throw_weapon.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

// The guns in the walls of a hall. Each attack blows one up for good, and its wreck lobs a few bullets at the target.
class Boss22WallGunExploseWeapon : public ThrowWeapon {
 public:
  struct Side {
    std::vector<engine::Ref<engine::Object>> guns;  // that are still whole
    engine::Ref<engine::Object> wreck;
    engine::Vec2 offset{1, 1};  // of burst and wreck
  };
  Side bottom, top, left, right;
  engine::Ref<engine::Object> effectExplose, Warning;
  float timeFire = 1;                        // from the burst to the volley
  int minNumbBullet = 1, maxNumbBullet = 3;  // without the upper end
  engine::Curve moveCurve;

  Boss22WallGunExploseWeapon() { bulletSpeed = 1; }
  // Drops the speed it is given, so a caller can't replace the weapon's own bulletSpeed this way.
  void SetBulletSpeed(float /*speed*/) override {}
  using Weapon::Attack;
  void Attack() override { AttackRandom(); }
  void Explosion() {
    if (wallGunlast) Run(IEFire(wallGunlast->transform.Position()));
  }

  void Fields(engine::FieldList& f) override {
    ThrowWeapon::Fields(f);
    f("WallGunBottom", bottom.guns)("FxPrefabBottom", bottom.wreck)("offsetFxDieBottom", bottom.offset);
    f("WallGunTop", top.guns)("FxPrefabTop", top.wreck)("offsetFxDieTop", top.offset);
    f("WallGunLeft", left.guns)("FxPrefabLeft", left.wreck)("offsetFxDieLeft", left.offset);
    f("WallGunRight", right.guns)("FxPrefabRight", right.wreck)("offsetFxDieRight", right.offset);
    f("effectExplose", effectExplose)("Warning", Warning)("timeFire", timeFire)("moveCurve", moveCurve);
    f("minNumbBullet", minNumbBullet)("maxNumbBullet", maxNumbBullet);
    f("Explosion", &Boss22WallGunExploseWeapon::Explosion);
  }

 private:
  static constexpr float BETWEEN_BULLETS = 2;

  void AttackRandom() {
    std::vector<Side*> sides = {&bottom, &top, &left, &right};
    // Empty sides go first, since back() below needs a gun. With no side left the attack does
    // nothing.
    std::erase_if(sides, [](const Side* side) { return side->guns.empty(); });
    if (sides.empty()) return;
    Side& side = *Utils::Random(sides);
    engine::RandomShuffle(side.guns);
    wallGunlast = side.guns.back();
    side.guns.pop_back();
    for (const auto& shown : {effectExplose, side.wreck})
      if (shown) Utils::Spawn(*shown, wallGunlast->transform.Position() + side.offset);
    wallGunlast->SetActive(false);
    Explosion();
  }

  // Takes the position by value, so a later attack that changes wallGunlast doesn't move a volley
  // still under way.
  engine::Routine IEFire(engine::Vec2 gun) {
    co_await engine::Seconds(timeFire);
    // With 1 and 3 it throws one or two. The target is checked before each bullet, so losing it
    // ends the volley early.
    for (int count = engine::RandomInt(minNumbBullet, maxNumbBullet); count > 0 && OwnerTarget(); --count) {
      const engine::Vec2 targetPos = TargetPosition(), way = targetPos - gun;
      // The middle point is pushed sideways by the x share of the direction. From (0, 0) to (4, 0)
      // it is (2, 2), to (-4, 0) it is (-2, 2), so both bend upwards; a shot straight down stays
      // straight.
      const engine::Waypoints points = {gun + (way + LeftOf(way) * way.Normalized().x) * 0.5f, targetPos};
      Bullet& bullet = SpawnBullet(gun);
      Mark(Warning, targetPos, landingRadius).LeaveTo(bullet, BETWEEN_BULLETS);
      FlyAlong(bullet, points, FlightTime(CurveLength(bullet, points), bulletSpeed), moveCurve)
          .OnComplete({&bullet, [&bullet] { bullet.EndWay(); }});
      co_await engine::Seconds(BETWEEN_BULLETS);
    }
  }

  engine::Ref<engine::Object> wallGunlast;
};

static const engine::Registered<Boss22WallGunExploseWeapon> registered;

}  // namespace ZD
