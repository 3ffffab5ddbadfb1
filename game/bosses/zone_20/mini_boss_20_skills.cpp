/*
 * The boss's attacks run as timed routines around one flag on it, isFree. The dash, the rockets
 * and the storm clear it as they begin, and the answer to hits fires only while it is set. The
 * dash and the rockets set it again at their end and report that they are done, but the storm does
 * neither and goes on until it is stopped.
 */
#include "game/bosses/zone_20/mini_boss_20_skills.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/bosses/zone_20/mini_boss_20.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/glide.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<MiniBoss20_RandomBullet> registeredAnswer;
static const engine::Registered<MiniBoss20_SkillSaw> registeredSaw;
static const engine::Registered<MiniBoss20_SpawnBullet> registeredRockets;
static const engine::Registered<MiniBoss20_Thunder> registeredThunder;

constexpr float LONGEST_DASH = 20;

static MiniBoss20& BossOf(const BaseSkillAction& skill) { return dynamic_cast<MiniBoss20&>(*skill.Owner); }

// From the skill to its target; none without a living one.
static engine::Vec2 WayToTarget(const BaseSkillAction& skill) {
  const engine::Object* target = skill.OwnerTarget();
  return target ? engine::Vec2(target->transform.Position() - skill.transform.Position()) : engine::Vec2();
}

// --- The answer to hits

void MiniBoss20_RandomBullet::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("partOwner", partOwner).Required("weapon", weapon)("minBulletNumb", minBulletNumb);
  f("maxBulletNumb", maxBulletNumb)("bulletSpeed", bulletSpeed)("hitInterval", hitInterval);
  f("distancePushback", distancePushback)("timePushBack", timePushBack);
  f.Required("anim", anim)("shakeStringTrigger", shakeStringTrigger);
}

// Damage comes from the stats, but speed and counts come from this skill's own fields. They are
// copied here once, so a later change of the counts must be made on the weapon.
void MiniBoss20_RandomBullet::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  weapon->parentTranform = object;
  Arm(*weapon, {"", stats.BulletDamage, bulletSpeed}, multiplier);
  weapon->minBulletNumb = minBulletNumb;
  weapon->maxBulletNumb = maxBulletNumb;
}

void MiniBoss20_RandomBullet::Play() {
  // Stop can cut Answer in its wait, before it clears the flag; without this line no hit would be
  // answered after that.
  attacking = false;
  partOwner->OnTakeDamage.Add(this, &MiniBoss20_RandomBullet::OnTakeDamage);
}

void MiniBoss20_RandomBullet::OnTakeDamage() {
  // Hits during the wait are dropped, not saved up: with hitInterval 1, two hits 0.1 s apart give
  // one spray.
  if (BossOf(*this).isFree && !attacking) Run(Answer());
}

engine::Routine MiniBoss20_RandomBullet::Answer() {
  attacking = true;
  weapon->Shot();
  PushBack();
  co_await engine::Seconds(hitInterval);
  attacking = false;
}

void MiniBoss20_RandomBullet::PushBack() {
  // A drift or dash still running would pull the boss against the push.
  engine::KillTweens(Owner->object);
  anim->Trigger(shakeStringTrigger);
  const engine::Vec2 place = engine::Vec2(transform.Position()) - WayToTarget(*this).Normalized() * distancePushback;
  MoveTo(Owner->transform, BossOf(*this).OnFloor(place), timePushBack)
      .Ease(engine::EEase::Linear)
      .OnComplete({this, [this] { DriftOn(); }});
}

// Or it would stay where its dash has ended, on the vehicle, for as long as that shoots.
void MiniBoss20_RandomBullet::DriftOn() {
  // PushBack has killed the tween of the move, but the mover still knows its goal, so the way is
  // taken up again from here. An attack may have begun during the push, hence the second look at
  // isFree.
  if (Owner->IsMoving && BossOf(*this).isFree) Owner->Mover->Go(Owner->Mover->ToPosition);
}

// --- The dash

void MiniBoss20_SkillSaw::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("AnimSkil1", AnimSkil1)("animDelay", animDelay)("speedSkill1", speedSkill1);
  f("distanceThrough", distanceThrough)("speedCurve", speedCurve);
  f.Required("hitColliderSkill1", hitColliderSkill1)("HitInterval", HitInterval);
}

