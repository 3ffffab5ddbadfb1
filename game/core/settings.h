// What players set for themselves, all of it: a new setting is a line here. A feature that gives one operations of its
// own, as sounds do, keeps the value here too.
#pragma once

#include "game/core/saved.h"

namespace ZD::Settings {

inline const Saved<float> MUSIC_VOLUME("BGMusic_Vol", 1), FX_VOLUME("FXSound_Vol", 1);  // 0 to 1
inline const Saved<std::string> LANGUAGE("ZD_Language");                                // the name of the one in use
inline const Saved<std::string> LANGUAGE_KEY("ZD_Key_Language");                        // the code that was asked for
inline const Saved<float> JOYSTICK_SCALE("Scale_Joystick", 1.2f), JOYSTICK_ALPHA("Alpha_Joystick", 0.6f);
inline const Saved<bool> SKILL_BUTTON_IS_RIGHT("ui_active_skill");  // the captain's

}  // namespace ZD::Settings
