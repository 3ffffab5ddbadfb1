/*
 * Plays clips on several tracks at once, turns them into places of bones and draws the slots'
 * pictures on those bones. Each frame, OnFrame moves the tracks on, TakePose works out the bones,
 * and only then Tell raises the events, so handlers see the new pose. `pose` holds the bones first
 * and the slots after them; Draw relies on `pose` and `bones` from the last TakePose. Calls that
 * change what a track plays or how a bone turns take the pose anew at once.
 */
#include "engine/anim/skeleton.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/render/picture.h"
#include "engine/render/screen.h"

namespace engine {

static const Registered<Skeleton> registered;

void Skeleton::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("data", data)("skin", skin)("plays", plays)("speed", speed)("realTime", realTime)("look", look);
}

void Skeleton::OnEnabled() {
  isInInterface = IsInInterface(object);
  // Pictures set by SetPicture outlast switching off and on, since Dress runs here only when there
  // are none.
  if (pictures.empty()) Dress();
  if (!tracks[0].player.Current() && !plays.empty()) Play(plays, true);
  TakePose();
}

// Activated again it begins anew. Switched off alone it is hidden and goes on later.
void Skeleton::OnDisabled() {
  if (!object.IsActiveInScene()) StopAll();
}

void Skeleton::OnTaken(const Component& original) {
  Drawable::OnTaken(original);
  look = static_cast<const Skeleton&>(original).look;
  // Empty, so that the next OnEnabled dresses the slots anew.
  pictures.clear();
}

void Skeleton::OnFrame() {
  float seconds = ClipSeconds(realTime || isInInterface, speed);
  if (!data || seconds <= 0) return;
  for (int track = 0; track < TRACKS; ++track) Advance(track, seconds);
  TakePose();
  if (!happened.empty()) Tell();
}

void Skeleton::Advance(int number, float seconds) {
  Track& track = tracks[number];
  static std::vector<const ClipCall*> passed;
  // Time left over at the end of a clip goes to the next: with 0.02 s to go, a frame of 0.05 s
  // gives the queued clip 0.03 s.
  while (seconds > 0 && track.player.Current()) {
    const Clip* clip = track.player.Current();
    passed.clear();
    bool ended = track.player.Advance(seconds, passed);
    for (const ClipCall* call : passed) happened.push_back({number, track.orders, nullptr, call});
    if (!ended) continue;
    happened.push_back({number, track.orders, clip, nullptr});
    if (track.queue.empty()) continue;
    Order next = track.queue.front();
    track.queue.erase(track.queue.begin());
    track.player.Play(next.clip, next.loop, next.clip->mix);
  }
}

// Handlers may ask for anything, also for other data.
void Skeleton::Tell() {
  // The happenings point into this data, so it has to live until the loop is over.
  Asset<SkeletonData> kept = data;
  std::vector<Happened> all = std::move(happened);
  happened.clear();
  for (const Happened& one : all) {
    // Play and Stop raise `orders`, so what a track did under an earlier order isn't told any
    // more, even when a handler gave the new one just now.
    if (tracks[one.track].orders != one.orders) continue;
    if (one.completed)
      Completed.Raise(one.track, one.completed->name);
    else
      Called.Raise(one.track, one.call->name);
  }
}

void Skeleton::TakePose() {
  if (!data) return;
  pose.assign(data->bones.size() + data->slots.size(), PartPose());
  // Later tracks write over earlier ones, on the channels that their clips move.
  for (const Track& track : tracks) track.player.Apply(pose);
  bones.resize(data->bones.size());
  float unit = isInInterface ? UNITS_PER_WORLD_UNIT : 1;
  Affine whole{{unit, 0}, {0, unit}, {}};
  for (size_t i = 0; i < bones.size(); ++i) {
    const SkeletonData::Bone& bone = data->bones[i];
    const PartPose& moved = pose[i];
    float turn = bone.turn + moved[EChannel::Turn];
    // A turn set by TurnBone replaces the bone's own and the clip's, still relative to the parent.
    for (const auto& [number, degrees] : turned)
      if (number == static_cast<int>(i)) turn = degrees;
    Affine place = Affine::Of(bone.place + Vec2{moved[EChannel::X], moved[EChannel::Y]}, turn,
                              Vec2{moved[EChannel::ScaleX], moved[EChannel::ScaleY]} * bone.scale);
    // Reads the parent's result, so parents have to stand before their children in the data.
    bones[i] = (bone.parent < 0 ? whole : bones[bone.parent]) * place;
  }
}

void Skeleton::Draw(Painter& painter) {
  if (!data || bones.size() != data->bones.size()) return;
  Affine units = painter.Units();
  for (size_t i = 0; i < data->slots.size(); ++i) {
    const PartPose& looks = pose[data->bones.size() + i];
    int own = static_cast<int>(looks[EChannel::Picture]);
    const Picture* shown = Picture::Shown(own < 0 ? pictures[i] : data->pictures[own]);
    if (!shown || looks[EChannel::On] == 0) continue;
    const SkeletonData::Slot& slot = data->slots[i];
    // Applied from the right: the slot's place, then the bone, then the painter's units.
    painter.Use(units * bones[slot.bone] * slot.place);
    Vec2 size = shown->Size() / UNITS_PER_WORLD_UNIT, pivot = shown->Pivot() / UNITS_PER_WORLD_UNIT;
    Color tint{looks[EChannel::Red], looks[EChannel::Green], looks[EChannel::Blue], looks[EChannel::Alpha]};
    // The corner at minus the pivot puts the picture's pivot on the slot's origin.
    painter.Draw(*shown, {-pivot, size - pivot}, color * tint, look);
  }
}

