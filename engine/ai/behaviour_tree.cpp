#include "engine/ai/behaviour_tree.h"

#include <utility>

#include "engine/ai/tree_graph.h"

namespace engine {

static const Registered<BehaviourTree> registered;

BehaviourTree::BehaviourTree() = default;
BehaviourTree::~BehaviourTree() = default;

void BehaviourTree::Fields(FieldList& f) {
  f("graph", graph)("variables", variables)("startsItself", startsItself);
  f("Begin", &BehaviourTree::Begin)("Stop", &BehaviourTree::Stop)("Restart", &BehaviourTree::Restart);
}

void BehaviourTree::OnEnabled() {
  if (root && !life) Stop();  // it was off when its object went back to the pool
  life = this;
  if (startsItself) Begin();
}

void BehaviourTree::OnDisabled() {
  if (!object.IsActiveInScene()) Stop();
}

// The first tick makes the nodes, when all components of the object have started.
void BehaviourTree::OnFrame() {
  if (!active) return;
  if (built != graph) Build();
  if (!root) return;
  ticking = true;
  EStatus status = EStatus::Failure;
  try {
    status = root->Tick();
  } catch (...) {
    LogException(*this);
  }
  ticking = false;
  if (std::exchange(TreeNode::isLeaving, false) || status != EStatus::Running) root->Reset();
}

void BehaviourTree::Build() {
  if (root) root->Reset();
  built = graph;
  for (const auto& [name, value] : variables) values.Set(name, value);
  root = graph ? graph->Make(*this) : nullptr;
}

// Inside a tick the tasks are interrupted once the running step returns.
void BehaviourTree::Stop() {
  active = false;
  if (ticking)
    TreeNode::isLeaving = true;
  else if (root)
    root->Reset();
}

void BehaviourTree::Restart() {
  Stop();
  Begin();
}

}  // namespace engine
