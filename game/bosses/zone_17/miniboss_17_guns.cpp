/*
 * Launches torpedoes in turn from two lists of points, a lobbed pot that bursts on landing, and a
 * rocket that slides past its aim and cracks into small ones. The work that takes time goes on in
 * routines, or in the pot's tween, after Attack has returned. The pot and the cluster rocket need
 * a target at launch and do nothing without one. The big rocket gets copies of its gun's settings,
 * then flies and arms itself in two routines side by side; the arming one hands damage and cluster
 * settings to the small launcher it carries.
 */
#include "game/bosses/zone_17/miniboss_17_guns.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/bosses/zone_13/boss_13_torpedoes.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/toss.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/looks/small_effects.h"
#include "game/enemy/zones/contact_zones.h"
#include "game/enemy/zones/control_temp_mini_bullet.h"
#include "game/enemy/zones/mark.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<Miniboss17Skill1> registeredTorpedoes;
static const engine::Registered<Miniboss17Skill2> registeredPots;
static const engine::Registered<Miniboss17Skill3> registeredLauncher;
static const engine::Registered<Miniboss17Skill3MiniRocket> registeredCluster;
static const engine::Registered<RocketSkill3Miniboss17> registeredRocket;

// --- Torpedoes

void Miniboss17Skill1::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  f.Require("HeadWeapon");
  f("WeaponPos1", WeaponPos1)("WeaponPos2", WeaponPos2)("BoldShot2Way", BoldShot2Way)("tempWay", tempWay);
  f("TimeBetweenBullet", TimeBetweenBullet)("speedRocketPhaseShot", speedRocketPhaseShot);
  f("speedRocketPhaseChase", speedRocketPhaseChase)("speedRocketPhaseRush", speedRocketPhaseRush);
  f("TimeWaitToChase", TimeWaitToChase)("TimeChase", TimeChase);
}

// The exchange yields the old flag and flips it. As tempWay starts out true, the first attack
// takes WeaponPos2, the next WeaponPos1, and so on. With BoldShot2Way the flag still flips, but
// both lists are joined, WeaponPos1 in front.
void Miniboss17Skill1::Attack() {
  const bool second = std::exchange(tempWay, !tempWay);
  Points points = BoldShot2Way || !second ? WeaponPos1 : WeaponPos2;
  if (BoldShot2Way) points.insert(points.end(), WeaponPos2.begin(), WeaponPos2.end());
  Run(Launch(std::move(points)));
}

// Takes its points by value, because the routine can outlive the Attack that built the list.
Routine Miniboss17Skill1::Launch(Points points) {
  for (const auto& point : points) {
    AttackNew(point->transform.Position());
    // With an interval of 0 the routine does not pause here, so the torpedoes leave together.
    if (TimeBetweenBullet != 0) co_await Seconds(TimeBetweenBullet);
  }
}

void Miniboss17Skill1::AttackNew(const Vec3& point) {
  OnStartAttack.Raise(*this);
  const Vec3 middle = HeadWeapon->transform.Position();
  // The heading runs from the head through the launch point, not towards the vehicle, so the
  // torpedoes fan out first.
  const float aim = engine::AngleTo(middle, point) + angle;
  engine::PlayOnce(gunSfx);
  if (effectGun) {
    engine::Transform& flash = Utils::Spawn(*effectGun, point, 0, &object).transform;
    flash.SetLocalAngle(rotateFx + aim);
    flash.SetLocalScale(scale);
  }
  // The shot gets no speed of its own; the speeds of the three phases go along in the run below.
  Bullet& torpedo = Fire(point, 0, aim + (useParentRotation ? transform.Angle() : 0));
  const MiniTorpedoRun run{speedRocketPhaseShot, speedRocketPhaseChase, speedRocketPhaseRush, TimeWaitToChase,
                           TimeChase};
  // Normalizing first makes the vector 2 long however far the point lies from the head: a point 5
  // units to the right gives (2, 0).
  torpedo.object.Need<Boss13TorpadoBullet>().SetDirection((point - middle).Normalized() * 2, run, OwnerTarget());
  OnEndAttack.Raise(*this);
}

// --- Fire pots

void Miniboss17Skill2::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  f("fxDamage", fxDamage)("fxDamage2", fxDamage2)("landingMark", landingMark)("ScaleFxDamage", ScaleFxDamage);
  f("TimeExistFx", TimeExistFx)("animShot", animShot)("animationCurve", animationCurve)("powerUnit", powerUnit);
  f("Layers", Layers)("ExplodeEvent", ExplodeEvent);
  f("RadiusRandom", RadiusRandom)("OffsetMultidamage", OffsetMultidamage);
}

