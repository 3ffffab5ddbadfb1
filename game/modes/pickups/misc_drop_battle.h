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
  static void Drop(std::shared_ptr<BasePackage> reward, const engine::Vec3& position);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  void Excute() override;

 private:
  std::shared_ptr<BasePackage> reward;
  engine::Asset<engine::Sound> soundGetItem;
  engine::Ref<engine::WorldText> labelNameMisc;
  engine::Ref<engine::SpriteRenderer> spriteRenderer;
};

}  // namespace ZD
