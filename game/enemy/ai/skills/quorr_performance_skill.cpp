#include <vector>

#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"

namespace ZD {

// Fires all its weapons, and is done at once. Their bullets are as fast in every battle.
class QuorrPerformanceSkill : public PerformanceSkill {
 public:
  std::vector<engine::Ref<Weapon>> Weapons;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override {
    PerformanceSkill::Init(stats, multiplier);
    for (const auto& weapon : Weapons) {
      weapon->SetBulletSpeed(stats.BulletSpeed);
      weapon->damage = Damage;
    }
  }
  void Play() override {
    for (const auto& weapon : Weapons) {
      weapon->Owner = Owner.Get();
      weapon->Shot();
    }
    Complete();
  }

  void Fields(engine::FieldList& f) override {
    PerformanceSkill::Fields(f);
    f("Weapons", Weapons);
  }
};

static const engine::Registered<QuorrPerformanceSkill> registered;

}  // namespace ZD
