// Nodes with one child, which may be a sequence, and the ones that only wait.
#include "engine/ai/tree_graph.h"
#include "engine/ai/tree_node.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"

namespace engine {

namespace {

// Passes Reset on to its child. Nodes with a state of their own override it and clear that as
// well.
class OneChild : public TreeNode {
 public:
  explicit OneChild(NodePointer child) : child(std::move(child)) {}
  void Reset() override { child->Reset(); }

 protected:
  NodePointer child;
};

class While : public OneChild {
 public:
  While(NodePointer condition, NodePointer child) : OneChild(std::move(child)), condition(std::move(condition)) {}

  EStatus Tick() override {
    // A condition that still runs counts as not holding.
    const bool holds = condition->Tick() == EStatus::Success;
    // The condition may have stopped the tree, and then the child must not begin.
    if (isLeaving) return EStatus::Running;
    if (holds) {
      EStatus status = child->Tick();
      running = status == EStatus::Running;
      return status;
    }
    // Interrupts the child before the node fails, so that it doesn't run on without its condition.
    if (running) child->Reset();
    running = false;
    return EStatus::Failure;
  }
  void Reset() override {
    condition->Reset();
    child->Reset();
    running = false;
  }

 private:
  NodePointer condition;
  bool running = false;
};

class WaitFor : public OneChild {
 public:
  using OneChild::OneChild;
  // A failed child is asked again at the next tick, so this node itself doesn't fail.
  EStatus Tick() override { return child->Tick() == EStatus::Success ? EStatus::Success : EStatus::Running; }
};

class Not : public OneChild {
 public:
  using OneChild::OneChild;
  EStatus Tick() override {
    EStatus status = child->Tick();
    // Running is no answer yet, so there is nothing to turn round.
    if (status == EStatus::Running) return status;
    return status == EStatus::Success ? EStatus::Failure : EStatus::Success;
  }
};

class Always : public OneChild {
 public:
  using OneChild::OneChild;
  EStatus Tick() override { return child->Tick() == EStatus::Running ? EStatus::Running : EStatus::Success; }
};

// One round a tick at most, so that no tree hangs.
class Repeat : public OneChild {
 public:
  Repeat(NodePointer child, int rounds, EStatus until) : OneChild(std::move(child)), rounds(rounds), until(until) {}

  EStatus Tick() override {
    EStatus status = child->Tick();
    if (status == EStatus::Running || isLeaving) return EStatus::Running;
    child->Reset();
    ++done;
    // `repeat 3` answers Running, Running, Success. With 0 rounds the count doesn't end it, as
    // `done` is already 1 after the first round. If `until` is Running, no answer ends it, since
    // that status has returned above.
    if (status != until && done != rounds) return EStatus::Running;
    done = 0;
    return EStatus::Success;
  }
  void Reset() override {
    OneChild::Reset();
    done = 0;
  }

 private:
  int rounds;     // 0: for ever
  EStatus until;  // Running: whatever the child answers
  int done = 0;
};

class Within : public OneChild {
 public:
  Within(NodePointer child, float seconds) : OneChild(std::move(child)), seconds(seconds) {}

  EStatus Tick() override {
    // The time counts from the first tick of each run.
    if (!running) start = GameTime();
    EStatus status = child->Tick();
    running = status == EStatus::Running;
    // The child's own answer goes first: if it ends in the very tick in which the time runs out,
    // its answer counts.
    if (!running || GameTime() - start < seconds) return status;
    Reset();
    return EStatus::Failure;
  }
  void Reset() override {
    OneChild::Reset();
    running = false;
  }

 private:
  float seconds;
  double start = 0;
  bool running = false;
};

// The time counts from the beginning of the last run, over all that happens to the tree.
class Every : public OneChild {
 public:
  Every(NodePointer child, float seconds) : OneChild(std::move(child)), seconds(seconds) {}

  EStatus Tick() override {
    // Only a new start has to wait, and the node fails meanwhile. A child that runs is ticked
    // whatever the time.
    if (!running && GameTime() < next) return EStatus::Failure;
    // Set at the start and not at the end. With 0.28 s and frames of 0.05 s, a run begun in frame
    // 1 lets the next begin in frame 7, 0.30 s later.
    if (!running) next = GameTime() + seconds;
    EStatus status = child->Tick();
    running = status == EStatus::Running;
    return status;
  }
  // Leaves `next` alone, so a reset doesn't shorten the waiting time.
  void Reset() override {
    OneChild::Reset();
    running = false;
  }

 private:
  float seconds;
  double next = 0;
  bool running = false;
};

class Wait : public TreeNode {
 public:
  Wait(float least, float most) : least(least), most(most) {}

  EStatus Tick() override {
    // Drawn once for each run, or the end would move with every tick.
    if (!running) end = GameTime() + RandomFloat(least, most);
    running = GameTime() < end;
    return running ? EStatus::Running : EStatus::Success;
  }
  void Reset() override { running = false; }

 private:
  float least, most;
  double end = 0;
  bool running = false;
};

// For nodes with one child: makes the child for the same tree first and hands it over to the node.
template <class Node, class... Params>
NodeMaker Made(const NodeMaker& child, Params... params) {
  return [child, params...](BehaviourTree& tree) { return std::make_unique<Node>(child(tree), params...); };
}

const TreeWord whileWord("while", [](TreeLine& line) -> NodeMaker {
  // The condition stands on the line itself, the child on the lines below it.
  NodeMaker condition = line.Node(), child = line.Below();
  return [=](BehaviourTree& tree) { return std::make_unique<While>(condition(tree), child(tree)); };
});
const TreeWord waitFor("wait-for", [](TreeLine& line) { return Made<WaitFor>(line.Node()); });
const TreeWord notWord("not", [](TreeLine& line) { return Made<Not>(line.Child()); });
const TreeWord always("always", [](TreeLine& line) { return Made<Always>(line.Child()); });

const TreeWord repeat("repeat", [](TreeLine& line) {
  float rounds = 0;
  EStatus until = EStatus::Running;
  if (line.Take("until-success"))
    until = EStatus::Success;
  else if (line.Take("until-failure"))
    until = EStatus::Failure;
  else
    line.TakeNumber(rounds);
  // The cast drops the fraction: 2.5 makes 2 rounds, and 0.5 makes 0, which is for ever.
  return Made<Repeat>(line.Child(), static_cast<int>(rounds), until);
});

const TreeWord within("within", [](TreeLine& line) {
  float seconds = line.TakeSeconds();
  return Made<Within>(line.Child(), seconds);
});
const TreeWord every("every", [](TreeLine& line) {
  float seconds = line.TakeSeconds();
  return Made<Every>(line.Child(), seconds);
});
const TreeWord wait("wait", [](TreeLine& line) -> NodeMaker {
  float least = line.TakeSeconds(), most = least;
  // Without a second number `most` stays equal to `least`, and the time is fixed.
  line.TakeNumber(most);
  return [=](BehaviourTree&) { return std::make_unique<Wait>(least, most); };
});

// Another file's tree, with this one's variables.
const TreeWord tree("tree", [](TreeLine& line) -> NodeMaker {
  Asset<TreeGraph> graph(line.TakeWord());
  if (!graph) return line.Nothing("there is no such tree");
  // The graph is looked up once, when the text is read; its nodes are made anew for each tree.
  return [=](BehaviourTree& tree) { return graph->Make(tree); };
});

}  // namespace

}  // namespace engine
