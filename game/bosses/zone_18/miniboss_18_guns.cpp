/*
 * Runs the attacks of a turret, of loopholes and of two rocket guns that share a torchbearer. The
 * turret and the loopholes fire by themselves, outward from HeadWeapon. A rocket gun's Attack only
 * calls the torchbearer, who hands five points back through AttackTemp and then runs to his next
 * post, while the gun lights its rockets on a timer of its own. Each rocket first stands for FUSE
 * seconds and is launched only if its gun still exists. The scene points are moved for each rocket
 * attack, and TempIndex tells where the next one starts.
 */
#include "game/bosses/zone_18/miniboss_18_guns.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/q_shot_new.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

using engine::Vec2;
using engine::Vec3;

static const engine::Registered<Miniboss18GunRotate> registeredTurret;
static const engine::Registered<Miniboss18Skill2> registeredLooping;
static const engine::Registered<Miniboss18Skill3> registeredAimed;
static const engine::Registered<Miniboss18Skill5> registeredLoopholes;
static const engine::Registered<EnemyDotLua> registeredTorchbearer;

static constexpr float FUSE = 0.3f;  // seconds that a lit rocket stands

// --- Turret and loopholes

float OutwardGun::AimAlong(Vec2 way) const {
  // No direction counts as 0, not as -90. Otherwise 90 is taken off, so a way at 90 degrees gives
  // 0 and one at 180 gives 90, before the gun's own angle and, if wanted, its rotation are added.
  return (way == Vec2() ? 0 : engine::AngleOf(way) - 90) + angle + (useParentRotation ? transform.Angle() : 0);
}

// Both positions are read at each shot, so a muzzle that has been turned fires along its new line.
void OutwardGun::FireFrom(const engine::Object& muzzle) {
  const Vec3 from = muzzle.transform.Position();
  Fire(from, bulletSpeed, AimAlong(from - HeadWeapon->transform.Position()));
}

void Miniboss18GunRotate::Fields(engine::FieldList& f) {
  OutwardGun::Fields(f);
  f.Require("HeadWeapon");
  f.Required("WeaponFortress", WeaponFortress)("PosHeadWeapon", PosHeadWeapon)("SumLoop", SumLoop);
  f("TimeBetweenLoop", TimeBetweenLoop)("TimeBetweenWeapon", TimeBetweenWeapon);
  f("TimeRotate", TimeRotate)("AngleRotateOnce", AngleRotateOnce);
}

engine::Routine Miniboss18GunRotate::Cycles() {
  constexpr int VOLLEYS_A_SOUND = 3;  // some fire five a second
  for (int i = 0; i < SumLoop; ++i) {
    // With five volleys it sounds at the first and the fourth.
    if (i % VOLLEYS_A_SOUND == 0) engine::PlayOnce(gunSfx);
    // Not awaited: TimeBetweenLoop counts from the start of a cycle, and a cycle with slow muzzles
    // can overlap the next.
    Run(Cycle());
    if (TimeBetweenLoop != 0) co_await engine::Seconds(TimeBetweenLoop);
  }
}

engine::Routine Miniboss18GunRotate::Cycle() {
  OnStartAttack.Raise(*this);
  for (const auto& muzzle : PosHeadWeapon) {
    if (TimeBetweenWeapon != 0) co_await engine::Seconds(TimeBetweenWeapon);
    FireFrom(*muzzle);
  }
  // The turn is started but not awaited, so OnEndAttack comes while it still runs. TimeRotate has
  // to fit into the pause before the next volley if that is to fire from a turret at rest.
  engine::TurnBy(WeaponFortress->transform, AngleRotateOnce, TimeRotate).Ease(engine::EEase::Linear);
  OnEndAttack.Raise(*this);
}

void Miniboss18Skill5::Fields(engine::FieldList& f) {
  OutwardGun::Fields(f);
  f.Require("HeadWeapon");
  f("ListPosShot", ListPosShot)("TimeWaitBullet", TimeWaitBullet)("QuantityBulletSkill5", QuantityBulletSkill5);
}

engine::Routine Miniboss18Skill5::Volleys() {
  for (int i = 0; i < QuantityBulletSkill5; ++i) {
    engine::PlayOnce(gunSfx);
    for (const auto& point : ListPosShot) FireFrom(*point);
    co_await engine::Seconds(TimeWaitBullet);
  }
}

