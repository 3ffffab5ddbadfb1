/*
 * Reads the table of boss stages and answers what a stage demands, how strong its boss is and what
 * its missions pay. Each mission is a line of text that Mission parses anew at every question, so
 * the description and the check rest on the same reading.
 */
#include "game/modes/boss/boss_stages.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

#include "engine/language/language.h"
#include "engine/time/format.h"
#include "game/core/utils/brace_text.h"
#include "game/data/ids/difficulty.h"
#include "game/data/items/enums.h"
#include "game/data/items/item_texts.h"
#include "game/data/tables/game_multiplier.h"

namespace ZD {

Table<DataConfigModeBoss> Tables::dataConfigModeBoss("dataConfigModeBoss");

void StageModeBossData::Fields(engine::FieldList& f) {
  f("level", level)("HPMultiplier", HPMultiplier)("DamageMultiplier", DamageMultiplier);
  // A stage has to name its missions and rewards, while the fields above may be left out.
  f.Required("Missions", Missions).Required("Rewards", Rewards);
}

void DataConfigModeBoss::Fields(engine::FieldList& f) { f("Data", Data); }

const StageModeBossData& DataConfigModeBoss::Stage(int level) const {
  const auto found = std::ranges::find(Data, level, &StageModeBossData::level);
  // Throws rather than return an empty stage, so callers needn't check what they get.
  if (found == Data.end()) throw std::out_of_range(engine::Format("dataConfigModeBoss has no stage {0}", level));
  return *found;
}

GameMultiplier DataConfigModeBoss::GetGameMulitpler(int level) const { return {GetHp(level), GetDamage(level)}; }

std::string DataConfigModeBoss::GetDescriptionConditionLevel(int level) {
  return engine::Translate("desc_conditional_mode_boss_CompleteLevel", ConvertLevelInCampaign(level),
                           ConvertZoneInCampaign(level), Helper::StringToMode(EModeCampaign::EASY));
}

// --- Missions

namespace {

struct Mission {
  std::optional<EModeBossMission> type;  // none for one that this version doesn't know
  int minutes = 0;

  explicit Mission(std::string_view text) {
    const Helper::SubStats words = Helper::GetSubStats(text);
    type = Utils::FindEnum<EModeBossMission>(words.At("Type"));
    // Read for timed missions alone, as others need no Quantity. A fraction is cut off: 2.5 would
    // become 2.
    if (IsTimed()) minutes = static_cast<int>(Helper::ParseFloat(words.At("Quantity")));
  }
  // An empty type equals no mission, so an unknown one isn't timed.
  bool IsTimed() const { return type == EModeBossMission::CompleteLevel_TimePlay_Lesser_Minutes; }
};

}  // namespace

std::string DataConfigModeBoss::GetDescriptionMissionLevel(int level, int index) const {
  const Mission mission(Stage(level).Missions.at(index));
  if (mission.IsTimed())
    return engine::Translate("lb_mission_mode_boss_CompleteLevel_TimePlay_Lesser_Minutes", mission.minutes);
  // An unknown mission gets no text, and IsCompleteMission never passes it.
  return mission.type ? engine::Translate("lb_mission_mode_boss_CompleteLevel") : "";
}

bool DataConfigModeBoss::IsCompleteMission(int level, int index, float seconds) const {
  const Mission mission(Stage(level).Missions.at(index));
  // The limit itself still passes: 2 minutes allow 120 seconds. A mission without a time is passed
  // by any win.
  return mission.IsTimed() ? seconds <= static_cast<float>(mission.minutes * 60) : mission.type.has_value();
}

std::shared_ptr<BasePackage> DataConfigModeBoss::FirstReward(int level, int index) const {
  // Throws if the mission has no available package, so each mission needs at least one.
  return GetPackageMission(level, index).GetAvaiablePackages().at(0);
}

}  // namespace ZD
