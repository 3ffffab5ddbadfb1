// Coins on the ground.
#pragma once

#include "engine/audio/sound.h"
#include "game/modes/pickups/rewards_in_game.h"

namespace ZD {

class CoinDropBattle : public RewardsInGame {
 public:
  // Spills coins there; they look like as many as they are.
  static CoinDropBattle& Drop(int coins, const engine::Vec3& position);

  void InitCoin(int coins);
  void InitBossCoin(int coins, const engine::Vec3& endPosition, float jumpForce, float flightTime);

  void Fields(engine::FieldList& f) override;

 protected:
  void Excute() override;

 private:
  int totalCoinReceive = 0;
  engine::Asset<engine::Sound> audioEatCoin;
};

}  // namespace ZD
