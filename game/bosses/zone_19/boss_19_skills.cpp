/*
 * Holds four skills that run as routines on one boss. The three attacks ask it to aim, fire at
 * timed intervals and report when done; their Stop ends the routine and reports in its place, so
 * that the boss isn't left waiting. The machine guns also make it circle and must end that on both
 * ways out. The fourth skill launches small planes for as long as the boss is in its first phase.
 * Weapons and stations are both drawn from a bag, which keeps repeats apart.
 */
#include "game/bosses/zone_19/boss_19_skills.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "game/bosses/zone_19/boss_19.h"
#include "game/bosses/zone_19/boss_19_weapons.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/no_weapon_enemy_bullet.h"
#include "game/enemy/zones/mark.h"

namespace ZD {
namespace {

const engine::Registered<Boss19AttackSkill> registeredAttack;
const engine::Registered<Boss19LightningStrike> registeredLightning;
const engine::Registered<Boss19MachineGunSkill> registeredMachineGun;
const engine::Registered<Boss19SpawnSkill> registeredSpawn;

// The skill needs an Owner, and it must be a Boss19: the cast to a reference throws for anything
// else.
Boss19& BossOf(const BaseSkillAction& skill) { return dynamic_cast<Boss19&>(*skill.Owner); }

void AskToAim(const BaseSkillAction& skill, float speed) {
  // Boss19::SetAttackDone takes both values back, so each attack asks anew.
  BossOf(skill).aimSkill = true;
  BossOf(skill).aimSpeed = speed;
}

// One of so many, and each once before any comes again.
size_t DrawFromBag(std::vector<size_t>& bag, size_t count) {
  // A bag of three starts as 0, 1, 2; drawing 1 leaves 0 and 2. Refilled only when empty, it may
  // give the last number of one round again as the first of the next. The count must be above
  // zero.
  if (bag.empty()) {
    bag.resize(count);
    std::iota(bag.begin(), bag.end(), 0);
  }
  const size_t drawn = Utils::Random(bag);
  std::erase(bag, drawn);
  return drawn;
}

}  // namespace

// --- Weapons in turn

void Boss19AttackSkill::Fields(engine::FieldList& f) {
  WeaponSkill::Fields(f);
  f.Require("Weapons")("bulletSpeed", bulletSpeed)("attackTime", attackTime)("skillAimingSpeed", skillAimingSpeed);
  f("minAttackInterval", minAttackInterval)("maxAttackInterval", maxAttackInterval);
}

void Boss19AttackSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  // Only the damage comes from the given stats; the speed is this skill's own field.
  WeaponSkill::Init({"", stats.BulletDamage, bulletSpeed}, multiplier);
}

engine::Routine Boss19AttackSkill::IEAttack() {
  AskToAim(*this, skillAimingSpeed);
  // Local to the routine, so each Play begins with a full round.
  std::vector<size_t> bag;
  for (const float pause : Utils::PausesFor(attackTime, minAttackInterval, maxAttackInterval)) {
    co_await engine::Seconds(pause);
    Weapons[DrawFromBag(bag, Weapons.size())]->Shot();
  }
  ReportDone();
}

void Boss19AttackSkill::Stop() {
  // The routine ends first, so it can't fire again; its own report is then lost, and the next line
  // makes up for it.
  StopRoutines();
  ReportDone();
  WeaponSkill::Stop();
}

// --- Lightning

void Boss19LightningStrike::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  bolts.Fields(f);
  f.Required("channelingFx", channelingFx)("warningMark", warningMark)("gunPositions", gunPositions);
  f("lightStrikeSkillAimingSpeed", lightStrikeSkillAimingSpeed)("channelingTime", channelingTime);
  f("savedPosTime", savedPosTime)("waveNumb", waveNumb)("endDelay", endDelay)("randomRadius", randomRadius);
}

