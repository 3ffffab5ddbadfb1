/*
 * Puts a zone's picture, ground colour and optional name on a view.
 */
#include "game/modes/campaign/road/zone_item_view.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/tables/zone_info.h"

namespace ZD {

static const engine::Registered<ZoneItemView> registered;

void ZoneItemView::Fields(engine::FieldList& f) {
  f("icon", icon)("ground", ground)("zoneName", zoneName)("iconScale", iconScale);
}

void ZoneItemView::SetZoneInfo(const ZoneInfo& zone) {
  // At scale 1 the plain avatar will do; other sizes ask for one made for that scale.
  icon->picture = iconScale == 1 ? zone.avatar : zone.AvatarAt(iconScale);
  ground->color = zone.ground;
  if (zoneName) zoneName->SetKey(zone.Name);
}

}  // namespace ZD
