// What soldiers do with a shield besides hiding behind it.
#include <deque>
#include <numeric>

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/angles.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/ground_enemy.h"

namespace ZD {

// Sends it sliding toward the target, always equally far.
class SoldierShieldSkillver2 : public Weapon {
 public:
  engine::Ref<engine::Animator> Anim;
  engine::Curve CurveBoom = engine::EEase::Linear;
  float distance = 9, speedBullet = 0;

  void Attack() override {
    // Triggered even when there is no target to send the shield at.
    Anim->Trigger("Attack");
    const engine::Object* target = OwnerTarget();
    if (!target) return;
    const engine::Vec2 way = engine::Vec2(target->transform.Position() - transform.Position()).Normalized();
    Bullet& shield = SpawnBullet(transform.Position(), Utils::Get2DAngle(way) + angle);
    // Puts OnImpact ahead of what the shield does at the end of its way. The old handler is moved
    // into the new one, which must still call it, and all this has to be in place before Glide
    // starts the run.
    shield.OnMaxDistanceReached = [own = std::move(shield.OnMaxDistanceReached)](Bullet& arrived) {
      arrived.OnImpact.Raise();
      own(arrived);
    };
    Glide(shield, way * distance, speedBullet, CurveBoom);
  }
  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("Anim", Anim)("CurveBoom", CurveBoom)("distance", distance).Required("speedBullet", speedBullet);
  }
};

// Glows brighter with each hit that its bearer takes, and gives a quick run of them back as a ring. Nobody fires it.
class SShieldTotalDameSkill : public Weapon {
 public:
  engine::Ref<GroundEnemy> unit;
  engine::Ref<engine::SpriteRenderer> lightnessRenderer;
  engine::Asset<engine::Picture> UpImage, DownImage;
  int hitCheck = 30;
  float timeBeforeReturn = 2, maxTimeRecord = 3;  // quiet seconds until it fades, and how long that takes from full
  engine::Ref<engine::Object> exploseFx;
  engine::Vec3 scaleFx{1, 1, 1};
  int bulletNumb = 7;
  float distance = 8;
  engine::Curve tweenCurve = engine::EEase::Linear;

  SShieldTotalDameSkill() { bulletSpeed = 3; }
  // Keeps the ring at its own speed, whatever the gun is given.
  void SetBulletSpeed(float /*ofTheSoldiersGun*/) override {}

  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("unit", unit).Required("lightnessRenderer", lightnessRenderer);
    f("UpImage", UpImage)("DownImage", DownImage)("hitCheck", hitCheck);
    f("timeBeforeReturn", timeBeforeReturn)("maxTimeRecord", maxTimeRecord)("exploseFx", exploseFx)("scaleFx", scaleFx);
    f("bulletNumb", bulletNumb)("distance", distance)("tweenCurve", tweenCurve);
  }
  void OnStarted() override { unit->OnTakeDamage.Add(this, &SShieldTotalDameSkill::OnTakeDame); }
  void OnEnabled() override {
    Weapon::OnEnabled();
    cacheDamage.clear();
    lastCached = 0;
    ShowRecord();
  }

 private:
  void OnTakeDame(float value, GameUnit& hit) {
    constexpr float GRAZE = 2;
    if (!object.IsActiveInScene() || !hit.IsAlive()) return;
    lightnessRenderer->picture = unit->AimDirection.y < 0 ? DownImage : UpImage;
    // The old fade must stop before another is run below, or two would take hits off at once.
    fade.Stop();
    // A graze ends the test early and leaves lastCached as it is, so the free hit is kept for the
    // next one above 2.
    if (value <= GRAZE || std::exchange(lastCached, 0) > 0) return;  // the first hit after a ring doesn't count
    cacheDamage.push_back(value);
    // With 30, hits 1 to 29 start the fade afresh and the 30th sets off the ring, which empties
    // the record.
    if (std::ssize(cacheDamage) < hitCheck)
      fade = Run(IERemoveHit());
    else
      Burst();
    ShowRecord();
  }
  engine::Routine IERemoveHit() {
    co_await engine::Seconds(timeBeforeReturn);
    while (!cacheDamage.empty()) {
      // With the defaults one hit goes every 3 / 30 = 0.1 seconds, so 10 hits are gone 3 seconds
      // after the last blow. No division by zero here: this runs only with at least one hit on
      // record and fewer than hitCheck.
      co_await engine::Seconds(maxTimeRecord / static_cast<float>(hitCheck));
      cacheDamage.pop_front();
      ShowRecord();
    }
  }
  void ShowRecord() {
    // 15 hits of 30 give an alpha of 0.5. The lower bound of 1 covers a hitCheck of zero.
    lightnessRenderer->color.a = static_cast<float>(cacheDamage.size()) / static_cast<float>(std::max(hitCheck, 1));
  }
  void Burst() {
    // Each recorded hit is above 2, so the sum is above zero and marks the next one as free. The
    // bullets aren't given it.
    lastCached = std::accumulate(cacheDamage.begin(), cacheDamage.end(), 0.f);
    cacheDamage.clear();
    if (exploseFx) Utils::Spawn(*exploseFx, transform.Position()).transform.SetLocalScale(scaleFx);
    for (int i = 0; i < bulletNumb; ++i) {
      // Whole degrees: 360 / 7 gives 51, so the bullets leave at 0, 51 and so on to 306, with a
      // last gap of 54. With bulletNumb at zero the loop doesn't run, and nothing is divided.
      const int degrees = 360 / bulletNumb * i;
      const engine::Vec2 way = engine::Direction(static_cast<float>(degrees)) * distance;
      Glide(SpawnBullet(transform.Position()), way, bulletSpeed, tweenCurve);
    }
  }

  std::deque<float> cacheDamage;  // the oldest first
  float lastCached = 0;           // what the last ring gave back
  engine::RoutineHandle fade;
};

static const engine::Registered<SoldierShieldSkillver2> registeredThrow;
static const engine::Registered<SShieldTotalDameSkill> registeredRing;

}  // namespace ZD
