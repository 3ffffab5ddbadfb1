#include "game/ui/rewards/ui_show_reward_random.h"

#include "engine/core/world.h"
#include "engine/time/tween.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() {
  ScrollPackage mixed(true, false, 12);
  mixed.Receive(PlacementLog::None);
  Utils::GetUIReceiveBasePackage(&mixed);
}
static const RegisteredWindow<UIShowRewardRandom> registered{"UI/ShowRewardRandom", {.sample = Sample}};

void UIShowRewardRandom::Fields(engine::FieldList& f) {
  UIShowReward::Fields(f);
  f("gRandom", gRandom)("fx", fx);
}

void UIShowRewardRandom::ShowFX(float delay) {
  for (const auto& cell : rewardItems) Run(Jump(cell, delay));
}

engine::Routine UIShowRewardRandom::Jump(engine::Ref<UIResourceItem> cell, float delay) {
  co_await engine::RealSeconds(0.6);
  engine::Object& spark = object.world.Copy(*fx, &object);
  spark.transform.SetPosition(gRandom->transform.Position());
  co_await engine::JumpTo(spark.transform, cell->transform.Position(), 0.3f, 0.5).Delay(delay).InRealTime();
  spark.Destroy();
}

}  // namespace ZD
