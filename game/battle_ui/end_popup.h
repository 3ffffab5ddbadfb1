// The base of the windows that end a battle. While one of them is all that is open, the back key goes home.
#pragma once

#include "game/ui/ui_base.h"

namespace ZD {

class EndPopup : public UIBase {};

}  // namespace ZD
