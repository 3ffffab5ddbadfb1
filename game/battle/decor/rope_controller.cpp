// A slack line of links from a hook to an anchor, which can be thrown.
#include <algorithm>

#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/utils/toss.h"

namespace ZD {

using engine::Vec2;

class RopeController : public engine::Component {
 public:
  engine::Ref<engine::Object> Hook, Host;         // what its first link hangs from; what hangs on its last, if anything
  engine::Ref<engine::Object> LinkPrefabs, Icon;  // a link, and the parent of all
  int NumberLinks = 7;
  float OffsetLink = -0.3f;
  engine::Ref<engine::Object> Target, Anchor;
  float BulletSpeed = -0.3f;  // without a speed the anchor is there at once
  float powerUnit = 0.3f;     // the throw's height for each unit of its way
  float OffSetX = 1.1f, OffSetY = 1.1f;
  engine::Curve animationCurve = engine::EEase::Linear;

  void Throw() { ThrowTo(Target->transform.Position()); }
  void ThrowTo(Vec2 place) {
    const Toss toss(transform.Position(), place, powerUnit, BulletSpeed);
    place += {engine::RandomFloat(-OffSetX, OffSetX), engine::RandomFloat(-OffSetY, OffSetY)};
    engine::JumpTo(Anchor->transform, place, toss.height, toss.seconds).Ease(animationCurve);
  }
  void GenerateLinks() {
    for (const auto& link : std::exchange(ListHingeJoint, {})) link->Destroy();
    for (int i = 0; i < NumberLinks; ++i) {
      engine::Object& link = object.world.Copy(*LinkPrefabs, Icon.Get());
      link.transform.SetLocalPosition({0, OffsetLink * static_cast<float>(i)});
      ListHingeJoint.emplace_back(link);
    }
  }

  void Fields(engine::FieldList& f) override {
    f.Required("Hook", Hook).Required("LinkPrefabs", LinkPrefabs).Required("Icon", Icon)("Host", Host);
    f("NumberLinks", NumberLinks)("OffsetLink", OffsetLink).Required("Target", Target).Required("Anchor", Anchor);
    f("BulletSpeed", BulletSpeed)("powerUnit", powerUnit)("OffSetX", OffSetX)("OffSetY", OffSetY);
    f("animationCurve", animationCurve);
    f("Throw", &RopeController::Throw)("GenerateLinks", &RopeController::GenerateLinks);
  }
  // The host drags the links after it, and the hook holds them back.
  void OnLateFrame() override {
    if (Host) Drag(*Host, ListHingeJoint.rbegin(), ListHingeJoint.rend());
    Drag(*Hook, ListHingeJoint.begin(), ListHingeJoint.end());
  }

 private:
  void Drag(const engine::Object& by, auto link, auto end) const {
    for (Vec2 held = by.transform.Position(); link != end; ++link) {
      engine::Transform& own = (*link)->transform;
      const Vec2 way = Vec2(own.Position()) - held;
      held += way.Normalized() * std::min(way.Length(), std::abs(OffsetLink));
      own.SetPosition(held);
      own.SetAngle(engine::AngleOf(way) + 90);
    }
  }

  std::vector<engine::Ref<engine::Object>> ListHingeJoint;
};

static const engine::Registered<RopeController> registered;

}  // namespace ZD
