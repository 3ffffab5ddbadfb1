/*
 * Five attacks of one boss, each a routine that starts an animation, waits a set time and then
 * acts. The waits are constants or fields, not answers from the animator, so a clip of another
 * length needs its wait changed too. Where InFirstPhase is asked decides when a change of phase
 * counts: between rounds for the arms, at one point of the attack for the eggs and the bursting
 * bullets. Glide is given the way to go rather than a goal. Four of the attacks report when done;
 * the arms loop until the phase ends.
 */
#include "game/bosses/zone_26/boss_26_skills.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/bosses/zone_26/works_bosses.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/skill_bullet.h"
#include "game/enemy/weapons/patterns/single_shot_weapon_curve.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/ground_enemy.h"

namespace ZD {

using engine::Seconds;
using engine::Vec3;

static const engine::Registered<Skill1_PhatToNhuLai> registeredHands;
static const engine::Registered<Skill2_ShootRotate> registeredArms;
static const engine::Registered<Skill3_SpawnTrung> registeredEggs;
static const engine::Registered<Skill4_Phot> registeredFan;
static const engine::Registered<Skill5_FlyBullet> registeredBursts;

static constexpr float PREPARING = 1.1f;  // seconds, of any face

// --- The hands

void Skill1_PhatToNhuLai::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("handBoss", handBoss).Required("AnimHand", AnimHand).Required("AnimBoss", AnimBoss);
  f("killZone", killZone)("timeRotate", timeRotate)("intervalAttack", intervalAttack);
}

void Skill1_PhatToNhuLai::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  WaxBossSkill::Init(stats, multiplier);
  for (const auto& zone : killZone) {
    // The zones copy Owner and Damage, so they are filled in only after the base has had the
    // stats.
    zone->Owner = Owner;
    zone->damage = Damage;
  }
}

engine::Routine Skill1_PhatToNhuLai::IEAttack() {
  PrepareFaces(*AnimBoss);
  co_await Seconds(PREPARING);
  // A member, as Strike reads it when the turn is complete. That has to be within intervalAttack,
  // by default 0.1 against 0.5 seconds, or the next hand would strike instead.
  for (reached = 0; reached < handBoss.size(); ++reached) {
    engine::Transform& hand = handBoss[reached]->transform;
    // Taken from the target to the hand: with the top turned away, the down axis points at the
    // target. A hand straight above it gets 90 - 90, so 0.
    const float atRest = hand.Angle(), away = engine::AngleOf(hand.Position() - TargetPosition());
    turn = engine::TurnTo(hand, away - 90, timeRotate, engine::ETurn::Shortest);
    turn.OnComplete({this, [this] { Strike(); }});
    co_await Seconds(intervalAttack);
    Run(IETurnOff(handBoss[reached], atRest));
  }
  ReportDone();
}

void Skill1_PhatToNhuLai::Strike() {
  if (reached < AnimHand.size()) AnimHand[reached]->Trigger("Attack");
}

engine::Routine Skill1_PhatToNhuLai::IETurnOff(engine::Ref<engine::Object> hand, float angle) {
  co_await Seconds(1.2f);
  // Not kept in turn, which by now may hold a later hand's move.
  engine::TurnTo(hand->transform, angle, timeRotate, engine::ETurn::Shortest);
}

// --- The arms

void Skill2_ShootRotate::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("weapon", weapon).Required("Anim", Anim)("timeAttack", timeAttack)("interval", interval);
  f("tAttack", tAttack)("distance", distance)("AnimationCurve", AnimationCurve);
  f("TurnOffLeft", &Skill2_ShootRotate::TurnOffLeft)("TurnOffRight", &Skill2_ShootRotate::TurnOffRight);
}

void Skill2_ShootRotate::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  WaxBossSkill::Init(stats, multiplier);
  for (const auto& gun : weapon) {
    if (!gun) continue;
    Arm(*gun, stats, multiplier);
    gun->MaxDistance = distance;
    gun->tweenCurve = AnimationCurve;
  }
}

