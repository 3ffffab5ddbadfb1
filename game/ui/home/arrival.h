// What loads and what opens by itself when the player comes home. Home knows the order, and each feature does its step:
//   static const HomeStep offer{EHomeStep::StarterPack, [] { if (pack.CheckCanShowPack()) pack.ShowStarterPack(); }};
// A step that nobody has taken is passed over. More in docs/home.md.
#pragma once

#include "engine/time/routine.h"

namespace ZD {

enum class EUIReturnHome;

enum class EHomeStep {
  // Once the timed features have loaded, and after each later login.
  LoadSaleCash,
  LoadDice,
  LoadSaleCoin,
  LoadSaleIngredient,
  StartFriends,
  CheckUpdateVersion,
  // With the home screen, and whenever the server's configuration comes.
  LoadLuckyChest,
  LoadSeasonalEvent,
  LoadLoginRewards,
  LoadBattlePass,
  TellQuests,
  LoadEventInapp,  // these three only once the timed features have loaded
  LoadEventOpenChest,
  LoadBlackFriday,
  ShowPopupSaleEvent,
  // Windows that may open by themselves.
  OptionalPack,
  Rate,
  StarterPack,
  VehiclePack,
  SaleCash,
  SaleIngredient,
  SaleCoin,
  SaleUpgrade,
  GrownPack,
  SalesProgress,
  SalesProgressQuietly,
  CheckCutSceneZ21,
  CanOpenPopupRewardsToday,
  BlackFridayIntro,
  BattleCutShort
};

struct HomeStep {
  HomeStep(EHomeStep step, void (*run)());
};

// Opens again the windows from which a battle was begun, behind the curtain. A mode has one for each of its own.
// Lasts as long as it lives, so that a test can stand in for a mode.
class HomeReturn {
 public:
  HomeReturn(EUIReturnHome page, engine::Routine (*reopen)());
  ~HomeReturn();
  HomeReturn(const HomeReturn&) = delete;

 private:
  EUIReturnHome page;
  engine::Routine (*replaced)();
};

// For the home screen.
namespace Arrival {
void LoadAfterLogin();
void LoadEvents();
void Greet(bool isBehindCurtain);  // when there is no window to return to
engine::Routine Reopen(EUIReturnHome page);
void AfterReturn();
}  // namespace Arrival

}  // namespace ZD
