// Who may use the testers' tools, and what their panels share. A widget for them alone carries "TesterOnly": {}.
#pragma once

#include <optional>

namespace engine {
class TextInput;
}

namespace ZD {

// The server has named the player a tester. These tools give things away, so nothing on the device can stand in for it.
bool IsTesterByRole();
void OpenCanvasCheatInGame();  // the battle's panel; nothing for anybody else

std::optional<int> NumberIn(const engine::TextInput& input);  // none unless it is a whole number that fits

}  // namespace ZD
