// A sawmill's spinning top. It swings saws or flings burning resin, and both grow with each of its three phases. From
// the second on it slides at the vehicle, until it meets a block.
#pragma once

#include "engine/core/layers.h"
#include "game/bosses/hp_phase_boss.h"

namespace ZD {

class MiniBoss11 : public HpPhaseBoss {
 public:
  engine::LayerMask blockLayer;

  MiniBoss11();
  bool IsOnBlock() const;

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  bool dokilled = false;  // this block has stopped it once, and lets it slide off again
};

}  // namespace ZD
