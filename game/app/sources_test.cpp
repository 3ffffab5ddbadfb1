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

// What sources include of higher folders beside windows, which they open: the headers without "game/" and ".h", and how
// many sources do. Nothing is added here. A new need is met by a message, or by what it needs standing lower.
struct UpwardIncludes {
  std::string_view why;
  std::map<std::string_view, int> headers;
};
const UpwardIncludes UPWARD[] = {
    {"what is won in battles counts for the features between them",
     {{"events/season/config_drop_resources_event", 5},
      {"events/season/event_generaity_context", 4},
      {"events/season/data_event_generality", 3},
      {"garage/profile/frame_info", 3},
      {"events/season/event_quests", 2},
      {"garage/collections/museum/data_museum_config", 2},
      {"garage/profile/avatar_quest_controller", 2},
      {"rewards/week/quest_7_days_controller", 2},
      {"shop/starter_pack/pack_controller", 2},
      {"garage/collections/museum/museum_item_owned_controller", 1},
      {"pvp/match/pvp_context", 1},
      {"rewards/zones/zone_reward_container", 1},
      {"shop/sales/progress/sales_progress_controller", 1}}},
    {"VIP benefits add to numbers everywhere",
     {{"shop/vip/vip_benefit", 5}, {"shop/vip/vip_controller", 3}, {"rewards/wheel/lucky_wheel_controller", 1}}},
    {"what happens on the field is shown on the battle's screen",
     {{"battle/effects/pool_manager", 5},
      {"battle_ui/ui_game_play", 4},
      {"battle_ui/ui_enemy_sub_effect_controller", 1},
      {"battle_ui/ui_gameplay_manager", 1},
      {"battle_ui/ui_hp_boss", 1},
      {"devtools/tester", 1},
      {"pvp/match/battle/hud_parts", 1}}},
    {"units carry skills, weapons and strikes",
     {{"enemy/ai/base_skill_action", 2},
      {"enemy/weapons/weapon", 2},
      {"battle/skills/skill_service", 1},
      {"enemy/ai/skills/common_weapon_skill", 1},
      {"enemy/zones/kill_zone", 1},
      {"vehicle/stats/strike_stats", 1}}},
    {"a few enemies, passives and robots use one thing of the battle or of a captain",
     {{"battle/gameplay_manager", 4},
      {"battle/pickups/rewards_in_game", 2},
      {"battle/spawners/enemy_spawner", 2},
      {"battle/decor/ambient", 1},
      {"battle/hazards/weather", 1},
      {"battle/item_game_manager", 1},
      {"battle/pickups/drop_resources_mode_campaign", 1},
      {"battle/props/arena_scripts", 1},
      {"captains/battle/active_skill_captain", 1},
      {"captains/battle/ui_active_skill_battle", 1},
      {"captains/skills/box_skill_minitowner", 1},
      {"captains/skills/devour", 1},
      {"home/settings/panel_active_skill", 1}}},
    {"a reward of any kind reaches the player, and has its look",
     {{"profile/player", 4},
      {"captains/captain_inventory", 1},
      {"captains/captain_rewards", 1},
      {"captains/merge_captain", 1},
      {"captains/tables/captain_skins", 1},
      {"captains/tables/captain_tables", 1},
      {"captains/tables/merge_tables", 1},
      {"events/lucky_chest/data_event_lucky_chest", 1},
      {"profile/player_data_manager", 1},
      {"rewards/idle/time_rewards_offline_data", 1},
      {"ui/rewards/show_rewards", 1}}},
    {"the profile adds up what the garage holds",
     {{"garage/others/captain_data_context", 2}, {"garage/talents/base_talent", 1}}},
    {"guided steps point at controls of all screens",
     {{"home/tutorial/tutorial_controller", 5}, {"garage/talents/talent_upgrade", 1}}},
    {"the application's root shows dialogs, and closes all windows with the scene",
     {{"ui/ui_manager", 2}, {"services/analytics/analytics", 1}, {"ui/dialog/dialog_behaviour", 1}, {"ui/window", 1}}},
    {"a screen leads to another one, or shows a part of it",
     {{"garage/others/other_user_info_context", 4},
      {"events/jackpot/jackpot_controller", 2},
      {"shop/store/iap_manager", 2},
      {"events/season/ui/season_windows", 1},
      {"garage/profile/messages", 1},
      {"home/main_bottom_bar", 1},
      {"home/main_ui", 1},
      {"home/ui_home_manager", 1},
      {"home/vehicle_preview", 1},
      {"rewards/vehicle/time_unlock_vehicle_controller", 1},
      {"shop/offers/element_daily_pack_item", 1},
      {"shop/store/product_grant", 1}}},
    {"shared services ask the server, the campaign or a match for one answer",
     {{"modes/campaign/map_controller", 1},
      {"online/pembrin_io", 1},
      {"online/pembrin_services", 1},
      {"pvp/match/pvp_manager", 1},
      {"pvp/world_boss/season/world_boss_controller", 1}}},
};

// "game/garage/garage_page.h" is one when its .cpp registers a window.
bool IsWindow(std::string_view header) {
  static std::map<std::string, bool, std::less<>> known;
  if (const auto found = known.find(header); found != known.end()) return found->second;
  std::ifstream file(std::string(header.substr(0, header.size() - 1)) + "cpp");
  const std::string text{std::istreambuf_iterator<char>(file), {}};
  return known[std::string(header)] = text.find("RegisteredWindow<") != text.npos;
}

TEST(Sources, IncludeOfHigherFoldersOnlyWindowsAndWhatIsListed) {
  std::map<std::string, int, std::less<>> found;
  for (const Source& source : SourcesOf("game")) {
    if (source.IsHeader() || source.IsForTests()) continue;
    for (size_t i = 0; i < source.lines.size(); ++i) {
      if (!source.lines[i].starts_with("#include \"game/")) continue;
      const std::string_view header = Quoted(source.lines[i]);
      if (FolderOf(header) <= FolderOf(source.path) || IsWindow(header)) continue;
      const std::string_view name = header.substr(5, header.size() - 7);
      int allowed = 0;
      for (const UpwardIncludes& group : UPWARD)
        if (const auto listed = group.headers.find(name); listed != group.headers.end()) allowed = listed->second;
      if (++found[std::string(name)] > allowed)
        ADD_FAILURE() << source.Place(i) << ": a lower folder needs " << header << "; see docs/folders.md";
    }
  }
  for (const UpwardIncludes& group : UPWARD)
    for (const auto& [header, count] : group.headers)
      EXPECT_TRUE(found.contains(header)) << "no lower folder needs " << header << " any more: take it out of UPWARD";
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
