// The gate at the end of a map. Closed, it hurts the vehicle that pushes against it; it opens when the level's goal is
// reached, and whoever drives through has won. Its boxes lie around it.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/core/object.h"
#include "game/core/sole.h"

namespace engine {
class Collider;
}

namespace ZD {

class GameUnit;
struct ObstacleStats;

class LevelDoor : public engine::Component {
 public:
  engine::Asset<ObstacleStats> Stats;
  engine::Ref<engine::Collider> gateCollider;
  engine::Ref<engine::Object> onIcon, gateIcon;  // the "closed" light; what holds the gate's particles
  engine::Event<> OnActiveDoor, OnPlayerEnter;
  engine::Ref<GameUnit> Target;  // the vehicle unless said
  engine::Box TargetEnterBox{{0, 0}, {1, 1}}, PassBox{{0, 0}, {1, 1}}, DamageBox{{0, 0}, {1, 1}};
  float DamageRate = 1;  // seconds between two looks whether it hurts somebody
  engine::Asset<engine::Sound> hitAudioClip;

  void ActiveDoor();  // opens it
  bool IsOpen() const { return activeDoor; }
  bool LeadsOn() const { return activeDoor && GivesWay(); }  // who drives through has won

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override { SetHurting(false); }

 protected:
  virtual bool GivesWay() const { return true; }  // when it is open
  virtual void Pass() = 0;

 private:
  bool IsIn(const engine::Box& box) const;
  void WatchEntering();
  void Hurt();
  void SetHurting(bool on);

  float damage = 5, time = 0, damageTime = 0;
  bool entered = false, activeDoor = false, passed = false, targetTakenDamage = false;
  engine::Voice hitAudioSource;
};

class DoorNextWave : public LevelDoor {
 public:
  static inline Sole<DoorNextWave> Instance;  // the last one made

  void OnCreated() override { Instance = this; }
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  bool GivesWay() const override;
  void Pass() override;
};

// Ends the first play for good, and leads home. Its map opens it.
class DoorCompleteTutorial : public LevelDoor {
 public:
  static inline Sole<DoorCompleteTutorial> Instance;

  void OnCreated() override { Instance = this; }

 private:
  void Pass() override;
};

}  // namespace ZD
