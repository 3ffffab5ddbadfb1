/*
 * Runs the two crops that go on by themselves once started: a seedbed that sends out walking bulbs
 * in rounds, and a turning ring of corn cobs that fires volleys. The seedbed loops until
 * canUseSkill is cleared and reports only then, while the corn loops without end and reports after
 * each volley. In the corn, one routine fires and a second reverses the turning; they meet only in
 * stopWait, which holds back the next volley.
 */
#include "game/bosses/zone_23/boss_23_crops.h"

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static const engine::Registered<SpawnDoms> registeredBulbs;
static const engine::Registered<ShootCorn> registeredCorn;

// Changes a copy of the enemy's record and initialises the enemy from that, so the record it
// shares stays as it was. Asking for more skills than the record has is harmless: with skills = 2
// and one entry, just that one changes.
void GiveDamage(Enemy& enemy, size_t skills, float damage) {
  EnemyStats record = *enemy.stats;
  for (size_t i = 0; i < skills && i < record.Skills.size(); ++i) record.Skills[i].BulletDamage = damage;
  enemy.InitWithStats(record);
}

// --- Bulbs

void SpawnDoms::Fields(engine::FieldList& f) {
  PlantSkill::Fields(f);
  f.Required("domsPrefab", domsPrefab).Required("Anim", Anim)("pointSpawn", pointSpawn)("radius", radius);
  f("minInterval", minInterval)("maxInterval", maxInterval)("numbDomsSpawn", numbDomsSpawn);
  f("timeUseSkill", timeUseSkill);
}

void SpawnDoms::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  PlantSkill::Init(stats, multiplier);
  // Has to follow the base call, so that the plain table value is the one that stays.
  Damage = stats.BulletDamage;  // a bulb multiplies that itself
}

engine::Routine SpawnDoms::IEAttack() {
  while (canUseSkill) {
    Anim->Trigger("Open");
    co_await engine::Seconds(2);
    for (int i = 0; i < numbDomsSpawn; ++i) {
      SendBulb();
      // Adding 1 makes maxInterval itself possible, as the upper bound is excluded: by default 0,
      // 1 or 2 seconds. A 0 sends the next bulb in the same frame.
      const int pause = engine::RandomInt(minInterval, maxInterval + 1);
      if (pause > 0) co_await engine::Seconds(static_cast<float>(pause));
    }
    co_await engine::Seconds(2);
    Anim->Trigger("Close");
    co_await engine::Seconds(timeUseSkill);
  }
  ReportDone();
}

void SpawnDoms::SendBulb() {
  const engine::Vec2 place = Here() + pointSpawn + engine::Vec2(engine::RandomInSphere(radius));
  GroundEnemy& bulb = Utils::Spawn(*domsPrefab, place, static_cast<float>(engine::RandomInt(130, 220)));
  // Comes before the speed is set, since it initialises the bulb anew.
  GiveDamage(bulb, 2, Damage);
  bulb.MoveSpeed = BulletSpeed;
  bulb.ChangeMoveSpeed(BulletSpeed);
}

// --- Corn

void ShootCorn::Fields(engine::FieldList& f) {
  PlantSkill::Fields(f);
  WaveFields(f);
  f.Required("weapon", weapon)("numbPointShoot", numbPointShoot)("AnimationCurve", AnimationCurve);
  f("RotateSpeed", RotateSpeed)("intervalSkill", intervalSkill)("timeChanceRotate", timeChanceRotate);
  f("timeStop", timeStop).Required("Anim", Anim);
}

void ShootCorn::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  PlantSkill::Init(stats, multiplier);
  // The ring is built once; a later Init only gives the same cobs new damage, speed and owner.
  if (phase2Weapon.empty()) GetWeapon();
  for (const auto& cob : phase2Weapon) {
    cob->damage = Damage;
    cob->bulletSpeed = BulletSpeed;
    cob->Owner = object.GetInParents<Enemy>();
  }
}

void ShootCorn::GetWeapon() {
  for (int i = 0; i < numbPointShoot; ++i) {
    // The division is between whole numbers: 7 cobs stand 51 degrees apart, which leaves 54
    // between the last and the first. With 0 cobs the loop body, and so the division, is never
    // reached.
    const float angle = static_cast<float>(360 / numbPointShoot * i) + transform.LocalAngle();  // whole degrees apart
    auto& cob = object.world.Copy(weapon->object, &object).Need<ShootCornWeapon>();
    cob.transform.SetPosition(Here() + engine::Direction(angle));
    cob.transform.SetAngle(angle);
    // Copies only the CornWaves part of this skill, so the cobs share the wave settings read here.
    static_cast<CornWaves&>(cob) = *this;
    cob.tweenCurve = AnimationCurve;
    phase2Weapon.emplace_back(cob);
  }
}

void ShootCorn::OnFrame() { transform.Turn((chanceRotate ? RotateSpeed : -RotateSpeed) * engine::DeltaTime()); }

engine::Routine ShootCorn::IEAttack() {
  Run(IEChanceRotate());
  while (true) {
    // Tested only between volleys: one whose second of wind-up has begun is still fired after
    // stopWait goes up.
    if (stopWait) Anim->Trigger("Idle");
    co_await engine::Until([this] { return !stopWait; });
    Anim->Trigger("Attack");
    co_await engine::Seconds(1);
    for (const auto& cob : phase2Weapon) cob->Shot();
    ReportDone();
    co_await engine::Seconds(intervalSkill);
  }
}

engine::Routine ShootCorn::IEChanceRotate() {
  while (true) {
    co_await engine::Seconds(timeChanceRotate);
    // The ring keeps turning the old way during timeStop and reverses at its end. By default it
    // turns 15 seconds each way, which at 60 degrees a second is two and a half rounds.
    stopWait = true;
    co_await engine::Seconds(timeStop);
    chanceRotate = !chanceRotate;
    stopWait = false;
  }
}

void ShootCorn::Stop() {
  for (const auto& cob : phase2Weapon) cob->stopSkill = true;
}

}  // namespace ZD
