// A crate with somebody in it. When it breaks, the prisoner runs out, waves, and climbs into the vehicle once that is
// near. Switching it on arms it, and switching an armed one on lets the prisoner out.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/math.h"
#include "engine/core/object.h"

namespace engine {
class SoundSource;
}

namespace ZD {

class Human;

class FxPrison : public engine::Component {
 public:
  float distanceWithPlayer = 1;
  float moveSpeededHuman = 1;
  float rangeAudioHelp = 5;                           // within which the calls are heard
  engine::Vec2 startPosition, endPosition{0, -0.8f};  // of the run, from the crate
  engine::Event<> OnCompleted;                        // the prisoner waits

  void ActiveHuman();                               // lets the prisoner out
  bool HoldsSomebody() const { return isActived; }  // also who is out of it, and waits

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void Wait();
  void Rescue();
  virtual void CountRescue();

  engine::Ref<Human> prefHuman;
  engine::LifeRef<Human> human;
  engine::Ref<engine::Object> objectLabelHelp;  // over who waits
  engine::Ref<engine::SoundSource> soundHelp;
  engine::Asset<engine::Sound> soundHelperSuccess;
  engine::Ref<engine::Object> parking;          // where to stop, if that is shown
  bool isActived = false;                       // armed
  bool isActiveHuman = false, isHeard = false;  // the prisoner waits
};

}  // namespace ZD
