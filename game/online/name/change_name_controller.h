// The player's own name: what a change costs, which names may be had, and that the online modes want one first.
#pragma once

#include <string>

#include "engine/core/answer.h"

namespace ZD::ChangeNameController {

bool CheckOnlineMode();  // a name has to be chosen first
// True when it has opened the window for that, and the mode has to wait: with the name, `goOn` follows.
[[nodiscard]] bool ShowPopupChangeNameBeforeOpenModeOnline(engine::Reply<> goOn);

int Price();                                      // of the next change, in cash
const char* BrokenRule(const std::string& name);  // the key of the text that says which; none for a good name
// Only when the server agrees is the name kept and paid for, and `changed` told.
void RequestChangeNameServer(const std::string& name, engine::Reply<> changed);

}  // namespace ZD::ChangeNameController
