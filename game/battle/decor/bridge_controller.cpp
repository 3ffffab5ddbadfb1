#include "game/battle/decor/bridge_controller.h"

#include "engine/physics/collider.h"
#include "engine/render/sorting.h"
#include "game/enemy/zones/sensor_detect_player.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BridgeController> registered;

static constexpr int DECK_ORDER = -60;

static void Switch(const std::vector<engine::Ref<engine::Collider>>& walls, bool on) {
  for (const auto& wall : walls) wall->SetEnabled(on);
}

void BridgeController::Fields(engine::FieldList& f) {
  f.Required("Down", Down).Required("Up", Up).Required("sortingOder", sortingOder);
  f("colliderBlock", colliderBlock)("colliderTrencau", colliderTrencau);
}

void BridgeController::OnFrame() {
  static const engine::SortingLayer overhead("Bullet"), underfoot("Obstacle");
  if (Down->detected) Switch(colliderBlock, false);
  Switch(colliderTrencau, Down->detected);
  Up->object.SetActive(!Down->detected);
  if (Up->detected) Switch(colliderBlock, true);
  Down->object.SetActive(!Up->detected);
  sortingOder->sorting = {Up->detected ? underfoot : overhead, DECK_ORDER};
}

}  // namespace ZD
