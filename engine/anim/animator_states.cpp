/*
 * Reads an animation file into layers of states, with clips, conditions and the ways between them.
 * The Reader does all its work in its constructor, in one pass over the lines. Targets of `then`
 * are noted by name and looked up after the pass, so a state may lead to one further down. The
 * lists of parts and numbers grow as names turn up; the animator sizes its pose by the first and
 * checks the names it is given against the second.
 */
#include "engine/anim/animator_states.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/core/log.h"
#include "engine/core/nearest.h"
#include "engine/core/outline.h"

namespace engine {

bool NumberTest::Holds(float current) const {
  switch (is) {
    case EIs::More:
      return current > value;
    case EIs::Less:
      return current < value;
    case EIs::AtLeast:
      return current >= value;
    case EIs::AtMost:
      return current <= value;
    case EIs::Equal:
      // Exact, which suits whole numbers and switches.
      return current == value;
    case EIs::Not:
      return current != value;
  }
  return false;
}

// The first with this id, or -1, which the animator also takes as no state.
int AnimatorStates::Layer::Find(int id) const {
  for (size_t i = 0; i < states.size(); ++i)
    if (states[i].id == id) return static_cast<int>(i);
  return -1;
}

class AnimatorStates::Reader {
 public:
  Reader(AnimatorStates& into, const Outline& file)
      : into(into),
        file(file),
        clips(
            file, [this](std::string_view name, EChannel) { return PartNumber(name); }, into.pictures) {
    // For the states above the first `layer` line; it is dropped below if there are none.
    into.layers.emplace_back();
    for (const OutlineLine& line : file.Lines()) {
      if (line.Is("layer") && line.words.size() == 2)
        into.layers.push_back({line.words[1], {}});
      else if (line.Is("mix") && line.words.size() == 2 && line.below.empty())
        ReadNumberWord(line, 1, mix);
      else
        ReadState(line);
    }
    for (const Way& way : ways) {
      Layer& layer = into.layers[way.layer];
      int next = layer.Find(AnimId(way.to));
      if (next < 0) Complain(*way.line, "state", way.to, StateNames(layer));
      // An unknown name leaves -1 here, as if the state had no `then`.
      layer.states[way.state].then = next;
    }
    // After the ways, which hold layers by index. Each layer that remains has a state 0, and the
    // animator relies on it to begin.
    std::erase_if(into.layers, [](const Layer& layer) { return layer.states.empty(); });
    if (into.layers.empty()) LogError(file.Name() + ": there are no states");
  }

 private:
  struct Way {
    const OutlineLine* line;
    // Indices, since pointers would break when the lists grow.
    size_t layer, state;
    std::string to;
  };

  // A part's number is its place in the list, the same for all layers, so their poses can be mixed
  // part by part. New names go to the end and leave earlier numbers as they are.
  int PartNumber(std::string_view name) {
    auto found = std::ranges::find(into.parts, name);
    if (found == into.parts.end()) found = into.parts.insert(found, std::string(name));
    return static_cast<int>(found - into.parts.begin());
  }

  void ReadState(const OutlineLine& line) {
    Layer& layer = into.layers.back();
    AnimatorState& state = layer.states.emplace_back();
    // The clip takes the first words of the line; reading goes on at the word it returns.
    size_t word = clips.Read(line, state.clip);
    state.id = AnimId(state.clip.name);
    state.mix = mix;
    const auto& words = line.words;
    while (word < words.size()) {
      const std::string& key = words[word++];
      if (key == "firm") {
        state.firm = true;
      } else if (key == "then" && word < words.size()) {
        ways.push_back({&line, into.layers.size() - 1, layer.states.size() - 1, words[word++]});
      } else if (key == "mix") {
        ReadNumberWord(line, word++, state.mix);
      } else if (key == "when" || key == "and") {
        // Both words add a test, and the state is wanted when all of them hold.
        state.when.push_back(ReadTest(line, word));
      } else {
        return Complain(line, "word", key, {"firm", "then", "mix", "when", "and"});
      }
    }
  }

  // `Speed > 0.1`, `Done` or `not Done`.
  NumberTest ReadTest(const OutlineLine& line, size_t& word) {
    const auto& words = line.words;
    NumberTest test;
    if (word < words.size() && words[word] == "not") {
      test.is = NumberTest::EIs::Equal;
      ++word;
    }
    if (word >= words.size()) {
      file.Complain(line, "expected a number's name and what it must be");
      return test;
    }
    test.number = AnimId(words[word++]);
    // Listed once, however many tests read it; Animator::Set knows by this list which names exist.
    if (std::ranges::find(into.numbers, test.number) == into.numbers.end()) into.numbers.push_back(test.number);
    static constexpr std::string_view SIGNS[] = {">", "<", ">=", "<=", "=", "!="};  // in the order of EIs
    for (size_t i = 0; i < std::size(SIGNS); ++i) {
      // Whole words are compared, so `<=` isn't taken for `<`. In `Hp <= 0` the sign is found at i
      // = 3, AtMost, the value is read from the word behind it, and `word` moves past both. With
      // no sign, as in `Done`, the word stays for the caller.
      if (word >= words.size() || words[word] != SIGNS[i]) continue;
      test.is = static_cast<NumberTest::EIs>(i);
      ReadNumberWord(line, word + 1, test.value);
      word += 2;
      break;
    }
    return test;
  }

  // The complaint quotes the word before, so `word` must be at least 1.
  void ReadNumberWord(const OutlineLine& line, size_t word, float& number) {
    if (word >= line.words.size() || !ReadNumber(line.words[word], number))
      file.Complain(line, "expected a number behind '" + line.words[word - 1] + "'");
  }

  static std::vector<std::string_view> StateNames(const Layer& layer) {
    std::vector<std::string_view> names;
    for (const AnimatorState& state : layer.states) names.push_back(state.clip.name);
    return names;
  }
  void Complain(const OutlineLine& line, const char* kind, const std::string& name,
                const std::vector<std::string_view>& known) const {
    file.Complain(line, "unknown " + std::string(kind) + " '" + name + "'" + DidYouMean(name, known));
  }

  AnimatorStates& into;
  const Outline& file;
  ClipReader clips;
  float mix = 0;
  std::vector<Way> ways;  // that `then` leads
};

// The outline is a temporary that lives to the end of this statement, long enough for the Reader
// and the lines it points to.
AnimatorStates::AnimatorStates(std::string_view text, const std::string& name) { Reader(*this, Outline(text, name)); }

std::shared_ptr<AnimatorStates> AnimatorStates::Load(const std::string& path) {
  std::string text, file = "anim/" + path + ".anim";
  return ReadAsset(file, text) ? std::make_shared<AnimatorStates>(text, file) : nullptr;
}

}  // namespace engine
