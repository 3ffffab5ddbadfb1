// A find other than coins, with its name over it.
#pragma once

#include <memory>

#include "engine/audio/sound.h"
#include "game/modes/pickups/rewards_in_game.h"

namespace engine {
class SpriteRenderer;
class WorldText;
}  // namespace engine

namespace ZD {

class BasePackage;

class MiscDropBattle : public RewardsInGame {
 public:
  void InitReward(std::shared_ptr<BasePackage> find);

  void Fields(engine::FieldList& f) override;

 protected:
  void Excute() override;

 private:
  std::shared_ptr<BasePackage> reward;
  engine::Asset<engine::Sound> soundGetItem;
  engine::Ref<engine::WorldText> labelNameMisc;
  engine::Ref<engine::SpriteRenderer> spriteRenderer;
  engine::Ref<BaseEffect> fxReceive;  // on the vehicle
};

}  // namespace ZD
