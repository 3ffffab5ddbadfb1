/*
 * Fades a roof while a collider on the PLAYER layer is in the trigger, and brings it back when
 * that leaves. The detector asks for the controller's active flag before each call, so it starts a
 * fade only when the state is to change.
 */
#include "game/battle/decor/transparent_decor.h"

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/render/tiles.h"
#include "engine/time/tween.h"

namespace ZD {

static const engine::Registered<DecorTransparentObjectController> registered;
static const engine::Registered<DecorTransparentDetectObject> registeredDetector;

static bool IsPlayer(const engine::Collider& collider) {
  static const int player = engine::LayerNumber("PLAYER");
  return collider.object.Layer() == player;
}

void DecorTransparentObjectController::Fields(engine::FieldList& f) {
  f("thisRenderer", thisRenderer)("tileMap", tileMap)("activeTransparent", activeTransparent)("timeFade", timeFade);
  f("Active", &DecorTransparentObjectController::Active)("DeActive", &DecorTransparentObjectController::DeActive);
}

void DecorTransparentObjectController::Fade(bool on) {
  // Set before the fade has run, so that the next OnStay finds it and doesn't start the fade over.
  active = on;
  const float alpha = on ? activeTransparent : 1;
  if (thisRenderer) {
    engine::KillTweens(*thisRenderer);
    engine::FadeTo(*thisRenderer, alpha, timeFade);
  }
  std::vector<engine::TileMap*> childTiles;
  if (tileMap) object.Collect(childTiles);
  for (engine::TileMap* tiles : childTiles) {
    // An older fade would pull against the new one. The colour goes back to the default but keeps
    // its present alpha, so a fade turned round halfway goes on from there.
    engine::KillTweens(*tiles);
    tiles->color = engine::Color().WithAlpha(tiles->color.a);
    engine::FadeTo(*tiles, alpha, timeFade).Ease(engine::EEase::Linear);
  }
}

void DecorTransparentDetectObject::Fields(engine::FieldList& f) { f.Required("controller", controller); }

void DecorTransparentDetectObject::OnStay(engine::Collider& other) {
  if (controller && !controller->IsFaded() && IsPlayer(other)) controller->Active();
}

void DecorTransparentDetectObject::OnExit(engine::Collider& other) {
  if (controller && controller->IsFaded() && IsPlayer(other)) controller->DeActive();
}

}  // namespace ZD
