#include <algorithm>
#include <utility>

#include "engine/anim/animator.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/base_mover.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/units/enemy.h"
#include "game/units/looks/drop_sorting.h"

namespace ZD {

// Once it is played, sends wave after wave of planes out from under the boss, for good.
class Boss13PlaneSpawner : public BaseSkillAction {
 public:
  void Play() override {
    if (!Data.empty() && !std::exchange(actived, true)) Run(Cycle());
  }

  void Fields(engine::FieldList& f) override {
    BaseSkillAction::Fields(f);
    f("Data", Data)("WaveDelay", WaveDelay)("maxEnemyInMap", maxEnemyInMap)("BeginPosition", BeginPosition);
    f("EndPosition", EndPosition)("PatrolBox", PatrolBox)("HoldRegionRadius", HoldRegionRadius);
    f("MoveSpeedMultiplier", MoveSpeedMultiplier)("thisSortingGroup", thisSortingGroup);
    f("timeReturnOder", timeReturnOder)("anim", anim)("startAnim", startAnim)("endAnim", endAnim);
  }
  void OnDisabled() override { StopRoutines(); }

 private:
  struct WaveData {
    engine::Ref<Enemy> Prefab;
    int NumEnemies = 5;
    float Delay = 0, Interval = 1, EndDelay = 0;  // before, between and after them
    engine::Vec3 StartOffset, FinishOffset, Scale{1, 1, 1};
    float StartRotation = 0;

    void Fields(engine::FieldList& f) {
      f("Prefab", Prefab)("NumEnemies", NumEnemies)("Delay", Delay)("Interval", Interval)("EndDelay", EndDelay);
      f("StartOffset", StartOffset)("FinishOffset", FinishOffset)("Scale", Scale)("StartRotation", StartRotation);
    }
  };

  engine::Routine Cycle() {
    for (;;) {
      for (const WaveData& wave : Data) co_await SpawnWave(wave);
      if (anim) anim->Trigger(endAnim);
      co_await engine::Seconds(WaveDelay);
    }
  }

  // A plane for which there is no room is left out.
  engine::Routine SpawnWave(WaveData wave) {
    if (anim) anim->Trigger(startAnim);
    co_await engine::Seconds(wave.Delay);
    for (int i = 0; wave.Prefab && i < wave.NumEnemies; ++i) {
      if (i > 0) co_await engine::Seconds(wave.Interval);
      std::erase_if(planes, [](const auto& plane) { return !plane || !plane->IsAlive(); });
      if (std::ssize(planes) >= maxEnemyInMap) continue;
      Enemy& plane = Spawn(wave);
      InitEnemyStats(plane);
      ChangeSortingOder(plane);
    }
    co_await engine::Seconds(wave.EndDelay);
  }

  Enemy& Spawn(const WaveData& wave) {
    const engine::Vec3 here = transform.Position();
    Enemy& plane = Utils::Spawn(*wave.Prefab, here + BeginPosition + wave.StartOffset, wave.StartRotation);
    planes.emplace_back(plane);
    plane.transform.SetLocalScale(wave.Scale);
    plane.patrolType = PatrolType::RandomInBox;
    plane.PatrolBox = {PatrolBox.min + here, PatrolBox.max + here};
    plane.AutoReady = false;
    plane.HoldRegionRadius = HoldRegionRadius;
    plane.Target = OwnerTarget();
    plane.Ready();
    plane.StartPosition = here + EndPosition + wave.FinishOffset;
    if (plane.Mover) plane.Mover->Go(plane.StartPosition);
    return plane;
  }

  void InitEnemyStats(Enemy& plane) const {
    EnemyStats own = *plane.stats;
    own.MoveSpeed *= MoveSpeedMultiplier;
    plane.InitWithStats(own);
  }

  void ChangeSortingOder(Enemy& plane) const {
    auto* sorting = plane.Get<SpawnedEnemySortingOderController>();
    if (!sorting) return;
    sorting->timeReturnOder = timeReturnOder;
    if (thisSortingGroup) sorting->StartReturnCoroutine(*thisSortingGroup);
  }

  std::vector<WaveData> Data;
  float WaveDelay = 5;  // before it begins anew
  int maxEnemyInMap = 3;
  engine::Vec3 BeginPosition{-1, -1}, EndPosition{-2, -2};  // from the skill, as the box is
  engine::Box PatrolBox{{0, 0}, {1, 1}};
  float HoldRegionRadius = 10, MoveSpeedMultiplier = 1;
  engine::Ref<engine::SortingGroup> thisSortingGroup;  // planes are drawn below it at first,
  float timeReturnOder = 0;                            // for so long
  engine::Ref<engine::Animator> anim;
  std::string startAnim = "Start", endAnim = "End";

  bool actived = false;
  std::vector<engine::LifeRef<Enemy>> planes;
};

static const engine::Registered<Boss13PlaneSpawner> registered;

}  // namespace ZD
