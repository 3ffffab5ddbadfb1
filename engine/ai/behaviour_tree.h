// Runs a behaviour tree on its object. Trees stand in assets/trees/NAME.tree:
//
//   SafeRange = 4                        // variables, and their values at the start
//
//   selector reactive                    // the first line below that doesn't fail
//     while CanSeeTarget Radius=6        // leaves what is below once it no longer holds
//       Chase
//       Attack Now=false Loops=3 Rate=0.4
//     Flee Distance=$SafeRange
//     repeat 2
//       Patrol
//
// Tasks and conditions stand by class name with their fields. A finished tree begins again at its next tick.
//
//   sequence             the lines below in order, until one fails
//   selector [reactive]  until one succeeds; a reactive one looks at the earlier again at each tick
//   shuffle              a selector in another order each time
//   random [3 1 ...]     one of them, with these weights
//   parallel [any]       all at once, until one fails; with `any` until one ends
//
// Below these, several lines are a sequence; one can also stand right behind (`not InGroup`, `every 3 Attack`):
//
//   while CONDITION      as long as it holds; fails when it doesn't
//   not, always          turns the answer round; succeeds in any case
//   repeat [N]           N times, or for ever; also `repeat until-success`, `repeat until-failure`
//   within SECONDS       fails when it takes longer
//   every SECONDS        fails when the last time began less long ago
//
//   wait-for CONDITION   until it holds
//   wait SECONDS [MOST]  does nothing for a while
//   tree NAME            another file's, with the same variables
#pragma once

#include <memory>
#include <string>

#include "engine/ai/param.h"
#include "engine/core/component.h"

namespace engine {

class TreeGraph;
class TreeNode;

class BehaviourTree : public Component {
 public:
  BehaviourTree();
  ~BehaviourTree() override;

  Asset<TreeGraph> graph;            // another one takes over at the next tick
  Map<std::string, Data> variables;  // instead of the graph's own values
  bool startsItself = true;
  Blackboard values{object};

  void Fields(FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override { Stop(); }

  // Switching the component off holds the tree, on lets it go on. With its object it stops, and begins anew.
  void Begin() { active = true; }  // from its root; one that runs goes on
  void Stop();                     // interrupts the running tasks
  void Restart();                  // both
  bool IsActive() const { return active; }

 private:
  void Build();

  std::unique_ptr<TreeNode> root;
  Asset<TreeGraph> built;
  LifeRef<Component> life;  // of its object, in which it was last switched on
  bool active = false, ticking = false;
};

}  // namespace engine
