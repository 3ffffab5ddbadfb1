// Tasks end themselves and others, stop, restart, hold and destroy their tree in any of their steps, in trees of all
// shapes. Whatever comes of it, each run has one start and one stop; the sanitizers watch.
#include <gtest/gtest.h>

#include <random>

#include "engine/ai/behaviour_tree.h"
#include "engine/ai/task.h"
#include "engine/ai/tree_graph.h"
#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {
namespace {

std::mt19937 chance;
// `running` counts the starts that have had no stop yet, `started` the starts of all rounds, and
// `depth` how many calls of Meddle are nested.
int running = 0, started = 0, depth = 0;
std::vector<std::function<void()>> answers;  // late and double ones

// Gives 0 to count - 1. The count must not be 0, since 0 - 1 wraps round to the largest size_t.
size_t Any(size_t count) { return std::uniform_int_distribution<size_t>(0, count - 1)(chance); }

struct TestMeddler : TaskOf<BehaviourTree> {
  bool runs = false;

  void OnStart() override {
    // Fails if the last run of this task has had no stop.
    EXPECT_FALSE(std::exchange(runs, true));
    // Counted before Meddle, which may end this very run, so that OnStop counts down from inside
    // it.
    ++running, ++started;
    Meddle();
  }
  void OnTick() override {
    EXPECT_TRUE(runs);
    Meddle();
  }
  void OnStop(bool) override {
    EXPECT_TRUE(std::exchange(runs, false));
    --running;
    Meddle();
  }
  void Meddle() {
    // Meddling can set off another task's start or stop, which meddles too. Three levels may nest;
    // the fourth returns here.
    if (depth > 2) return;
    ++depth;
    // 0 to 10 can do something, while 11 to 15 leave the run alone, so that some runs last for
    // several ticks.
    switch (Any(16)) {
      case 0:
      case 1:
        End();
        break;
      case 2:
      case 3:
        End(false);
        break;
      case 4:
        // Kept for later, when this run may long be over.
        answers.push_back(Ending(Any(2)));
        break;
      case 5:
        if (!answers.empty()) answers[Any(answers.size())]();
        break;
      case 6:
        agent->Stop();
        break;
      case 7:
        agent->Restart();
        break;
      case 8:
        agent->SetEnabled(Any(2));
        break;
      case 9:
        object->SetActive(Any(2));
        break;
      case 10:
        // One time in 320 all in all, as most trees should live through their frames.
        if (Any(20) == 0) object->Destroy();
        break;
      default:
        break;
    }
    --depth;
  }
};
struct TestCoin : Condition {
  // True three times out of four.
  bool Check() override { return Any(4) > 0; }
};
const RegisteredLeaf<TestMeddler> meddler("TestMeddler");
const RegisteredLeaf<TestCoin> coin("TestCoin");

std::string Grow(const std::string& indent = "") {
  static const char* const NODES[] = {"sequence",
                                      "selector",
                                      "selector reactive",
                                      "shuffle",
                                      "random 1 2",
                                      "parallel",
                                      "parallel any",
                                      "repeat 2",
                                      "not",
                                      "always",
                                      "while TestCoin",
                                      "within 0.1",
                                      "every 0.1",
                                      "repeat until-failure"};
  // A third of the lines become leaves at any depth, and from the fourth level, with 8 spaces, all
  // do. Four leaves out of five meddle.
  if (indent.size() > 6 || Any(3) == 0) return indent + (Any(5) ? "TestMeddler\n" : "wait 0.03\n");
  std::string tree = indent + NODES[Any(std::size(NODES))] + "\n";
  // One to three children, also below words such as `not`, where several form a sequence.
  for (size_t i = 0, count = 1 + Any(3); i < count; ++i) tree += Grow(indent + "  ");
  return tree;
}

TEST(TreeMeddling, EachRunHasOneStartAndOneStop) {
  std::string complaints;
  LogListener listener([&](ELog, std::string_view text) { complaints += std::string(text) + "\n"; });
  // Ends after the first seed that fails, so the trace shows the one tree to look at.
  for (unsigned seed = 0; seed < 500 && !HasFailure(); ++seed) {
    chance.seed(seed);
    const std::string text = Grow();
    SCOPED_TRACE(std::to_string(seed) + "\n" + text);
    answers.clear();
    World world;
    // A Ref, because the meddlers may destroy the object; it is asked again after each frame.
    Ref<BehaviourTree> tree = world.Create("Robot").Add<BehaviourTree>();
    tree->graph = Asset<TreeGraph>(std::make_shared<TreeGraph>(text, "test"));
    for (int frame = 0; frame < 60 && tree; ++frame) {
      world.Frame(0.02);
      if (!tree) break;
      // Undoes what the meddlers switched off or stopped, so that the next frames have something
      // to run.
      tree->object.SetActive(true);
      tree->SetEnabled(true);
      tree->Begin();
    }
    // Above Meddle's limit, so that the last stops can't start anything new. After them each start
    // must have had its stop.
    depth = 9;
    if (tree) tree->Stop();
    EXPECT_EQ(running, 0);
    depth = 0;
  }
  // Guards against passing with trees that hardly ran.
  EXPECT_GT(started, 1000);
  EXPECT_EQ(complaints, "");
}

}  // namespace
}  // namespace engine
