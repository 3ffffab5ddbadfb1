// Beams that are only seen; who shows one does the harm.
#pragma once

#include "engine/core/asset.h"
#include "engine/core/layers.h"
#include "engine/core/object.h"

namespace engine {
class BoxCollider;
class LineRenderer;
class Picture;
}  // namespace engine

namespace ZD {

// Grows along its object's up axis, frame by frame, to the first collider of its layers or the top of the view. The
// line and the box on its object are as long as it is.
class BaseLazerBehaviour : public engine::Component {
 public:
  void SetPiercing(bool on);                                           // one that pierces by its template always does
  void SetSkinSprites(const engine::Asset<engine::Picture>& picture);  // of its head
  void SetSkinMaterialsLazer(const engine::Asset<engine::Picture>& picture);  // of its line

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;

 protected:
  virtual void UpdateObjectTexture(float range) = 0;
  virtual float Range() const { return std::min(MaxRange(), currentTip); }
  virtual float MaxRange() const;
  virtual void UpdateObjectBoxCollider(float range);

  engine::Ref<engine::LineRenderer> line;

 private:
  engine::LayerMask layermask;
  float offsetRange = 1;  // what it reaches beyond its range
  float speed = 0.5f;     // what it grows in a frame besides that
  bool isPiercing = false, piercingSetup = false;
  engine::Ref<engine::Object> head;  // shown where it is stopped

  engine::Ref<engine::BoxCollider> collider;
  float currentTip = 0;  // its range in the next frame, at most
};

// Its picture repeats at its own size, however long it is.
class Lightning : public BaseLazerBehaviour {
 public:
  void Resize(float width);
  void Fields(engine::FieldList& f) override;

 protected:
  void UpdateObjectTexture(float range) override;

 private:
  float PixelPerUnit = 100;
};

// Lies between two anchors, with a sprite at each, and its picture runs.
class VarlokBeam : public engine::Component {
 public:
  engine::Ref<engine::Object> posStart, posEnd;

  void ShootBeamInDir(engine::Vec2 start, engine::Vec2 end);

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Ref<engine::Object> beamLineRendererPrefab, beamStartPrefab, beamEndPrefab;
  float textureScrollSpeed = 8;  // pictures a second
  float textureLengthScale = 3;  // the length of one

  engine::Ref<engine::Object> beamStart, beamEnd;
  engine::Ref<engine::LineRenderer> line;
};

}  // namespace ZD
