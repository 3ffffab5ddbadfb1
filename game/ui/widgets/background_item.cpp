/*
 * Takes the sprite's size in the world once, at creation, and divides the screen's width by it: 12
 * over a sprite 8 wide gives 1.5.
 */
#include "game/ui/widgets/background_item.h"

#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "game/core/utils/screen_edges.h"

namespace ZD {

static const engine::Registered<BackgroundItem> registered;

void BackgroundItem::OnCreated() { size = object.Need<engine::SpriteRenderer>().Bounds().Size(); }

float BackgroundItem::AdjustLocalScale() const { return Utils::ScreenBox().Size().x / size.x; }

}  // namespace ZD
