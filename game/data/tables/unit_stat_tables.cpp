/*
 * Reads the base numbers of units from their data files and copies them between objects. Each
 * Fields pairs a name in the file with a member, so renaming the quoted text cuts off the existing
 * data. Nested lists, such as a boss's parts, are read through the Fields of their own type.
 */
#include "game/data/tables/unit_stat_tables.h"

#include <algorithm>

#include "engine/render/picture.h"

namespace ZD {

void SkillStats::Fields(engine::FieldList& f) {
  f("Name", Name)("BulletDamage", BulletDamage)("BulletSpeed", BulletSpeed);
}

void BossPartStats::Fields(engine::FieldList& f) {
  f("Name", Name)("HP", HP)("BulletDamage", BulletDamage)("BulletSpeed", BulletSpeed);
}

void BossStats::Fields(engine::FieldList& f) {
  f("Name", Name)("Damage", Damage)("MoveSpeed", MoveSpeed)("Parts", Parts);
}

void WorldBossStats::Fields(engine::FieldList& f) {
  f("Name", Name)("MoveSpeed", MoveSpeed)("AttackSkills", AttackSkills);
}

void PowerItem::Fields(engine::FieldList& f) {
  f("Name", Name)("MulBulletDamage", MulBulletDamage)("MulBulletSpeed", MulBulletSpeed)("MulRate", MulRate);
  f("IncreaseLoop", IncreaseLoop);
}

void BossPowerMultiplier::Fields(engine::FieldList& f) { f("RemainingHP", RemainingHP)("attacker", attacker); }

void EnemyStats::Fields(engine::FieldList& f) {
  f("Icon", Icon)("Name", Name)("HP", HP)("MoveSpeed", MoveSpeed)("Damage", Damage)("Skills", Skills);
}
// Copies member by member, so a new number must be added here too, or the target silently keeps
// its old one.
void EnemyStats::CopyTo(EnemyStats& target) const {
  target.HP = HP;
  target.MoveSpeed = MoveSpeed;
  target.Damage = Damage;
  target.Name = Name;
  target.Skills = Skills;
}
// May return null when there is no table at the path, so the caller must test the result.
std::shared_ptr<EnemyStats> EnemyStats::Load(const std::string& path) { return engine::LoadTable<EnemyStats>(path); }

void ObstacleStats::Fields(engine::FieldList& f) { f("Icon", Icon)("Name", Name)("HP", HP)("Damage", Damage); }
// The target keeps its own icon, as with enemies.
void ObstacleStats::CopyTo(ObstacleStats& target) const {
  target.HP = HP;
  target.Name = Name;
  target.Damage = Damage;
}
std::shared_ptr<ObstacleStats> ObstacleStats::Load(const std::string& path) {
  return engine::LoadTable<ObstacleStats>(path);
}

void SpawnerStats::Fields(engine::FieldList& f) { f("Icon", Icon)("Name", Name)("HP", HP); }
void SpawnerStats::CopyTo(SpawnerStats& target) const {
  target.HP = HP;
  target.Name = Name;
}
std::shared_ptr<SpawnerStats> SpawnerStats::Load(const std::string& path) {
  return engine::LoadTable<SpawnerStats>(path);
}

void BossMulPowerWhenHPDown::Fields(engine::FieldList& f) {
  f("bossStats", bossStats)("remainingHPList", remainingHPList);
}

// Thresholds 0.3, 0.7 and 0.5 become 0.7, 0.5 and 0.3, and equal ones keep their order from the
// file. Load doesn't sort, so whoever relies on the order must call this first.
void BossMulPowerWhenHPDown::Sort() {
  std::ranges::stable_sort(remainingHPList, std::greater(), &BossPowerMultiplier::RemainingHP);
}

}  // namespace ZD
