// Nodes with several children.
#include <algorithm>

#include "engine/ai/tree_node.h"
#include "engine/time/random.h"

namespace engine {

namespace {

// Owns its children. Reset reaches each of them, whether it runs or not.
class Composite : public TreeNode {
 public:
  explicit Composite(std::vector<NodePointer> children) : children(std::move(children)) {}
  void Reset() override {
    for (const NodePointer& child : children) child->Reset();
  }

 protected:
  std::vector<NodePointer> children;
};

// In order, until one doesn't answer `goOn`.
class Row : public Composite {
 public:
  Row(std::vector<NodePointer> children, EStatus goOn, bool reactive = false)
      : Composite(std::move(children)), goOn(goOn), reactive(reactive) {}

  EStatus Tick() override {
    // Goes on with the child that runs; a reactive row asks the ones before it again first.
    for (size_t i = reactive ? 0 : at; i < children.size(); ++i) {
      EStatus status = children[i]->Tick();
      // Once the tick has led to leaving, no further child may start, and `at` stays as it is.
      if (isLeaving) return EStatus::Running;
      if (status == goOn) continue;
      // Only a reactive row gets here with i < at. If child 1 runs and child 0 now answers
      // Running, child 1 is reset and `at` becomes 0.
      if (i < at) children[at]->Reset();
      at = status == EStatus::Running ? i : 0;
      return status;
    }
    at = 0;
    return goOn;
  }
  void Reset() override {
    Composite::Reset();
    at = 0;
  }

 private:
  EStatus goOn;
  bool reactive;  // looks at the earlier ones again
  size_t at = 0;  // the one that runs
};

// A selector that mixes its children before each run.
class Shuffle : public Row {
 public:
  explicit Shuffle(std::vector<NodePointer> children) : Row(std::move(children), EStatus::Failure) {}

  EStatus Tick() override {
    // Not while a child runs: Row remembers it by its index, which would then point to another
    // child.
    if (!shuffled) RandomShuffle(children);
    EStatus status = Row::Tick();
    shuffled = status == EStatus::Running;
    return status;
  }
  void Reset() override {
    Row::Reset();
    shuffled = false;
  }

 private:
  bool shuffled = false;
};

class Parallel : public Composite {
 public:
  // `this->children`, because the parameter of the same name has already been moved from.
  Parallel(std::vector<NodePointer> children, bool any)
      : Composite(std::move(children)), ended(this->children.size()), any(any) {}

  EStatus Tick() override {
    for (size_t i = 0; i < children.size(); ++i) {
      // A child that has ended isn't ticked again until the whole node has ended or is reset.
      if (ended[i]) continue;
      EStatus status = children[i]->Tick();
      if (isLeaving) return EStatus::Running;
      if (status == EStatus::Running) continue;
      ended[i] = true;
      // Without `any` one failure is enough to end the node. With it the first child to end gives
      // the answer, success or failure.
      if (any || status == EStatus::Failure) return End(status);
    }
    return std::ranges::count(ended, false) > 0 ? EStatus::Running : End(EStatus::Success);
  }
  void Reset() override { End(EStatus::Failure); }

 private:
  // Also resets the children that still run. In `parallel any` with A Ticks=2 and B Ticks=3, A
  // ends in its second tick, and B is interrupted before its own second one.
  EStatus End(EStatus status) {
    ended.assign(children.size(), false);
    Composite::Reset();
    return status;
  }

  std::vector<bool> ended;
  bool any;  // the first that ends decides
};

class Random : public Composite {
 public:
  Random(std::vector<NodePointer> children, std::vector<float> weights)
      : Composite(std::move(children)), weights(std::move(weights)) {
    // Missing weights become 1 and surplus ones fall away: three children with `random 2` weigh 2,
    // 1 and 1.
    this->weights.resize(this->children.size(), 1);
  }

  EStatus Tick() override {
    if (!drawn) {
      int place = RandomByWeight(weights);
      // A negative place means that no child was drawn.
      if (place < 0) return EStatus::Failure;
      // Stays until the child ends or the node is reset, so a run isn't drawn anew at each tick.
      // `children` keeps the ownership.
      drawn = children[place].get();
    }
    EStatus status = drawn->Tick();
    if (status != EStatus::Running) drawn = nullptr;
    return status;
  }
  void Reset() override {
    Composite::Reset();
    drawn = nullptr;
  }

 private:
  std::vector<float> weights;
  TreeNode* drawn = nullptr;
};

// The line is read once, here. The maker may be called for many trees and builds new nodes for
// each.
template <class Node, class... Params>
NodeMaker Made(TreeLine& line, Params... params) {
  return [children = line.Children(), params...](BehaviourTree& tree) {
    return std::make_unique<Node>(MakeAll(children, tree), params...);
  };
}

const TreeWord sequence("sequence", [](TreeLine& line) { return Made<Row>(line, EStatus::Success); });
const TreeWord selector("selector", [](TreeLine& line) {
  bool reactive = line.Take("reactive");
  return Made<Row>(line, EStatus::Failure, reactive);
});
const TreeWord shuffle("shuffle", [](TreeLine& line) { return Made<Shuffle>(line); });
const TreeWord parallel("parallel", [](TreeLine& line) {
  bool any = line.Take("any");
  return Made<Parallel>(line, any);
});
// The words are the children's weights.
const TreeWord random("random", [](TreeLine& line) {
  std::vector<float> weights;
  for (float weight = 0; line.TakeNumber(weight);) weights.push_back(weight);
  return Made<Random>(line, weights);
});

}  // namespace

// A single maker is used as it is, without a Row around it. An empty list makes a Row that
// succeeds at once.
NodeMaker InSequence(std::vector<NodeMaker> makers) {
  if (makers.size() == 1) return makers[0];
  return [makers](BehaviourTree& tree) { return std::make_unique<Row>(MakeAll(makers, tree), EStatus::Success); };
}

}  // namespace engine
