/*
 * Shows a coin that is moved by the BaseAction components on its own object: InitCoin collects and
 * installs them once, and OnFrame then updates them.
 */
#include "game/battle/effects/reward_drop.h"

#include "engine/render/sprite.h"
#include "game/vehicle/passives/base_action.h"

namespace ZD {

static const engine::Registered<RewardDrop> registered;

void RewardDrop::Fields(engine::FieldList& f) {
  BaseEffect::Fields(f);
  f.Required("icon", icon);
}

void RewardDrop::InitCoin(engine::Object& owner) {
  icon->picture = engine::Asset<engine::Picture>("pickups/coin");
  transform.SetScale(1);
  if (!listAction.empty()) return;
  for (const auto& component : object.Components())
    if (auto* action = dynamic_cast<BaseAction*>(component.get())) listAction.emplace_back(action);
  for (const auto& action : listAction) action->Install(owner);
}

void RewardDrop::OnFrame() {
  // An action can disappear after it was collected, hence the check.
  for (const auto& action : listAction)
    if (action) action->OnUpdate();
}

}  // namespace ZD
