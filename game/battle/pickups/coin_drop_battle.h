// Coins on the ground.
#pragma once

#include "engine/audio/sound.h"
#include "game/battle/pickups/rewards_in_game.h"

namespace ZD {

class CoinDropBattle : public RewardsInGame {
 public:
  void InitCoin(int coins);  // hops out where it stands
  void InitBossCoin(int coins, const engine::Vec3& endPosition, float jumpForce, float flightTime);
  int CoinsToCome() const { return IsRunning() && ComesFromAnywhere() ? totalCoinReceive : 0; }

  void Fields(engine::FieldList& f) override;

 protected:
  void Excute() override;

 private:
  int totalCoinReceive = 0;
  engine::Asset<engine::Sound> audioDrop, audioEatCoin;
};

}  // namespace ZD
