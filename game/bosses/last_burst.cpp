// The largest burst of a fight, and the calm after it: while it burns it takes away what was fired, thrown or lit, and
// at first also what was only announced. The map's own things stay, and so do enemies.
#include "engine/core/world.h"
#include "engine/time/routine.h"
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

constexpr float PAUSE = 0.1f;

class LastBurst : public engine::Component {
 public:
  void OnEnabled() override { Run(Calm()); }

 private:
  engine::Routine Calm() {
    EndBarrages();
    Sweep<DangerSign>();
    while (true) {
      Sweep<Bullet>();
      Sweep<AOEUnit>();
      Sweep<BombX>();
      Sweep<HazardZone>();
      Sweep<DamageZone>();
      Sweep<BossKillZone>();
      co_await engine::Seconds(PAUSE);
    }
  }

  void EndBarrages() const {
    for (const SkyLineLaunch* barrage : object.world.FindAll<SkyLineLaunch>())
      if (barrage->HasBegun()) barrage->object.SetActive(false);
  }

  template <class Danger>
  void Sweep() const {
    for (const Danger* danger : object.world.FindAll<Danger>())
      if (danger->IsRunning()) Utils::Despawn(Fired(danger->object));
  }

  // What it is a part of, if that came from the pool and isn't somebody.
  static engine::Object* Fired(engine::Object& part) {
    engine::Object* whole = &part;
    while (whole && !whole->IsTaken()) whole = whole->Parent();
    return whole && !IsSomebody(*whole) ? whole : nullptr;
  }
  static bool IsSomebody(const engine::Object& whole) {
    const bool isThing = whole.Get<AOEUnit>() || whole.Get<BombX>() || whole.Get<DamageZone>();
    return whole.Get<GameUnit>() && !isThing;
  }
};

static const engine::Registered<LastBurst> registered;

}  // namespace ZD
