/*
 * Runs the steps that other code registers for coming home. HomeStep and HomeReturn objects put
 * plain functions into two maps, and each Arrival method runs its own fixed choice of them, in the
 * order written. A step without a function is skipped, and one that throws a std::exception is
 * logged while the rest go on.
 */
#include "game/home/arrival.h"

#include <map>
#include <utility>

#include "engine/core/log.h"
#include "game/core/clock/timer_system.h"
#include "game/core/scene_switch.h"

namespace ZD {

using enum EHomeStep;

// The map sits inside a function so that it is built at first use. A HomeStep that is a static
// object of another source file can then register, whatever the order in which statics are
// initialised.
static auto& Steps() {
  static std::map<EHomeStep, void (*)()> steps;
  return steps;
}
static auto& Returns() {
  static std::map<EUIReturnHome, engine::Routine (*)()> returns;
  return returns;
}

// One function per step: a second registration for the same step replaces the first.
HomeStep::HomeStep(EHomeStep step, void (*run)()) { Steps()[step] = run; }
// Keeps what it displaces, null if there was nothing, for the destructor to put back. Where
// several registrations for one page overlap, they have to end in reverse order, or an older
// function comes back too early.
HomeReturn::HomeReturn(EUIReturnHome page, engine::Routine (*reopen)())
    : page(page), replaced(std::exchange(Returns()[page], reopen)) {}
HomeReturn::~HomeReturn() { Returns()[page] = replaced; }

// A feature that fails keeps neither the others nor the curtain waiting.
static void Take(std::initializer_list<EHomeStep> steps) {
  for (EHomeStep step : steps) {
    try {
      // Looking up an unknown step adds a null entry, which this test passes over.
      if (const auto run = Steps()[step]) run();
    } catch (const std::exception& error) {
      engine::LogError(std::string("on the way home: ") + error.what());
    }
  }
}

void Arrival::LoadAfterLogin() {
  Take({LoadSaleCash, LoadDice, LoadSaleCoin, LoadSaleIngredient, StartFriends, CheckUpdateVersion});
}

void Arrival::LoadEvents() {
  Take({LoadLuckyChest, LoadSeasonalEvent, LoadLoginRewards, LoadBattlePass});
  // Asked once per call: if the time isn't loaded yet, these three are left out, and this method
  // doesn't come back for them.
  if (TimerSystem::Instance->IsLoadDataTimeClientSuccess()) Take({LoadEventInapp, LoadEventOpenChest, LoadBlackFriday});
  Take({ShowPopupSaleEvent});
}

void Arrival::Greet(bool isBehindCurtain) {
  Take({OptionalPack});
  if (isBehindCurtain) Take({Rate});
  Take({StarterPack, VehiclePack, SaleCash, SaleIngredient, SaleCoin, SaleUpgrade, GrownPack, SalesProgress});
  Take({CheckCutSceneZ21, CanOpenPopupRewardsToday, BlackFridayIntro});
}

// Only who returns to the campaign is offered anything.
engine::Routine Arrival::Reopen(EUIReturnHome page) {
  // The offers below wait until the reopened page's routine has ended and one more frame has
  // passed.
  if (const auto reopen = Returns()[page]) co_await reopen();
  co_await engine::NextFrame();
  if (page == EUIReturnHome::PopupProgressionMap) Take({OptionalPack});
  if (page == EUIReturnHome::PopupProgressionMap || page == EUIReturnHome::PopupSelectMap)
    Take({Rate, StarterPack, GrownPack, SaleCoin});
}

void Arrival::AfterReturn() { Take({SalesProgressQuietly, CheckCutSceneZ21, BlackFridayIntro}); }

}  // namespace ZD
