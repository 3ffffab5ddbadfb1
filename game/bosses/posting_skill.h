// A boss's skill that brings soldiers: each appears, gets his orders and goes to his post. Places and boxes lie around
// the skill.
#pragma once

#include "engine/core/math.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class SortingGroup;
}

namespace ZD {

class PostingSkill : public BaseSkillAction {
 public:
  struct Recruit {
    engine::Ref<Enemy> Prefab;
    engine::Vec3 Scale{1, 1, 1};
    void Fields(engine::FieldList& f);
  };
  // One who says himself when and where he comes.
  struct WaveData : Recruit {
    float Delay = 0, StartRotation = 0;
    engine::Vec3 StartOffset, FinishOffset;
    void Fields(engine::FieldList& f);
  };

  float HoldRegionRadius = 10;
  float MoveSpeedMultiplier = 1;

  void Fields(engine::FieldList& f) override;

 protected:
  struct Orders {
    engine::Vec3 start, end;
    engine::Box patrol;  // in the world
    float holdRadius = 0, angle = 0;
    engine::Object* carrier = nullptr;  // he rides on that, and goes nowhere himself
  };
  Enemy& Post(const Recruit& recruit, const Orders& orders) const;
  engine::Box InWorld(const engine::Box& box) const;
  static void ChangeSortingOder(Enemy& enemy, const engine::SortingGroup* below);  // he is drawn just above that

 private:
  void InitEnemyStats(Enemy& enemy) const;
};

}  // namespace ZD
