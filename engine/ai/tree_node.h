// The nodes that running trees are built of, and the words that stand for them in a tree's file.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ai/task.h"

namespace engine {

class BehaviourTree;
class Outline;
struct OutlineLine;

class TreeNode {
 public:
  virtual ~TreeNode() = default;

  // One step. Who has ended begins anew at the next.
  virtual EStatus Tick() = 0;
  // Its branch is over: interrupts what runs, and conditions are enabled anew.
  virtual void Reset() = 0;

  // The tree is to be left once the running step returns: nobody begins another.
  static inline bool isLeaving = false;
};

using NodePointer = std::unique_ptr<TreeNode>;
// Makes the node of a line for one tree.
using NodeMaker = std::function<NodePointer(BehaviourTree&)>;

// A line of a tree's file, read word by word.
class TreeLine {
 public:
  static NodeMaker Read(const Outline& file, const OutlineLine& line);

  bool Take(std::string_view expected);  // the next word, if it is this one
  std::string TakeWord();                // empty at the end
  bool TakeNumber(float& into);
  float TakeSeconds();  // a complaint when there is no number

  NodeMaker Node();   // what the rest of the line says
  NodeMaker Below();  // the lines below, as a sequence
  NodeMaker Child() { return IsAtEnd() ? Below() : Node(); }
  std::vector<NodeMaker> Children();  // the lines below, one by one
  // Complains, and fails whenever its turn comes.
  NodeMaker Nothing(const std::string& mistake);

 private:
  TreeLine(const Outline& file, const OutlineLine& line) : file(file), line(line) {}
  bool IsAtEnd() const;
  NodeMaker Leaf(const LeafType& type);

  const Outline& file;
  const OutlineLine& line;
  size_t word = 0;
  bool belowTaken = false;
};

// Makes a word known to trees. `read` takes what follows on its line, and the lines below.
struct TreeWord {
  using Read = NodeMaker (*)(TreeLine& line);
  TreeWord(std::string_view word, Read read);
};

std::vector<NodePointer> MakeAll(const std::vector<NodeMaker>& makers, BehaviourTree& tree);
// A sequence of several; one alone is itself.
NodeMaker InSequence(std::vector<NodeMaker> makers);

}  // namespace engine
