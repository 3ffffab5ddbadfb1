// Base numbers of enemies, obstacles, spawners and bosses, before the battle's multipliers.
#pragma once

#include <string>
#include <vector>

#include "engine/core/table.h"

namespace engine {
class Picture;
}

namespace ZD {

// Of one skill of an enemy; they pair by position.
struct SkillStats {
  std::string Name;
  float BulletDamage = 0, BulletSpeed = 0;
  void Fields(engine::FieldList& f);
};

struct EnemyStats {
  engine::Asset<engine::Picture> Icon;
  std::string Name = "Enemy";
  float HP = 100, MoveSpeed = 5, Damage = 5;
  std::vector<SkillStats> Skills;

  void Fields(engine::FieldList& f);
  void CopyTo(EnemyStats& target) const;  // all but the icon, which the target keeps
  static std::shared_ptr<EnemyStats> Load(const std::string& path);
};

struct ObstacleStats {
  engine::Asset<engine::Picture> Icon;
  std::string Name = "Obstacle";
  float HP = 0, Damage = 0;

  void Fields(engine::FieldList& f);
  void CopyTo(ObstacleStats& target) const;
  static std::shared_ptr<ObstacleStats> Load(const std::string& path);
};

struct SpawnerStats {
  engine::Asset<engine::Picture> Icon;
  std::string Name = "Spawner";
  float HP = 100;

  void Fields(engine::FieldList& f);
  void CopyTo(SpawnerStats& target) const;
  static std::shared_ptr<SpawnerStats> Load(const std::string& path);
};

// Of one group of attackers of a boss; they pair by position.
struct BossPartStats {
  std::string Name;
  float HP = 0, BulletDamage = 0, BulletSpeed = 0;
  void Fields(engine::FieldList& f);
};

struct BossStats {
  std::string Name = "Enemy";
  float Damage = 0, MoveSpeed = 0;
  std::vector<BossPartStats> Parts;

  void Fields(engine::FieldList& f);
  static std::shared_ptr<BossStats> Load(const std::string& path) { return engine::LoadTable<BossStats>(path); }
};

using WorldBossAttackPartStats = SkillStats;

// The world boss has no hit points of its own: all players share them.
struct WorldBossStats {
  std::string Name = "Enemy";
  float MoveSpeed = 0;
  std::vector<WorldBossAttackPartStats> AttackSkills;

  void Fields(engine::FieldList& f);
  static std::shared_ptr<WorldBossStats> Load(const std::string& path) {
    return engine::LoadTable<WorldBossStats>(path);
  }
};

// How much stronger a group of attackers fights.
struct PowerItem {
  std::string Name;
  float MulBulletDamage = 1, MulBulletSpeed = 1, MulRate = 1;
  int IncreaseLoop = 0;
  void Fields(engine::FieldList& f);
};
struct BossPowerMultiplier {
  float RemainingHP = 0;  // holds below this part of the full hit points
  std::vector<PowerItem> attacker;
  void Fields(engine::FieldList& f);
};

// What a boss gains as its hit points fall.
struct BossMulPowerWhenHPDown {
  BossStats bossStats;
  std::vector<BossPowerMultiplier> remainingHPList;

  void Fields(engine::FieldList& f);
  void Sort();  // the highest threshold first
  static std::shared_ptr<BossMulPowerWhenHPDown> Load(const std::string& path) {
    return engine::LoadTable<BossMulPowerWhenHPDown>(path);
  }
};

}  // namespace ZD
