// A figure of bones with pictures on them, drawn as one. Its data stands in assets/skeletons/NAME.skel:
//
//   bones                             // place in the parent, then turn and scale if any
//     hip 0 0.4
//       body 0 0.3
//         head 0 0.5
//         gun 0.3 0.1 15
//   slots                             // drawn in this order: bone, picture, and its place on the bone if any
//     body body captain/body
//     face head captain/face 0 0.1
//     gun gun captain/pistol
//   skin Winter                       // only what differs from the slots' own pictures, which are "default"
//     body captain/coat
//   clips                             // as animators have them: places move bones, looks those of slots
//     mix 0.1                         // seconds from the clip before; none without this line
//     Idle loop 2
//       body y 0 0.02 0
#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/clip_player.h"
#include "engine/anim/skeleton_data.h"
#include "engine/core/asset.h"
#include "engine/core/event.h"
#include "engine/render/affine.h"
#include "engine/render/drawable.h"
#include "engine/render/painter.h"

namespace engine {

// As large on a canvas as in the world. Clips, skins, slots and bones that the data lacks are logged once and ignored.
class Skeleton : public Drawable {
 public:
  static constexpr int TRACKS = 5;

  std::string plays;  // the clip that loops from each activation on, unless another was asked for before
  float speed = 1;
  bool realTime = false;  // runs while the game stands still, as it always does in the interface
  ELook look = ELook::Normal;

  void Fields(FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnTaken(const Component& original) override;
  void Draw(Painter& painter) override;

  // Other data, at run time, or none: all tracks stop, the skin stays if the new data has it.
  void Use(const Asset<SkeletonData>& newData);
  const Asset<SkeletonData>& Data() const { return data; }
  bool HasClip(std::string_view clip) const;
  bool HasSkin(std::string_view skin) const;
  float LengthOf(std::string_view clip) const;  // seconds; 0 when there is none

  // From its beginning. Higher tracks cover what lower ones move. False when there is no such clip.
  bool Play(std::string_view clip, bool loop = false, int track = 0);
  // After what the track plays; a loop ends its round first.
  bool Queue(std::string_view clip, bool loop = false, int track = 0);
  void Stop(int track);
  void StopAll();
  std::string_view Playing(int track = 0) const;  // empty when the track plays nothing
  float Time(int track = 0) const;
  void SetTime(float seconds, int track = 0);

  // At a clip's end, and at each round's of a loop. What another clip replaced never completes.
  Event<int, const std::string&> Completed;  // track, clip
  Event<int, const std::string&> Called;     // track, the name of a clip's call

  void SetSkin(std::string_view name);  // "default" when there is none of that name
  const std::string& Skin() const { return skin; }
  // For this one alone, until it gets another skin.
  void SetPicture(std::string_view slot, const Asset<Picture>& picture);
  void SetAlpha(float alpha) { color.a = alpha; }

  // Where a bone is in the world.
  struct BonePlace {
    Vec2 position;
    float angle = 0;
  };
  bool HasBone(std::string_view bone) const;
  BonePlace PlaceOf(std::string_view bone) const;       // the object's own when there is none of that name
  void TurnBone(std::string_view bone, float degrees);  // in its parent, from now on, whatever the clips do

 private:
  struct Order {
    const SkeletonData::SkeletonClip* clip;
    bool loop;
  };
  struct Track {
    ClipPlayer player;
    std::vector<Order> queue;
    int orders = 0;  // counts what is asked of it, to know what has been replaced
  };
  struct Happened {
    int track, orders;
    const Clip* completed;
    const ClipCall* call;
  };
  Track* TrackAt(int track);
  const Track* TrackAt(int track) const { return const_cast<Skeleton*>(this)->TrackAt(track); }
  const SkeletonData::SkeletonClip* Find(std::string_view clip) const;
  void Advance(int track, float seconds);
  void Tell();
  void Dress();
  void TakePose();
  void Miss(const char* kind, std::string_view name) const;

  Asset<SkeletonData> data;
  std::string skin;
  std::array<Track, TRACKS> tracks;
  std::vector<Happened> happened;
  std::vector<PartPose> pose;
  std::vector<Affine> bones;                  // in the object's units
  std::vector<Asset<Picture>> pictures;       // of the slots, by the skin
  std::vector<std::pair<int, float>> turned;  // bones, by TurnBone
  bool isInInterface = false;
};

}  // namespace engine
