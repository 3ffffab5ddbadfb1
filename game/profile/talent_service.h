// The levels of the player's talents.
#pragma once

#include <optional>
#include <string>

#include "engine/core/map.h"
#include "game/data/ids/talent_ids.h"
#include "game/profile/inventory/stored_rows.h"

namespace ZD {

struct BaseAttribute;

class TalentService {
 public:
  void Load();
  void Save() const;
  void AddTalent(ETalentType type, int level);  // sets the level, saves, and sums the totals anew
  int GetLevelTalent(ETalentType type) const;   // 0 for one that the player lacks
  bool HasTalent(ETalentType type) const { return levels.Has(type); }
  int TotalTimesUpgrade() const;
  // There is an upgrade of that number, from 1, and the player has the level for it.
  static bool CanUpgradeTalent(int upgrade);
  const engine::Map<ETalentType, int>& All() const { return levels; }

  // What one gives outside the vehicle, at the player's level. Those that act in battles alone give 0 here.
  float GetValueTalent(ETalentType type) const { return GetValueTalent(type, GetLevelTalent(type)); }
  static float GetValueTalent(ETalentType type, int level);
  static std::optional<BaseAttribute> GetBaseAttribute(ETalentType type, int level);  // of Power and Strength

  static std::string GetNameTalent(ETalentType type);
  static std::string GetDescTalent(ETalentType type);  // with a place for its value

 private:
  engine::Map<ETalentType, int> levels;
  StoredRows oldRows{"PREF_USER_INFO_TALENT", 2};
  StoredRows newRows{"PREF_USER_INFO_TALENT_NEW", 2};  // of the two newest talents
};

}  // namespace ZD
