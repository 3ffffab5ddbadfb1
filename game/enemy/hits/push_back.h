// Units that each hit moves away from their target. Wired to their OnHpChanged.
#pragma once

#include <optional>
#include <string>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/layers.h"
#include "engine/time/tween.h"

namespace engine {
class Animator;
}

namespace ZD {

class GameUnit;

class PushedByHits : public engine::Component {
 public:
  engine::Ref<GameUnit> owner;  // the nearest above unless said
  engine::Ref<engine::Animator> anim;
  std::string triggerHit;
  float distancePush = 0.3f;

  virtual void UnitHpChangedEvent(float currentHp, float hp);
  void StopPushBack() { tweenerMove.Kill(); }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { previousHP.reset(); }
  void OnDisabled() override { StopPushBack(); }

 protected:
  virtual bool TakesNotice() const = 0;
  virtual void Push(engine::Vec2 direction) = 0;
  engine::Tween tweenerMove;

 private:
  std::optional<float> previousHP;
};

// A short step back, up to a wall.
class PushSoldierController : public PushedByHits {
 public:
  bool isPush = true;
  float timePush = 0.2f;
  engine::LayerMask layerCheckCollision;
  float radiusCheckLayer = 0.2f;

  void Fields(engine::FieldList& f) override;

 protected:
  bool TakesNotice() const override { return isPush; }
  virtual engine::Vec2 StopAt(engine::Vec2 wall) const { return wall; }

 private:
  void Push(engine::Vec2 direction) override;
};

// The same, keeping its radius from the wall.
class EnemyPushBackQuorr : public PushSoldierController {
 public:
  bool controller = true;  // skills that must not be pushed clear it

 private:
  bool TakesNotice() const override { return controller && isPush; }
  engine::Vec2 StopAt(engine::Vec2 wall) const override;
};

// A box that slides when it is shot. It stops at walls, may bounce off them, and may knock other boxes on.
class PushBoxController : public PushedByHits {
 public:
  enum class MoveState { Static, IsPushed, IsBounced };
  PushBoxController() { distancePush = 0.5f; }

  float speedPush = 2.5f, radiusCheckBlock = 0.2f;
  engine::LayerMask layerCheckBlock;  // what stops it, but for its own colliders
  engine::Curve curveMove;
  bool pushOtherBox = false;
  bool useBouncing = false;
  float distanceBounce = 1, speedBounce = 4, radiusCheckBounce = 0.5f;
  float spacingCanBound = 0.2f;           // with no more room than this it bounces to the target instead
  engine::LayerMask layerCheckCollision;  // what it tells of meeting
  float radiusCheckCollison = 0.2f;
  engine::Event<> OnCollisonWhenPushed;

  MoveState State() const { return slide.moveState; }
  virtual void Move(engine::Vec2 direction, float distance, MoveState state);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  bool TakesNotice() const override { return slide.moveState != MoveState::IsBounced; }
  void Push(engine::Vec2 direction) override { Move(direction, distancePush, MoveState::IsPushed); }
  engine::Vec2 EndOfPush(engine::Vec2 direction, float distance);
  engine::Vec2 EndOfBounce(engine::Vec2 direction, float distance) const;
  void OnIsPushed();
  void OnIsPushedEnd();

  struct Slide {
    MoveState moveState = MoveState::Static;
    std::optional<engine::Vec2> rebound;  // off what stops this push
    bool executedFx = false;
  };
  Slide slide;
};

}  // namespace ZD
