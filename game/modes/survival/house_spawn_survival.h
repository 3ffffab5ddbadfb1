// A gate house of the arena: its door opens, an enemy steps out, and the door closes behind it.
#pragma once

#include <functional>
#include <string>

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {
class Skeleton;
}

namespace ZD {

class Enemy;
class SurvivalSpawner;

enum class EDirectionDoor { Before, After, Left, Right };
enum class EStateDoor { None, Idle, Close, Hold, Open };

class HouseSpawnSurvival : public engine::Component {
 public:
  Enemy& SpanwEnemy(const Enemy& kind);  // at once, but still indoors
  EStateDoor StateDoor() const { return stateDoor; }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  struct Door {
    std::string open, hold, close;  // clips
    engine::Ref<engine::Object> outside;
  };
  const Door& OwnDoor() const { return doors[static_cast<int>(directionDoor)]; }
  void Play(EStateDoor state, const std::string& clip);
  void PlayAnimationIdle() { Play(EStateDoor::Idle, animIdle); }
  void PlayAnimaitonOpen() { Play(EStateDoor::Open, OwnDoor().open); }
  void PlayAnimaitonHold() { Play(EStateDoor::Hold, OwnDoor().hold); }
  void PlayAnimaitonClose() { Play(EStateDoor::Close, OwnDoor().close); }
  void OnAnimationEnd();
  void EnemyMove(Enemy& enemy, const engine::Vec3& target);

  engine::Ref<engine::Skeleton> skeletonAnimation;
  engine::Ref<SurvivalSpawner> survivalSpawner;
  EDirectionDoor directionDoor = EDirectionDoor::Before;
  std::string animIdle;
  Door doors[4];  // by direction
  EStateDoor stateDoor = EStateDoor::None;
  std::function<void()> actionCompleteAnimation;
};

}  // namespace ZD
