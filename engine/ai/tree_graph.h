// A behaviour tree's file: its variables and how to make its nodes.
#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/ai/tree_node.h"

namespace engine {

class TreeGraph {
 public:
  static std::shared_ptr<TreeGraph> Load(const std::string& path);
  TreeGraph(std::string_view text, const std::string& name);

  // The nodes for one tree. Sets the variables that it doesn't have yet.
  NodePointer Make(BehaviourTree& tree) const;

 private:
  std::vector<std::pair<std::string, Data>> variables;
  NodeMaker root;
};

}  // namespace engine
