// Small things that templates of arenas wire to their events and animations.
#include "engine/ai/behaviour_tree.h"
#include "engine/core/event.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"

namespace ZD {

// Makes all that think stand still.
class CheckKillEnemy : public engine::Component {
 public:
  void RemoveAllBT() {
    for (engine::BehaviourTree* mind : object.world.FindAll<engine::BehaviourTree>()) mind->SetEnabled(false);
  }
  void Fields(engine::FieldList& f) override { f("RemoveAllBT", &CheckKillEnemy::RemoveAllBT); }
};

// For what comes out of a shaft: how masks show it, when it can be hit, and when it is there.
class MaskInteraction : public engine::Component {
 public:
  void GoVisibleInsideMask() { thisRenderer->masked = engine::EMasked::Inside; }
  void GoVisibleOutsideMask() { thisRenderer->masked = engine::EMasked::Outside; }
  void GoNone() { thisRenderer->masked = engine::EMasked::No; }
  void ActiveMuzzlePart() { muzzlePartCollider->SetEnabled(true); }
  void MoveDone() { OnMoveDone.Raise(); }

  void Fields(engine::FieldList& f) override {
    using Self = MaskInteraction;
    f.Required("thisRenderer", thisRenderer)("muzzlePartCollider", muzzlePartCollider)("OnMoveDone", OnMoveDone);
    f("GoVisibleInsideMask", &Self::GoVisibleInsideMask)("GoVisibleOutsideMask", &Self::GoVisibleOutsideMask);
    f("GoNone", &Self::GoNone)("ActiveMuzzlePart", &Self::ActiveMuzzlePart)("MoveDone", &Self::MoveDone);
  }

 private:
  engine::Ref<engine::SpriteRenderer> thisRenderer;
  engine::Ref<engine::Collider> muzzlePartCollider;
  engine::Event<> OnMoveDone;
};

// Sizes boxes by a picture.
class ColliderControllBySprite : public engine::Component {
 public:
  void Setup() {
    if (detectCollider) detectCollider->SetSize(spriteRenderer->Size() + offsetDetectCollider);
    if (blockCollider) blockCollider->SetSize(spriteRenderer->Size() + offsetBlockCollier);
  }
  void Fields(engine::FieldList& f) override {
    f.Required("spriteRenderer", spriteRenderer)("Setup", &ColliderControllBySprite::Setup);
    f("detectCollider", detectCollider)("offsetDetectCollider", offsetDetectCollider);
    f("blockCollider", blockCollider)("offsetBlockCollier", offsetBlockCollier);
  }

 private:
  engine::Ref<engine::SpriteRenderer> spriteRenderer;
  engine::Ref<engine::BoxCollider> detectCollider, blockCollider;
  engine::Vec2 offsetDetectCollider, offsetBlockCollier;
};

// Effects stand as they were made, however the one who falls is turned.
class FxDieEulerAngle : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("fx", fx); }
  void OnCreated() override {
    for (const auto& effect : fx) madeAngles.push_back(effect->transform.LocalAngle());
  }
  void OnEnabled() override {
    for (size_t i = 0; i < fx.size(); ++i) fx[i]->transform.SetAngle(madeAngles[i]);
  }

 private:
  std::vector<engine::Ref<engine::Object>> fx;
  std::vector<float> madeAngles;
};

static const engine::Registered<CheckKillEnemy> registeredKill;
static const engine::Registered<MaskInteraction> registeredMask;
static const engine::Registered<ColliderControllBySprite> registeredSize;
static const engine::Registered<FxDieEulerAngle> registeredAngle;

}  // namespace ZD
