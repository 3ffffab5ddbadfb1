#include "game/garage/equipment/scroll_icon.h"

#include "engine/core/object.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<ScrollIcon> registered;

void ScrollIcon::Fields(engine::FieldList& f) { f("ShowInfo", &ScrollIcon::ShowInfo); }

void ScrollIcon::Init(const Material& material) {
  object.Need<UIResourceItem>().Init(material.look);
  showInfo = material.showInfo;
}

}  // namespace ZD
