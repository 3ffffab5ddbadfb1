/*
 * Play starts one endless Cycle, which sends each entry of Data through SpawnWave and then waits
 * for WaveDelay before it begins again. Spawn posts one plane on its way and records it in planes,
 * and SpawnWave reads that list to keep to maxEnemyInMap across waves and cycles. Disabling the
 * object stops the routines.
 */
#include <utility>

#include "engine/anim/animator.h"
#include "engine/core/box_format.h"
#include "engine/render/sorting.h"
#include "game/bosses/posting_skill.h"
#include "game/units/enemy.h"
#include "game/units/looks/drop_sorting.h"

namespace ZD {

// Once it is played, sends wave after wave of planes out from under the boss, for good.
class Boss13PlaneSpawner : public PostingSkill {
 public:
  void Play() override {
    // An empty Data ends the test before the exchange, so actived stays false and a later Play can
    // still start the cycle. Once set, it keeps a second Cycle from running beside the first.
    if (!Data.empty() && !std::exchange(actived, true)) Run(Cycle());
  }

  void Fields(engine::FieldList& f) override {
    PostingSkill::Fields(f);
    f("Data", Data)("WaveDelay", WaveDelay)("maxEnemyInMap", maxEnemyInMap)("BeginPosition", BeginPosition);
    f("EndPosition", EndPosition)("PatrolBox", PatrolBox)("thisSortingGroup", thisSortingGroup);
    f("timeReturnOder", timeReturnOder)("anim", anim)("startAnim", startAnim)("endAnim", endAnim);
  }
  void OnDisabled() override { StopRoutines(); }

 private:
  struct WaveData : PostingSkill::WaveData {
    int NumEnemies = 5;
    float Interval = 1, EndDelay = 0;  // between and after them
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
      // Dead or vanished planes have to go before the count, or they would take up room. With the
      // defaults, five planes a second apart and three allowed, the fourth and fifth are left out
      // if none has fallen by then, though their intervals still pass.
      std::erase_if(planes, [](const auto& plane) { return !plane || !plane->IsAlive(); });
      if (std::ssize(planes) >= maxEnemyInMap) continue;
      Spawn(wave);
    }
    co_await engine::Seconds(wave.EndDelay);
  }

  void Spawn(const WaveData& wave) {
    Enemy& plane = Post(wave, {BeginPosition + wave.StartOffset, EndPosition + wave.FinishOffset, InWorld(PatrolBox),
                               HoldRegionRadius, wave.StartRotation});
    planes.emplace_back(plane);
    DrawBelow(plane);
  }

  void DrawBelow(Enemy& plane) const {
    auto* sorting = plane.Get<SpawnedEnemySortingOderController>();
    if (!sorting) return;
    sorting->timeReturnOder = timeReturnOder;
    // Without a group to go by, the plane gets only the time and keeps its own sorting.
    if (thisSortingGroup) sorting->StartReturnCoroutine(*thisSortingGroup);
  }

  std::vector<WaveData> Data;
  float WaveDelay = 5;  // before it begins anew
  int maxEnemyInMap = 3;
  engine::Vec3 BeginPosition{-1, -1}, EndPosition{-2, -2};  // from the skill, as the box is
  engine::Box PatrolBox{{0, 0}, {1, 1}};
  engine::Ref<engine::SortingGroup> thisSortingGroup;  // planes are drawn below it at first,
  float timeReturnOder = 0;                            // for so long
  engine::Ref<engine::Animator> anim;
  std::string startAnim = "Start", endAnim = "End";

  bool actived = false;
  std::vector<engine::LifeRef<Enemy>> planes;
};

static const engine::Registered<Boss13PlaneSpawner> registered;

}  // namespace ZD
