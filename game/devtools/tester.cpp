/*
 * Reads whole numbers from testers' input fields and hides tester widgets from everybody else.
 */
#include "game/devtools/tester.h"

#include <utility>

#include "engine/core/object.h"
#include "engine/time/format.h"
#include "engine/ui/text_input.h"
#include "game/core/game_manager.h"

namespace ZD {

std::optional<int> NumberIn(const engine::TextInput& input) {
  const std::optional<int64_t> number = engine::ParseInt(input.Text());
  // Parsed as 64 bits first, so 99999999999 is refused here instead of being cut to an int.
  if (!number || !std::in_range<int>(*number)) return {};
  return static_cast<int>(*number);
}

class TesterOnly : public engine::Component {
 public:
  void OnCreated() override { object.SetActive(GameManager::IsTesterVarlok()); }
};

static const engine::Registered<TesterOnly> registered;

}  // namespace ZD
