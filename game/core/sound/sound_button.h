// Gives a button another sound than the usual one. What is no button sounds as soon as it is touched.
#pragma once

#include "engine/core/component.h"
#include "engine/ui/touch.h"

namespace ZD {

enum class SoundId { BUTTON, SWIPE, UPGRADE, DISMANTLE, FUSE, EQUIP, UNEQUIP, MERGEALL, BREAK };

class SoundButton : public engine::Component, public engine::TouchReceiver {
 public:
  SoundId type = SoundId::BUTTON;
  void Fields(engine::FieldList& f) override;
  bool OnTouched() override;

  static void ListenToButtons();  // from now on they all sound
};

}  // namespace ZD
