// Pictures that differ by the way a tool points.
#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "game/units/looks/icon_controller.h"

namespace ZD {

// A drill lies over its body while it points down the screen, and behind it otherwise.
class SortingDrill : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> gunRenderer;
  engine::Ref<IconControllerByQuorr> iconController;  // of the body
  int GunSortingOrderFront = 1, GunSortingOrderBack = -1;

  void Fields(engine::FieldList& f) override {
    f.Required("gunRenderer", gunRenderer).Required("iconController", iconController);
    f("GunSortingOrderFront", GunSortingOrderFront)("GunSortingOrderBack", GunSortingOrderBack);
  }
  void OnFrame() override {
    const bool front = transform.Angle() > 90 && transform.Angle() < 270;
    gunRenderer->sorting.order = front ? GunSortingOrderFront : GunSortingOrderBack;
    if (iconController->StatusDirection != (front ? 0 : 1)) return;
    iconController->StatusDirection = front ? 1 : 0;
    iconController->ResetAnim = true;
  }
};

// A knife thrower's arm, forward and back.
class KnifeAnim : public engine::Component {
 public:
  engine::Ref<engine::Animator> animator;
  bool IsTest = false;  // throws as it appears, for a look at it

  void AttackFront() { animator->Play("Shot_anim"); }
  void AttackBack() { animator->Play("Shot_back"); }

  void Fields(engine::FieldList& f) override {
    f.Required("animator", animator)("IsTest", IsTest);
    f("AttackFront", &KnifeAnim::AttackFront)("AttackBack", &KnifeAnim::AttackBack);
  }
  void OnStarted() override {
    if (IsTest) AttackFront();
  }
};

static const engine::Registered<SortingDrill> registeredDrill;
static const engine::Registered<KnifeAnim> registeredKnife;

}  // namespace ZD
