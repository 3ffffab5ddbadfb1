/*
 * Turns the lines of a tree's file into makers, which later build the nodes for one tree after
 * another. A line's first word is looked up among the registered words, then among the leaves, and
 * the lines below it are read in the same way. A leaf is read once into a sample; MakeLeaf copies
 * the sample's fields into a new leaf for each tree. A line with a mistake gets a complaint and a
 * maker of failing nodes, so reading goes on with the next.
 */
#include <algorithm>

#include "engine/ai/behaviour_tree.h"
#include "engine/ai/tree_node.h"
#include "engine/core/log.h"
#include "engine/core/nearest.h"
#include "engine/core/outline.h"

namespace engine {

namespace {

struct Word {
  std::string_view word;
  TreeWord::Read read;
};
// Static objects register themselves in no fixed order between source files; a static inside a
// function is made at the first call, so the list is there for whoever comes first.
std::vector<Word>& Words() {
  static std::vector<Word> words;
  return words;
}
std::vector<LeafType>& Leaves() {
  static std::vector<LeafType> leaves;
  return leaves;
}

class Failing : public TreeNode {
 public:
  EStatus Tick() override { return EStatus::Failure; }
  void Reset() override {}
};

class TaskNode : public TreeNode {
 public:
  explicit TaskNode(std::unique_ptr<Task> task) : task(std::move(task)) {}
  EStatus Tick() override { return task->Tick(); }
  void Reset() override { task->Interrupt(); }

 private:
  std::unique_ptr<Task> task;
};

class ConditionNode : public TreeNode {
 public:
  explicit ConditionNode(std::unique_ptr<Condition> condition) : condition(std::move(condition)) {}
  EStatus Tick() override {
    // Not again until Reset, so what a condition notes in OnEnabled lasts over the checks of one
    // branch.
    if (!enabled) condition->OnEnabled();
    enabled = true;
    return condition->Check() ? EStatus::Success : EStatus::Failure;
  }
  void Reset() override { enabled = false; }

 private:
  std::unique_ptr<Condition> condition;
  bool enabled = false;
};

class DecoratorNode : public TreeNode {
 public:
  DecoratorNode(std::unique_ptr<Decorator> decorator, NodePointer child)
      : decorator(std::move(decorator)), child(std::move(child)) {}
  EStatus Tick() override {
    // The child goes in as a function: it ticks when the decorator calls it, and not at all
    // otherwise.
    return decorator->Evaluate([this] { return child->Tick(); });
  }
  void Reset() override { child->Reset(); }

