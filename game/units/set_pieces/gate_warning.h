// The gate before a boss: it opens as the vehicle comes near, closes behind it, and a band across the screen warns of
// what comes next.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/math.h"
#include "game/core/sole.h"
#include "game/units/game_unit.h"

namespace engine {
class Animator;
}

namespace ZD {

enum class GateWarningState { Idle, Warning, Open, Pass, Close };

class GateWarning : public GameUnit {
 public:
  static inline Sole<GateWarning> Instance;  // the scene's

  engine::Ref<engine::Collider> gateCollider;
  engine::Ref<engine::Animator> gateAnim, warningBandAnim;
  engine::Vec3 warningBandOffset;  // from the camera
  engine::Asset<engine::Sound> warningAudioClip;
  // Around the gate: in the first it opens, in the second it closes behind who has passed.
  engine::Box openBox{{0, 1}, {1, 2}}, warningBox{{0, 0}, {1, 1}};

  engine::Event<> OnOpen, OnClose, OnWarning, OnEndWarning;

  void Open();
  void Warning();
  GateWarningState State() const { return state; }
  bool IsWarning() const { return isWarning; }  // from its closing until the boss can be fought

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnFrame() override;

 private:
  engine::Routine Warn();
  void PlaceBand();
  bool IsIn(const engine::Box& box) const;

  GateWarningState state = GateWarningState::Idle;
  bool isWarning = false;
};

}  // namespace ZD
