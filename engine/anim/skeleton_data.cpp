/*
 * Turns a skeleton's text into arrays of bones, slots, skins and clips that refer to each other by
 * number, and finds their members by name. The constructor hands the outline to Reader, which
 * resolves each name as it meets it. So a section must stand after those it names: slots after
 * bones, skins after slots, clips after both. Lines that don't fit are complained about and
 * reading goes on, so a faulty file still yields data.
 */
#include "engine/anim/skeleton_data.h"

#include <algorithm>

#include "engine/core/outline.h"
#include "engine/render/picture.h"

namespace engine {

namespace {

// The first match wins: a later one of the same name stays in the array but can't be found by
// name.
template <class T>
int NumberOf(const std::vector<T>& all, std::string_view name) {
  auto found = std::ranges::find(all, name, &T::name);
  return found == all.end() ? -1 : static_cast<int>(found - all.begin());
}

}  // namespace

const SkeletonData::SkeletonClip* SkeletonData::FindClip(std::string_view clip) const {
  int found = NumberOf(clips, clip);
  return found < 0 ? nullptr : &clips[found];
}
const SkeletonData::Skin* SkeletonData::FindSkin(std::string_view skin) const {
  int found = NumberOf(skins, skin);
  return found < 0 ? nullptr : &skins[found];
}
int SkeletonData::FindBone(std::string_view bone) const { return NumberOf(bones, bone); }
int SkeletonData::FindSlot(std::string_view slot) const { return NumberOf(slots, slot); }

class SkeletonData::Reader {
 public:
  Reader(SkeletonData& into, const Outline& file) : into(into), file(file) {
    for (const OutlineLine& line : file.Lines()) {
      if (line.Is("bones"))
        ReadBones(line, -1);
      else if (line.Is("slots"))
        for (const OutlineLine& slot : line.below) ReadSlot(slot);
      else if (line.Is("skin") && line.words.size() == 2)
        ReadSkin(line);
      else if (line.Is("clips"))
        ReadClips(line);
      else
        file.Complain(line, "expected bones, slots, skin NAME or clips");
    }
  }

 private:
  // Up to four numbers behind the words that a line begins with: a place, a turn, a scale.
  struct Place {
    float x = 0, y = 0, turn = 0, scale = 1;
  };
  Place ReadPlace(const OutlineLine& line, size_t first) const {
    Place place;
    float* numbers[] = {&place.x, &place.y, &place.turn, &place.scale};
    // Each word is judged by itself, so one line can bring several complaints. The bound is tested
    // first, as a fifth number would have no place in the array.
    for (size_t i = first; i < line.words.size(); ++i)
      if (i - first >= std::size(numbers) || !ReadNumber(line.words[i], *numbers[i - first]))
        file.Complain(line, "expected a place, then a turn and a scale if any, not '" + line.words[i] + "'");
    return place;
  }

  // Goes depth first and adds a bone before those below it, so a parent's number is smaller than
  // its children's. A hip with a body that holds head and gun gives 0 to 3, with parents -1, 0, 1
  // and 1.
  void ReadBones(const OutlineLine& above, int parent) {
    for (const OutlineLine& line : above.below) {
      Place place = ReadPlace(line, 1);
      int number = static_cast<int>(into.bones.size());
      into.bones.push_back({line.words[0], parent, {place.x, place.y}, place.turn, place.scale});
      ReadBones(line, number);
    }
  }

  void ReadSlot(const OutlineLine& line) {
    // Short lines become -1 before their second word is touched, and share the complaint about
    // unknown bones.
    int bone = line.words.size() < 3 ? -1 : into.FindBone(line.words[1]);
    if (bone < 0) return file.Complain(line, "expected a slot's name, a bone and a picture or none");
    Place place = ReadPlace(line, 3);
    into.slots.push_back({line.words[0], bone, ReadPicture(line, line.words[2]),
                          Affine::Of({place.x, place.y}, place.turn, {place.scale, place.scale})});
  }

  void ReadSkin(const OutlineLine& above) {
    Skin& skin = into.skins.emplace_back();
    skin.name = above.words[1];
    for (const OutlineLine& line : above.below) {
      int slot = line.words.size() == 2 ? into.FindSlot(line.words[0]) : -1;
      if (slot < 0)
        file.Complain(line, "expected a slot and its picture or none");
      else
        skin.pictures.emplace_back(slot, ReadPicture(line, line.words[1]));
    }
  }

  void ReadClips(const OutlineLine& above) {
    ClipReader reader(
        file,
        [this](std::string_view name, EChannel channel) {
          // Poses have the slots behind the bones: with four bones, slot 0 is part 4. An unknown
          // slot must stay -1, since adding the bones would make it the last bone, 3. All bones
          // must be read by now, or the parts would shift.
          if (channel <= EChannel::ScaleY) return into.FindBone(name);
          int slot = into.FindSlot(name);
          return slot < 0 ? slot : slot + static_cast<int>(into.bones.size());
        },
        into.pictures);
    float mix = 0;
    for (const OutlineLine& line : above.below) {
      // With lines below it, "mix" is a clip of that name.
      bool isMix = line.Is("mix") && line.below.empty();
      size_t used = 0;
      float own = mix;
      if (!isMix) used = reader.Read(line, into.clips.emplace_back());
      if (line.words.size() > used &&
          !(line.words.size() == used + 2 && line.words[used] == "mix" && ReadNumber(line.words[used + 1], own)))
        file.Complain(line, "expected 'mix' and seconds, or nothing more");
      (isMix ? mix : into.clips.back().mix) = own;
    }
  }

  Asset<Picture> ReadPicture(const OutlineLine& line, const std::string& path) const {
    if (path == "none") return {};
    Asset<Picture> picture(path, true);
    if (!picture) file.Complain(line, "there is no picture at '" + path + "'");
    return picture;
  }

  SkeletonData& into;
  const Outline& file;
};

// The outline is a temporary that lives until the end of this statement; Reader does all its work
// in its constructor, so its reference holds long enough.
SkeletonData::SkeletonData(std::string_view text, const std::string& name) { Reader(*this, Outline(text, name)); }

std::shared_ptr<SkeletonData> SkeletonData::Load(const std::string& path) {
  std::string text, file = "skeletons/" + path + ".skel";
  return ReadAsset(file, text) ? std::make_shared<SkeletonData>(text, file) : nullptr;
}

}  // namespace engine
