// Runs a behaviour tree on its object: who does what, and when something else matters more. Trees stand in
// assets/trees/NAME.tree:
//
//   SafeRange = 4                        // variables, and their values at the start
//
//   selector reactive                    // the first child that doesn't fail
//     while CanSeeTarget Radius=6        // interrupts what is below once it no longer holds
//       Chase
//       Attack Now=false Loops=3 Rate=0.4
//     Flee Distance=$SafeRange
//     repeat 2
//       Patrol
//
// Lines below a decorator run as a sequence. A finished tree begins again at its next tick.
//
//   sequence             its children in order, until one fails       } reactive: looks at the earlier ones
//   again selector             its children in order, until one succeeds    } at each tick, and leaves the
//   later one parallel [any]       all at once, until one fails [ends] random               one child; `30:
//   Attack` weighs it shuffle              a selector in another order each time while CONDITION      as long
//   as it holds; fails at once when it doesn't wait-for CONDITION   begins once it holds not, always turns
//   the answer round; succeeds in any case repeat [N]           N times, or for ever; `repeat until success`,
//   `repeat until failure` within SECONDS       fails when it takes longer every SECONDS        fails when
//   the last time is not that long past wait SECONDS [MOST]  does nothing for a while tree NAME another tree,
//   with the same variables
#pragma once

#include <memory>
#include <string>

#include "engine/ai/task.h"
#include "engine/core/asset.h"

namespace engine {

class TreeGraph;
class TreeNode;

class BehaviourTree : public Component {
 public:
  BehaviourTree();
  ~BehaviourTree() override;

  Asset<TreeGraph> graph;
  bool startsItself = true;

  void Fields(FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override;

  // Switching the component off holds the tree, on lets it go on. An inactive object's begins anew with it.
  void Begin();    // from its root, unless it is running
  void Stop();     // interrupts the running task
  void Restart();  // both
  bool IsActive() const { return active; }
  void Use(const Asset<TreeGraph>& newGraph);

  Blackboard values;

 private:
  std::unique_ptr<TreeNode> root;
  bool active = false;
};

}  // namespace engine
