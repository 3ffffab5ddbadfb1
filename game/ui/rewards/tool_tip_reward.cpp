/*
 * Shows one reward in a bubble that hangs on the tapped chest, and takes it away at the next tap.
 * Toggle copies the template under the chest and Show fills it. Closing merely switches the object
 * off; being disabled is what destroys it, so Close and any other way of disabling it end alike.
 */
#include "game/ui/rewards/tool_tip_reward.h"

#include "engine/core/world.h"
#include "engine/ui/group.h"
#include "engine/ui/rect.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/ui_base.h"

namespace ZD {

static const engine::Registered<ToolTipReward> registered;

void ToolTipReward::Fields(engine::FieldList& f) {
  f("checker", checker)("tip", tip)("uIResourceItem", uIResourceItem)("offset", offset);
  f("Close", &ToolTipReward::Close);
}

ToolTipReward* ToolTipReward::Toggle(engine::Object& chest, const BasePackage& pack, bool isRecevice, bool down) {
  engine::World& world = chest.world;
  // The whole world is searched, so a tap on a second chest closes the first one's bubble and
  // opens none.
  if (auto* open = world.Find<ToolTipReward>()) {
    open->Close();
    return nullptr;
  }
  auto& bubble = world.Copy(*world.Template("UI/ToolTipReward"), &chest).Need<ToolTipReward>();
  bubble.Show(pack, isRecevice, down);
  return &bubble;
}

// In its window's own order: over all of that, and below the next window.
void ToolTipReward::Show(const BasePackage& pack, bool isRecevice, bool down) {
  // Without a window or its group the template's order stays.
  if (const auto* window = object.GetInParents<UIBase>(); window && window->Get<engine::Group>())
    object.Need<engine::Group>().sorting.order = window->Get<engine::Group>()->sorting.order;
  // Set before Place, which reads it, and kept for later calls of SetOffset.
  isDown = down;
  Place();
  LoadReward(pack);
  checker->SetActive(isRecevice);
}

void ToolTipReward::Place() {
  engine::Rect& rect = object.Need<engine::Rect>();
  // Down with an offset of 130 means y = -130, with the tip turned round.
  rect.SetPosition({rect.Position().x, isDown ? -offset : offset});
  tip->transform.SetLocalAngle(isDown ? 180 : 0);
}

void ToolTipReward::LoadReward(const BasePackage& pack) { uIResourceItem->Init(pack); }

void ToolTipReward::SetOffset(float offsetNew) {
  offset = offsetNew;
  Place();
}

void ToolTipReward::Close() { object.SetActive(false); }
void ToolTipReward::OnDisabled() { object.Destroy(); }

}  // namespace ZD
