// Moves an object and those below it by clips, from state to state. Its states stand in
// assets/anim/NAME.anim:
//
//   mix 0.1                           // seconds from one state into the next; none without this line
//   Idle loop 1.2                     // the first state is where it begins
//     Body y 0 0.03 0
//   Run loop 0.5 when Speed > 0.1     // goes there by itself while the condition holds
//     Wheel turn Linear 0 -360
//   Attack 0.3 then Idle              // plays once; without `then` it holds its last moment
//     Gun x 0 -0.15@0.05 0
//     @0.05 Shot                      // calls the operation Shot of a component on the animator's object
//   Land 0.8 firm then Idle           // triggers wait until it has ended
//   Die when Hp <= 0 and not Immortal
//   layer Face                        // states from here on play beside those above
//   ...
//
// A trigger leads to the state of its name. A looping state goes on when it is asked for again, another starts
// over; one that leads there by `then` ends first. Conditions act when they change, once the state loops or has
// ended; where they have led is left when they no longer hold, for the layer's first state.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/clip_player.h"
#include "engine/core/asset.h"
#include "engine/core/component.h"

namespace engine {

class AnimatorStates;
class AnimatorTargets;

// A state, trigger or number: by its name, or by the name's id, worked out once. 0 is none.
class AnimName {
 public:
  constexpr AnimName(int id) : id(id) {}
  constexpr AnimName(const char* name) : AnimName(std::string_view(name)) {}
  constexpr AnimName(std::string_view name) : name(name) {
    uint32_t hash = 2166136261u;
    for (char c : name) hash = (hash ^ static_cast<uint8_t>(c)) * 16777619u;
    id = name.empty() ? 0 : static_cast<int>(hash);
  }
  AnimName(const std::string& name) : AnimName(std::string_view(name)) {}

  int id = 0;
  std::string_view name;  // for the log; empty when only the id is known
};
// Stable over runs and machines.
constexpr int AnimId(std::string_view name) { return AnimName(name).id; }

// Names that the states lack are logged once and ignored. Calls while the object is inactive change nothing, except
// Set: activating it starts its animator anew. Switching the component off only holds it.
class Animator : public Component {
 public:
  Animator();
  ~Animator() override;

  Asset<AnimatorStates> states;
  float speed = 1;
  bool realTime = false;  // runs while the game stands still, as it always does in the interface

  void Fields(FieldList& f) override;
  void OnTaken(const Component& /*original*/) override { numbers.clear(); }
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

  // Other states, at run time; begins with their first.
  void Use(const Asset<AnimatorStates>& newStates);

  void Play(AnimName state);  // at once and from its beginning, in each layer that has it
  void Trigger(AnimName state);
  void ResetTrigger(AnimName state);  // forgets one that still waits
  // Whole numbers and switches too: what conditions read. 0 until set, in each life of a pooled object.
  void Set(AnimName number, float value);
  float Get(AnimName number) const;
  // How much a layer shows over those before it, from 0 to 1; all of it until set.
  void SetLayerWeight(int layer, float weight);

  // Right after Play or Trigger already the state asked for.
  std::string_view State(int layer = 0) const;
  bool IsIn(AnimName state, int layer = 0) const;
  float StateLength(int layer = 0) const;  // seconds at speed 1
  float LengthOf(AnimName state) const;    // 0 when there is none
  void Rebind();                           // all parts back to their rest

 private:
  struct Layer;
  struct Number {
    int id;
    float value;
  };
  void Begin();
  void End();
  void Enter(Layer& layer, int state, float mix);
  void Advance(Layer& layer, float seconds);
  int WantedByNumbers(const Layer& layer) const;
  void FollowNumbers(Layer& layer);
  void ShowPose();
  void CallDue();
  template <class Do>
  void InLayersWith(AnimName state, Do run);
  const Layer* LayerAt(int layer) const;
  void Miss(const char* kind, AnimName name) const;
  void PlayNamed(const std::string& state) { Play(state); }  // for events of templates
  void TriggerNamed(const std::string& state) { Trigger(state); }

  std::vector<Layer> layers;  // none while the object is inactive
  std::vector<Number> numbers;
  std::vector<PartPose> pose;
  std::vector<const ClipCall*> due;
  std::unique_ptr<AnimatorTargets> targets;
  bool isInInterface = false;
  bool isStale = false;  // the pose: a state has been entered since
};

}  // namespace engine