engine::Routine Skill2_ShootRotate::IEAttack() {
  // Asked only between rounds, so a round begun in the first phase is fired to its end, rest
  // included.
  while (InFirstPhase()) {
    co_await RaiseArms();
    // A timeAttack of 10 makes 600 volleys, whatever the interval.
    for (int volley = 0; static_cast<float>(volley) / 60 < timeAttack; ++volley) {
      co_await Seconds(interval);
      // Checked at each volley, as TurnOff can empty an arm's place in the middle of a round.
      for (const auto& gun : weapon)
        if (gun) gun->Shot();
    }
    for (const char* state : {"PreIdle", "Idle"})
      for (size_t arm = 0; arm < Anim.size(); ++arm) Trigger(arm, state);
    co_await Seconds(tAttack);
  }
}

// Together, or one after the other.
engine::Routine Skill2_ShootRotate::RaiseArms() {
  Trigger(0, "Attack");
  // Of the two possible draws, 0 and 1, one holds the second arm back.
  if (engine::RandomInt(0, 2) == 1) co_await Seconds(0.85f);
  Trigger(1, "Attack");
  co_await Seconds(2);
}

void Skill2_ShootRotate::Trigger(size_t arm, std::string_view state) {
  if (arm < Anim.size() && Anim[arm]) Anim[arm]->Trigger(state);
}

void Skill2_ShootRotate::TurnOff(size_t arm) {
  // Has to come first: once the place is empty, Trigger passes over this arm. For the same reason
  // a second call does nothing.
  Trigger(arm, "Die");
  if (arm < Anim.size()) Anim[arm] = nullptr;
  if (arm < weapon.size()) weapon[arm] = nullptr;
}

// --- Rats and eggs

void Skill3_SpawnTrung::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("groundEnemy", groundEnemy).Required("staticEnemy", staticEnemy).Required("Anim", Anim);
  f("pointSpawnRat", pointSpawnRat)("numbRatPhase1", numbRatPhase1)("numbRatPhase2", numbRatPhase2);
  f("numbTrungPhase1", numbTrungPhase1)("numbTrungPhase2", numbTrungPhase2)("pointSpawn", pointSpawn);
  f("radiusRandom", radiusRandom)("powerJump", powerJump)("randomDuration", randomDuration)("CurveJump", CurveJump);
}

engine::Routine Skill3_SpawnTrung::IEAttack() {
  Anim->Trigger("Pre5");
  co_await Seconds(PREPARING);
  const int numbRat = InFirstPhase() ? numbRatPhase1 : numbRatPhase2;
  const int numbTrung = InFirstPhase() ? numbTrungPhase1 : numbTrungPhase2;
  Anim->Trigger("Angry5");
  co_await Seconds(1.55f);
  // The number is for each hole: two holes and 3 rats make 6.
  for (const Vec3& hole : pointSpawnRat)
    for (int i = 0; i < numbRat; ++i) CallRat(transform.Position() + hole);
  Anim->Trigger("AttackFace5");
  co_await Seconds(1.1f);
  for (int i = 0; i < numbTrung; ++i) LayEgg();
  ReportDone();
}

void Skill3_SpawnTrung::CallRat(const Vec3& place) {
  SendOff(Utils::Spawn(*groundEnemy, place), place, Owner->PatrolBox, Owner->HoldRegionRadius);
}

void Skill3_SpawnTrung::LayEgg() {
  StaticEnemy& egg = Utils::Spawn(*staticEnemy, transform.Position());
  egg.PatrolBox = Owner->PatrolBox;
  egg.HoldRegionRadius = Owner->HoldRegionRadius;
  const Vec3 nest = transform.Position() + pointSpawn + engine::RandomInCircle(radiusRandom);
  engine::JumpTo(egg.transform, nest, powerJump, randomDuration).Ease(CurveJump);
}

// --- The fan

