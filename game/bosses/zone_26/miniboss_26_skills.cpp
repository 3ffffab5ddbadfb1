/*
 * Three of these skills are routines that trigger an animation, wait for it, spawn shells, zombies
 * or bullets, and end with ReportDone. What they launch goes on by itself, so an attack can be
 * done while its shells are still in the air. The zombie skill shares its head count with the boss
 * through Enlist and Enlisted. The fourth skill has no routine and hands owner and damage to the
 * vents.
 */
#include "game/bosses/zone_26/miniboss_26_skills.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/bosses/zone_26/works_bosses.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/poison_bullets.h"
#include "game/enemy/bullets/skill_bullet.h"
#include "game/enemy/weapons/wax/skill_4_smoke_pos.h"
#include "game/enemy/zones/mark.h"
#include "game/units/ground_enemy.h"

namespace ZD {

using engine::Seconds;
using engine::Vec3;

static const engine::Registered<Skill1_ShotPosition> registeredShells;
static const engine::Registered<Skill2_CallZombie> registeredCall;
static const engine::Registered<Skill3_FlyBullet> registeredVolleys;
static const engine::Registered<Skill4_AllSmoke> registeredVents;

// --- Shells

void Skill1_ShotPosition::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("enemyBullet", enemyBullet).Required("Anim", Anim)("numbBullet", numbBullet)("RadiusSpawn", RadiusSpawn);
  f("numbBulletPhase2", numbBulletPhase2)("RadiusSpawnPhase2", RadiusSpawnPhase2)("powerJump", powerJump);
  f("durationMin", durationMin)("durationMax", durationMax)("CurveJump", CurveJump);
  f("warning", warning)("delayWarning", delayWarning)("warningScale", warningScale);
}

// Count and radius are fixed before the wait, so a change of phase during it leaves this attack as
// it was. The shells then leave without a pause between them: by default 10 within a radius of 4,
// later 20 within 3.
engine::Routine Skill1_ShotPosition::IEAttack() {
  const int numb = InFirstPhase() ? numbBullet : numbBulletPhase2;
  const float radius = InFirstPhase() ? RadiusSpawn : RadiusSpawnPhase2;
  Anim->Trigger("Attack");
  co_await Seconds(0.8f);
  for (int i = 0; i < numb; ++i) Lob(TargetPosition() + engine::RandomInCircle(radius));
  ReportDone();
}

// The arguments come by value because the routine outlives the call of Lob, whose landing refers
// to a temporary. The mark is a local and stays while the routine lasts: with a flight of 3 and a
// delay of 1 it appears after 1 second and stays for 2. The delay has to be shorter than the
// flight.
static engine::Routine IEWarning(engine::Ref<engine::Object> warning, Vec3 place, float scale, float delay,
                                 float flight) {
  co_await Seconds(delay);
  const Mark mark(warning, place, scale, flight - delay);
  co_await Seconds(flight - delay);
}

// The shell keeps its own warning, which so outlasts the Kettle.
void Skill1_ShotPosition::Lob(const Vec3& landing) {
  const float flight = engine::RandomFloat(durationMin, durationMax);
  BulletPositionMB26& shell = SpawnSkillBullet(*this, *enemyBullet, transform.Position());
  shell.Fly(landing, powerJump, flight, CurveJump);
  shell.Run(IEWarning(warning, landing, warningScale, delayWarning, flight));
}

// --- People of wax

void Skill2_CallZombie::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("poinSpawn", poinSpawn)("Anims", Anims)("numbZombie", numbZombie);
  f.Required("ZomebiePhase1", ZomebiePhase1).Required("ZomebiePhase2", ZomebiePhase2);
}

engine::Routine Skill2_CallZombie::IEAttack() {
  constexpr int MOST = 6;
  // A skill whose Owner is no WorksBoss throws here, since a cast to a reference cannot yield
  // null.
  auto& kettle = dynamic_cast<WorksBoss&>(*Owner);
  const auto& kinds = InFirstPhase() ? ZomebiePhase1 : ZomebiePhase2;
  // The living are counted anew each round, so a death during the attack frees a place. With 4
  // alive and numbZombie at 4, two climb out and the loop ends at 6; with 6 alive it ends at once,
  // without any wait.
  for (int i = 0; i < numbZombie && kettle.Enlisted() < MOST; ++i) {
    const size_t hatch = engine::RandomInt(0, static_cast<int>(poinSpawn.size()));
    if (hatch < Anims.size()) Anims[hatch]->Trigger("Spawn");
    co_await Seconds(0.5f);
    const Vec3 place = transform.Position() + poinSpawn.at(hatch);
    GroundEnemy& zombie = Utils::Spawn(*Utils::Random(kinds), place);
    SendOff(zombie, place, kettle.PatrolBox, kettle.HoldRegionRadius);
    kettle.Enlist(zombie);
    co_await Seconds(engine::RandomFloat(0, 1));
  }
  ReportDone();
}

// --- Slow bullets

void Skill3_FlyBullet::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("bulletPrefab", bulletPrefab).Required("Anim", Anim)("soLanAttack", soLanAttack)("numbBullet", numbBullet);
  f("MaxDistance", MaxDistance)("minBulletSpeed", minBulletSpeed)("maxBulletSpeed", maxBulletSpeed)("Curve", Curve);
}

// Each volley takes 0.8 seconds, so the default 3 last 2.4. Every bullet draws its own speed and a
// whole degree, so the directions are uneven and two may coincide.
engine::Routine Skill3_FlyBullet::IEAttack() {
  for (int volley = 0; volley < soLanAttack; ++volley) {
    Anim->Trigger("Attack1");
    co_await Seconds(0.5f);
    for (int i = 0; i < numbBullet; ++i) {
      const float speed = engine::RandomFloat(minBulletSpeed, maxBulletSpeed);
      const engine::Vec2 way = engine::Direction(static_cast<float>(engine::RandomInt(0, 360))) * MaxDistance;
      SpawnSkillBullet(*this, *bulletPrefab, transform.Position()).Fly(transform.Position() + way, speed, Curve);
    }
    co_await Seconds(0.3f);
  }
  ReportDone();
}

// --- Vents

void Skill4_AllSmoke::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("weapons", weapons);
}

void Skill4_AllSmoke::Init(const SkillStats& stats, const GameMultiplier& /*multiplier*/) {
  for (const auto& vent : weapons) {
    // Owner must be set before Init runs, because the vents get what it holds at that moment.
    vent->Owner = Owner;
    vent->damage = stats.BulletDamage;  // the fumes multiply it themselves
  }
}

}  // namespace ZD
