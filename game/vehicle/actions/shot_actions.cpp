/*
 * Fires extra bullets for passives, and registers the substats that install them. Each action
 * waits for a tank event and tries its luck, except that rockets with a time interval go by the
 * clock instead. Rockets and rings spawn bullets from templates and set their damage from the
 * tank's at that moment; waves are left to the main weapon, which must be there when they or
 * rockets fire.
 */
#include "game/vehicle/actions/shot_actions.h"

#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/units/substats/substats_helper.h"
#include "game/vehicle/actions/tank_events.h"
#include "game/vehicle/bullets/slowing_bullets.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

// A path without a template throws instead of giving no bullet, so a misspelt path shows at the
// first shot.
static BaseBullet& SpawnBullet(const BaseTank& tank, const std::string& path, const engine::Vec3& place, float angle) {
  engine::Object* original = tank.object.world.Template(path);
  if (!original) throw std::invalid_argument("there is no bullet '" + path + "'");
  return Utils::Spawn(*original, place, angle).Need<BaseBullet>();
}

// --- Rockets

void FireRockets::OnInit() {
  // An action listens or counts time, never both, so a battery does not fire on hits as well.
  if (timeInterval <= 0) ListenTo(Tank(), trigger, this, &FireRockets::OnEvent);
}

void FireRockets::OnUpdate() {
  if (timeInterval <= 0) return;
  passed += engine::DeltaTime();
  if (passed < timeInterval) return;
  // Time beyond the interval is dropped: with frames of 0.3 and an interval of 1 it fires at 1.2
  // and 2.4. A dead vehicle lets its turn pass.
  passed = 0;
  if (Tank().IsAlive()) Fire(numberBullet);
}

void FireRockets::OnEvent() {
  if (Utils::Chance(percentRate)) Fire(numberBullet);
}

void FireRockets::Fire(int count) {
  if (count < 1) return;
  BaseBullet& fired = SpawnBullet(Tank(), rocket, Tank().transform.Position(), Tank().mainWeapon->Angle);
  fired.Init(Tank().Damage() * percentDamageTank, rocketSpeed);
  if (count > 1) engine::After(timeBetween, {this, [this, count] { Fire(count - 1); }});
}

// --- Rings

void FireRing::OnInit() { (fromFallen ? Tank().EventKillUnit : Tank().EventAttackUnit).Add(this, &FireRing::OnEvent); }

void FireRing::OnEvent(GameUnit& unit) {
  if (!Tank().IsAlive() || !Utils::Chance(percentRate)) return;
  // Read once before the loop, so that the whole ring has one centre.
  const engine::Vec3 place = (fromFallen ? unit : Tank()).transform.Position();
  for (int i = 0; i < numberBullet; ++i) {
    // Six bullets leave at 0, 60 and so on to 300 degrees. With none the loop does not run, so
    // nothing is divided by zero.
    BaseBullet& fired =
        SpawnBullet(Tank(), bullet, place, 360.0f / static_cast<float>(numberBullet) * static_cast<float>(i));
    if (maxDistance > 0) fired.SetMaxDistance(maxDistance);
    if (auto* needle = dynamic_cast<BulletPiercingEngine*>(&fired)) needle->InitBullet();
    fired.Init(Tank().Damage() * percentDamageTank, bulletSpeed);
  }
}

// --- Waves

void FireWaves::OnInit() { ListenTo(Tank(), ETankEvent::AttackEnemy, this, &FireWaves::OnHit); }

// The damage is a share of the gun's, not of the tank's as with rockets and rings.
void FireWaves::OnHit() {
  TankWeapon& gun = *Tank().mainWeapon;
  if (Utils::Chance(percentRate))
    gun.Shot_N_Wave_1(angleBetweenBullet, numberBullet, gun.Damage() * percentDamage, bulletSpeed, countShoot);
}

// --- The substats that bring them

using Record = Helper::SubStats;
using Target = SubstatTarget;
using SubstatsHelper::Number;
using SubstatsHelper::Share;

// Cuts off any fraction: 2.9 becomes 2.
static int Count(const Record& record, const char* key) { return static_cast<int>(Number(record, key)); }
static void Give(const Target& target, std::unique_ptr<BaseTankAction> action) {
  dynamic_cast<BaseTank&>(target.vehicle).AddAction(std::move(action));
}