void Skill4_Phot::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("enemyBullet", enemyBullet).Required("Anim", Anim)("numbBullet", numbBullet)("numbWave", numbWave);
  f("angleShoot", angleShoot)("angleOffset", angleOffset)("distance", distance)("intervalWave", intervalWave);
  f("AnimationCurve", AnimationCurve);
}

engine::Routine Skill4_Phot::IEAttack() {
  co_await engine::NextFrame();
  Anim->Trigger("Pre4");
  co_await Seconds(PREPARING);
  Anim->Trigger("AttackFace4");
  co_await Seconds(1.3f);
  for (int wave = 0; wave < numbWave; ++wave) {
    Spurt();
    co_await Seconds(intervalWave);
  }
  Anim->Trigger("Idle4");
  ReportDone();
}

void Skill4_Phot::Spurt() {
  // Drawn once for a wave, so the whole fan shifts by up to 10 degrees and its gaps stay even.
  const float first = angleOffset + engine::RandomFloat(-10, 10);
  for (int i = 0; i < numbBullet; ++i) {
    // Divided by the count, so the last bullet stops a step short of the full width: 7 over 90
    // degrees lie 12.9 apart and end at 77.1.
    const float angle = first + angleShoot * static_cast<float>(i) / static_cast<float>(numbBullet);
    Glide(SpawnSkillBullet(*this, *enemyBullet, transform.Position(), angle), engine::Direction(angle) * distance,
          BulletSpeed, AnimationCurve);
  }
}

// --- Bullets that burst

void Skill5_FlyBullet::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("enemyBulletParnet", enemyBulletParnet).Required("enemyBulletChild", enemyBulletChild);
  f.Required("poitShoots", poitShoots).Required("Anim", Anim)("numbBulletChild", numbBulletChild);
  f("percentDame", percentDame)("distanceParent", distanceParent)("speedBulletParent", speedBulletParent);
  f("distanceChild", distanceChild)("minInterval", minInterval)("maxInterval", maxInterval);
  f("curveParent", curveParent)("curveChild", curveChild);
}

engine::Routine Skill5_FlyBullet::IEAttack() {
  // Settled here for the whole attack, even if the phase changes during it.
  const int numbShoot = InFirstPhase() ? 3 : 7;
  PrepareFaces(*Anim, 3);
  co_await Seconds(PREPARING);
  for (int i = 0; i < numbShoot; ++i) {
    const int mouth = engine::RandomInt(0, static_cast<int>(poitShoots.size()));
    // Mouths count from 0 and faces from 1; a fourth mouth or later shares the third face.
    Anim->Trigger("AttackFace" + std::to_string(std::min(mouth + 1, 3)));
    co_await Seconds(1.5f);
    Spit(poitShoots.at(mouth)->transform.Position());
    co_await Seconds(engine::RandomFloat(minInterval, maxInterval));
  }
  ReportDone();
}

void Skill5_FlyBullet::Spit(const Vec3& mouth) {
  EnemyBullet& big = SpawnSkillBullet(*this, *enemyBulletParnet, mouth);
  big.damage *= percentDame;
  // Set before Glide starts the flight. The burst is where the bullet ends, 3 units on by default,
  // however far the target is.
  big.OnMaxDistanceReached = {this, [this](Bullet& spent) { Burst(spent.transform.Position()); }};
  // Measured from the owner rather than the mouth, so bullets from different mouths fly side by
  // side.
  const Vec3 way = (TargetPosition() - Owner->transform.Position()).Normalized();
  Glide(big, way * distanceParent, speedBulletParent, curveParent);
}

void Skill5_FlyBullet::Burst(const Vec3& place) {
  for (int i = 0; i < numbBulletChild; ++i)
    Glide(SpawnSkillBullet(*this, *enemyBulletChild, place),
          engine::Direction(engine::RandomFloat(0, 360)) * distanceChild, BulletSpeed, curveChild);
}

}  // namespace ZD
