// Gives a button another sound than the usual one.
#pragma once

#include "engine/core/component.h"

namespace ZD {

enum class SoundId { BUTTON, SWIPE, UPGRADE, DISMANTLE, FUSE, EQUIP, UNEQUIP, MERGEALL, BREAK };

class SoundButton : public engine::Component {
 public:
  SoundId type = SoundId::BUTTON;
  void Fields(engine::FieldList& f) override;

  static void ListenToButtons();  // from now on they all sound
};

}  // namespace ZD
