// Actions that put things into the battle for a unit's events: debris, wrecks, a part that flies off. What these then
// do is their templates' matter. Where no parent or reference is said, it is the action's own object.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

// One effect where it stands.
class AnimationFXAction : public engine::Component {
 public:
  engine::Ref<engine::Object> EffectPrefab;

  void Play();
  void Fields(engine::FieldList& f) override;
};

// The same in a size, and a sound: for bullets.
class CommonFXBullet : public engine::Component {
 public:
  engine::Ref<engine::Object> EffectPrefab;
  float Scale = 1;
  engine::Asset<engine::Sound> audioClip;

  void PlayAnimationFX();
  void PlaySoundFX() { engine::PlayOnce(audioClip); }
  void Fields(engine::FieldList& f) override;
};

// Each template at each position.
class FXGameObjectAction : public engine::Component {
 public:
  engine::Ref<engine::Object> Parent;  // the positions lie in it
  bool UseParentRotation = false;
  std::vector<engine::Vec3> Positions{{}};
  std::vector<engine::Ref<engine::Object>> EffectPrefab;
  float Scale = 1;
  bool UseSortingOrderController = false;

  void Play();
  void Fields(engine::FieldList& f) override;

 protected:
  virtual bool HangsThemIn() const { return false; }
};

// The same, and they move with the parent.
class FXChildOfObject : public FXGameObjectAction {
  bool HangsThemIn() const override { return true; }
};

// What is left where the unit fell.
class RemainsAction : public engine::Component {
 public:
  engine::Ref<engine::Object> FxPrefab, RefTransform;
  engine::Vec3 Position;                 // in the reference
  bool UseRefTransformRotation = false;  // it lies as the action's object does
  float Scale = 1;
  bool UseSortingOrderController = true;

  void Fields(engine::FieldList& f) override;

 protected:
  void Leave() const;
};

class FXDeadBody : public RemainsAction {
 public:
  void Show() { Leave(); }
  void Fields(engine::FieldList& f) override;
};

class FXObjectDieAction : public RemainsAction {
 public:
  void Play() { Leave(); }
  void Fields(engine::FieldList& f) override;
};

// Remains beside a thing of the map, in its place of the drawing order. Without a reference they lie in the world.
class FXObjectDie : public RemainsAction {
 public:
  float Rotation = 0;
  bool Instanced = true;  // made in advance; else from the pool

  void Load();
  void Show();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::LifeRef<engine::Object> fx;
};

// A bullet that is only seen flies off to the parent's right, or along a path that turns with the parent.
class FXGameObjectMovingAction : public engine::Component {
 public:
  engine::Ref<engine::Object> EffectPrefab, Parent;
  bool UseParentRotation = false;
  float Scale = 1;
  float flyDuration = 2, flySpeed = 3;
  bool movePath = false;
  std::vector<engine::Vec3> deadPath{{}};

  void Play();
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