engine::Routine Boss19LightningStrike::IEAttack() {
  AskToAim(*this, lightStrikeSkillAimingSpeed);
  for (int wave = 0; wave < waveNumb; ++wave) {
    // With three guns a wave is three single strikes and a joint one. At the default 2 seconds
    // each, three waves take 24 seconds, and endDelay follows.
    for (const auto& gun : gunPositions) co_await Strike({gun});
    co_await Strike(gunPositions);
  }
  co_await engine::Seconds(endDelay);
  ReportDone();
}

// The list is taken by value because the routine still reads it after its waits.
engine::Routine Boss19LightningStrike::Strike(std::vector<engine::Ref<engine::Object>> guns) {
  for (const auto& gun : guns) Utils::Spawn(*channelingFx, gun->transform.Position(), 0, gun.Get());
  // Whichever time is longer, the strike comes channelingTime after the start. With 2 and 1 it
  // charges for 1 second, notes the place and waits 1 more; with 0.5 and 1 it notes the place at
  // once and waits 0.5.
  if (channelingTime > savedPosTime) co_await engine::Seconds(channelingTime - savedPosTime);
  // Checked after the wait, since the target may have gone by then; the strike is then left out
  // and the attack goes on.
  if (!OwnerTarget()) co_return;
  const engine::Vec2 saved = OwnerTarget()->transform.Position();
  const float lead = std::min(channelingTime, savedPosTime);
  // The radius covers the scatter and the bolt's own reach: 1 + 0.4 = 1.4 by default. As a local,
  // the mark lasts until the strike returns.
  const Mark mark(warningMark, saved, randomRadius + bolts.hitRadius, lead);
  co_await engine::Seconds(lead);

  // Drawn once for all the guns, so a joint strike meets in one point.
  const engine::Vec2 place = saved + engine::RandomInCircle(randomRadius);
  for (const auto& gun : guns) bolts.Shot(gun->transform.Position(), place, Damage, Owner.Get());
}

void Boss19LightningStrike::Stop() {
  StopRoutines();
  ReportDone();
}

// --- The machine guns

void Boss19MachineGunSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("bulletPrefabs", bulletPrefabs).Required("gunPos", gunPos)("gunAngleOffset", gunAngleOffset);
  f("bulletSpeed", bulletSpeed)("circleDistance", circleDistance)("circleRadius", circleRadius);
  f("timeAttack", timeAttack)("minInterval", minInterval)("maxInterval", maxInterval);
  f("maxDistanceEffect", maxDistanceEffect)("maxDisEffectOffset", maxDisEffectOffset);
  f("maxDisEffectScale", maxDisEffectScale);
}

engine::Routine Boss19MachineGunSkill::IEAttack() {
  BossOf(*this).SetMoveAround(true);
  // Only the wish to aim is set; the turning speed stays what it was.
  BossOf(*this).aimSkill = true;
  for (const float pause : Utils::PausesFor(timeAttack, minInterval, maxInterval)) {
    ShotBullet(Utils::Random(gunPos)->transform.Position());
    co_await engine::Seconds(pause);
  }
  // The same two steps as in Stop, for an attack that runs its full time.
  ReportDone();
  BossOf(*this).SetMoveAround(false);
}

void Boss19MachineGunSkill::ShotBullet(engine::Vec2 muzzle) {
  // A random point in a disc ahead gives the direction. With the defaults, centre 4 away and
  // radius 3, it lies between 1 and 7 from the muzzle.
  const engine::Vec2 way =
      engine::Direction(transform.Angle() + gunAngleOffset) * circleDistance + engine::RandomInCircle(circleRadius);
  NoWeaponEnemyBullet& bullet = Utils::Spawn(*bulletPrefabs, muzzle, engine::AngleOf(way));
  bullet.Setup(Owner.Get(), 0, muzzle, Damage, bulletSpeed);
  // The effect's values are copied into the callback, so a bullet still in flight doesn't depend
  // on this skill.
  bullet.OnMaxDistanceReached = [fx = maxDistanceEffect, offset = maxDisEffectOffset,
                                 scale = maxDisEffectScale](Bullet& spent) {
    if (fx) Utils::Spawn(*fx, spent.transform.Position() + offset).transform.SetLocalScale(scale);
  };
  Glide(bullet, way, bulletSpeed);
}