engine::Routine MiniBoss20_SkillSaw::AttackSkill1() {
  // Cleared before the spin-up, since an answer's push would kill the tween of the dash.
  BossOf(*this).isFree = false;
  AnimSkil1->Set("Attack", true);
  co_await engine::Seconds(animDelay);
  engine::KillTweens(Owner->object);  // it may still drift
  hitColliderSkill1->SetEnabled(true);
  // The aim is taken only now, after animDelay, and is not corrected in flight.
  const engine::Vec2 way = WayToTarget(*this);
  // A target 5 away with distanceThrough 2 gives a dash of 7; one 19 away would give 21 and is cut
  // to 20, which still ends 1 beyond it.
  const float length = std::min(way.Length() + distanceThrough, LONGEST_DASH);
  const engine::Vec2 targetPos = engine::Vec2(transform.Position()) + way.Normalized() * length;
  co_await MoveTo(Owner->transform, BossOf(*this).OnFloor(targetPos), FlightTime(length, speedSkill1)).Ease(speedCurve);
  AnimSkil1->Set("Attack", false);
  hitColliderSkill1->SetEnabled(false);
  BossOf(*this).isFree = true;
  ReportDone();
}

// The routine is cut in mid-wait and never reaches its last lines, so the flight and the hurting
// collider have to be ended here.
void MiniBoss20_SkillSaw::Stop() {
  StopRoutines();
  engine::KillTweens(Owner->object);
  hitColliderSkill1->SetEnabled(false);
}

// --- The rockets

void MiniBoss20_SpawnBullet::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("Weapons", Weapons)("startDelay", startDelay)("endDelay", endDelay);
  f("waveNumb", waveNumb)("attackInterval", attackInterval)("waveInterval", waveInterval);
  f("timeStartSpawn", timeStartSpawn)("spawnDelay", spawnDelay)("timeDespawn", timeDespawn)("maxDistance", maxDistance);
}

// The times go from here to the launchers, and from them to each rocket as it is fired.
void MiniBoss20_SpawnBullet::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  for (const auto& launcher : Weapons) {
    Arm(*launcher, stats, multiplier);
    launcher->timeStartSpawn = timeStartSpawn;
    launcher->spawnDelay = spawnDelay;
    launcher->timeDespawn = timeDespawn;
    launcher->MaxDistance = maxDistance;
  }
}

// With the default times and two launchers, rockets leave at 2, 3, 6, 7, 10 and 11 s, and the
// attack is over at 14 s. The wait after a wave's last rocket adds to waveInterval, and the last
// wave is followed by endDelay instead.
engine::Routine MiniBoss20_SpawnBullet::IEAttack() {
  BossOf(*this).isFree = false;
  co_await engine::Seconds(startDelay);
  for (int wave = 1; wave <= waveNumb; ++wave) {
    for (const auto& launcher : Weapons) {
      launcher->Shot();
      co_await engine::Seconds(attackInterval);
    }
    if (wave < waveNumb) co_await engine::Seconds(waveInterval);
  }
  co_await engine::Seconds(endDelay);
  ReportDone();
  BossOf(*this).isFree = true;
}

// --- The storm

void MiniBoss20_Thunder::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  bolts.Fields(f);
  f("randomRadius", randomRadius)("minNumbThunder", minNumbThunder)("maxNumbThunder", maxNumbThunder);
  f("minHitInterval", minHitInterval)("maxHitInterval", maxHitInterval);
}

engine::Routine MiniBoss20_Thunder::IEAttack() {
  BossOf(*this).isFree = false;
  for (;;) {
    // Read anew for each round, so the storm goes along with a boss that moves.
    const engine::Vec2 here = transform.Position();
    // The upper bound is exclusive, so the defaults give 1 to 3 bolts.
    for (int left = engine::RandomInt(minNumbThunder, maxNumbThunder + 1); left > 0; --left)
      bolts.Shot(here, here + engine::RandomInCircle(randomRadius), Damage, Owner.Get());
    co_await engine::Seconds(engine::RandomFloat(minHitInterval, maxHitInterval));
  }
}

}  // namespace ZD
