/*
 * Decides whether the player is over or under a bridge by the zone he touches first. Zones pass
 * his entering and leaving on to the controller, which keeps one side chosen until a zone of that
 * same side is left, and switches the walls and the drawing layer to match. UpdateConfig works
 * apart from that and fits walls and zones to the size of the picture.
 */
#include "game/units/set_pieces/bridge.h"

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "game/core/utils/constant.h"

namespace ZD {

static const engine::Registered<BrideSortingController> registered;
static const engine::Registered<BrideDetectCollider> registeredZone;

void BrideSortingController::Fields(engine::FieldList& f) {
  f("brideType", brideType)("thisRenderer", thisRenderer)("sortingGroup", sortingGroup);
  f("underLayer", underLayer)("upperLayer", upperLayer);
  f("upperBlockCollider", upperBlockCollider)("underBlockCollider", underBlockCollider);
  f("blockCollider", blockCollider)("detectCollider", detectCollider);
  f("blockColliderSize", blockColliderSize)("detectColliderSize", detectColliderSize);
}

void BrideSortingController::Enter(TankPositionToBride position) {
  // The first zone wins: coming from Upper, the player may touch Under zones on his way without
  // changing anything.
  if (selected) return;
  tankPos = position;
  ChangeSorting();
}

void BrideSortingController::Leave(TankPositionToBride position) {
  // Walls and layer stay as they are; this only lets the next zone choose anew.
  if (position == tankPos) selected = false;
}

void BrideSortingController::ChangeSorting() {
  selected = true;
  const bool isUpper = tankPos == TankPositionToBride::Upper;
  for (const auto& collider : upperBlockCollider) collider->SetEnabled(isUpper);
  for (const auto& collider : underBlockCollider) collider->SetEnabled(!isUpper);
  if (sortingGroup) sortingGroup->sorting.layer = isUpper ? upperLayer : underLayer;
}

void BrideSortingController::UpdateConfig() {
  const engine::Vec2 size = thisRenderer->Size(), block = blockColliderSize, detect = detectColliderSize;
  const bool lies = brideType == BrideType::Horizontal;
  auto place = [](const engine::Ref<engine::BoxCollider>& box, engine::Vec2 boxSize, engine::Vec2 offset) {
    if (!box) return;
    box->SetSize(boxSize);
    box->SetOffset(offset);
  };
  for (int side : {-1, 1}) {
    const auto sign = static_cast<float>(side);
    // Slot 0 is the left, 1 the right, 2 the top and 3 the bottom, for walls and zones alike.
    const int x = side < 0 ? 0 : 1, y = side < 0 ? 3 : 2;
    // Walls across the deck stand on it, walls along it beside it.
    const float wallX = size.x / 2 + (lies ? -block.x : block.x) / 2;
    const float wallY = size.y / 2 + block.y / 2 - (lies ? (side < 0 ? 0.5f : 0) : 0.3f);
    place(blockCollider[x], {block.x, size.y}, {sign * wallX, 0});
    place(blockCollider[y], {size.x, block.y}, {0, sign * wallY});
    // Zones start half a unit outside the picture: with size.x 4 and detect.x 1 the right one is
    // centred at 3 and spans 2.5 to 3.5.
    place(detectCollider[x], {detect.x, size.y - (lies ? 0 : 1)}, {sign * (size.x / 2 + detect.x / 2 + 0.5f), 0});
    place(detectCollider[y], {size.x - (lies ? 1 : 0), detect.y}, {0, sign * (size.y / 2 + detect.y / 2 + 0.5f)});
  }
}

void BrideDetectCollider::Fields(engine::FieldList& f) { f("controller", controller)("colliderType", colliderType); }

void BrideDetectCollider::OnCreated() {
  // A zone set up without a controller takes the one found among its parents.
  if (!controller) controller = object.GetInParents<BrideSortingController>();
}

static bool IsPlayer(const engine::Collider& other) {
  static const int layer = engine::LayerNumber(Constant::LAYER_PLAYER);
  return other.object.Layer() == layer;
}
void BrideDetectCollider::OnEnter(engine::Collider& other) {
  if (IsPlayer(other)) controller->Enter(colliderType);
}
void BrideDetectCollider::OnExit(engine::Collider& other) {
  if (IsPlayer(other)) controller->Leave(colliderType);
}

}  // namespace ZD