// Members missing from the record keep the defaults of FireRockets. "AttackSpeed" is in rockets
// per second, so 10 becomes 0.1 seconds between them; without it they are 0.2 apart.
static std::unique_ptr<FireRockets> Rockets(const Record& r, ETankEvent trigger) {
  auto action = std::make_unique<FireRockets>();
  action->trigger = trigger;
  if (r.Has("PercentRate")) action->percentRate = Share(r, "PercentRate");
  action->percentDamageTank = Share(r, "DamagePercent");
  action->rocketSpeed = Number(r, "BulletSpeed");
  if (r.Has("NumberBullet")) action->numberBullet = Count(r, "NumberBullet");
  if (r.Has("AttackSpeed")) action->timeBetween = 1 / Number(r, "AttackSpeed");
  return action;
}

static const SubstatEffect SUBSTATS[] = {
    {{"FIRE_ROCKET_CONDITIONAL_ATTACK_ENEMY"},
     [](const Record& r, const Target& t) { Give(t, Rockets(r, ETankEvent::AttackEnemy)); }},
    {{"FIRE_ROCKET_TO_ENEMY_CONDITIONAL_KILL_ENEMY"},
     [](const Record& r, const Target& t) { Give(t, Rockets(r, ETankEvent::KillEnemy)); }},
    {{"FIRE_ROCKET_TO_ENEMY_CONDITIONAL_RECEIVEAMAGE"},
     [](const Record& r, const Target& t) { Give(t, Rockets(r, ETankEvent::ReceiveDamage)); }},
    {{"FIRE_ROCKET_BATTERY_CONDITIONAL_ATTACK_ENEMY"},
     [](const Record& r, const Target& t) {
       // With a "TimeInterval" above 0 the trigger and the luck play no part.
       auto action = Rockets(r, ETankEvent::AttackEnemy);
       action->rocket = "Bullet/Player/Bullet Rocket_Conditional_AttackEnemy";
       action->timeInterval = Number(r, "TimeInterval");
       Give(t, std::move(action));
     }},
    {{"SHOOT_CIRCLE_BULLET_CONDITIONAL_ATTACK_ENEMY"},
     [](const Record& r, const Target& t) {
       auto action = std::make_unique<FireRing>();
       action->bullet = "Bullet/Player/Bazoka bullet";
       action->percentRate = Share(r, "PercentRate");
       action->percentDamageTank = Share(r, "PercentDamage");
       action->maxDistance = Number(r, "MaxDistance");
       action->bulletSpeed = Number(r, "BulletSpeed");
       action->numberBullet = Count(r, "NumberBullet");
       Give(t, std::move(action));
     }},
    {{"FIRE_PIERCING_CONDITIONAL_ATTACK_ENEMY"},
     [](const Record& r, const Target& t) {
       auto action = std::make_unique<FireRing>();
       // Makes the ring wait for kills and start at the fallen unit, whatever the type's name
       // says.
       action->fromFallen = true;
       action->bullet = "Bullet/Player/Bullet Piercing_Conditional_AttackEnemy";
       action->percentRate = Share(r, "PercentRate");
       action->percentDamageTank = Share(r, "DamagePercent");
       action->bulletSpeed = Number(r, "BulletSpeed");
       action->numberBullet = Count(r, "NumberBullet");
       Give(t, std::move(action));
     }},
    {{"SHOOT_N_WAVE_BULLET_CONDITIONAL_ATTACK_ENEMY_1"},
     [](const Record& r, const Target& t) {
       auto action = std::make_unique<FireWaves>();
       action->percentRate = Share(r, "PercentRate");
       action->percentDamage = Share(r, "PercentDamage");
       action->angleBetweenBullet = Number(r, "AngleBettwenBullet");
       action->numberBullet = Count(r, "NumberBullet");
       action->bulletSpeed = Number(r, "BulletSpeed");
       // "Count" is the number of waves, "NumberBullet" the bullets in each.
       action->countShoot = Count(r, "Count");
       Give(t, std::move(action));
     }},
};

}  // namespace ZD
