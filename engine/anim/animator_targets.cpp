/*
 * Finds the objects that an animator's states move and writes poses onto them without losing what
 * the game does to them meanwhile. The constructor looks up each part and notes which channels the
 * clips move; Apply then passes on the poses that changed. Before writing, a value is compared
 * with the one shown last, and any difference goes into the rest that poses are relative to.
 */
#include "engine/anim/animator_targets.h"

#include "engine/anim/animator_states.h"
#include "engine/core/log.h"
#include "engine/render/drawable.h"
#include "engine/render/picture.h"
#include "engine/ui/group.h"

namespace engine {

namespace {

// By its path, or the first of that name anywhere below.
Object* FindPart(Object& root, std::string_view name) {
  if (name == ".") return &root;
  if (Object* found = root.Child(name)) return found;
  for (Object* child : root.Children())
    if (Object* found = FindPart(*child, name)) return found;
  return nullptr;
}

}  // namespace

// `pictures` is a reference into the states, so the states must live as long as this object.
AnimatorTargets::AnimatorTargets(Object& root, const AnimatorStates& states)
    : targets(states.parts.size()), pictures(states.pictures) {
  for (size_t i = 0; i < targets.size(); ++i) {
    targets[i].object = FindPart(root, states.parts[i]);
    if (!targets[i].object) LogOnce(ELog::Warning, root.Path() + " has no part '" + states.parts[i] + "' to animate");
  }
  for (const AnimatorStates::Layer& layer : states.layers)
    for (const AnimatorState& state : layer.states)
      for (const ClipTrack& track : state.clip.tracks)
        targets[track.part].moves |= 1u << static_cast<int>(track.channel);
  if (!IsInInterface(root)) return;
  for (Target& target : targets)
    if (target.object && target.Moves(EChannel::Alpha) && !target.object->Children().empty())
      target.group = Group::On(*target.object);
}

void AnimatorTargets::Apply(std::span<const PartPose> pose) {
  for (size_t i = 0; i < targets.size(); ++i) {
    // `last` begins as the rest pose, so a first pose equal to it writes nothing.
    if (pose[i] == targets[i].last) continue;
    targets[i].last = pose[i];
    if (targets[i].object) targets[i].Write(pose[i], pictures);
  }
}

// A fresh PartPose adds 0, multiplies by 1 and has -1 for picture and switch, which brings back
// each rest.
void AnimatorTargets::ToRest() { Apply(std::vector<PartPose>(targets.size())); }

// Both start at 0, so the first call takes the present value as the rest. Later, with rest 2 and
// 2.5 shown, a game move to 3.5 makes the rest 3, and adding 1 gives 4.
float AnimatorTargets::Sum::Write(float now, float added) {
  rest += now - shown;
  return rest + added;
}

// The rest can't be found by dividing, as the factor may be 0, so a changed value becomes the rest
// itself. Only a changed sign keeps the size: rest 1 shown as 2 and flipped to -2 gives rest -1.
float AnimatorTargets::Factor::Write(float now, float factor) {
  if (now != shown) rest = now == -shown ? -rest : now;  // mirrored, or set
  return rest * factor;
}

bool AnimatorTargets::Target::MovesAny(EChannel first, EChannel last) const {
  for (int i = static_cast<int>(first); i <= static_cast<int>(last); ++i)
    if (Moves(static_cast<EChannel>(i))) return true;
  return false;
}

void AnimatorTargets::Target::Write(const PartPose& pose, const std::vector<Asset<Picture>>& pictures) {
  Transform& t = object->transform;
  if (MovesAny(EChannel::X, EChannel::Y)) {
    const Vec3& now = t.LocalPosition();
    t.SetLocalPosition({x.Write(now.x, pose[EChannel::X]), y.Write(now.y, pose[EChannel::Y]), now.z});
    // Read back, so that a value the transform stores differently isn't mistaken for a move by the
    // game.
    x.shown = t.LocalPosition().x;
    y.shown = t.LocalPosition().y;
  }
  if (Moves(EChannel::Turn)) {
    t.SetLocalAngle(turn.Write(t.LocalAngle(), pose[EChannel::Turn]));
    turn.shown = t.LocalAngle();
  }
  if (MovesAny(EChannel::ScaleX, EChannel::ScaleY)) {
    const Vec3& now = t.LocalScale();
    t.SetLocalScale({scaleX.Write(now.x, pose[EChannel::ScaleX]), scaleY.Write(now.y, pose[EChannel::ScaleY]), now.z});
    scaleX.shown = t.LocalScale().x;
    scaleY.shown = t.LocalScale().y;
  }
  if (MovesAny(EChannel::Red, EChannel::Picture)) WriteLooks(pose, pictures);
  if (Moves(EChannel::On)) {
    // A state other than the one shown last was set by the game and becomes the rest that -1
    // returns to.
    if (object->IsActive() != shownOn) isOn = object->IsActive();
    shownOn = pose[EChannel::On] < 0 ? isOn : pose[EChannel::On] != 0;
    object->SetActive(shownOn);
  }
}

void AnimatorTargets::Target::WriteLooks(const PartPose& pose, const std::vector<Asset<Picture>>& pictures) {
  auto write = [&](EChannel channel, Factor& factor, float& value) {
    if (Moves(channel)) value = factor.shown = factor.Write(value, pose[channel]);
  };
  if (group) write(EChannel::Alpha, alpha, group->alpha);
  Drawable* drawable = object->drawable;
  if (!drawable) return;
  write(EChannel::Red, red, drawable->color.r);
  write(EChannel::Green, green, drawable->color.g);
  write(EChannel::Blue, blue, drawable->color.b);
  if (!group) write(EChannel::Alpha, alpha, drawable->color.a);

  Asset<Picture>* place = Moves(EChannel::Picture) ? drawable->ShownPicture() : nullptr;
  if (!place) return;
  // A picture that differs from the one put here last came from elsewhere, so it is the new rest.
  if (!(*place == shownPicture)) picture = *place;
  int number = static_cast<int>(pose[EChannel::Picture]);
  *place = shownPicture = number < 0 ? picture : pictures[number];
}

}  // namespace engine
