// Well Ripened: for a while the vehicle leaves a trail of clouds.
#include "game/captains/skills/poisonous_sea.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/battle/effects/pool_manager.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// --- A cloud

void PoisonousDetect::Fields(engine::FieldList& f) { f("fxPoisonous", fxPoisonous); }

void PoisonousDetect::Setup(const Fumes& given) {
  fumes = given;
  Run(DelayDespawn());
}

engine::Routine PoisonousDetect::DelayDespawn() {
  // The shrinking is part of the cloud's time, not added to it. A time of 3 waits 2.6 seconds and
  // shrinks for 0.4; a time of 0.3 shrinks from the start. Without the min, that wait would be
  // negative.
  const float thinning = std::min(0.4f, fumes.timeDespawnFx);
  co_await engine::ScaleTo(transform, 0, thinning).Ease(engine::EEase::InQuad).Delay(fumes.timeDespawnFx - thinning);
  Utils::Despawn(object);
}

void PoisonousDetect::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  if (!unit || !unit->IsAlive() || unit == Skills::Vehicle()) return;
  SkillPoisonousInstall& poison = SkillPoisonousInstall::Of(*unit);
  // Has to come before RefreshSkill, which reads the new cloud's duration.
  poison.Setup(fumes);
  poison.RefreshSkill();
  if (fxPoisonous) poison.SetFx(Utils::Spawn(*fxPoisonous, unit->transform.Position()));
}

// --- The poison

SkillPoisonousInstall& SkillPoisonousInstall::Of(GameUnit& unit) {
  // One poison per unit: a further cloud renews the one that is there instead of adding a second.
  auto& install = unit.object.GetOrAdd<SkillPoisonousInstall>();
  install.owner = unit;
  return install;
}

// The time since the last tick is left alone. Were it cleared, a unit that met clouds faster than
// the interval would never be hurt.
void SkillPoisonousInstall::RefreshSkill() { timeLeft = fumes.timeExitsSmoke; }

void SkillPoisonousInstall::SetFx(engine::Object& effect) {
  Utils::Despawn(fxPoisonous.Get());
  fxPoisonous = effect;
}

void SkillPoisonousInstall::OnFrame() {
  // Once the poison is over this runs on every frame, so End has to bear being repeated.
  if (timeLeft <= 0 || !owner->IsAlive()) return End();
  if (fxPoisonous) fxPoisonous->transform.SetPosition(transform.Position());
  timeLeft -= engine::DeltaTime();
  timeTmp += engine::DeltaTime();
  // The tick falls on the first frame past the interval: with 0.5 and frames of 0.2 seconds, after
  // 0.6.
  if (timeTmp > fumes.timeInterval) TakeDamageUnit();
}

void SkillPoisonousInstall::TakeDamageUnit() {
  timeTmp = 0;
  if (PoolManager::Instance) PoolManager::Instance->ShowTextSkill_PoisonStrike(fumes.damage, transform.Position());
  owner->ReceiveEffectDamage();
  owner->TakeDamage(fumes.damage, true);
}

void SkillPoisonousInstall::End() {
  // Also reached when the unit is switched off, so it does not come back still poisoned.
  timeLeft = 0;
  Utils::Despawn(fxPoisonous.Get());
}

// --- The skill

class CaptainSkillPoisonousSea : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    // ShootFor wants a rate, so the wait is inverted: 0.25 seconds becomes 4 clouds a second. The
    // setting has to be above zero.
    ShootFor(timeExits, 1 / timeBetweenSpawn, [this] { SpawnSmoke(); });
  }

  void OnFrame() override { FollowOrEnd(); }
  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("fxSmoke", fxSmoke);
  }

 protected:
  void Init() override {
    timeExits = Number("TimeExist");
    timeBetweenSpawn = Number("TimeBetweenSpawn");
    // Filled by position, and all four are floats, so a new order in Fumes would mix them up
    // without an error.
    fumes = {Attack(), Number("TimeInverval"), Number("TimeExitsSmoke"), Number("TimeDespawnFx")};
  }

 private:
  void SpawnSmoke() { Utils::Spawn(*fxSmoke, transform.Position()).Setup(fumes); }

  engine::Ref<PoisonousDetect> fxSmoke;
  float timeExits = 1, timeBetweenSpawn = 1;
  Fumes fumes;
};

static const engine::Registered<PoisonousDetect> registeredCloud;
static const engine::Registered<CaptainSkillPoisonousSea> registered;

}  // namespace ZD