// Without a target it returns before the animation and the events, so listeners hear nothing of
// the attempt.
void Miniboss17Skill2::Attack() {
  if (!OwnerTarget()) return;
  if (animShot) animShot->Play("Attack");
  OnStartAttack.Raise(*this);
  Bullet& pot = SpawnBullet(Muzzle());
  const Vec2 aim = Vec2(OwnerTarget()->transform.Position()) + engine::RandomInCircle();
  const Toss toss(transform.Position(), aim, powerUnit, bulletSpeed);
  // The mark gets the toss's own duration and is left to the pot, so both end with the landing.
  Mark(landingMark, aim, RadiusRandom, toss.seconds).LeaveTo(pot, toss.seconds);
  // The gun may be gone by the time the pot lands, so it is checked before use; the pot is
  // despawned either way. That comes last, as the burst needs the pot's position.
  const auto land = [gun = engine::Ref<Miniboss17Skill2>(this), &pot] {
    if (gun) {
      gun->ShowFxDamage(pot.transform.Position());
      gun->ExplodeEvent.Raise();
    }
    pot.Despawn();
  };
  // Tying the completion to the pot matters because the callback holds a plain reference to it.
  engine::JumpTo(pot.transform, aim, toss.height, toss.seconds).Ease(animationCurve).OnComplete({&pot, land});
  OnShot.Raise(pot);
  OnEndAttack.Raise(*this);
}

static Routine DespawnLater(engine::Object* fire, float seconds) {
  co_await Seconds(seconds);
  Utils::Despawn(fire);
}

// Without fxDamage it returns at once, so there is neither fire nor blast. Without fxDamage2 just
// the scattered fire is left out.
void Miniboss17Skill2::ShowFxDamage(const Vec3& place) {
  if (!fxDamage) return;
  engine::Object& zone = Utils::Spawn(*fxDamage, place);
  zone.transform.SetLocalScale(ScaleFxDamage);
  zone.Need<QuorrBossKillZone>().SetUp(damage, dynamic_cast<Enemy*>(Owner.Get()));
  if (fxDamage2) {
    QuorrEffectRandom& fire = Utils::Spawn(*fxDamage2, place);
    fire.SetUp(&fire.object, RadiusRandom, TimeExistFx);
    fire.SetRandom();
    // The patches get a multiple of the gun's damage: with a factor of 4 and a damage of 10 they
    // are set up with 40.
    if (auto* patches = fire.Get<ControlTempMiniBullet>()) patches->Setup(OffsetMultidamage * damage, TimeExistFx);
    // Runs on the fire itself and not on the gun, so the clean-up does not hang on the gun. The
    // extra half second lets the fire outlast its patches: 0.5 gives 1 second in all.
    fire.Run(DespawnLater(&fire.object, TimeExistFx + 0.5f));
  }
  BlastVehicle(place, RadiusRandom, damage, Owner.Get(), Layers);
}

// --- Cluster rockets

void Miniboss17Skill3::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  f("TimeWaitTurnOnCluster", flight.TimeWaitTurnOnCluster)("TimeWaitCrack", flight.TimeWaitCrack);
  f("SpeedMoveUp", flight.SpeedMoveUp)("animationCurve", flight.animationCurve);
  f("OffsetContinute", flight.OffsetContinute)("RadiusDamage", flight.RadiusDamage)("layer", flight.layer);
  f("quantityMini", cluster.quantityMini)("angleMini", cluster.angleMini)("speedMini", cluster.speedMini);
  f("timeMini", cluster.timeMini)("angleMiniOffset", cluster.angleMiniOffset)("CheckSkillNew", cluster.CheckSkillNew);
  f("animShot", animShot)("landingMark", landingMark);
}

