// A spawner with a door, a hatch or a lid: its animator plays one state before the first unit, which may come out with
// it, and another one before each other.
#pragma once

#include <string>

#include "game/battle/spawners/base_spawner.h"

namespace engine {
class Animator;
}

namespace ZD {

class OpeningSpawner : public BaseSpawner {
 public:
  engine::Ref<engine::Animator> anim;
  std::string openAnim = "Open", goAnim = "Go";
  bool spawnOnOpenning = false;
  float openAnimTime = 1;
  bool HideColliderAfterSpawning = false;  // it blocks the way only while somebody comes out

  void Fields(engine::FieldList& f) override;

 protected:
  float Open();                // tells of the next unit; seconds until that is out
  engine::Routine Announce();  // the same, and waits them
  void Close();                // it is out

 private:
  bool isFirstTime = true;
};

}  // namespace ZD
