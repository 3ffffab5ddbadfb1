/*
 * Registers the settings window under its template name; UIBase does the rest.
 */
#include "game/home/ui_settings_popup.h"

#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UISettingsPopup> registered{"UI/UI Settings"};

}  // namespace ZD
