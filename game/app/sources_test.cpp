// The rules that keep the game's sources quick to compile and its folders apart: see docs/folders.md.
#include <gtest/gtest.h>

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/clock/timed_controller.h"
#include "game/core/clock/timed_order.h"

namespace ZD {
namespace {

// From the lowest to the highest.
constexpr std::string_view FOLDERS[] = {
    "engine/core",  "engine/time",    "engine/physics", "engine/render", "engine/language", "engine/store",
    "engine/audio", "engine/input",   "engine/bullets", "engine/ai",     "engine/anim",     "engine/ui",
    "engine/net",   "engine/device",  "game/core",      "game/data",     "game/effects",    "game/profile",
    "game/ui",      "game/services",  "game/online",    "game/units",    "game/vehicle",    "game/enemy",
    "game/battle",  "game/battle_ui", "game/modes",     "game/captains", "game/bosses",     "game/home",
    "game/garage",  "game/shop",      "game/rewards",   "game/events",   "game/pvp",        "game/devtools",
    "game/app"};

// Of "game/units/enemy.h".
const std::string_view* FolderOf(std::string_view path) {
  return std::ranges::find(FOLDERS, path.substr(0, path.find('/', path.find('/') + 1)));
}

std::string_view Quoted(std::string_view text) {
  text.remove_prefix(text.find('"') + 1);
  return text.substr(0, text.find('"'));
}

void ForEachWord(std::string_view line, auto take) {
  auto isLetter = [&](size_t at) { return at < line.size() && (std::isalnum(uint8_t(line[at])) || line[at] == '_'); };
  for (size_t begin = 0, end = 0; begin < line.size(); begin = ++end) {
    while (isLetter(end)) ++end;
    if (end > begin) take(begin, end);
  }
}

struct Source {
  std::string path;
  std::vector<std::string> lines;

