#include "game/bosses/calm.h"

#include <vector>

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/battle/hazards/sky_line_launch.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/bullets/explosives/bomb.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/zones/damage_zone.h"
#include "game/enemy/zones/danger_sign.h"
#include "game/enemy/zones/hazard_zone.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {
namespace {

constexpr float PAUSE = 0.1f;

bool IsSomebody(const engine::Object& whole) {
  const bool isThing = whole.Get<AOEUnit>() || whole.Get<BombX>() || whole.Get<DamageZone>();
  return whole.Get<GameUnit>() && !isThing;
}

// With all that it is a part of, if that came from the pool.
void TakeAway(const engine::Component& danger) {
  engine::Object* whole = &danger.object;
  while (whole && !whole->IsTaken()) whole = whole->Parent();
  if (whole && !IsSomebody(*whole)) Utils::Despawn(*whole);
}

template <class... Kind>
bool IsA(const engine::Component& component) {
  return (dynamic_cast<const Kind*>(&component) || ...);
}

// Those signs that have a collider burn; the others only announce.
bool IsDanger(const engine::Component& component, bool alsoAnnounced) {
  if (IsA<DangerSign>(component)) return alsoAnnounced || component.Get<engine::Collider>();
  return IsA<Bullet, AOEUnit, BombX, HazardZone, DamageZone, BossKillZone>(component);
}

// Only among what came from the pool: the map's own things are thousands, and stay.
void Collect(const engine::Object& object, bool isPooled, bool alsoAnnounced,
             std::vector<const engine::Component*>& into) {
  if (!object.IsActiveInScene()) return;
  isPooled |= object.IsTaken();
  if (isPooled)
    for (const auto& component : object.Components())
      if (IsDanger(*component, alsoAnnounced)) into.push_back(component.get());
  for (const engine::Object* child : object.Children()) Collect(*child, isPooled, alsoAnnounced, into);
}

}  // namespace

engine::Routine KeepCalm(const engine::World& world, float seconds) {
  for (const SkyLineLaunch* barrage : world.FindAll<SkyLineLaunch>())
    if (barrage->HasBegun()) barrage->object.SetActive(false);
  for (float passed = 0; passed < seconds; passed += PAUSE) {
    std::vector<const engine::Component*> dangers;
    for (const engine::Object* root : world.Roots()) Collect(*root, false, passed == 0, dangers);
    for (const engine::Component* danger : dangers)
      if (danger->IsRunning()) TakeAway(*danger);
    co_await engine::Seconds(PAUSE);
  }
}

// On the largest burst, which outlasts its boss.
class LastBurst : public engine::Component {
 public:
  void OnEnabled() override { Run(KeepCalm(object.world, 1.3f)); }
};

static const engine::Registered<LastBurst> registered;

}  // namespace ZD
