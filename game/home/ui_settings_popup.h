// Sound and steering. The volumes and the buttons look after themselves.
#pragma once

#include "game/ui/ui_base.h"

namespace ZD {

class UISettingsPopup : public UIBase {};

}  // namespace ZD
