// Sets up what the battle of each mode pays while it runs. One stands beside the director.
#pragma once

#include "engine/core/component.h"
#include "game/core/sole.h"

namespace ZD {

class GameUnit;

class BattleRewards : public engine::Component {
 public:
  static inline Sole<BattleRewards> Instance;  // none outside of battles

  void Init();            // once the map and the vehicle stand
  static bool CanInit();  // this mode has the campaign's rewards

  void OnCreated() override { Instance = this; }
  void OnDisabled() override { Instance = nullptr; }
};

// An escort pays only skills on its way.
class BattleReward_ModeEscort : public engine::Component {
 public:
  static inline Sole<BattleReward_ModeEscort> Instance;  // none outside of escorts

  void Init();
  void ShowSkill(GameUnit& unit);  // it drops one, if the battle has any left

  void OnCreated() override { Instance = this; }
  void OnDisabled() override { Instance = nullptr; }
};

}  // namespace ZD
