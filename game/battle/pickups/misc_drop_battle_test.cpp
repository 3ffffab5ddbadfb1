#include "game/battle/pickups/misc_drop_battle.h"

#include "engine/render/text.h"
#include "game/data/rewards/package.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

using Finds = TestRange;

TEST_F(Finds, InAHeapShowOnlyNamesThatCanBeRead) {
  Wear();
  const auto lie = [&](engine::Vec2 at) -> MiscDropBattle& {
    auto& find = Spawn<MiscDropBattle>("Pickups/Misc", at);
    find.InitReward(Package::FromText("{Titanium:1}").GetAvaiablePackages().at(0));
    return find;
  };
  const auto shows = [](MiscDropBattle& find) { return find.object.Child("Name")->IsActive(); };
  MiscDropBattle &first = lie({0, 9}), &covered = lie({0, 9}), &aside = lie({5, 9});
  Pass(2);
  EXPECT_TRUE(shows(first) && !shows(covered) && shows(aside));
  first.object.SetActive(false);
  Pass(0.1);
  EXPECT_TRUE(shows(covered));
}

}  // namespace
}  // namespace ZD
