/*
 * Reads a tree's text once and makes nodes from it for each tree: top-level lines such as `Speed =
 * 3` become variables, the others makers in sequence.
 */
#include "engine/ai/tree_graph.h"

#include <algorithm>

#include "engine/ai/behaviour_tree.h"
#include "engine/core/outline.h"

namespace engine {

TreeGraph::TreeGraph(std::string_view text, const std::string& name) {
  Outline file(text, name);
  std::vector<NodeMaker> makers;
  for (const OutlineLine& line : file.Lines())
    if (line.words.size() == 3 && line.words[1] == "=")
      variables.emplace_back(line.words[0], WordValue(line.words[2]));
    else
      makers.push_back(TreeLine::Read(file, line));
  root = InSequence(std::move(makers));
}

std::shared_ptr<TreeGraph> TreeGraph::Load(const std::string& path) {
  static std::vector<std::string> open;  // trees that hold one another
  std::string text, file = "trees/" + path + ".tree";
  // A path still being loaded gives null, so trees that hold one another don't load without end.
  if (std::ranges::find(open, path) != open.end() || !ReadAsset(file, text)) return nullptr;
  open.push_back(path);
  auto graph = std::make_shared<TreeGraph>(text, file);
  open.pop_back();
  return graph;
}

NodePointer TreeGraph::Make(BehaviourTree& tree) const {
  // Before the nodes, whose leaves copy their fields with the tree's values at hand.
  for (const auto& [name, value] : variables)
    if (!tree.values.Has(name)) tree.values.Set(name, value);
  return root(tree);
}

}  // namespace engine
