// What the testers' panels share. A widget for them alone carries "TesterOnly": {}.
#pragma once

#include <optional>

namespace engine {
class TextInput;
}

namespace ZD {

void OpenCanvasCheatInGame();  // the battle's panel; nothing for anybody else

std::optional<int> NumberIn(const engine::TextInput& input);  // none unless it is a whole number that fits

}  // namespace ZD
