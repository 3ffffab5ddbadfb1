// The base of the action buttons of the captains' and the skins' screens. A button knows no screen: it changes the
// profile, and the screen hears of that. The kinds stand in action_buttons.cpp and unlock_buttons.cpp.
#pragma once

#include "engine/core/component.h"
#include "game/captains/captain_ware.h"

namespace ZD {

class ButtonSelectCaptain : public engine::Component {
 public:
  void Init(const CaptainWare& shown);  // it appears, for that

  void Fields(engine::FieldList& f) override;

 protected:
  virtual void LoadInfo() {}
  virtual void Select() = 0;  // a tap

  CaptainWare ware;
};

}  // namespace ZD