void Boss19MachineGunSkill::Stop() {
  StopRoutines();
  ReportDone();
  // Being disabled also leads here, perhaps with no owner, and BossOf would dereference it.
  if (Owner) BossOf(*this).SetMoveAround(false);
}

// --- The small planes

void Boss19SpawnSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("miniPlanePrf", miniPlanePrf).Required("miniPlaneSpawnPos", miniPlaneSpawnPos);
  f.Required("miniPlaneEndPos", miniPlaneEndPos)("spawnDelay", spawnDelay)("timeCallPlane", timeCallPlane);
  f("attack1BaseDamage", attack1BaseDamage)("attack1BulletSpeed", attack1BulletSpeed);
  f("attack2BaseDamage", attack2BaseDamage)("attack2BulletSpeed", attack2BulletSpeed);
}

void Boss19SpawnSkill::Init(const SkillStats& /*stats*/, const GameMultiplier& multiplier) {
  // The damage is the skill's own base times the multiplier, so 10 at 1.5 gives 15. Planes take
  // these values when they are spawned; without Init they would get 0.
  attack1Damge = attack1BaseDamage * multiplier.Damage;
  attack2Damge = attack2BaseDamage * multiplier.Damage;
}

engine::Routine Boss19SpawnSkill::IESpawn() {
  // The bag is a member because SpawnPlane draws from it, so a new Play has to empty what the last
  // one left.
  endPosToPick.clear();
  std::vector<engine::LifeRef<Boss19MiniPlane>> docked, freePlane;  // one that has fallen reads as none
  for (size_t slot = 0; slot < 2; ++slot) docked.emplace_back(&SpawnPlane(slot));
  size_t next = 0;
  float sinceLaunch = 0, sinceCall = 0;
  while (BossOf(*this).currentPhase == 1) {
    co_await engine::Seconds(1);
    // Counted in whole seconds and compared strictly: a delay of 5 launches at the sixth.
    if (++sinceLaunch > spawnDelay) {
      sinceLaunch = 0;
      // The dock gets its new plane first, and the old one is launched. If that one was shot down
      // in the dock, only the replacement happens.
      if (const auto plane = std::exchange(docked[next], &SpawnPlane(next))) {
        // Released from the dock, or it would go on moving with the boss.
        plane->object.SetParent(nullptr);
        plane->Shot();
        freePlane.push_back(plane);
      }
      next = 1 - next;
    }
    if (++sinceCall > timeCallPlane) {
      // The launch count starts over too, so a dive is followed by a full delay before the next
      // launch.
      sinceLaunch = sinceCall = 0;
      // The exchange empties the list, so no plane is sent down twice; those already shot down are
      // passed over.
      for (const auto& plane : std::exchange(freePlane, {}))
        if (plane) plane->FlyDown();
    }
  }
}

// It comes up from behind.
Boss19MiniPlane& Boss19SpawnSkill::SpawnPlane(size_t id) {
  engine::Object& dock = *miniPlaneSpawnPos.at(id);
  Boss19MiniPlane& plane = Utils::Spawn(*miniPlanePrf, dock.transform.Position() + transform.Up() * 1.5f, 0, &dock);
  plane.transform.SetAngle(transform.Angle() - 90);
  // Stations lie around the place where the boss started, not where it is now, and each is given
  // out once before any comes again.
  const engine::Vec3 station =
      Owner->StartPosition + miniPlaneEndPos[DrawFromBag(endPosToPick, miniPlaneEndPos.size())];
  plane.SetUp(*Owner, station, attack1Damge, attack1BulletSpeed, attack2Damge, attack2BulletSpeed);
  // The plane is a child of the dock, so a local move to zero brings it in within a second even
  // while the boss flies on.
  engine::MoveLocalTo(plane.transform, {}, 1).Ease(engine::EEase::Linear);
  return plane;
}

}  // namespace ZD
