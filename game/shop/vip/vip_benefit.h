// What a VIP level can bring. The numbers are part of the keys of their texts.
#pragma once

namespace ZD {

// The numbers follow from the order, and they also pick the picture in
// DataVip::GetSpriteVipBenefit. A new kind therefore belongs at the end: one put in the middle
// would shift the texts and pictures of those after it.
enum class TypeVipBenefit {
  MAX_HP,
  ATK,
  LUCKY_WHEEL_COOLDOWN,
  LUCKY_WHEEL_BONUS,
  COUNT_PLAY_BOSSMODE,
  GOLD_BONUS_PERCENT,
  MAX_HP_PERCENT,
  COUNT_PLAY_ESCORT,
  ATK_PERCENT,
  ATK_SKILL_CAPTAIN,
  CRIT_DMG,
  COUNT_PLAY_WB,
  CRIT_RATE,
  COOLDOWN_SKILL_CAPTAIN,
  EVASION,
  REDUCE_DMG,
  ATK_SPEED,
  REFLECT_DMG,
  SKILL_START_GAME,
  COUNT_REVIVAL,
  COUNT_USE_SKILL_CAPTAIN
};

// The benefits of the player's level; all are 0 without one. Reached through the programme:
//   VipController::GetCountRevial()
class VipBenefits {
  using enum TypeVipBenefit;

 public:
  static int GetPoint();
  static int GetVip();  // the level that the points have reached
  // The number as the table has it. It is 0 if the player has no level, or if the level's row
  // doesn't list the kind; a lower level's value isn't carried over, so each row must repeat what
  // it keeps.
  static float GetValueBonus(TypeVipBenefit kind);
  // The table holds 5 for 5 %, and this makes it 0.05. Use it for percentages alone: a flat bonus
  // of 200 health would come out as 2.
  static float GetValuePercentBonus(TypeVipBenefit kind) { return GetValueBonus(kind) / 100; }

  // Health and attack have two kinds each, this flat amount and a percentage further down; callers
  // apply both.
  static float GetHPBonus() { return GetValueBonus(MAX_HP); }
  static float GetATKBonus() { return GetValueBonus(ATK); }
  static float GetLuckyWheelCoolDown() { return GetValueBonus(LUCKY_WHEEL_COOLDOWN); }  // seconds less

  // Fractions of one.
  static float GetCoinPercentBonus() { return GetValuePercentBonus(GOLD_BONUS_PERCENT); }
  static float GetHPPercentBonus() { return GetValuePercentBonus(MAX_HP_PERCENT); }
  static float GetATKPercentBonus() { return GetValuePercentBonus(ATK_PERCENT); }
  static float GetATKSkillCaptainPercentBonus() { return GetValuePercentBonus(ATK_SKILL_CAPTAIN); }
  static float GetCritDMGPercentBonus() { return GetValuePercentBonus(CRIT_DMG); }
  static float GetCritRatePercentBonus() { return GetValuePercentBonus(CRIT_RATE); }
  static float GetCoolDownSkillCaptainPercentBonus() { return GetValuePercentBonus(COOLDOWN_SKILL_CAPTAIN); }
  static float GetEvasionPercentBonus() { return GetValuePercentBonus(EVASION); }
  static float GetReduceDMGPercentBonus() { return GetValuePercentBonus(REDUCE_DMG); }
  static float GetATKSpeedPercentBonus() { return GetValuePercentBonus(ATK_SPEED); }
  static float GetReflectDMGPercentBonus() { return GetValuePercentBonus(REFLECT_DMG); }

  // So many more.
  static int GetLuckyWheelBonus() { return Count(LUCKY_WHEEL_BONUS); }
  static int GetCountPlayBossMode() { return Count(COUNT_PLAY_BOSSMODE); }
  static int GetCountPlayEscort() { return Count(COUNT_PLAY_ESCORT); }
  static int GetCountPlayWBBonus() { return Count(COUNT_PLAY_WB); }
  static int GetCountSkillStartGame() { return Count(SKILL_START_GAME); }
  static int GetCountRevial() { return Count(COUNT_REVIVAL); }
  static int GetCountUseSkillCaptain() { return Count(COUNT_USE_SKILL_CAPTAIN); }

 private:
  // The table stores counts as floats, and the cast drops a fraction: 2.9 gives 2, not 3. A count
  // below 1 therefore brings nothing.
  static int Count(TypeVipBenefit kind) { return static_cast<int>(GetValueBonus(kind)); }
};

}  // namespace ZD
