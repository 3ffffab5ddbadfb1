// Calls paratroopers in waves. Where one lands, the soldier whom he carries goes on.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class ParaTrooper;

class DropParatrooperSkill : public BaseSkillAction {
 public:
  enum class DropType { FromOwner, OnTarget, Free };  // around what they land; Free: in the world
  struct Wave {
    engine::Ref<ParaTrooper> Prefab;
    int Num = 1;
    float Delay = 0, Interval = 0.5f;  // before the first, and between them
    engine::Vec3 Scale{1, 1, 1};
    float Rotation = 0;
    void Fields(engine::FieldList& f);
  };
  DropType dropType = DropType::Free;
  engine::Box DropBox{{-2, -2}, {2, 2}};
  std::vector<Wave> Units;
  float Height = 3;                         // that they fall
  engine::Box PatrolBox{{-3, -3}, {3, 3}};  // of those who landed
  float HoldRegionRadius = 5;
  engine::LifeRef<engine::Object> Target;  // theirs; the owner's unless said

  void Play() override;
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine DropAll(engine::Box box);
  void Land(ParaTrooper& trooper);
};

}  // namespace ZD
