#include "game/units/set_pieces/elevator_shaft.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<ElevatorSizeController> registered;
static const engine::Registered<ElevatorEnemySpriteController> registeredEnemy;

static void Lay(engine::SpriteRenderer& sprite, Vec2 place, Vec2 size) {
  sprite.transform.SetPosition(place);
  sprite.SetSize(size);
  sprite.SetEnabled(size.x > 0 && size.y > 0);  // without a size it would take its picture's
}

void ElevatorSizeController::Fields(engine::FieldList& f) {
  f.Required("baseRenderer", baseRenderer);
  f.Required("panelRenderer", panelRenderer);
  f.Required("upShadowRenderer", upShadowRenderer);
  f.Required("leftShadowRenderer", leftShadowRenderer);
  f("blockCollider", blockCollider)("shadowStartMovePosMultiple", shadowStartMovePosMultiple);
  f("panelSizeXStartOffer", panelSizeXStartOffer)("panelHigh", panelHigh);
}

Vec2 ElevatorSizeController::Size() const { return baseRenderer->Size(); }

void ElevatorSizeController::SetupConfig() {
  const Vec2 base = baseRenderer->transform.Position();
  const float w = Size().x, h = Size().y, m = shadowStartMovePosMultiple;
  if (h <= 0) return;
  panelHigh = std::clamp(panelHigh, 0.0f, h);
  const float shade = panelHigh > h * m ? h - (panelHigh - h * m) / (1 - m) : h;
  Lay(*panelRenderer, base - Vec2{0, h / 2}, {w - (1 - panelHigh / h) * panelSizeXStartOffer, panelHigh});
  Lay(*upShadowRenderer, base + Vec2{0, h / 2}, {w, shade});
  Lay(*leftShadowRenderer, base - Vec2{w / 2, h / 2}, {w * shade / h, h - shade});
}

void ElevatorEnemySpriteController::Fields(engine::FieldList& f) {
  ElevatorSizeController::Fields(f);
  f.Require("blockCollider");
  f.Required("floorRenderer", floorRenderer);
  f.Required("spriteMask", spriteMask);
}

void ElevatorEnemySpriteController::UpdateConfig() {
  ElevatorSizeController::SetupConfig();
  const Vec2 size = Size();
  if (size.y <= 0) return;
  Lay(*floorRenderer, Vec2(transform.Position()) + Vec2{0, size.y / 2}, {size.x, floorRenderer->Size().y});
  spriteMask->size = size;
  if (blockCollider->Size() != size) blockCollider->SetSize(size);
}

}  // namespace ZD
