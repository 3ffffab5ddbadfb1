// A find other than coins, with its name over it.
#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "engine/audio/sound.h"
#include "engine/render/picture.h"
#include "game/battle/pickups/rewards_in_game.h"

namespace engine {
class SpriteRenderer;
class WorldText;
}  // namespace engine

namespace ZD {

class BasePackage;
enum class EItemEventGenerality;
enum class IDSkill;
struct DataItemMuseumElement;

class MiscDropBattle : public RewardsInGame {
 public:
  void InitSkill(IDSkill skill);
  void InitReward(std::shared_ptr<BasePackage> find);                // kept for the battle's end
  void InitResourcesEvent(EItemEventGenerality kind, int quantity);  // it counts only in the campaign
  void InitResourcesMuseum(const DataItemMuseumElement& relic);      // the player's at once, however the battle ends

  void Fields(engine::FieldList& f) override;
  void OnStep() override;
  void OnDisabled() override;

 protected:
  void Excute() override;

 private:
  void Show(std::string_view name, const engine::Asset<engine::Picture>& icon, engine::Color color = {});
  void UpdateRangeSkill();
  engine::Box NameBox() const;

  std::function<void()> OnExcute;
  engine::Asset<engine::Sound> soundGetItem;
  engine::Ref<engine::WorldText> labelNameMisc;
  engine::Ref<engine::SpriteRenderer> spriteRenderer;
  engine::Ref<engine::Object> skillGlow;  // behind skills and relics
};

}  // namespace ZD
