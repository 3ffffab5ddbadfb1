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
//   clips                             // as animators have them; parts are bones, alphas and pictures slots
//     Idle loop 2
//       body y 0 0.02 0
#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/clip_player.h"
#include "engine/core/asset.h"
#include "engine/core/component.h"

namespace engine {

class Picture;
class SkeletonData;

// Clips, skins, slots and bones that the data lacks are logged once and ignored.
class Skeleton : public Component {
 public:
  static constexpr int TRACKS = 5;

  Skeleton();
  ~Skeleton() override;

  float speed = 1;
  bool realTime = false;  // always on for objects of the interface
  Color color;            // of this one alone
  std::string layer = "Objects";
  int order = 0;

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
  void OnTaken(const Component& original) override;

  // Other data, at run time: all tracks stop, the skin stays if the new data has it.
  void Use(const Asset<SkeletonData>& newData);
  const Asset<SkeletonData>& Data() const { return data; }
  bool HasClip(std::string_view clip) const;
  bool HasSkin(std::string_view skin) const;
  float LengthOf(std::string_view clip) const;  // seconds; 0 when there is none

  // From its beginning. Higher tracks cover what lower ones move. False when there is no such clip.
  bool Play(std::string_view clip, bool loop = false, int track = 0);
  // After what the track plays: at the end of a loop's current round too.
  bool Queue(std::string_view clip, bool loop = false, int track = 0);
  void Stop(int track);
  void StopAll();
  std::string_view Playing(int track = 0) const;  // empty when the track plays nothing
  float Time(int track = 0) const;
  void SetTime(float seconds, int track = 0);

  // The clip's end, and each round's of a loop. What another clip replaced never completes.
  Event<int, const std::string&> Completed;  // track, clip
  Event<int, const std::string&> Called;     // track, the name of a clip's event

  void SetSkin(std::string_view skin);  // "default" when there is none of that name
  const std::string& Skin() const { return skin; }
  void SetPicture(std::string_view slot, const Asset<Picture>& picture);  // for this one, until another skin
  void SetAlpha(float alpha) { color.a = alpha; }

  // Where a bone stands in the world, as of its last frame.
  struct Place {
    Vec2 position;
    float angle = 0;
  };
  bool HasBone(std::string_view bone) const;
  Place BonePlace(std::string_view bone) const;
  // Turns a bone in its parent, whatever the clips do, until it is freed.
  void TurnBone(std::string_view bone, float degrees);
  void FreeBone(std::string_view bone);

 private:
  struct Posed;
  struct Queued {
    const Clip* clip;
    bool loop;
  };
  struct Track {
    ClipPlayer player;
    std::vector<Queued> queue;
  };
  Asset<SkeletonData> data;
  std::string skin;
  std::array<Track, TRACKS> tracks;
  std::unique_ptr<Posed> posed;
};

// Keeps its object on a bone, each frame after the skeleton moved.
class BoneFollower : public Component {
 public:
  Ref<Skeleton> skeleton;  // none: the nearest above
  std::string bone;
  bool turns = true;

  void Fields(FieldList& f) override;
  void OnLateFrame() override;
};

}  // namespace engine
