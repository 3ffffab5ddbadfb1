// The player's captains as one value of the save, which the server hands to whoever looks at the player's profile.
#pragma once

#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "game/profile/profile_part.h"

namespace ZD {

struct DataCapGet {
  int eCaptain = 0;  // may be one that only a later version knows
  std::vector<std::string> skins;
  std::string currentSkins;
  void Fields(engine::FieldList& f);
};

struct DataCapParse {
  int CurrCap = -1;                     // who rides along
  std::vector<std::vector<int>> LsCap;  // captain, rank, level, skill level
  std::vector<DataCapGet> DataSkinAllCap;
  void Fields(engine::FieldList& f);
};

class CaptainDataContext : public ProfilePart {
 public:
  void Load() override { LoadData(); }
  static void LoadData();  // gathers what the captains' inventory has saved, and saves that
};

}  // namespace ZD
