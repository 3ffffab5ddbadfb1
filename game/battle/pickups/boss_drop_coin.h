// Stands on a boss's map: the coins of a fallen boss rain round the vehicle instead of coming as one pickup, and from
// there fly after it. A last one leaves little time to gather them.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace ZD {

class BossDropCoin : public engine::Component {
 public:
  static inline Sole<BossDropCoin> Instance;  // none on other maps

  std::vector<engine::Box> dropZones;     // from where the vehicle stands
  int dropCount = 150;                    // steps of the shower: a zone gets one coin in each at most
  float dropInterval = 0.01f;             // seconds between them
  float dropForce = 1, coinFlySpeed = 5;  // the height of a coin's way, and its seconds

  // With a boss they come out of him, wherever he drifts as he falls.
  void DropCoin(int coins, const engine::Vec3& start, engine::Ref<engine::Object> boss = {});
  void DropRest();           // at once, as one pickup
  static int CoinsToCome();  // to the vehicle, from a boss who has fallen

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  using Shares = std::vector<std::vector<int>>;  // by zone
  engine::Routine Shower(Shares shares, engine::Vec3 start, engine::Ref<engine::Object> boss);
  void Throw(int coins, const engine::Vec3& start, const engine::Vec2& end);
  engine::Asset<engine::Sound> coinDropSound;
  int held = 0;  // coins still to be thrown
};

}  // namespace ZD
