/*
 * Reads clips from the lines of an outline and works out the pose that they give at a moment.
 * ClipReader::Read takes a clip's name and length first, because the times in the lines below are
 * checked against the length; each of those lines becomes a call or tracks, or a complaint that
 * leaves the other lines in place. In play, Clip::Apply asks each track for its value and writes
 * it into the part's pose.
 */
#include "engine/anim/clip.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/core/enum_by_name.h"
#include "engine/core/outline.h"
#include "engine/render/picture.h"

namespace engine {

namespace {

// One word may stand for several channels in a row, so the ranges depend on the order in EChannel.
struct ChannelWord {
  std::string_view word;
  EChannel first, last;
};
constexpr ChannelWord CHANNEL_WORDS[] = {
    {"x", EChannel::X, EChannel::X},
    {"y", EChannel::Y, EChannel::Y},
    {"turn", EChannel::Turn, EChannel::Turn},
    {"scale", EChannel::ScaleX, EChannel::ScaleY},
    {"scale-x", EChannel::ScaleX, EChannel::ScaleX},
    {"scale-y", EChannel::ScaleY, EChannel::ScaleY},
    {"color", EChannel::Red, EChannel::Blue},
    {"alpha", EChannel::Alpha, EChannel::Alpha},
    {"picture", EChannel::Picture, EChannel::Picture},
    {"on", EChannel::On, EChannel::On},
};

// Keys without a time stand evenly between those that have one. What changes in steps stays as long at its last
// value as at the others.
void SpreadTimes(std::vector<ClipKey>& keys, float length, bool steps) {
  if (std::isnan(keys.front().time)) keys.front().time = 0;
  // The extra key at the end gives the last value its share: two pictures in 0.4 s begin at 0 and
  // 0.2. Without steps the last key itself falls on the end, so three keys in 1 s stand at 0, 0.5
  // and 1.
  if (steps)
    keys.push_back({length});
  else if (std::isnan(keys.back().time))
    keys.back().time = length;
  for (size_t known = 0, i = 1; i < keys.size(); ++i) {
    if (std::isnan(keys[i].time)) continue;
    for (size_t between = known + 1; between < i; ++between)
      keys[between].time =
          Lerp(keys[known].time, keys[i].time, static_cast<float>(between - known) / static_cast<float>(i - known));
    known = i;
  }
  if (steps) keys.pop_back();
}

}  // namespace

// `next` is the first key after `time`, so the divisor below is above 0 even where two keys share
// a moment; there the later key counts.
float ClipTrack::At(float time) const {
  size_t next = 0;
  while (next < keys.size() && keys[next].time <= time) ++next;
  if (next == 0) return keys.front().value;
  const ClipKey& from = keys[next - 1];
  if (next == keys.size() || ChangesInSteps(channel)) return from.value;
  const ClipKey& to = keys[next];
  return Lerp(from.value, to.value, Eased(to.ease, (time - from.time) / (to.time - from.time)));
}

void Clip::Apply(float time, std::span<PartPose> pose) const {
  for (const ClipTrack& track : tracks) pose[track.part][track.channel] = track.At(time);
}

size_t ClipReader::Read(const OutlineLine& line, Clip& clip) {
  const auto& words = line.words;
  clip.name = words[0];
  size_t used = 1;
  clip.loop = words.size() > used && words[used] == "loop";
  if (clip.loop) ++used;
  if (words.size() > used && ReadNumber(words[used], clip.length) && clip.length >= 0) {
    ++used;
  } else {
    // Without a usable length the clip stays, at 0 s, and the word in its place is left to the
    // caller.
    clip.length = 0;
    file.Complain(line, "expected the length of '" + clip.name + "' in seconds");
  }
  for (const OutlineLine& below : line.below)
    below.words[0].starts_with('@') ? ReadCall(below, clip) : ReadTrack(below, clip);
  // The player walks through the calls in this order; the sort is stable, so that calls at one
  // moment keep the order of the file.
  std::ranges::stable_sort(clip.calls, {}, &ClipCall::time);
  return used;
}

void ClipReader::ReadCall(const OutlineLine& line, Clip& clip) {
  ClipCall call;
  if (!ReadNumber(std::string_view(line.words[0]).substr(1), call.time) || call.time < 0 || call.time > clip.length)
    return file.Complain(line, "'" + line.words[0] + "' is no moment of '" + clip.name + "'");
  if (line.words.size() < 2 || line.words.size() > 3)
    return file.Complain(line, "expected an operation to call, with one argument at most");
  call.name = line.words[1];
  if (line.words.size() == 3) call.argument = WordValue(line.words[2]);
  clip.calls.push_back(std::move(call));
}

void ClipReader::ReadTrack(const OutlineLine& line, Clip& clip) {
  const ChannelWord* channels = nullptr;
  for (const ChannelWord& known : CHANNEL_WORDS)
    if (line.words.size() > 1 && known.word == line.words[1]) channels = &known;
  if (!channels)
    return file.Complain(line, "expected a part and what of it moves: x y turn scale color alpha picture on");

  // The same words are read once for each channel, so `#ff8080` gives three tracks with a value
  // each.
  for (int number = static_cast<int>(channels->first); number <= static_cast<int>(channels->last); ++number) {
    ClipTrack track;
    track.channel = static_cast<EChannel>(number);
    if (!ReadKeys(line, clip.length, track)) return;
    std::string_view names = line.words[0];
    while (!names.empty()) {
      std::string_view name = names.substr(0, names.find(','));
      // The last name has no comma to drop, so the count is held to what is left.
      names.remove_prefix(std::min(names.size(), name.size() + 1));
      track.part = findPart(name, track.channel);
      if (track.part < 0) return file.Complain(line, "there is no part '" + std::string(name) + "'");
      clip.tracks.push_back(track);
    }
  }
}

bool ClipReader::ReadKeys(const OutlineLine& line, float length, ClipTrack& track) {
  EEase ease = ClipKey().ease;
  for (size_t i = 2; i < line.words.size(); ++i) {
    std::string_view word = line.words[i];
    if (const std::optional<EEase> named = EnumByName<EEase>(word)) {
      ease = *named;
      continue;
    }
    // NAN marks a key without a time until SpreadTimes fills it in.
    ClipKey key{NAN, 0, ease};
    size_t at = word.rfind('@');
    bool hasTime = at != std::string_view::npos;
    if ((hasTime && !(ReadNumber(word.substr(at + 1), key.time) && key.time >= 0 && key.time <= length)) ||
        !ReadValue(word.substr(0, at), track.channel, key.value)) {
      file.Complain(line, "'" + line.words[i] + "' is no key of '" + line.words[1] + "'");
      return false;
    }
    track.keys.push_back(key);
  }
  if (track.keys.empty()) {
    file.Complain(line, "expected at least one key");
    return false;
  }
  SpreadTimes(track.keys, length, ChangesInSteps(track.channel));
  if (std::ranges::is_sorted(track.keys, {}, &ClipKey::time)) return true;
  file.Complain(line, "the keys aren't in the order of their times");
  return false;
}

bool ClipReader::ReadValue(std::string_view word, EChannel channel, float& into) {
  if (channel == EChannel::Picture) {
    // A path that is known already keeps its number rather than being loaded again.
    for (size_t i = 0; i < pictures.size(); ++i)
      if (pictures[i].Path() == word) return into = static_cast<float>(i), true;
    Asset<Picture> picture(word, true);
    if (!picture) return false;
    into = static_cast<float>(pictures.size());
    pictures.push_back(std::move(picture));
    return true;
  }
  if (channel >= EChannel::Red && channel <= EChannel::Blue) {
    if (word.size() != 7 || word[0] != '#') return false;
    // Green of `#ff8080` starts at character 3 and reads `80`, which is 128 / 255, about 0.5.
    const char* digits = word.data() + 1 + 2 * (static_cast<int>(channel) - static_cast<int>(EChannel::Red));
    int value = 0;
    if (std::from_chars(digits, digits + 2, value, 16).ptr != digits + 2) return false;
    into = static_cast<float>(value) / 255;
    return true;
  }
  return ReadNumber(word, into);
}

}  // namespace engine
