// The end of a battle against the world boss: why it ended, the damage done, and what was picked up, which it pays.
#pragma once

#include <string>

#include "game/battle_ui/end_popup.h"

namespace engine {
class Group;
}

namespace ZD {

class UIRewardHPWB;

struct WorldBossResult {
  int code = 0;  // a CodeLeaveWB, unless the game ended the battle itself
  int score = 0, secondsPlayed = 0;
  float bossHp = 0;
  bool isVehicleAlive = true, isTimeUp = false;
  PackageList finds;

  static WorldBossResult OfBattle();
  std::string Reason() const;
};

class UIEndBattleWorldBoss : public EndPopup {
 public:
  void Show(const WorldBossResult& result);
  void OpenHome() override;
  void Fields(engine::FieldList& f) override;

 private:
  void ShowRewardReceiveBattle(const PackageList& finds);
  void AnimationState_Complete() override;

  engine::Ref<engine::Group> canvasGroupBody;
  engine::Ref<engine::Label> _txtScore, _txtTime, _txtReason;
  engine::Ref<UIRewardHPWB> _uiRewardHPWB;
};

void EndWorldBoss();  // opens it for the battle that has ended; one that is open stays

}  // namespace ZD
