/*
 * Gives the shared scenery the look of one zone and can lay it out the other way round. Paint
 * writes a zone's colours and pictures straight into the images, while Mirror works on scale and
 * positions only, so neither disturbs the other.
 */
#include "game/modes/campaign/road/zone_land.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "game/data/tables/zone_info.h"

namespace ZD {

using engine::Image;
using engine::Object;

static const engine::Registered<ZoneLand> registered;

void ZoneLand::Fields(engine::FieldList& f) {
  f("ground", ground)("landmark", landmark)("fields", fields)("waters", waters)("road", road)("plants", plants);
  f("buildings", buildings)("streets", streets)("levels", levels);
}

// Each keeps the alpha that it has.
static void Tint(const Object& group, engine::Color color, const engine::Asset<engine::Picture>& picture = {}) {
  for (const Object* child : group.Children()) {
    Image& image = child->Need<Image>();
    image.color = {color.r, color.g, color.b, image.color.a};
    // Without a picture the image keeps its own: fields, waters and road only change colour.
    if (picture) image.picture = picture;
  }
}

void ZoneLand::Paint(const ZoneInfo& zone) {
  ground->color = zone.ground;
  landmark->picture = zone.avatar;
  Tint(*fields, zone.plants);
  Tint(*waters, zone.accent);
  Tint(*road, zone.path);
  Tint(*plants, zone.plants, zone.plant);
  Tint(*buildings, zone.buildings, zone.building);
}

static void ChangeSide(const Object& thing) {
  engine::Rect& rect = thing.Need<engine::Rect>();
  // A thing at x = 120 goes to -120 at the same height.
  rect.SetPosition({-rect.Position().x, rect.Position().y});
}

void ZoneLand::Mirror() {
  // The scale is set, but the positions below change sign with every call, so Mirror is to run
  // once on a given scenery.
  for (const auto& way : {road, streets}) way->transform.SetLocalScale({-1, 1, 1});
  for (const auto& group : {fields, waters, plants, buildings, levels})
    for (const Object* thing : group->Children()) ChangeSide(*thing);
  ChangeSide(landmark->object);
}

}  // namespace ZD
