// Passives that bring helpers and devices into the battle, with a share of the vehicle's attack.
#include "engine/time/clock.h"
#include "game/vehicle/allies/ally_spawners.h"
#include "game/vehicle/allies/toxic_infection.h"
#include "game/vehicle/passives/base_tank_action.h"
#include "game/vehicle/passives/installers.h"
#include "game/vehicle/summon.h"
#include "game/vehicle/turrets/bunker_throw_bomb.h"

namespace ZD {
namespace {

using SubstatsHelper::Count;
using SubstatsHelper::Number;
using SubstatsHelper::Share;

class BomberBunkerThrow_KillEnemy : public TwiceLuckyKill {
 public:
  void Setup(const Record& r) {
    TwiceLuckyKill::Setup(r);
    percentDamageTank = Share(r, "DamagePercent");
    timeThrowBomb = Number(r, "TimeBombThrow");
    timeInterval = Number(r, "TimeInterval");
  }

 private:
  void ExecuteOn(GameUnit* unit) override {
    if (!IsFoe(unit)) return;
    auto& bunker = Summon<BunkerThrowBomb>("Bullet/Player/Bunker Bomb Throw", unit->transform.Position());
    bunker.UpdateStats(tank->Damage() * percentDamageTank, timeThrowBomb, timeInterval);
    bunker.StartAttack();
  }
  float percentDamageTank = 0, timeThrowBomb = 0, timeInterval = 0;
};

class SkillCallAlly_WaitTime : public ConditionalSkillTime {
 public:
  void Setup(const Record& r) {
    percentDamageTank = Share(r, "DamagePercent");
    timeExistAlly = Number(r, "TimeExist");
    quantityAlly = Count(r, "QuantityAlly");
    SetupTimeExcute(Number(r, "TimeWait"));
  }

 private:
  void Excute() override {
    if (!tank->IsAlive()) return;
    for (int i = 0; i < quantityAlly; ++i)
      Summon<SpawnAllyFollowPlayer>("Bullet/Player/Spawn Ally", tank->transform.Position())
          .Init(tank->Damage() * percentDamageTank, timeExistAlly);
  }
  float percentDamageTank = 0, timeExistAlly = 0;
  int quantityAlly = 0;
};

// Fallen soldiers are wound up again, for the player's side.
class CallZombie_KillEnemy : public TwiceLuckyKill {
 public:
  void Setup(const Record& r) {
    TwiceLuckyKill::Setup(r);
    percentDamageTank = Share(r, "DamagePercent");
    QuantityZombie = Count(r, "QuantityZombie");
    orders = {.timeExist = Number(r, "TimeExist"),
              .canToxic = SubstatsHelper::Flag(r, "CanInfection"),
              .percentInfection = Share(r, "PercentInfection"),
              .rangeExplode = Number(r, "RangeExplode")};
  }

 private:
  void ExecuteOn(GameUnit* unit) override {
    if (!IsFoe(unit) || unit->unitType != EEnemyType::Human) return;
    orders.damage = tank->Damage() * percentDamageTank;
    const engine::Vec3& place = unit->transform.Position();
    Summon<SpawnZombieAlly>("Bullet/Player/Spawn Ally Zombie", place)
        .Init(orders, QuantityZombie, place, unit->idEnemy);
  }
  float percentDamageTank = 0;
  int QuantityZombie = 0;
  ZombieOrders orders;
};

// The first hit after each interval infects.
class ToxicInfectionEnemy : public ConditionalAttackUnit {
 public:
  void Setup(const Record& r) {
    timeInterval = Number(r, "TimeInterval");
    percentDamageTank = Share(r, "PercentDamage");
    dose = {.TimeIntervalPoison = Number(r, "TimeToxicInterval"),
            .TimeExist = Number(r, "TimeExist"),
            .RangeExplode = Number(r, "RangeEplode"),
            .PercentExplode = Share(r, "PercentDamageExplode")};
  }
  void OnUpdate() override { timeCount += engine::DeltaTime(); }

 private:
  bool Checked() const override { return timeCount > timeInterval && tank->IsAlive(); }
  void ExecuteOn(GameUnit* unit) override {
    timeCount = 0;
    dose.Damage = tank->Damage() * percentDamageTank;
    auto& poison = Summon<InfoEffectToxic>("Bullet/Player/EffectSkill_Poison Player V2", unit->transform.Position());
    poison.Setup(dose);
    InstallToxicEnemyAttack& infection = InstallToxicEnemyAttack::Of(*unit);
    infection.Setup(poison);
    infection.RefreshSkill();
  }
  float percentDamageTank = 0, timeInterval = 0, timeCount = 0;
  ToxicDose dose;
};

const SubstatEffect SUBSTATS[] = {
    {{"BOMB_BUNKER_KILL_ENEMY"}, OnlyPassive<BomberBunkerThrow_KillEnemy>},
    {{"CALL_ALLY_TIME_WAIT"}, OnlyPassive<SkillCallAlly_WaitTime>},
    {{"CALL_ZOMBIE_KILL_ENEMY"}, OnlyPassive<CallZombie_KillEnemy>},
    {{"TOXIC_ZOMBIE_INFECTION"}, OnlyPassive<ToxicInfectionEnemy>},
};

}  // namespace
}  // namespace ZD
