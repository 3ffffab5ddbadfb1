/*
 * Leads one machine from its first state to its last and notes the order of the entry actions in a
 * string. On the way it fires triggers too early, in a wrong state and inside an entry action.
 */
#include "engine/ai/state_machine.h"

#include <gtest/gtest.h>

#include <string>

namespace engine {

TEST(StateMachine, TriggersInsideAnEntryActionComeFirstAndOthersAreRefused) {
  enum class EMatch { Waiting, Loading, Fight, Over };
  enum class ESignal { Found, Loaded, Won };
  std::string said;
  StateMachine<EMatch, ESignal> match(EMatch::Waiting);
  match.In(EMatch::Waiting).Enter([&] { said += "waiting, "; }).On(ESignal::Found, EMatch::Loading);
  match.In(EMatch::Loading).On(ESignal::Loaded, EMatch::Fight).Enter([&] {
    said += "loading, ";
    // Enters Fight before this action goes on, so "fight, " stands between "loading, " and
    // "loaded, ".
    match.Fire(ESignal::Loaded);
    said += "loaded, ";
  });
  match.In(EMatch::Fight).Enter([&] { said += "fight, "; }).On(ESignal::Won, EMatch::Over);
  // Found has a way out of here, so its refusal below can only come from Deactivate.
  match.In(EMatch::Over).Enter([&] { match.Deactivate(); }).On(ESignal::Found, EMatch::Loading);

  EXPECT_FALSE(match.Fire(ESignal::Found));  // not active yet
  match.Activate();
  EXPECT_FALSE(match.Fire(ESignal::Won));
  EXPECT_TRUE(match.Fire(ESignal::Found));
  EXPECT_EQ(said, "waiting, loading, fight, loaded, ");
  EXPECT_TRUE(match.Fire(ESignal::Won));
  EXPECT_FALSE(match.CanFire(ESignal::Found));
  EXPECT_EQ(match.Current(), EMatch::Over);
}

}  // namespace engine
