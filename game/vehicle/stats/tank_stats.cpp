#include "game/vehicle/stats/tank_stats.h"

#include <utility>

#include "game/core/utils/random_picks.h"
#include "game/units/boss/boss_part.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/passives/stat_bonus.h"
#include "game/vehicle/shield_hp_tank.h"
#include "game/vehicle/summon.h"

namespace ZD {

void LostHpBonus::UpdateValue(float valueBonus, float percentConditional, float most) {
  SetValueCount(valueBonus);
  PercentHpConditional = percentConditional;
  maxPercent = most;
}

void LostHpBonus::Excute(BaseTank& tank, float lostHp) {
  if (PercentHpConditional <= 0 || cachedValue >= maxPercent) return;
  Become(tank, std::min(cachedValue + lostHp / tank.HP() * Value() / PercentHpConditional, maxPercent));
}

void LostHpBonus::Reset(BaseTank& tank) { Become(tank, 0); }

void LostHpBonus::Become(BaseTank& tank, float total) {
  const float step = total - std::exchange(cachedValue, total);
  if (step != 0) StatBonus{raised, 0, step}.Give(tank);
}

UnitAttribute_Rage::UnitAttribute_Rage() : LostHpBonus(EStatsTank::Attack) {}
UnitAttribute_Berserker::UnitAttribute_Berserker() : LostHpBonus(EStatsTank::AttackSpeed) {}

bool Substats_RevivalPlayer::CanRevival() const { return !isExcute && Utils::Chance(rate); }

void ShieldTank_Hp::Excute() {
  if (!Utils::Chance(rate)) return;
  BaseTank& tank = *BaseTank::Current();
  auto& raised = Summon<ShieldHpTank>("Booster/Shields_By_Equipment", tank.transform.Position());
  raised.InitOnwer(tank, percentHp * tank.HP());
  shield = raised;
}

bool ShieldTank_Hp::IsExcuting() const { return shield && shield->IsAlive(); }

void IncreaseDamage_FollowElementSkill::Excute() {
  BaseTank* tank = BaseTank::Current();
  if (isExcute || !tank) return;
  const BulletStats& known = tank->bulletStats;
  isExcute = known.stats_thunder_strike.percentExcute > 0 || known.stats_poison_strike.percentExcute > 0 ||
             known.stats_flame_strike.percentExcute > 0;
  if (isExcute) tank->UpdatePercentDamage(ValuePercent);
}

void Substats_DamageBroken::Excute(GameUnit& target) const {
  if (!Utils::Chance(percentExcute)) return;
  const bool isEnemy = AsEnemy(&target);
  const bool isBoss = isEnemy ? target.unitType == EEnemyType::Boss : dynamic_cast<BossPart*>(&target) != nullptr;
  target.TakeDamage(target.HP() * (isBoss ? percentHpBoss : isEnemy ? percenHpEnemy : 0), nullptr);
}

}  // namespace ZD
