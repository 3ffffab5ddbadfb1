/*
 * Gives the vehicle a shield that opens and closes in turn. The skill stores its numbers in the
 * vehicle's stats, reuses or spawns the shield and opens it; from then on OnLateFrame keeps it on
 * the vehicle and switches it when the time of its present state is over. Spent hit points close
 * it through Die, and the same pause follows.
 */
#include "game/battle/skills/guardian.h"

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/battle/skills/base_skill.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// A second take opens the same umbrella anew.
class Skill_Guardian : public BaseSkill {
  void Apply(BaseTank& tank) override {
    Guardian_Stats& stats = tank.tankStats.skillGuardianStats;
    stats.SetValue(Number("TimeDelay"), Number("TimeExcute"), Share("PercentHp"));
    // The cast gives null for an empty cache as well as for an effect of another type; both lead
    // to a new shield.
    auto* shield = dynamic_cast<EffectSkill_Guardian*>(stats.cachedEffect.Get());
    if (!shield)
      shield = &Utils::Spawn(*object.world.Template("Skills/EffectSkill_Guardian"), {}).Need<EffectSkill_Guardian>();
    stats.cachedEffect = shield;
    // The numbers have to be set before the shield opens, since opening takes its hit points from
    // them.
    shield->SetValue(stats.timeCooldown, stats.timeBlockDamage, stats.percentBlockDamage);
    shield->ExcuteEffect(&tank);
  }
};

static const engine::Registered<Skill_Guardian> registeredSkill;
static const engine::Registered<EffectSkill_Guardian> registered;

void EffectSkill_Guardian::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f.Required("goShield", goShield).Require("HitCollider2D");
}

void EffectSkill_Guardian::SetValue(float cooldown, float blockTime, float shareOfHp) {
  timeCooldown = cooldown;
  timeBlockDamage = blockTime;
  hpPercent = shareOfHp;
}

void EffectSkill_Guardian::ExcuteEffect(GameUnit* unit) {
  baseTank = dynamic_cast<BaseTank*>(unit);
  if (!baseTank) return Despawn();
  transform.SetPosition(baseTank->transform.Position());
  ActiveShield(true);
}

void EffectSkill_Guardian::ActiveShield(bool isActive) {
  isActiveShield = isActive;
  elapsed = 0;
  // Hit points are installed anew at each opening, from the vehicle's full ones: 200 at a share of
  // 0.3 gives 60.
  if (isActive) unitAttribute.Install(baseTank->HP() * hpPercent, 0, 0);
  goShield->SetActive(isActive);
  HitCollider2D->SetEnabled(isActive);
}

// The base's Die isn't called: the unit has to outlast its hit points to open again.
void EffectSkill_Guardian::Die() { ActiveShield(false); }

void EffectSkill_Guardian::OnLateFrame() {
  // Without a running, living vehicle an open shield closes, and the pause doesn't advance until
  // there is one again.
  if (!baseTank || !baseTank->IsAlive() || !baseTank->IsRunning()) {
    if (isActiveShield) ActiveShield(false);
    return;
  }
  transform.SetPosition(baseTank->transform.Position());
  elapsed += engine::DeltaTime();
  if (elapsed > (isActiveShield ? timeBlockDamage : timeCooldown)) ActiveShield(!isActiveShield);
}

}  // namespace ZD
