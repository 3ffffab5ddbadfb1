// Roofs, of one picture or of tiles, that fade while the vehicle is under them.
#pragma once

#include "engine/core/component.h"

namespace engine {
class SpriteRenderer;
class TileMap;
}  // namespace engine

namespace ZD {

class DecorTransparentObjectController : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> thisRenderer;
  engine::Ref<engine::TileMap> tileMap;  // with one, all tiles below this object fade
  float activeTransparent = 0, timeFade = 1;

  void Active() { Fade(true); }
  void DeActive() { Fade(false); }
  bool IsFaded() const { return active; }

  void Fields(engine::FieldList& f) override;

 private:
  void Fade(bool on);

  bool active = false;
};

// The trigger that tells it.
class DecorTransparentDetectObject : public engine::Component {
 public:
  engine::Ref<DecorTransparentObjectController> controller;

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
};

}  // namespace ZD
