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

// Only among what came from the pool: the map's own things are thousands, and stay.
template <class Danger>
void Collect(const engine::Object& object, bool isPooled, std::vector<const Danger*>& into) {
  if (!object.IsActiveInScene()) return;
  isPooled |= object.IsTaken();
  if (isPooled)
    for (const auto& component : object.Components())
      if (const auto* danger = dynamic_cast<const Danger*>(component.get())) into.push_back(danger);
  for (const engine::Object* child : object.Children()) Collect(*child, isPooled, into);
}

template <class Danger>
std::vector<const Danger*> FindPooled(const engine::World& world) {
  std::vector<const Danger*> all;
  for (const engine::Object* root : world.Roots()) Collect(*root, false, all);
  return all;
}

template <class Danger>
void TakeAwayAll(const engine::World& world) {
  for (const Danger* danger : FindPooled<Danger>(world))
    if (danger->IsRunning()) TakeAway(*danger);
}

// Those with a collider burn; the others only announce.
void TakeAwaySigns(const engine::World& world, bool onlyBurning) {
  for (const DangerSign* sign : FindPooled<DangerSign>(world))
    if (sign->IsRunning() && (!onlyBurning || sign->Get<engine::Collider>())) TakeAway(*sign);
}

}  // namespace

engine::Routine KeepCalm(const engine::World& world, float seconds) {
  for (const SkyLineLaunch* barrage : world.FindAll<SkyLineLaunch>())
    if (barrage->HasBegun()) barrage->object.SetActive(false);
  for (float passed = 0; passed < seconds; passed += PAUSE) {
    TakeAwaySigns(world, passed > 0);
    TakeAwayAll<Bullet>(world);
    TakeAwayAll<AOEUnit>(world);
    TakeAwayAll<BombX>(world);
    TakeAwayAll<HazardZone>(world);
    TakeAwayAll<DamageZone>(world);
    TakeAwayAll<BossKillZone>(world);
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
