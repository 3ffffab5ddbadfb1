// The landing pad where the vehicle sets down whom it has freed. They wait beside the helicopter and board it; with the
// last one of the level on board it flies them home.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace engine {
class WorldText;
}

namespace ZD {

class Human;
class SpecialHelicoper;

class Airport : public engine::Component {
 public:
  int humanInWave = 5;           // get out at once
  float baseSpawnDelay = 3;      // seconds between two stops
  float timeWaitThank = 1;       // before they board
  float moveSpeedPlayer = 1;     // of those who get out
  float distanceWithPlayer = 2;  // from which on the vehicle counts as here

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;
  void OnDisabled() override;

 private:
  using Group = std::vector<engine::LifeRef<Human>>;
  engine::Routine Unload();
  Human& LetOut();
  void Board(Human& human);
  void FlyHome();
  void ShowCount();

  engine::Ref<SpecialHelicoper> helicoper;
  engine::Ref<Human> prefHuman;
  engine::Ref<engine::Object> panelThank;
  engine::Ref<engine::WorldText> labelQuantityPrisoner;
  engine::Asset<engine::Sound> soundFly, soundThanks;
  float timeDelay = 0;
  bool spawning = false;
  int groupsOutside = 0;  // the helicopter waits for the last
  int shownCount = -1;
};

}  // namespace ZD
