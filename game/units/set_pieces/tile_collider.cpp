#include "game/units/set_pieces/tile_collider.h"

#include "engine/physics/collider.h"
#include "engine/render/sprite.h"

namespace ZD {

static const engine::Registered<TileRendererColliderController> registered;

void TileRendererColliderController::Fields(engine::FieldList& f) {
  f.Required("parentRenderer", parentRenderer).Required("boxCollider", boxCollider);
  f("yOffset", yOffset)("xOffset", xOffset);
}

void TileRendererColliderController::OnStarted() {
  boxCollider->SetSize(parentRenderer->Size() + engine::Vec2{yOffset, xOffset});
}

}  // namespace ZD
