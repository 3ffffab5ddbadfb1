// The leaves of behaviour trees: tasks do something over one or more ticks, conditions answer a question.
//
//   class Chase : public TaskOf<Enemy> {
//     engine::Param<float> Radius = 0.5f;  // a value, or a variable of the tree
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
#include "engine/core/object.h"

namespace engine {

enum class EStatus { Failure, Success, Running };

// What tasks, conditions and decorators have in common. Each tree has leaves of its own, which keep their fields
// between runs.
class TreeLeaf : public Referable {
 public:
  TreeLeaf() = default;
  virtual ~TreeLeaf() = default;

  virtual void Fields(FieldList&) {}
  virtual void OnInit() {}  // once, when the tree is made
  // Finds the component that the leaf works with. Without it the leaf fails whenever its turn comes.
  virtual bool Bind(Object& owner) {
    object = &owner;
    return true;
  }

 protected:
  Object* object = nullptr;  // the tree's
};

// Starts; ticks in the same update if it still runs, then at each; ends by itself, also from a callback and while
// the tree is off; stops once, after its end or because the tree left it.
class Task : public TreeLeaf {
 public:
  virtual void OnStart() {}
  virtual void OnTick() {}
  virtual void OnStop(bool /*interrupted*/) {}

  // Ends the run there is; without one it changes nothing.
  void End(bool success = true);
  // For who answers later: ends this run, never another.
  std::function<void()> Ending(bool success = true);
  bool IsRunning() const { return status == EStatus::Running; }
  float Elapsed() const { return elapsed; }  // seconds of the run, without those in which the tree slept

  // For the tree.
  EStatus Tick();
  void Interrupt();

 private:
  void Try(void (Task::*step)());

  EStatus status = EStatus::Failure;
  bool begun = false;  // until the tree has seen the end
  int run = 0;
  float elapsed = 0;
};

// Enabled when its branch begins, then checked at each evaluation.
class Condition : public TreeLeaf {
 public:
  virtual void OnEnabled() {}
  virtual bool Check() = 0;
};

// Answers in the place of the node below it, which it may ask or not.
class Decorator : public TreeLeaf {
 public:
  virtual EStatus Evaluate(const std::function<EStatus()>& below) = 0;
};

// A leaf that works with a component of the tree's object.
template <class Agent, class Leaf>
class LeafOf : public Leaf {
 public:
  bool Bind(Object& owner) override {
    agent = owner.Get<Agent>();
    return Leaf::Bind(owner) && agent;
  }

 protected:
  Agent* agent = nullptr;
};
template <class Agent>
using TaskOf = LeafOf<Agent, Task>;
template <class Agent>
using ConditionOf = LeafOf<Agent, Condition>;

struct LeafType {
  std::string_view name;
  std::unique_ptr<TreeLeaf> (*make)();
};
void RegisterLeaf(const LeafType& type);

// Makes a class known to trees by its name, or by another where two classes share one.
template <class T>
struct RegisteredLeaf {
  explicit RegisteredLeaf(std::string_view name = ClassName<T>()) {
    RegisterLeaf({name, [] { return std::unique_ptr<TreeLeaf>(new T); }});
  }
};

}  // namespace engine
