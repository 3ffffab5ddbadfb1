/*
 * Plays a short roll over talent pictures and reports the talent it stops at. ShowUpgradeTalent
 * sets a first picture, opens the window and starts Roll, which waits until the window is open,
 * flicks, calls the action and hides.
 */
#include <functional>

#include "engine/core/enum_names.h"
#include "engine/core/object.h"
#include "engine/time/random.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/items/enums.h"
#include "game/garage/talents/talent_icon.h"
#include "game/profile/talent_service.h"
#include "game/ui/ui_base.h"
#include "game/ui/window.h"

namespace ZD {

// A roll in one picture: the talents flick past, it stops at Agile, and the window closes by itself.
class UIPopupReward : public UIBase {
 public:
  void ShowUpgradeTalent(std::function<void(ETalentType)> action) {
    ShowTalent(FIRST);
    UIBase::Show();
    Run(Roll(std::move(action)));
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("iconReward", iconReward)("descReward", descReward);
  }

 private:
  static constexpr ETalentType FIRST = ETalentType::Glory, CHOSEN = ETalentType::Agile;
  static constexpr int STEPS = 12;
  static constexpr double STEP = 0.2;

  // Steps on by a random offset and wraps round: with 9 kinds, value 7 and offset 4 give 11 % 9 =
  // 2. The enum's values must run from 0 without gaps.
  static ETalentType AnyBut(ETalentType last) {
    const int kinds = static_cast<int>(engine::ENUM_NAMES<ETalentType>.size());
    return static_cast<ETalentType>((static_cast<int>(last) + engine::RandomInt(1, kinds)) % kinds);
  }

  void ShowTalent(ETalentType type) {
    iconReward->picture = PictureOf(type);
    descReward->SetText(TalentService::GetNameTalent(type));
  }

  // The action is taken by value, so the routine still owns it after its waits.
  engine::Routine Roll(std::function<void(ETalentType)> action) {
    co_await engine::Until([this] { return CurrentState() == States::Opened; });
    ETalentType shown = FIRST;
    // Runs 11 times at 0.2 seconds, so the flicking lasts about 2.2 seconds.
    for (int step = 1; step < STEPS; ++step) {
      ShowTalent(shown = AnyBut(shown));
      co_await engine::Seconds(STEP);
    }
    ShowTalent(CHOSEN);
    // Called while the window still shows the result, 1.2 seconds before it hides.
    if (action) action(CHOSEN);
    co_await engine::Seconds(STEP + 1);
    Hide();
  }

  engine::Ref<engine::Image> iconReward;
  engine::Ref<engine::Label> descReward;
};

static void Sample() { GetUI<UIPopupReward>()->ShowUpgradeTalent(nullptr); }
static const RegisteredWindow<UIPopupReward> registered{"Garage/Talents/Roll", {.sample = Sample}};

}  // namespace ZD
