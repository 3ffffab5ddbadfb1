#include "game/data/tables/game_multiplier.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// Poisons the vehicle that stays in it. Its clock runs on while nobody is inside, so the first breath may hurt.
class KillZonePoisition : public BossKillZone {
 protected:
  void HitEntering(GameUnit& /*player*/) override {}
  void HitStaying(GameUnit& player) override {
    if (auto* tank = dynamic_cast<BaseTank*>(&player))
      tank->TakeDamagePoision(damage * GameMultiplier::GetInstance().Damage, Owner.Get(), true);
  }
};

static const engine::Registered<KillZonePoisition> registered;

}  // namespace ZD
