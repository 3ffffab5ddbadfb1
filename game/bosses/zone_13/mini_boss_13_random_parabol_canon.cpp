/*
 * Fires a volley of lobbed shells that become bombs where they land. Attack runs Volley, which
 * wakes the aiming and, for each pause in its list, picks a place with FreePlace and sends a shell
 * there with Lob. From then on tweens carry the shell: its scale rises and falls as if with its
 * height, and the end of its flight calls Land, which lays the bomb and plays the effect.
 */
#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/ai/movers/bomb_mover.h"
#include "game/enemy/bullets/explosives/time_bullet.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/patterns/random_projectile.h"
#include "game/enemy/weapons/throws/throw_weapon.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

// Lobs shell after shell to free places around its muzzle. Each can hit as it comes down, and then lies there as a
// bomb.
class MiniBoss13RandomParabolCanon : public ThrowWeapon {
 public:
  using Weapon::Attack;
  using Weapon::Shot;
  void Shot() override { Attack(); }
  void Attack() override { Run(Volley()); }
  void Stop() override {
    StopRoutines();
    // A volley that is stopped doesn't reach its own Deactivate, so the aiming is ended here.
    gunAimingController->Deactivate();
  }

  void Fields(engine::FieldList& f) override {
    ThrowWeapon::Fields(f);
    f.Required("gunAimingController", gunAimingController).Required("bombPrefabs", bombPrefabs);
    f.Required("GunTransform", GunTransform).Required("FirePositon", FirePositon);
    f("anim", anim)("animatorStringTrigger", animatorStringTrigger)("animDelay", animDelay)("startDelay", startDelay);
    spread.Fields(f);
    f("timeRandom", timeRandom)("RandomRangeMin", RandomRangeMin)("RandomRangeMax", RandomRangeMax);
    f("randomDistanceClamp", randomDistanceClamp);
    f("startScale", startScale)("maxScale", maxScale)("flyCurve", flyCurve)("timeAppear", timeAppear);
    f("delayExplose", delayExplose)("bombMoving", bombMoving)("bombMovingSpeed", bombMovingSpeed);
  }

 private:
  static constexpr int TRIES = 30;  // for a free place; then the last one will do

  engine::Routine Volley() {
    gunAimingController->Active();
    co_await engine::Seconds(startDelay);
    std::vector<engine::Vec2> posList;
    // A shell takes animDelay and then its pause, the last one included, so the aiming stays
    // active until the last pause is over.
    for (const float gap : Utils::PausesFor(timeRandom, spread.RandomDelayMin, spread.RandomDelayMax)) {
      if (anim) anim->Play(animatorStringTrigger);
      co_await engine::Seconds(animDelay);
      PlayFx();
      // The argument is worked out before the list grows, so a place isn't measured against
      // itself. Places of the whole volley count, even where the shell has already come down.
      Lob(posList.emplace_back(FreePlace(posList)));
      co_await engine::Seconds(gap);
    }
    gunAimingController->Deactivate();
  }

  engine::Vec2 FreePlace(const std::vector<engine::Vec2>& taken) const {
    engine::Vec2 place;
    const auto isNear = [&](engine::Vec2 other) { return (other - place).Length() < randomDistanceClamp; };
    // The test for i == 0 comes first, so nothing is compared before a place is drawn. At most 30
    // are drawn, and the 30th stands even if it is too near another.
    for (int i = 0; i == 0 || (i < TRIES && std::ranges::any_of(taken, isNear)); ++i) {
      const engine::Vec2 way = engine::Direction(spread.DrawAngle(0, 0, GunTransform->transform.Angle()));
      place = way * engine::RandomFloat(RandomRangeMin, RandomRangeMax) + FirePositon->transform.Position();
    }
    return place;
  }

  void Lob(engine::Vec2 place) {
    const engine::Vec2 muzzle = FirePositon->transform.Position();
    const float seconds = FlightTime((place - muzzle).Length(), spread.DrawSpeed());
    Bullet& shell = SpawnBullet(muzzle, GunTransform->transform.Angle());
    shell.transform.SetLocalScale({startScale, startScale, 1});
    // It can't hit on its way up: in a flight of 2 seconds the collider is off for the first and
    // on for the second.
    shell.collider->SetEnabled(false);
    MarkLanding(shell, place, seconds);
    engine::ScaleTo(shell.transform, maxScale, seconds / 2).Ease(engine::EEase::Linear).OnComplete([&shell, seconds] {
      shell.collider->SetEnabled(true);
      engine::ScaleTo(shell.transform, 1, seconds / 2).Ease(engine::EEase::Linear);
    });
    engine::MoveTo(shell.transform, place, seconds)
        .Ease(flyCurve)
        .OnComplete([&shell, gun = engine::LifeRef<MiniBoss13RandomParabolCanon>(this)] {
          // The gun may be gone when the shell lands. Then no bomb is laid, but the shell still
          // has to be despawned.
          if (gun) gun->Land(shell.transform);
          shell.Despawn();
        });
  }

  void Land(const engine::Transform& shell) {
    SpawnBomb(shell.Position(), shell.Up());
    if (!FxOnMaxDistance) return;
    Utils::Spawn(*FxOnMaxDistance, shell.Position() + FxOnMaxDistanceOffset)
        .transform.SetLocalScale(FxOnMaxDistanceScale);
  }

  void SpawnBomb(engine::Vec2 pos, engine::Vec2 dir) {
    TimeBullet& bomb = Utils::Spawn(*bombPrefabs, pos);
    bomb.Lay(*this, timeAppear, delayExplose);
    // The shell was spawned at the barrel's angle, so dir is the way the barrel pointed and the
    // bomb drifts against it. One without a mover stays where it lies.
    if (auto* mover = bomb.Get<BombMover>(); mover && bombMoving) mover->Drift(-dir, bombMovingSpeed);
  }

  engine::Ref<AimingController> gunAimingController;
  engine::Ref<engine::Object> GunTransform, FirePositon;
  engine::Ref<engine::Animator> anim;
  std::string animatorStringTrigger;
  float startDelay = 0, animDelay = 0;  // before the first shell, and before each

  Spread spread;
  float timeRandom = 5;  // the sum of the pauses
  float RandomRangeMin = 3, RandomRangeMax = 5, randomDistanceClamp = 0.3f;
  float startScale = 1;
  engine::Vec3 maxScale;
  engine::Curve flyCurve;

  engine::Ref<TimeBullet> bombPrefabs;
  float timeAppear = 0, delayExplose = 0;
  bool bombMoving = false;  // the way the barrel's bottom pointed
  float bombMovingSpeed = 1;
};

static const engine::Registered<MiniBoss13RandomParabolCanon> registered;

}  // namespace ZD
