/*
 * Grows small behaviour trees from text on one robot, runs the world frame by frame and compares
 * what the leaves wrote with the expected words. Leaves and tests meet in three globals: leaves
 * append to `said`, look into `holding` and leave an ending in `callback`. Run empties `said`
 * before its frames, so it returns only what those frames did. What Stop, Restart or an ending
 * writes outside of Run lands behind the last text, unless the test clears it first.
 */
#include "engine/ai/behaviour_tree.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <stdexcept>

#include "engine/ai/tree_graph.h"
#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {
namespace {

std::string said;                  // what the leaves did, in order
std::vector<std::string> holding;  // the signs that are up
std::function<void()> callback;    // what a task left for later

struct TestRobot : Component {
  float speed = 1;
};

// Ends in its start, in a tick, or by the callback.
struct TestWork : TaskOf<TestRobot> {
  std::string Name;
  int Ticks = 0;
  bool Later = false, Fails = false;
  void Fields(FieldList& f) override { f("Name", Name)("Ticks", Ticks)("Later", Later)("Fails", Fails); }
  void Say(const std::string& what) { said += Name + " " + what + ", "; }
  void OnInit() override { Say("init"); }
  void OnStart() override {
    Say("start");
    // The same leaf runs many times. Without this a second run with Ticks=2 would go on from 2 to
    // 3 and miss the end.
    ticked = 0;
    if (Later) callback = Ending(!Fails);
    // With Ticks=0 and no Later the run ends within its own start, so no tick is written.
    if (Ticks == 0 && !Later) End(!Fails);
  }
  void OnTick() override {
    Say("tick");
    // Ticks=2 ends in the second tick. With Later and Ticks=0 the count is 1 at the first tick, so
    // only the callback ends the run.
    if (++ticked == Ticks) End(!Fails);
  }
  void OnStop(bool interrupted) override { Say(interrupted ? "interrupted" : "stop"); }
  int ticked = 0;
};

struct TestSign : Condition {
  std::string Name;
  void Fields(FieldList& f) override { f("Name", Name); }
  void OnEnabled() override { said += Name + " on, "; }
  // Looks at `holding` anew each time, so a test flips a sign by assigning the list.
  bool Check() override { return std::ranges::find(holding, Name) != holding.end(); }
};

struct TestShare : Task {
  Param<float> Speed = 2.0f;
  Param<Ref<Object>> Gun;
  void Fields(FieldList& f) override { f("Speed", Speed)("Gun", Gun); }
  void OnStart() override {
    said += std::to_string(static_cast<int>(Speed)) + (*Gun ? (*Gun)->Name() : "") + ", ";
    // Writes to the tree's variable if Speed was given as `$Pace`, so the next leaf that shares it
    // reads one more. Otherwise only this leaf's own value grows.
    Speed = Speed + 1;
    End();
  }
};

struct TestAnswer : Decorator {
  EStatus Evaluate(const std::function<EStatus()>&) override { return EStatus::Success; }
};

// Stops the tree from inside the tick that the tree is giving it.
struct TestStopper : TaskOf<BehaviourTree> {
  void OnTick() override { agent->Stop(); }
  void OnStop(bool interrupted) override { said += interrupted ? "interrupted, " : "ended, "; }
};

struct TestClumsy : Task {
  void OnStop(bool) override { throw std::runtime_error("it can't let go"); }
};

struct TestLastLook : ConditionOf<BehaviourTree> {
  // The comma calls Stop first and then answers true, so the condition holds although its tree has
  // just been stopped.
  bool Check() override { return agent->Stop(), true; }
};

// The words in quotes are the ones that the trees' texts use, not the names of the types.
const RegisteredLeaf<TestStopper> stopper("Stopper");
const RegisteredLeaf<TestClumsy> clumsy("Clumsy");
const RegisteredLeaf<TestLastLook> lastLook("LastLook");
const RegisteredLeaf<TestWork> work("Work");
const RegisteredLeaf<TestSign> sign("Sign");
const RegisteredLeaf<TestShare> share("Share");
const RegisteredLeaf<TestAnswer> answer("Answer");

class BehaviourTreeTest : public testing::Test {
 protected:
  BehaviourTreeTest() {
    said.clear();
    holding.clear();
    // TestWork is a TaskOf<TestRobot>, so its object needs this component.
    robot.Add<TestRobot>();
    world.Create("Gun", &robot);
  }
  BehaviourTree& Grow(std::string_view text) {
    auto& tree = robot.Add<BehaviourTree>();
    // "test" stands in for the file's name and turns up in complaints, as in "test:2".
    tree.graph = Asset<TreeGraph>(std::make_shared<TreeGraph>(text, "test"));
    return tree;
  }
  // What happens in some frames.
  std::string Run(int frames = 1) {
    said.clear();
    world.Frames(frames, 0.05);
    return said;
  }