void Miniboss17Skill3::Attack() {
  if (!OwnerTarget()) return;
  if (animShot) animShot->Play("Attack");
  OnStartAttack.Raise(*this);
  const Vec3 aim = OwnerTarget()->transform.Position(), from = Muzzle();
  const float heading =
      engine::AngleTo(transform.Position(), aim) + angle + (useParentRotation ? transform.Angle() : 0);
  // The slide points away from the head, or from the muzzle if there is no head, and is
  // OffsetContinute long.
  const Vec3 slide =
      (aim - (HeadWeapon ? HeadWeapon->transform.Position() : from)).Normalized() * flight.OffsetContinute;
  auto& rocket = Spawn<RocketSkill3Miniboss17>(from, heading);
  // Counts the way to the aim and the slide together, since the burst comes at the end of the
  // slide: 6 units and a slide of 0.5 make 6.5.
  const float seconds = FlightTime((aim - from).Length() + slide.Length(), flight.SpeedMoveUp);
  Mark(landingMark, aim + slide, flight.RadiusDamage, seconds).LeaveTo(rocket, seconds);
  rocket.SetupMiniRocket(cluster);
  rocket.SetUp(flight, aim, slide);
  OnShot.Raise(rocket);
  OnEndAttack.Raise(*this);
}

void RocketSkill3Miniboss17::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("ClusterBomb", ClusterBomb)("animationCurve2", animationCurve2)("fxExplode", fxExplode)("anim", anim);
  f.Required("rocketminiWeapon", rocketminiWeapon)("DespawnEvent", DespawnEvent);
}

// Starts both routines at once. With the default waits the cluster cracks 0.5 + 2 = 2.5 seconds
// after this call, so a shorter flight bursts without cracking.
void RocketSkill3Miniboss17::SetUp(const Miniboss17Skill3::Flight& how, const Vec3& aim, const Vec3& slide) {
  flight = how;
  Run(Fly(aim, slide));
  Run(Arm());
}

// Both vectors are copied, since references to the caller's locals would dangle after the first
// wait.
Routine RocketSkill3Miniboss17::Fly(Vec3 aim, Vec3 slide) {
  const float speed = flight.SpeedMoveUp;
  co_await engine::MoveTo(transform, aim, FlightTime((aim - transform.Position()).Length(), speed))
      .Ease(flight.animationCurve);
  if (anim) anim->Play("Landing");
  co_await engine::MoveTo(transform, aim + slide, FlightTime(slide.Length(), speed)).Ease(animationCurve2);
  BlastVehicle(transform.Position(), flight.RadiusDamage, damage, Shooter(), flight.layer);
  Despawn();
}

Routine RocketSkill3Miniboss17::Arm() {
  co_await Seconds(flight.TimeWaitTurnOnCluster);
  ClusterBomb->SetActive(true);
  co_await Seconds(flight.TimeWaitCrack);
  ClusterBomb->SetActive(false);
  // The small ones share three times the rocket's damage: 10 split among 5 gives 10 / 5 * 3 = 6
  // for each. The floor of 1 avoids a division by zero when there are none to fire.
  rocketminiWeapon->Setup(Shooter(), damage / static_cast<float>(std::max(cluster.quantityMini, 1)) * 3, cluster);
  rocketminiWeapon->Attack();
}

void RocketSkill3Miniboss17::PlayFx() {
  if (fxExplode) Utils::Spawn(*fxExplode, transform.Position());
}

// Asks IsOver before the base class does its part, so a bullet that is already over does not raise
// the event again.
void RocketSkill3Miniboss17::Despawn() {
  if (!IsOver()) DespawnEvent.Raise();
  EnemyBullet::Despawn();
}

// Must come before Attack, because Crack reads its count, angles and pause from this copy.
void Miniboss17Skill3MiniRocket::Setup(GameUnit* ownerNew, float strength, const Cluster& kind) {
  Owner = ownerNew;
  damage = strength;
  bulletSpeed = kind.speedMini;
  cluster = kind;
}

Routine Miniboss17Skill3MiniRocket::Crack() {
  for (int i = 0; i < cluster.quantityMini; ++i) {
    // The ring ignores the rocket's heading: 360 degrees among 5 gives 0, 72, 144, 216 and 288.
    const float inRing = cluster.angleMini / static_cast<float>(cluster.quantityMini) * static_cast<float>(i);
    // Even shots go to the plus side and odd ones to the minus side: a heading of 180 with an
    // offset of 30 gives 210, 150, 210.
    const float inZigzag = transform.Angle() + (i % 2 ? -cluster.angleMiniOffset : cluster.angleMiniOffset);
    OnStartAttack.Raise(*this);
    Fire(Muzzle(), bulletSpeed, cluster.CheckSkillNew ? inZigzag : inRing);
    OnEndAttack.Raise(*this);
    // A ring with no pause goes off in one go, while the zigzag awaits after each shot whatever
    // timeMini is.
    if (cluster.CheckSkillNew || cluster.timeMini != 0) co_await Seconds(cluster.timeMini);
  }
}

}  // namespace ZD
