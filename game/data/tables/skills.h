// The skills that are picked up during a battle.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "game/core/utils/brace_text.h"
#include "game/data/ids/skill_ids.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
}

namespace ZD {

struct SkillInfo {
  IDSkill skillType = IDSkill::Multishot;
  engine::Asset<engine::Picture> skillIcon;
  std::string prefabsSkill;  // path of the template that the vehicle gets
  bool canShowUI = true;
  std::string data;  // its numbers, as a brace text

  void Fields(engine::FieldList& f);
  std::string Name() const;
  std::string Desc() const;  // with its numbers
  Helper::SubStats GetDictionaryStats() const { return Helper::GetSubStats(data); }
};

class DataSkills {
 public:
  void Fields(engine::FieldList& f);
  const SkillInfo& GetSkillInfo(IDSkill skill) const;  // Multishot's for one that the table lacks
  std::vector<IDSkill> GetAllSkill() const;

 private:
  std::vector<SkillInfo> skills;
};

namespace Helper {
// Makes the common skill of a vehicle's own stronger one; false for all others.
bool OverrideSkillVehicle(IDSkill& skill);
}  // namespace Helper

namespace Tables {
extern Table<DataSkills> dataSkills;
}

}  // namespace ZD
