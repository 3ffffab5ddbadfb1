// High Note: the vehicle sings some notes, each to where it drives.
#include "game/captains/skills/ghost_screams.h"

#include <algorithm>

#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/units/target_choice.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// Tick starts first because End needs its handle to stop it. With a hitInterval of 1 and a timeFx
// of 2.5, hits fall at 1 and 2 seconds, the ticking stops at 2.5 and the object goes at 3.5.
void SkillKillZonePlayerRange::Setup(float damage, float hitInterval, float timeFx) {
  Run(End(Run(Tick(damage, hitInterval)), hitInterval, timeFx));
}

engine::Routine SkillKillZonePlayerRange::Tick(float damage, float hitInterval) {
  for (;;) {
    // The wait comes before the hit, so entering a zone does not hurt at once.
    co_await engine::Seconds(hitInterval);
    TakeDamageUnit(damage);
  }
}

engine::Routine SkillKillZonePlayerRange::End(engine::RoutineHandle ticking, float hitInterval, float timeFx) {
  co_await engine::Seconds(timeFx);
  ticking.Stop();
  co_await engine::Seconds(hitInterval);
  Utils::Despawn(object);
}

void SkillKillZonePlayerRange::TakeDamageUnit(float damage) {
  // The loop walks a copy, as a death may call OnExit and erase from lstTarget in the middle of
  // it. Being a member, the copy keeps its memory between ticks.
  struck = lstTarget;  // those who fall leave the list
  for (const auto& unit : struck)
    if (Helper::CanAttackUnit(unit.Get())) unit->TakeDamage(damage, true);
}

void SkillKillZonePlayerRange::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  if (!unit || !unit->IsAlive() || unit == Skills::Vehicle()) return;
  // A unit is listed once, even if several of its colliders enter, so a tick hurts it once.
  if (std::ranges::none_of(lstTarget, [&](const auto& one) { return one.Get() == unit; }))
    lstTarget.emplace_back(*unit);
}

void SkillKillZonePlayerRange::OnExit(engine::Collider& other) {
  std::erase_if(lstTarget, [unit = GameUnit::Of(other)](const auto& one) { return one.Get() == unit; });
}

void SkillKillZonePlayer::Fields(engine::FieldList& f) { f.Required("Range", Range); }

void Scream::ListIn(engine::FieldList& f) { f.Required("KillZonePlayer", KillZonePlayer).Required("FxAlert", FxAlert); }

// With a pause of 2, the alert shows at 0, the zone comes at 1, the alert goes at 1.3 and the
// routine ends at 2.3. The zone keeps its own time and may outlast this.
engine::Routine Scream::Once(engine::Ref<engine::Object> singer) const {
  FxAlert->SetActive(true);
  co_await engine::Seconds(pause / 2);
  SkillKillZonePlayer& zone =
      Utils::Spawn(*KillZonePlayer, singer->transform.Position(), singer->transform.Angle() + offsetRotation);
  if (goesAlong) zone.object.SetParent(singer.Get());
  zone.Setup(damage, timeInterval, timeExist);
  co_await engine::Seconds(0.3);
  FxAlert->SetActive(false);
  co_await engine::Seconds(pause / 2);
}

class CaptainSkillGhostScreams : public BaseActiveSkill {
 public:
  void Excute() override {
    // Each zone takes its angle from this object, so it has to face the vehicle's way before the
    // first scream.
    LookAhead();
    Init();
    Run(SpawnSkill());
  }

  void OnFrame() override {
    LookAhead();
    FollowOrEnd();
  }
  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    scream.ListIn(f);
  }

 protected:
  void Init() override {
    scream.timeInterval = Number("TimeInverval");
    scream.pause = Number("TimeBetweenSpawn");
    scream.timeExist = Number("TimeExist");
    scream.damage = Attack();
    quantityBullet = Number("QuantityBullet");
  }

 private:
  void LookAhead() {
    if (const BaseTank* vehicle = Skills::Vehicle()) transform.SetAngle(vehicle->Icon->transform.Angle());
  }

  engine::Routine SpawnSkill() {
    // Each scream is awaited, so the next begins only after the last one's rest. The count is a
    // float: a quantity of 2.5 gives three screams, at counts 0, 1 and 2.
    for (float count = 0; count < quantityBullet; ++count) co_await scream.Once(object);
    object.DestroyAfter(scream.pause);
  }

  Scream scream;
  float quantityBullet = 0;
};

static const engine::Registered<SkillKillZonePlayerRange> registeredRange;
static const engine::Registered<SkillKillZonePlayer> registeredZone;
static const engine::Registered<CaptainSkillGhostScreams> registered;

}  // namespace ZD