// --- Rockets

static void Place(ScenePoints& places, const std::vector<Vec3>& points) {
  // The shorter list decides. Surplus places are dropped for good, not just for this attack; the
  // torchbearer passes five points each time, so a sixth place is never used.
  places.resize(std::min(places.size(), points.size()));
  for (size_t i = 0; i < places.size(); ++i) places[i]->transform.SetPosition(points[i]);
}

// It runs on the rocket, so that none is left standing when its gun stops or falls.
static engine::Routine BurnFuse(engine::Ref<Bullet> rocket, engine::Ref<Weapon> gun, std::function<void()> launch) {
  co_await engine::Seconds(FUSE);
  // The launch functions hold the gun as a bare pointer, so they may be called only while this
  // reference is still set.
  gun ? launch() : rocket->Despawn();
}

void Miniboss18Skill2::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("listFxPos", listFxPos).Required("fxPos", fxPos).Required("EnemyFire", EnemyFire);
  // The speed is stored in the flight itself, and it is the one part of it that
  // Miniboss18CustomSkill leaves alone.
  f("QuantityBullet", QuantityBullet)("offsetSpeed", flight.speed);
  flight.Fields(f);
  f("maxRadius", maxRadius)("Layers", Layers);
  f("TimeWaitBulletShot", TimeWaitBulletShot)("TimeWaitAnimFire", TimeWaitAnimFire);
  f("MultiTakeDamageEnemy", MultiTakeDamageEnemy);
}

void Miniboss18Skill2::Attack() {
  OnStartAttack.Raise(*this);
  EnemyFire->FireAndMoveRandom(2);
}

void Miniboss18Skill2::AttackTemp(const std::vector<Vec3>& points) {
  Place(listFxPos, points);
  Run(Release());
}

engine::Routine Miniboss18Skill2::Release() {
  co_await engine::Seconds(TimeWaitAnimFire);
  for (int i = 0; i < QuantityBullet; ++i) {
    fxPos->transform.SetPosition(Utils::Random(listFxPos)->transform.Position());
    Bullet& rocket = SpawnBullet(fxPos->transform.Position());
    rocket.Run(BurnFuse(rocket, this, [this, &rocket] { Launch(rocket); }));
    // The pause is never shorter than the fuse, because all rockets share one fxPos, which must
    // not move on while a rocket still burns there. With TimeWaitBulletShot at 0.3 it lasts 0.3 to
    // 0.6 s.
    co_await engine::Seconds(FUSE + engine::RandomFloat(0, TimeWaitBulletShot));
  }
}

void Miniboss18Skill2::Launch(Bullet& rocket) {
  BulletService::ShotBullet(*this, rocket, bulletSpeed, static_cast<float>(engine::RandomInt(0, 360)));
  auto& loop = rocket.object.Need<QShotNew>();
  loop.SetUp(damage, maxRadius, Layers, MultiTakeDamageEnemy, Owner.Get());
  loop.SetupInfor(flight);
  // Raised last, so that listeners get a rocket whose flight and blast are already set.
  OnShot.Raise(rocket);
}

void Miniboss18Skill3::Fields(engine::FieldList& f) {
  OutwardGun::Fields(f);
  f.Required("ListPosShot", ListPosShot).Required("EnemyFire", EnemyFire)("QuantityBullet", QuantityBullet);
  f("TimeBetweenBullet", TimeBetweenBullet)("TimeWaitAnimFire", TimeWaitAnimFire)("RandomPlayer", RandomPlayer);
  f("maxRadiusTakeDamage", maxRadiusTakeDamage)("Layers", Layers)("landingMark", landingMark);
}

void Miniboss18Skill3::Attack() {
  OnStartAttack.Raise(*this);
  EnemyFire->FireAndMoveRandom(3);
}

void Miniboss18Skill3::AttackTemp(const std::vector<Vec3>& points) {
  Place(ListPosShot, points);
  Run(Volley());
}

engine::Routine Miniboss18Skill3::Volley() {
  co_await engine::Seconds(TimeWaitAnimFire);
  for (int i = 0; i < QuantityBullet; ++i) {
    // The target is looked up again for each rocket. Without one, that rocket is left out but its
    // pause still passes.
    if (const engine::Object* target = OwnerTarget()) FireAt(target->transform.Position());
    co_await engine::Seconds(TimeBetweenBullet);
  }
  OnEndAttack.Raise(*this);
}

