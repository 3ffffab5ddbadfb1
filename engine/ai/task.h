// The leaves of behaviour trees: tasks do something over one or more ticks, conditions answer a question.
//
//   class Chase : public TaskOf<Enemy> {
//     Param<float> Radius = 0.5f;       // a value, or a variable of the tree; read at each use
//     void Fields(engine::FieldList& f) override { f("Radius", Radius); }
//     void OnStart() override {
//       agent->Mover->OnDone.Add(this, &Chase::Done);
//       agent->Mover->Go(agent->Target->Position());
//     }
//     void OnStop(bool interrupted) override { agent->Mover->OnDone.Remove(this, &Chase::Done); }
//     void Done() { End(); }
//   };
//   static const engine::RegisteredLeaf<Chase> registered;
#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "engine/ai/param.h"
#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {

class BehaviourTree;

enum class EStatus { Failure, Success, Running };

// What tasks, conditions and decorators have in common. Each tree has leaves of its own; they keep their
// fields between runs.
class TreeLeaf : public Referable {
 public:
  TreeLeaf() = default;
  TreeLeaf(const TreeLeaf& other) : tree(other.tree) {}

  virtual void Fields(FieldList&) {}
  // Once, before the first run. Answers whether the tree's object has the agent that the leaf works with.
  virtual bool Bind(Object&) { return true; }
  virtual void OnInit() {}  // once, right after

 protected:
  friend class TreeBuilder;
  Object& Owner() const;
  BehaviourTree* tree = nullptr;
};

// Starts; ticks in the same update if it still runs, then at each; ends by itself, also from a callback and
// while the tree is off; stops once, after its end or because the tree left it.
class Task : public TreeLeaf {
 public:
  virtual void OnStart() {}
  virtual void OnTick() {}
  virtual void OnStop(bool /*interrupted*/) {}

  // Ends the run there is; none does no harm.
  void End(bool success = true);
  // For those who answer later: ends this run, and never another.
  std::function<void()> Ending(bool success = true);
  bool IsRunning() const { return status == EStatus::Running; }
  float Elapsed() const;  // seconds since the start of the run

  // For the tree.
  EStatus Tick();
  void Interrupt();

 private:
  EStatus status = EStatus::Failure;
  bool begun = false;  // the tree has seen this run begin, but not yet its end
  int run = 0;
  double startTime = 0;
};

// Enabled when its composite begins, then checked at each evaluation.
class Condition : public TreeLeaf {
 public:
  virtual void OnEnabled() {}
  virtual bool Check() = 0;
};

// Has one child, and answers in its place.
class Decorator : public TreeLeaf {
 public:
  virtual EStatus Evaluate(const std::function<EStatus()>& child) = 0;
};

// A leaf that works with a component of the tree's object.
template <class Agent, class Leaf>
class LeafOf : public Leaf {
 public:
  bool Bind(Object& object) override {
    agent = object.Get<Agent>();
    return agent != nullptr;
  }

 protected:
  Agent* agent = nullptr;
};
template <class Agent>
using TaskOf = LeafOf<Agent, Task>;
template <class Agent>
using ConditionOf = LeafOf<Agent, Condition>;

// Makes a class known to trees by its name, or by another where two classes share it.
struct LeafType {
  std::string_view name;
  std::unique_ptr<TreeLeaf> (*make)();
  std::unique_ptr<TreeLeaf> (*copy)(const TreeLeaf& original);
};
void RegisterLeaf(const LeafType& type);

template <class T>
struct RegisteredLeaf {
  explicit RegisteredLeaf(std::string_view name = detail::ClassName<T>()) {
    RegisterLeaf({name, [] { return std::unique_ptr<TreeLeaf>(new T); },
                  [](const TreeLeaf& original) {
                    return std::unique_ptr<TreeLeaf>(new T(static_cast<const T&>(original)));
                  }});
  }
};

}  // namespace engine