// --- Data and skins

void Skeleton::Use(const Asset<SkeletonData>& newData) {
  if (data == newData) return;
  // Players and queues point at clips of the old data, so they have to be emptied before it may
  // go.
  StopAll();
  data = newData;
  // These are bone numbers of the old data.
  turned.clear();
  Dress();
  if (IsRunning() && !plays.empty() && HasClip(plays)) Play(plays, true);
  TakePose();
}

// The slots' pictures by the skin. A skin that isn't there is put off.
void Skeleton::Dress() {
  pictures.clear();
  if (!data) return;
  for (const SkeletonData::Slot& slot : data->slots) pictures.push_back(slot.picture);
  if (!HasSkin(skin)) skin = "default";
  // "default" counts as a skin even when the data has none of that name; the slots then keep their
  // own pictures.
  if (const SkeletonData::Skin* worn = data->FindSkin(skin))
    for (const auto& [slot, picture] : worn->pictures) pictures[slot] = picture;
}

void Skeleton::SetSkin(std::string_view name) {
  if (data && !HasSkin(name)) Miss("skin", name);
  skin = name;
  Dress();
}

void Skeleton::SetPicture(std::string_view slot, const Asset<Picture>& picture) {
  int found = data ? data->FindSlot(slot) : -1;
  if (found < 0) return Miss("slot", slot);
  // Before the first Dress the list is empty and `found` would be out of range. The picture lasts
  // until the next Dress.
  if (pictures.empty()) Dress();
  pictures[found] = picture;
}

bool Skeleton::HasClip(std::string_view clip) const { return data && data->FindClip(clip); }
bool Skeleton::HasSkin(std::string_view name) const { return data && (name == "default" || data->FindSkin(name)); }

float Skeleton::LengthOf(std::string_view clip) const {
  const Clip* found = data ? data->FindClip(clip) : nullptr;
  return found ? found->length : 0;
}

// --- Tracks

const SkeletonData::SkeletonClip* Skeleton::Find(std::string_view clip) const {
  const SkeletonData::SkeletonClip* found = data ? data->FindClip(clip) : nullptr;
  if (!found) Miss("clip", clip);
  return found;
}

Skeleton::Track* Skeleton::TrackAt(int track) {
  if (track >= 0 && track < TRACKS) return &tracks[track];
  Miss("track", std::to_string(track));
  return nullptr;
}

bool Skeleton::Play(std::string_view name, bool loop, int number) {
  const SkeletonData::SkeletonClip* clip = Find(name);
  Track* track = clip ? TrackAt(number) : nullptr;
  if (!track) return false;
  track->queue.clear();
  ++track->orders;
  track->player.Play(clip, loop, clip->mix);
  TakePose();
  return true;
}

bool Skeleton::Queue(std::string_view name, bool loop, int number) {
  Track* track = TrackAt(number);
  if (!track) return false;
  // A clip that has ended doesn't report its end again, so nothing would fetch a queued one; it
  // has to start at once.
  if (!track->player.Current() || (track->player.IsAtEnd() && track->queue.empty())) return Play(name, loop, number);
  const SkeletonData::SkeletonClip* clip = Find(name);
  if (clip) track->queue.push_back({clip, loop});
  return clip;
}

void Skeleton::Stop(int number) {
  Track* track = TrackAt(number);
  if (!track) return;
  track->queue.clear();
  ++track->orders;
  // No clip means no mix either, so this track's share of the pose is gone at once.
  track->player.Play(nullptr, false);
  TakePose();
}

void Skeleton::StopAll() {
  for (int track = 0; track < TRACKS; ++track) Stop(track);
}

std::string_view Skeleton::Playing(int number) const {
  const Track* track = TrackAt(number);
  return track && track->player.Current() ? std::string_view(track->player.Current()->name) : std::string_view();
}

float Skeleton::Time(int number) const {
  const Track* track = TrackAt(number);
  return track ? track->player.Time() : 0;
}

void Skeleton::SetTime(float seconds, int number) {
  if (Track* track = TrackAt(number)) track->player.SetTime(seconds);
  TakePose();
}

// --- Bones

bool Skeleton::HasBone(std::string_view bone) const { return data && data->FindBone(bone) >= 0; }

Skeleton::BonePlace Skeleton::PlaceOf(std::string_view bone) const {
  int found = data ? data->FindBone(bone) : -1;
  if (found < 0) Miss("bone", bone);
  // Without the bone, or before the first pose, the skeleton's own place has to do.
  if (found < 0 || found >= static_cast<int>(bones.size())) return {transform.Position(), transform.Angle()};
  Affine place = Affine::Of(transform) * bones[found];
  return {place.origin, Angle360(AngleOf(place.right))};
}

void Skeleton::TurnBone(std::string_view bone, float degrees) {
  int found = data ? data->FindBone(bone) : -1;
  if (found < 0) return Miss("bone", bone);
  // One entry for each bone; it holds until Use clears it.
  std::erase_if(turned, [&](const auto& one) { return one.first == found; });
  turned.emplace_back(found, degrees);
  TakePose();
}

void Skeleton::Miss(const char* kind, std::string_view name) const {
  LogOnce(ELog::Warning,
          object.Path() + ": its skeleton (" + data.Path() + ") has no " + kind + " '" + std::string(name) + "'");
}

}  // namespace engine