 private:
  std::unique_ptr<Decorator> decorator;
  NodePointer child;
};

// A leaf of its own for a tree, with the fields of the one that was read.
NodePointer MakeLeaf(const LeafType& type, const TreeLeaf& read, const NodeMaker& child, BehaviourTree& tree) {
  std::unique_ptr<TreeLeaf> leaf = type.make();
  LeafCopier copier(tree.values);
  CopyFields(ListedOf(*leaf), ListedOf(read), copier);
  // Before OnInit, which may already use the component found here.
  if (!leaf->Bind(tree.object)) {
    LogOnce(ELog::Error,
            tree.object.Path() + " has not the component that the tree's " + std::string(type.name) + " works with");
    return std::make_unique<Failing>();
  }
  leaf->OnInit();
  // `found` points to the same leaf, so ownership passes from the old pointer to one of the exact
  // type. The cast has to be done before the release.
  auto as = [&]<class T>(T* found) { return std::unique_ptr<T>((leaf.release(), found)); };
  if (auto* task = dynamic_cast<Task*>(leaf.get())) return std::make_unique<TaskNode>(as(task));
  if (auto* condition = dynamic_cast<Condition*>(leaf.get())) return std::make_unique<ConditionNode>(as(condition));
  // What is neither task nor condition is taken for a decorator without a check; another kind of
  // leaf would need its own branch above.
  return std::make_unique<DecoratorNode>(as(static_cast<Decorator*>(leaf.get())),
                                         child ? child(tree) : std::make_unique<Failing>());
}

}  // namespace

TreeWord::TreeWord(std::string_view word, Read read) { Words().push_back({word, read}); }
void RegisterLeaf(const LeafType& type) { Leaves().push_back(type); }

std::vector<NodePointer> MakeAll(const std::vector<NodeMaker>& makers, BehaviourTree& tree) {
  std::vector<NodePointer> nodes;
  for (const NodeMaker& maker : makers) nodes.push_back(maker(tree));
  return nodes;
}

bool TreeLine::IsAtEnd() const { return word >= line.words.size(); }

std::string TreeLine::TakeWord() { return IsAtEnd() ? std::string() : line.words[word++]; }

bool TreeLine::Take(std::string_view expected) {
  if (IsAtEnd() || line.words[word] != expected) return false;
  ++word;
  return true;
}

bool TreeLine::TakeNumber(float& into) {
  if (IsAtEnd() || !ReadNumber(line.words[word], into)) return false;
  ++word;
  return true;
}

// Call it after a word has been taken, as the complaint quotes the one before.
float TreeLine::TakeSeconds() {
  float seconds = 0;
  if (!TakeNumber(seconds)) file.Complain(line, "expected seconds after '" + line.words[word - 1] + "'");
  return seconds;
}

NodeMaker TreeLine::Nothing(const std::string& mistake) {
  file.Complain(line, mistake);
  // Together with belowTaken this passes both checks in Read, which would otherwise complain about
  // the rest of the same line.
  word = line.words.size();  // one complaint is enough
  belowTaken = true;
  return [](BehaviourTree&) { return std::make_unique<Failing>(); };
}

NodeMaker TreeLine::Read(const Outline& file, const OutlineLine& line) {
  TreeLine reader(file, line);
  NodeMaker maker = reader.Node();
  // Whoever read the line must have used up its words and the lines below; what is left over is a
  // mistake, and the maker is replaced by a failing one.
  if (!reader.IsAtEnd()) return reader.Nothing("'" + reader.TakeWord() + "' is not expected here");
  if (!line.below.empty() && !reader.belowTaken)
    return reader.Nothing("nothing can stand below '" + line.words[0] + "'");
  return maker;
}

std::vector<NodeMaker> TreeLine::Children() {
  std::vector<NodeMaker> makers;
  for (const OutlineLine& child : line.below) makers.push_back(Read(file, child));
  // The result is never empty: without lines below it holds one failing maker.
  if (makers.empty()) makers.push_back(Nothing("expected lines below"));
  belowTaken = true;
  return makers;
}

NodeMaker TreeLine::Below() { return InSequence(Children()); }

NodeMaker TreeLine::Node() {
  std::string name = TakeWord();
  std::vector<std::string_view> known;
  // Words come before leaves, so a leaf that shares its name with a word can't be reached. All
  // names passed on the way are kept for the suggestion in the complaint.
  for (const Word& word : Words()) {
    if (word.word == name) return word.read(*this);
    known.push_back(word.word);
  }
  for (const LeafType& type : Leaves()) {
    if (type.name == name) return Leaf(type);
    known.push_back(type.name);
  }
  return Nothing("there is no task or condition '" + name + "'" + DidYouMean(name, known));
}

// The other words are its fields: `Radius=6`, or `UseStep` for a switch that is on.
NodeMaker TreeLine::Leaf(const LeafType& type) {
  Data::Members fields;
  while (!IsAtEnd()) {
    std::string text = TakeWord();
    size_t equals = text.find('=');
    // `Radius=6` has its sign at 6, which gives the name `Radius` and the value `6`. Without a
    // sign the name is the whole word and the value true.
    fields.emplace_back(text.substr(0, equals),
                        equals == std::string::npos ? Data(true) : WordValue(text.substr(equals + 1)));
  }
  // Shared, because a maker is a std::function and can be copied; the copies use one sample and
  // don't change it.
  std::shared_ptr<TreeLeaf> read = type.make();
  FieldReader reader(file.Name() + ":" + std::to_string(line.number));
  ReadFields(fields, reader, ListedOf(*read));
  NodeMaker child;
  // For another kind of leaf the lines below stay untaken, and Read complains about them.
  if (dynamic_cast<Decorator*>(read.get()) && !line.below.empty()) child = Below();
  return [type, read, child](BehaviourTree& tree) { return MakeLeaf(type, *read, child, tree); };
}

}  // namespace engine
