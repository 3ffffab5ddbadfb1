/*
 * Looks up skills and writes their names and descriptions. A description is a translated pattern
 * whose places are filled with numbers from the skill's own data, and a fixed list says which
 * number goes where. Second versions of two skills borrow the text of the first but keep their own
 * numbers.
 */
#include "game/data/tables/skills.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"

namespace ZD {

Table<DataSkills> Tables::dataSkills("dataSkills");

namespace {

// Which numbers the places {0}, {1} ... of a description show.
struct Shown {
  // Skills in one row share the same keys in the same order.
  std::vector<IDSkill> skills;
  // The position is the number of the place: for Healing, {0} shows PercentHp and {1} shows Time.
  std::vector<const char*> keys;
};
using enum IDSkill;
const std::vector<Shown>& ShownNumbers() {
  // A row may have at most four keys, because Desc has room for four numbers and doesn't check.
  static const std::vector<Shown> shown{
      {{Multishot}, {"ReduceDamage", "ReduceAttackSpeed"}},
      {{Front_Canon}, {"ReduceDamage"}},
      {{Piercing_Shot}, {"NumberEnemy", "PercentDamage"}},
      {{Poison_Strike}, {"PercentRate", "PercentDamage", "TimeExcute"}},
      {{Thunder_Strike, Terrorist}, {"PercentRate", "PercentDamage"}},
      {{Flame_Strike}, {"PercentRate", "TimeInterval", "PercentDamage", "TimeExcute"}},
      {{Healing}, {"PercentHp", "Time"}},
      {{Guardian}, {"TimeDelay", "TimeExcute", "PercentHp"}},
      {{Berserker, Berserker_2}, {"Percent", "PercentHpConditional"}},
      {{Rage, Rage_2}, {"PercentDamage", "PercentHPConditional"}},
      {{IceStrike, Drone_Ice_Strike}, {"PercentRate", "TimeExcute", "ReduceMoveEnemy"}},
      {{ShockStrike}, {"PercentRateEnemy", "TimeExcute"}},
      {{Attack_Boost_Minor, Attack_Spped_Boost_Minor, Crit_Master_Minor, HP_Boost, HP_Recover}, {"Value"}},
      {{Drone_Poison, Drone_Flame}, {"PercentRate", "Interval", "PercentDamage", "TimeExits"}},
  };
  return shown;
}

}  // namespace

// Changes the skill in place and returns whether it did; other skills are left as they are.
bool Helper::OverrideSkillVehicle(IDSkill& skill) {
  if (skill != Rage_2 && skill != Berserker_2) return false;
  skill = skill == Rage_2 ? Rage : Berserker;
  return true;
}

void SkillInfo::Fields(engine::FieldList& f) {
  f("skillType", skillType)("skillIcon", skillIcon)("prefabsSkill", prefabsSkill)("canShowUI", canShowUI)("data", data);
}

std::string SkillInfo::Name() const {
  return std::string(engine::Translate("skill_name_" + std::string(engine::NameOf(skillType))));
}

std::string SkillInfo::Desc() const {
  IDSkill described = skillType;
  // Only the key of the text uses the replaced skill. The search for the numbers below goes by
  // skillType, so Rage_2 has to be listed beside Rage.
  Helper::OverrideSkillVehicle(described);
  const std::string_view pattern = engine::Translate("skill_desc_" + std::string(engine::NameOf(described)));
  auto shown =
      std::ranges::find_if(ShownNumbers(), [&](const Shown& s) { return std::ranges::count(s.skills, skillType); });
  // A skill without a row gets its pattern unformatted, so any places in it would remain visible.
  if (shown == ShownNumbers().end()) return std::string(pattern);
  const Helper::SubStats stats = GetDictionaryStats();
  // A number that the data lacks stays an empty string, which keeps the ones after it in their
  // places.
  std::string numbers[4];
  for (size_t i = 0; i < shown->keys.size(); ++i)
    if (const std::string* number = stats.Find(shown->keys[i])) numbers[i] = *number;
  return engine::Format(pattern, numbers[0], numbers[1], numbers[2], numbers[3]);
}

void DataSkills::Fields(engine::FieldList& f) { f("skills", skills); }

const SkillInfo& DataSkills::GetSkillInfo(IDSkill skill) const {
  // Tries the skill asked for, then Multishot, so an unknown skill quietly gets Multishot's row.
  // Only when that is missing too does the log get a line and the caller an empty skill.
  for (IDSkill wanted : {skill, Multishot})
    if (auto found = std::ranges::find(skills, wanted, &SkillInfo::skillType); found != skills.end()) return *found;
  engine::LogOnce(engine::ELog::Error, "there are no skills");
  static const SkillInfo none;
  return none;
}
std::vector<IDSkill> DataSkills::GetAllSkill() const {
  // In the table's order, including skills whose canShowUI is off.
  std::vector<IDSkill> ids;
  for (const SkillInfo& skill : skills) ids.push_back(skill.skillType);
  return ids;
}

}  // namespace ZD
