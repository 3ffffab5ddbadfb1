// The levels of the player's talents.
#pragma once

#include "engine/core/map.h"
#include "game/data/ids/talent_ids.h"

namespace ZD {

class TalentService {
 public:
  void Load();
  void AddTalent(ETalentType type, int level);  // sets the level
  int GetLevelTalent(ETalentType type) const;   // 0 for one that the player lacks
  bool HasTalent(ETalentType type) const { return levels.Has(type); }
  int TotalTimesUpgrade() const;
  const engine::Map<ETalentType, int>& All() const { return levels; }

  // What one gives outside the vehicle, at the player's level. Those that act in battles alone give 0 here.
  float GetValueTalent(ETalentType type) const { return GetValueTalent(type, GetLevelTalent(type)); }
  static float GetValueTalent(ETalentType type, int level);

 private:
  void Save() const;
  engine::Map<ETalentType, int> levels;
};

}  // namespace ZD
