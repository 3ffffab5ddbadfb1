/*
 * Turns loosely typed records into achievement objects of many classes. Each AchievementKindEntry
 * puts itself into a shared list as it is constructed; Init then looks up a record's kind there,
 * makes the object and reads the other fields into it. An entry has to exist before Init runs, or
 * the records of its kind are left out with a complaint.
 */
#include "game/data/tables/achievements.h"

#include <algorithm>

namespace ZD {

void AchievementRequire::Fields(engine::FieldList& f) { f("rewards", rewards); }

void AchievementItemConfig::Fields(engine::FieldList& f) {
  f("achievementId", achievementId)("newQuestIndex", newQuestIndex)("content", content);
}

// Built on first use, so entries that are static objects in other source files can register in
// whatever order they are initialised.
static std::vector<const AchievementKindEntry*>& Kinds() {
  static std::vector<const AchievementKindEntry*> kinds;
  return kinds;
}

AchievementKindEntry::AchievementKindEntry(std::string_view name, std::shared_ptr<AchievementItemConfig> (*make)())
    : name(name), make(make) {
  Kinds().push_back(this);
}

void ListAchievementItemConfig::Fields(engine::FieldList& f) { f("achievementConfigs", achievementConfigs); }

void ListAchievementItemConfig::Init() {
  achievements.clear();
  engine::FieldReader reader("achievements");
  for (engine::Data config : achievementConfigs) {
    const std::string name = config["kind"].AsText();
    config.Remove("kind");
    auto kind = std::ranges::find(Kinds(), name, &AchievementKindEntry::name);
    if (kind == Kinds().end()) {
      reader.Complain("there is no kind '" + name + "'");
      continue;
    }
    std::shared_ptr<AchievementItemConfig> achievement = (*kind)->make();
    // The cast back is right only because the pointer handed over is an AchievementItemConfig*;
    // Fields is virtual, so a kind's own fields are read too.
    const auto fields = [](void* a, engine::FieldList& f) { static_cast<AchievementItemConfig*>(a)->Fields(f); };
    engine::ReadFields(config, reader, {achievement.get(), fields});
    achievements.push_back(std::move(achievement));
  }
}

const AchievementItemConfig* ListAchievementItemConfig::GetAchievementItemConfig(EAchievementId id) const {
  auto found = std::ranges::find(achievements, id, [](const auto& a) { return a->achievementId; });
  return found == achievements.end() ? nullptr : found->get();
}

}  // namespace ZD