  bool IsHeader() const { return path.ends_with(".h") && path.find("/test_") == std::string::npos; }
  bool IsForTests() const { return path.ends_with("_test.cpp") || path.find("/test_") != std::string::npos; }
  std::string Place(size_t line) const { return path + ":" + std::to_string(line + 1); }
};

std::vector<Source> SourcesOf(const char* folder) {
  std::vector<Source> sources;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (entry.path().extension() != ".h" && entry.path().extension() != ".cpp") continue;
    sources.push_back({entry.path().generic_string()});
    std::ifstream file(entry.path());
    for (std::string line; std::getline(file, line);) sources.back().lines.push_back(line);
  }
  return sources;
}

// Whether the outermost class around the line is a template.
bool StandsInTemplate(const Source& source, size_t line) {
  while (line > 0 && !source.lines[line].starts_with("class ") && !source.lines[line].starts_with("struct ")) --line;
  return line > 0 &&
         (source.lines[line - 1].starts_with("template ") || source.lines[line - 1].starts_with("  requires"));
}

TEST(Sources, NoHeaderIncludesAHigherFolder) {
  for (const char* folder : {"engine", "game"})
    for (const Source& source : SourcesOf(folder)) {
      if (!source.IsHeader()) continue;
      const std::string_view* own = FolderOf(source.path);
      EXPECT_TRUE(own != std::end(FOLDERS)) << source.path << ": its folder has no place in the order yet";
      for (size_t i = 0; i < source.lines.size(); ++i)
        if (source.lines[i].starts_with("#include \"") && FolderOf(Quoted(source.lines[i])) > own)
          ADD_FAILURE() << source.Place(i) << ": includes a higher folder; declare ahead, and include it in the .cpp";
    }
}

TEST(Sources, TheEngineKnowsNothingOfTheGame) {
  for (const Source& source : SourcesOf("engine"))
    for (size_t i = 0; i < source.lines.size(); ++i)
      EXPECT_FALSE(source.lines[i].starts_with("#include \"game/")) << source.Place(i);
}

TEST(Sources, NoHeaderHoldsTheBodyOfAFieldList) {
  for (const Source& source : SourcesOf("game")) {
    if (!source.IsHeader()) continue;
    for (size_t i = 0; i < source.lines.size(); ++i) {
      const std::string_view code = std::string_view(source.lines[i]).substr(0, source.lines[i].find("//"));
      const size_t at = code.find("Fields(engine::FieldList&");
      if (at != code.npos && code.find('{', at) != code.npos && !StandsInTemplate(source, i))
        ADD_FAILURE() << source.Place(i) << ": define Fields in the .cpp; here it costs every includer seconds";
    }
  }
}

// Public members begin with a capital.
TEST(Sources, NoStaticReferenceIsAnybodysToWrite) {
  for (const Source& source : SourcesOf("game")) {
    for (size_t i = 0; i < source.lines.size(); ++i) {
      const std::string& line = source.lines[i];
      if (line.starts_with("  static inline engine::Ref<") && std::isupper(line[line.find("> ") + 2]))
        ADD_FAILURE() << source.Place(i) << ": make it a Sole<T> or a part of the world (docs/engine.md)";
    }
  }
}

TEST(Sources, NothingIsLeftForLater) {
  const std::string mark = std::string("TO") + "DO";
  for (const char* folder : {"engine", "game"})
    for (const Source& source : SourcesOf(folder))
      for (size_t i = 0; i < source.lines.size(); ++i)
        EXPECT_EQ(source.lines[i].find(mark), std::string::npos) << source.Place(i);
}

// Two of one name would not hear each other.
TEST(Sources, EachMessageIsDeclaredOnce) {
  std::map<std::string, std::string> places;
  for (const Source& source : SourcesOf("game")) {
    for (size_t i = 0; i < source.lines.size(); ++i) {
      if (!source.lines[i].starts_with("inline constexpr engine::Message<")) continue;
      const size_t named = source.lines[i].find('"') != std::string::npos ? i : i + 1;
      const auto [first, isNew] = places.emplace(Quoted(source.lines.at(named)), source.Place(i));
      EXPECT_TRUE(isNew) << source.Place(i) << ": " << first->first << " is declared in " << first->second;
    }
  }
}

// The names that stand between two marks anywhere in the game itself: Named("Add<", ">").
std::set<std::string> Named(std::string_view before, std::string_view after) {
  static const std::vector<Source> sources = SourcesOf("game");
  std::set<std::string> names;
  for (const Source& source : sources) {
    if (source.IsForTests()) continue;
    for (std::string_view line : source.lines)
      ForEachWord(line, [&](size_t begin, size_t end) {
        if (line.substr(0, begin).ends_with(before) && line.substr(end).starts_with(after))
          names.emplace(line.substr(begin, end - begin));
      });
  }
  return names;
}

TEST(Sources, EachMessageThatIsHeardIsSent) {
  std::set<std::string> sent = Named("", ".Send");
  for (const char* handedOn : {")", "}"}) sent.merge(Named("Messages::", handedOn));  // to what sends it
  for (const std::string& heard : Named("Messages::", ".Listen"))
    EXPECT_TRUE(sent.contains(heard)) << "nobody sends " << heard;
}

// One that isn't has never run.
TEST(Sources, EachComponentStandsInContentOrIsUsedByCode) {
  std::set<std::string> used;
  for (const char* use : {"public ", "Add<", "Renew<", "On<", "return \""}) used.merge(Named(use, ""));
  for (const char* folder : {"assets/templates", "assets/scenes", "assets/trees", "assets/data/maps"})
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
      std::ifstream file(entry.path());
      for (std::string line; entry.is_regular_file() && std::getline(file, line);)
        ForEachWord(line, [&](size_t begin, size_t end) { used.emplace(line, begin, end - begin); });
    }
  for (const std::string& name : Named("Registered<", ">"))
    EXPECT_TRUE(used.contains(name)) << name << " stands in no template, and no code adds it or derives from it";
}

// One that the clock and its class call by different names would never be loaded or counted down.
TEST(Sources, TimedFeaturesAndTheClockKnowEachOther) {
  std::set<std::string_view> awaited;
  for (TimedOrder::Names names : TimedOrder::ALL) awaited.insert(names);
  for (std::string_view name : TimedType::Names())
    EXPECT_TRUE(awaited.erase(name)) << name << " stands in no list of game/core/clock/timed_order.h";
  for (const Source& source : SourcesOf("game"))
    for (size_t i = 0; i < source.lines.size(); ++i) {
      const std::string& line = source.lines[i];
      if (line.starts_with("class ") && awaited.contains(line.substr(6, line.find(' ', 6) - 6)))
        ADD_FAILURE() << source.Place(i)
                      << ": register it as Timed<T>, or take it out of game/core/clock/timed_order.h";
    }
}

}  // namespace
}  // namespace ZD
