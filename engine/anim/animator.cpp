/*
 * Plays the states of an animator, one at a time in each layer. At each frame every layer advances
 * and may change its state by a waiting trigger, by `then` or by its conditions; then the layers
 * are laid over each other into one pose, and last the operations that the clips passed are
 * called. Begin makes the layers and End drops them, so an empty list means that nothing plays.
 * Layers refer into the states and must be gone before the states are replaced.
 */
#include "engine/anim/animator.h"

#include <algorithm>

#include "engine/anim/animator_states.h"
#include "engine/anim/animator_targets.h"
#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/render/sorting.h"

namespace engine {

static const Registered<Animator> registered;

namespace {

constexpr int MOST_CHANGES = 100;  // in a frame: states without a length may lead to each other

}  // namespace

struct Animator::Layer {
  const AnimatorStates::Layer& content;
  ClipPlayer player;
  int state = 0;
  int asked = 0;             // the state that it reports: a triggered one at once, though it waits
  std::vector<int> waiting;  // triggered while a firm state plays
  int wanted = -1;           // by the conditions, when they were last looked at
  // False after Play or Trigger: a condition that ceases to hold then doesn't lead back to the
  // first state. True again once a condition or `then` has led on.
  bool followsNumbers = true;
  float weight = 1;

  const AnimatorState& Current() const { return content.states[state]; }
  // Neither a loop nor a clip that holds its last moment is busy: both can be left at any time.
  bool IsBusy() const { return !player.IsLooping() && !player.IsAtEnd(); }
};

Animator::Animator() = default;
Animator::~Animator() = default;

void Animator::Fields(FieldList& f) {
  f("states", states)("speed", speed)("realTime", realTime);
  f("Play", &Animator::PlayNamed)("Trigger", &Animator::TriggerNamed);
}

void Animator::OnEnabled() {
  isInInterface = IsInInterface(object);
  // Layers are still there if just the component was switched off, and go on where they stood.
  if (layers.empty()) Begin();
}

void Animator::OnDisabled() {
  if (!object.IsActiveInScene()) End();
}

void Animator::Use(const Asset<AnimatorStates>& newStates) {
  // First, while the states that the layers refer to are still in place. The targets were made for
  // the old states and go too.
  End();
  targets.reset();
  states = newStates;
  if (object.IsActiveInScene()) Begin();
}

void Animator::Begin() {
  if (!states) return;
  if (!targets) targets = std::make_unique<AnimatorTargets>(object, *states);
  for (const AnimatorStates::Layer& content : states->layers) {
    Layer& layer = layers.emplace_back(Layer{content});
    // Numbers set while the object was inactive count from the start. When no condition holds, -1
    // becomes 0, the first state.
    layer.wanted = WantedByNumbers(layer);
    Enter(layer, std::max(layer.wanted, 0), 0);
  }
  ShowPose();
}

void Animator::End() {
  layers.clear();
  if (targets) targets->ToRest();
}

// Starts each layer anew: weights return to 1 and waiting triggers are lost, while the numbers
// stay.
void Animator::Rebind() {
  if (layers.empty()) return;
  End();
  Begin();
}

void Animator::OnFrame() {
  if (layers.empty()) return;
  float seconds = ClipSeconds(realTime || isInInterface, speed);
  for (Layer& layer : layers) Advance(layer, seconds);
  ShowPose();
  // After the pose, because a call may replace the states or end the layers.
  if (!due.empty()) CallDue();
}

void Animator::Enter(Layer& layer, int state, float mix) {
  layer.state = layer.asked = state;
  const Clip& clip = layer.Current().clip;
  layer.player.Play(&clip, clip.loop, mix);
  isStale = true;
}

void Animator::Advance(Layer& layer, float seconds) {
  // A waiting trigger is reported as the state just until here; from now on it is the one that
  // plays.
  layer.asked = layer.state;
  if (seconds <= 0) return;  // who halts with the game isn't to be seen halting
  for (int changes = 0; changes < MOST_CHANGES; ++changes) {
    if (!layer.IsBusy()) FollowNumbers(layer);
    if (seconds <= 0 || !layer.player.Advance(seconds, due)) return;
    if (layer.player.IsLooping()) continue;
    // A waiting trigger goes before `then`, and a condition that holds before the state that
    // `then` names. With `Attack then Idle` and Speed at 1, Attack ends, Run is wanted and entered
    // without passing through Idle; with Speed at 0 it is Idle. With neither trigger nor `then`,
    // next stays below 0 and the last moment is held.
    int next = layer.Current().then;
    layer.followsNumbers = next >= 0 || layer.followsNumbers;
    if (!layer.waiting.empty()) {
      next = layer.waiting.front();
      layer.waiting.erase(layer.waiting.begin());
      layer.followsNumbers = false;
    } else if (next >= 0) {
      layer.wanted = WantedByNumbers(layer);
      if (layer.wanted >= 0) next = layer.wanted;
    }
    if (next >= 0) Enter(layer, next, layer.content.states[next].mix);
  }
}

// The first state whose conditions hold; below 0 when there is none.
int Animator::WantedByNumbers(const Layer& layer) const {
  const auto& all = layer.content.states;
  auto holds = [&](const NumberTest& test) { return test.Holds(Get(test.number)); };
  // The order in the file decides between several that hold. States without conditions are passed
  // over, or they would always win.
  for (size_t i = 0; i < all.size(); ++i)
    if (!all[i].when.empty() && std::ranges::all_of(all[i].when, holds)) return static_cast<int>(i);
  return -1;
}

// Only a change counts, so that a state asked for by its name isn't left at once.
void Animator::FollowNumbers(Layer& layer) {
  int wanted = WantedByNumbers(layer);
  if (wanted == layer.wanted) return;
  layer.wanted = wanted;
  // When Speed falls back to 0, wanted goes from 1 to -1 and Run is left for state 0. Had Play led
  // elsewhere meanwhile, that state stays.
  if (wanted < 0 && !layer.followsNumbers) return;
  layer.followsNumbers = true;
  int next = std::max(wanted, 0);
  if (next != layer.state) Enter(layer, next, layer.content.states[next].mix);
}

void Animator::ShowPose() {
  isStale = false;
  pose.assign(states->parts.size(), PartPose());
  for (const Layer& layer : layers) {
    if (layer.weight == 1) {
      layer.player.Apply(pose);
    } else if (layer.weight > 0) {
      // A layer with a part of the weight is applied in full to a copy, then mixed in: at 0.25
      // each part of the pose takes the copy by 0.25. At 0 it doesn't show, though it still
      // advances and makes its calls.
      static std::vector<PartPose> whole;
      whole = pose;
      layer.player.Apply(whole);
      for (size_t i = 0; i < pose.size(); ++i) pose[i].MixIn(whole[i], layer.weight);
    }
  }
  targets->Apply(pose);
}

// Whoever is called may do anything to the animator and its object.
void Animator::CallDue() {
  // The calls point into the states, which are held here in case someone called gives the animator
  // others.
  Asset<AnimatorStates> kept = states;
  // Taken out of the member, so that the loop isn't disturbed if a call changes the list.
  std::vector<const ClipCall*> calls = std::move(due);
  due.clear();
  for (const ClipCall* call : calls) {
    bool found = false;
    // By index and with the size read anew, since a call may add or remove components. The first
    // component that knows the name takes the call.
    for (size_t i = 0; i < object.Components().size() && IsRunning() && !found; ++i) {
      Component& component = *object.Components()[i];
      try {
        found = CallByName(component, call->name, call->argument.IsNull() ? nullptr : &call->argument);
      } catch (...) {
        // It was there, though it threw: no other component is tried and no miss is logged.
        found = true;
        LogException(component);
      }
    }
    if (!found && IsRunning()) Miss("operation to call", std::string_view(call->name));
  }
  calls.clear();
  // Gives the emptied list back to be filled again, unless new calls have come in.
  if (due.empty()) due = std::move(calls);
}

// --- What the game asks for

template <class Do>
void Animator::InLayersWith(AnimName name, Do run) {
  if (layers.empty() || name.id == 0) return;
  bool found = false;
  for (Layer& layer : layers) {
    int state = layer.content.Find(name.id);
    if (state < 0) continue;
    found = true;
    run(layer, state);
  }
  if (!found) Miss("state", name);
  // Shows a state just entered at once, without waiting for the next frame.
  if (isStale) ShowPose();
}

void Animator::Play(AnimName name) {
  InLayersWith(name, [this](Layer& layer, int state) {
    layer.waiting.clear();
    layer.followsNumbers = false;
    Enter(layer, state, 0);
  });
}

void Animator::Trigger(AnimName name) {
  InLayersWith(name, [this](Layer& layer, int state) {
    const AnimatorState& current = layer.Current();
    bool busy = layer.IsBusy();
    // A busy state that leads there anyway is left to end, and a loop asked for again goes on.
    // Anything else starts over, even the same clip while it plays.
    if (busy ? current.then == state : layer.state == state && layer.player.IsLooping()) return;
    if (busy && current.firm) {
      // Each state waits once, however often it is triggered; they play in the order of their
      // first trigger.
      if (std::ranges::find(layer.waiting, state) == layer.waiting.end()) layer.waiting.push_back(state);
      layer.asked = state;
      return;
    }
    layer.followsNumbers = false;
    Enter(layer, state, layer.content.states[state].mix);
  });
}

void Animator::ResetTrigger(AnimName name) {
  InLayersWith(name, [](Layer& layer, int state) {
    std::erase(layer.waiting, state);
    layer.asked = layer.state;
  });
}

void Animator::Set(AnimName name, float value) {
  if (name.id == 0) return;
  // Numbers that no condition reads are reported. Without states there is nothing to compare with,
  // and the value is kept.
  if (states && std::ranges::find(states->numbers, name.id) == states->numbers.end()) return Miss("number", name);
  for (Number& number : numbers)
    if (number.id == name.id) {
      number.value = value;
      return;
    }
  numbers.push_back({name.id, value});
}

float Animator::Get(AnimName name) const {
  for (const Number& number : numbers)
    if (number.id == name.id) return number.value;
  return 0;
}

void Animator::SetLayerWeight(int layer, float weight) {
  if (!LayerAt(layer)) return;
  layers[layer].weight = std::clamp(weight, 0.0f, 1.0f);
  isStale = true;
}

const Animator::Layer* Animator::LayerAt(int layer) const {
  return layer >= 0 && layer < static_cast<int>(layers.size()) ? &layers[layer] : nullptr;
}

std::string_view Animator::State(int layer) const {
  const Layer* found = LayerAt(layer);
  return found ? std::string_view(found->content.states[found->asked].clip.name) : std::string_view();
}

bool Animator::IsIn(AnimName state, int layer) const {
  const Layer* found = LayerAt(layer);
  return found && found->content.states[found->asked].id == state.id;
}

float Animator::StateLength(int layer) const {
  const Layer* found = LayerAt(layer);
  return found ? found->content.states[found->asked].clip.length : 0;
}

float Animator::LengthOf(AnimName state) const {
  // Looks in the states and not in the layers, so it also answers while the object is inactive.
  if (states)
    for (const AnimatorStates::Layer& layer : states->layers)
      if (int found = layer.Find(state.id); found >= 0) return layer.states[found].clip.length;
  return 0;
}

void Animator::Miss(const char* kind, AnimName name) const {
  std::string text = name.name.empty() ? std::to_string(name.id) : std::string(name.name);
  LogOnce(ELog::Warning, object.Path() + ": its animator (" + states.Path() + ") has no " + kind + " '" + text + "'");
}

}  // namespace engine