  // The order counts: `robot` is made from `world`, and `listener` writes into `complaints`, so
  // each comes after what it needs and goes before it.
  World world;
  Object& robot = world.Create("Robot");
  std::vector<std::string> complaints;
  LogListener listener{[this](ELog, std::string_view text) { complaints.emplace_back(text); }};
};

TEST_F(BehaviourTreeTest, TasksStartTickEndAndStopInTheirOrder) {
  Grow(R"(
sequence
  Work Name=A
  Work Name=B Ticks=2
)");
  // Both inits come before the first start. A ends in its start, so B starts and ticks in the same
  // frame, but a finished tree waits for the next frame to begin again.
  EXPECT_EQ(Run(), "A init, B init, A start, A stop, B start, B tick, ");
  EXPECT_EQ(Run(), "B tick, B stop, ");
  EXPECT_EQ(Run(), "A start, A stop, B start, B tick, ");
}

TEST_F(BehaviourTreeTest, LateAndDoubleAnswersNeverEndAnotherRun) {
  BehaviourTree& tree = Grow("Work Name=A Later");
  EXPECT_EQ(Run(2), "A init, A start, A tick, A tick, ");
  // A copy, because the second start puts its own ending into `callback`.
  std::function<void()> first = callback;
  tree.SetEnabled(false);
  EXPECT_EQ(Run(), "");
  first();  // the task ends while the tree is off, the tree goes on later
  EXPECT_EQ(said, "A stop, ");
  tree.SetEnabled(true);
  // This frame only takes in the end that came while the tree was off; the new run starts one
  // frame later.
  EXPECT_EQ(Run(), "");
  EXPECT_EQ(Run(), "A start, A tick, ");
  said.clear();
  // Belongs to the run that is over, so it must not touch the one that runs now.
  first();
  EXPECT_EQ(said, "");
  callback();
  EXPECT_EQ(said, "A stop, ");
}

TEST_F(BehaviourTreeTest, StopInterruptsOffHoldsAndRestartBeginsAnew) {
  BehaviourTree& tree = Grow("sequence\n  Work Name=A\n  Work Name=B Ticks=9");
  Run();
  tree.SetEnabled(false);
  tree.SetEnabled(true);
  // B ticks on without a new start, as off and on again left its run alive.
  EXPECT_EQ(Run(), "B tick, ");
  tree.Restart();
  EXPECT_EQ(said, "B tick, B interrupted, ");
  EXPECT_EQ(Run(), "A start, A stop, B start, B tick, ");
  said.clear();
  robot.SetActive(false);
  // Unlike SetEnabled(false), switching the whole object off interrupts the task at once.
  EXPECT_EQ(said, "B interrupted, ");
  robot.SetActive(true);
  EXPECT_EQ(Run(), "A start, A stop, B start, B tick, ");
  tree.Stop();
  EXPECT_EQ(Run(), "");
}

TEST_F(BehaviourTreeTest, BeginsAnewInItsObjectsNextLifeAlsoWhenItWasOff) {
  struct : PoolHome {
    void GiveBack(Object& object) override { object.GiveToPool(); }
  } pool;
  BehaviourTree& tree = Grow("sequence\n  Work Name=A\n  Work Name=B Ticks=9");
  robot.SetActive(false);
  robot.TakeFromPool(pool, robot, {});
  Run();
  // The tree is off while its object changes lives, so B's interruption is only seen when the tree
  // is enabled again.
  tree.SetEnabled(false);
  robot.GiveToPool();
  robot.TakeFromPool(pool, robot, {});
  said.clear();
  tree.SetEnabled(true);
  EXPECT_EQ(said, "B interrupted, ");
  EXPECT_EQ(Run(), "A start, A stop, B start, B tick, ");
}

TEST_F(BehaviourTreeTest, ATaskMayStopItsOwnTree) {
  Grow("selector\n  Stopper\n  Work Name=B");
  // The selector doesn't go on to B after the stop, and the second frame adds nothing.
  EXPECT_EQ(Run(2), "B init, interrupted, ");
}

TEST_F(BehaviourTreeTest, ATaskThatCanNotStopLeavesTheOthersToStop) {
  BehaviourTree& tree = Grow("parallel\n  Clumsy\n  Work Name=A Ticks=3");
  EXPECT_EQ(Run(), "A init, A start, A tick, ");
  said.clear();
  tree.Stop();
  // The exception from Clumsy becomes one complaint, and A still gets its stop.
  EXPECT_EQ(said, "A interrupted, ");
  EXPECT_EQ(complaints.size(), 1u);
}

TEST_F(BehaviourTreeTest, AConditionThatStopsTheTreeLetsNothingBegin) {
  Grow("while LastLook\n  Work Name=B");
  // LastLook answers true, but While looks at `isLeaving` after its condition and returns before
  // it ticks B.
  EXPECT_EQ(Run(2), "B init, ");
}

TEST_F(BehaviourTreeTest, AReactiveSelectorAndAWhileFollowWhatMattersMore) {
  Grow(R"(
selector reactive
  while Sign Name=Near
    Work Name=Fight Ticks=9
  Work Name=Walk Ticks=9
)");
  Run();
  EXPECT_EQ(Run(), "Walk tick, ");
  holding = {"Near"};
  // Row ticks the earlier child first and resets the one that ran afterwards, so Fight begins
  // before Walk is interrupted.
  EXPECT_EQ(Run(), "Fight start, Fight tick, Walk interrupted, ");
  holding = {};
  // Here the while resets Fight before it fails, so the interruption comes first.
  EXPECT_EQ(Run(), "Fight interrupted, Walk start, Walk tick, ");
}

// In `expected` a dot marks a run that ended by itself, with either answer, and a question mark an
// interrupted one.
struct Case {
  const char* tree;
  const char* expected;  // in 12 frames of 0.05 s, without the inits
};

TEST_F(BehaviourTreeTest, CompositesAndDecorators) {
  holding = {"Yes"};
  // The `wait 9` outlasts the 0.6 s, so what comes before it shows once. In the first case the
  // failure keeps the tree from reaching it, and A runs anew in each of the 12 frames.
  const Case cases[] = {
      {"sequence\n Work Name=A Fails\n Work Name=B\nwait 9", "A. A. A. A. A. A. A. A. A. A. A. A. "},
      {"selector\n Work Name=A Fails\n Work Name=B\nwait 9", "A. B. "},
      {"selector\n not Sign Name=Yes\n Work Name=A\nwait 9", "A. "},
      {"always Work Name=A Fails\nwait 9", "A. "},
      {"repeat 3 Work Name=A\nwait 9", "A. A. A. "},
      {"repeat until-failure Work Name=A Ticks=2 Fails\nWork Name=B\nwait 9", "A. B. "},
      {"selector\n within 0.2 Work Name=A Ticks=99\n Work Name=B\nwait 9", "A? B. "},
      {"selector\n every 0.28 Work Name=A\n wait 0", "A. A. "},
      {"wait 0.3\nWork Name=A\nwait 9", "A. "},
      {"wait-for Sign Name=No\nWork Name=A", ""},
      {"parallel\n Work Name=A Ticks=2\n Work Name=B Ticks=3\nWork Name=C\nwait 9", "A. B. C. "},
      {"parallel any\n Work Name=A Ticks=2\n Work Name=B Ticks=3\nWork Name=C\nwait 9", "A. B? C. "},
      {"random 0 1\n Work Name=A\n Work Name=B\nwait 9", "B. "},
      {"shuffle\n Work Name=A\nwait 9", "A. "},
      {"Answer\nWork Name=A\nwait 9", "A. "},
  };
  for (const Case& one : cases) {
    BehaviourTree& tree = Grow(one.tree);
    std::string ends;
    Run(12);
    // The letter before a space is the name, the text up to the comma the event. In "A init, A
    // stop, " the space behind the first comma yields "A stop", which equals neither word, and the
    // last space yields an empty text.
    for (size_t at = 0; (at = said.find(" ", at)) != std::string::npos; ++at) {
      char name = said[at - 1];
      std::string what = said.substr(at + 1, said.find(',', at) - at - 1);
      if (what == "interrupted") ends += std::string(1, name) + "? ";
      if (what == "stop") ends += std::string(1, name) + ". ";
    }
    // `ends` is complete by now, so an interruption by this does not count, and the next case
    // starts without this tree.
    tree.Destroy();
    EXPECT_EQ(ends, one.expected) << one.tree;
  }
  EXPECT_EQ(complaints, std::vector<std::string>{});
}

TEST_F(BehaviourTreeTest, LeavesShareVariables) {
  BehaviourTree& tree = Grow("Pace = 3\nShare Speed=$Pace Gun=@Gun\nShare Speed=$Pace\nShare\nwait 9");
  // Pace goes from 3 to 4 to 5 through the two leaves that share it. The third has no `$Pace` and
  // shows its own 2.
  EXPECT_EQ(Run(), "3Gun, 4, 2, ");
  EXPECT_EQ(tree.values.Get<float>("Pace"), 5);
  tree.values.Set("Pace", 8);
  tree.Restart();
  // The third leaf's own value outlives the restart, so it now shows 3.
  EXPECT_EQ(Run(), "8Gun, 9, 3, ");
}

TEST_F(BehaviourTreeTest, MistakesAreNamedAndHarmless) {
  BehaviourTree& tree = Grow("selector\n  Wrok Name=A\n  Work Nmae=B Ticks=1\n  Work\n    Work\n  repeat");
  // One complaint each for an unknown word, an unknown field, a child below a leaf and a repeat
  // without a child, all before the first frame.
  EXPECT_EQ(complaints.size(), 4u);
  for (const char* part : {"test:2", "Work", "test:3", "Nmae", "test:4", "test:6"}) {
    bool found = std::ranges::any_of(complaints, [&](const std::string& c) { return c.find(part) != c.npos; });
    EXPECT_TRUE(found) << part;
  }
  Run(3);
  EXPECT_TRUE(tree.IsActive());
}

}  // namespace
}  // namespace engine
