// Before a battle against the world boss: what it has left, the three bonus rolls, and the way in. The ticket is taken
// only when the battle has begun.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/time/timer.h"
#include "game/pvp/world_boss/season/bonus_rolls.h"
#include "game/pvp/world_boss/ui/roll_widgets.h"
#include "game/ui/ui_base.h"

namespace ZD {

class PriceButton;
class UIRewardHPWB;

class UIPlayWorldBoss : public UIBase {
 public:
  void Show(float bossHp);
  void UpdateHP(float currentHP);
  void Play();
  void RollLeft() { Roll(ERollWB::Atk); }
  void RollRight() { Roll(ERollWB::Hp); }
  void RollSkill() { Roll(ERollWB::Skill); }

  void Fields(engine::FieldList& f) override;

 private:
  void InitInfo();
  void OnNewDay();
  void InitInfoRoll(ERollWB kind);
  void Roll(ERollWB kind);
  engine::Routine ShowRoll(ERollWB kind);
  engine::Routine SpinReels();
  engine::Routine Spin(int slot);
  void CheckWarningSkill();
  void StartBattle();

  engine::Ref<UIRewardHPWB> _uiRewardHPWB;
  engine::Ref<RollATKWB> _leftATK, _rightHP;
  std::vector<engine::Ref<RollSkillWB>> reels;
  std::vector<engine::Ref<PriceButton>> rollButtons;  // by ERollWB
  engine::Ref<UIWarningRollSkillWB> _warningRollSkillWB;
  engine::Ref<engine::Object> _panelLock;  // takes all taps while a roll is shown
  engine::Ref<engine::Button> _btnPlay;
  Symbol _sprEmpty;
  engine::Asset<engine::Sound> _clipRolling;
  engine::Timer _tmpTimeUpdateHP;  // asks for the boss's hit points
  engine::EEase easeStart = engine::EEase::Linear, easeEnd = engine::EEase::Linear;
};

}  // namespace ZD