void Miniboss18Skill3::FireAt(Vec2 target) {
  const Vec2 from = Utils::Random(ListPosShot)->transform.Position();
  const Vec2 aim = target + engine::RandomInCircle(RandomPlayer);
  const float heading = AimAlong(aim - from);
  // Set before the spawn, so that the rocket's range ends at the aim: from (0, 0) to (3, 4) it is
  // 5.
  MaxDistance = (aim - from).Length();
  Bullet& rocket = SpawnBullet(from, heading);
  TellWhenFar(rocket);
  // The handler already on the rocket is kept and called after the blast. The gun is held by a
  // reference because the rocket may outlive it; then the handler still runs, but nothing is
  // damaged.
  auto burst = [gun = engine::Ref(this), show = std::move(rocket.OnMaxDistanceReached)](Bullet& arrived) {
    if (gun) gun->Blast(arrived);
    show(arrived);
  };
  rocket.OnMaxDistanceReached = std::move(burst);
  // The mark has to last through the fuse as well: a flight of 0.6 s gives 0.9 s.
  const float seconds = FUSE + FlightTime(MaxDistance, bulletSpeed);
  Mark(landingMark, aim, maxRadiusTakeDamage, seconds).LeaveTo(rocket, seconds);
  rocket.Run(BurnFuse(rocket, this, [this, &rocket, heading] {
    BulletService::ShotBullet(*this, rocket, bulletSpeed, heading);
    OnShot.Raise(rocket);
  }));
}

void Miniboss18Skill3::Blast(const Bullet& rocket) const {
  if (!Owner) return;
  DamageInRings(rocket.transform.Position(), {{.Radius = maxRadiusTakeDamage}}, damage, Layers, Owner.Get(), 0);
}

// --- The torchbearer

void EnemyDotLua::Fields(engine::FieldList& f) {
  f.Required("anim", anim)("Fire1", Fire1)("Fire2", Fire2)("Run", RunState).Required("Transformmer", Transformmer);
  f.Required("RandomPos", RandomPos).Required("PosShot", PosShot).Required("FirePos", FirePos);
  f("SpeedMove", SpeedMove)("TimeWait", TimeWait)("TempIndex", TempIndex)("OffsetRandom", OffsetRandom);
  f.Required("Skill2", Skill2).Required("Skill3", Skill3);
}

void EnemyDotLua::FireAndMoveRandom(int CheckSkill) {
  // The draw may give the post where he already stands. RandomPos, PosShot and FirePos are read
  // with the same index, so they need equal lengths, and at() throws if one is too short.
  const int next = engine::RandomInt(0, static_cast<int>(RandomPos.size()));
  anim->Play(Fire1);
  FirePos.at(TempIndex)->SetActive(true);
  const Vec2 here = PosShot.at(TempIndex)->transform.Position(), there = PosShot.at(next)->transform.Position();
  std::vector<Vec3> points{here};
  // His own post comes first and the next one last, so a gun with only three places, which takes
  // the first three points, lights all its rockets where he stands.
  for (const Vec2 post : {here, here, there, there}) points.emplace_back(post + engine::RandomInCircle(OffsetRandom));
  CheckSkill == 2 ? Skill2->AttackTemp(points) : Skill3->AttackTemp(points);
  Run(RunTo(next));
}

engine::Routine EnemyDotLua::RunTo(int post) {
  co_await engine::Seconds(TimeWait);
  anim->Play(RunState);
  const Vec3 place = RandomPos.at(post)->transform.Position();
  co_await engine::MoveTo(Transformmer->transform, place,
                          FlightTime((place - Transformmer->transform.Position()).Length(), SpeedMove));
  // Changed only on arrival; an attack called during the run still starts from the old post.
  TempIndex = post;
  anim->Play(Fire2);
  FirePos.at(post)->SetActive(true);
  co_await engine::Seconds(TimeWait * 3);
  // Puts out the fire at the post he left too, which has burned since the attack began.
  for (const auto& fire : FirePos) fire->SetActive(false);
}

}  // namespace ZD
