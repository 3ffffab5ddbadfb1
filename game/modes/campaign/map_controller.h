// The player's missions in the campaign: which are done on which level and difficulty. What is unlocked follows from
// them. Zones and levels count from 1, missions from 0.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "game/data/ids/difficulty.h"
#include "game/profile/profile_part.h"

namespace ZD {

class Player;
enum class EMissionCampaign;
struct ConfigMissionCampaign;

// As it is kept, one record a level.
struct InfoMapMissionCampaign {
  int level = 0;                                        // from the beginning of the campaign
  std::array<std::array<bool, 3>, 3> successMission{};  // by difficulty and mission
  std::array<bool, 3> isUnlockAnim{};                   // the player has seen this difficulty open
  void Fields(engine::FieldList& f);
};

class MapController : public ProfilePart {
 public:
  MapController();
  void Load() override;
  static MapController& Current();  // the player's

  int totalMetal = 0;                  // missions done in the whole campaign
  int GetTotalMetal() const;           // the same, counted anew
  int GetMedalInZone(int zone) const;  // and in one zone

  bool IsSuccessMission(int level, int zone, EModeCampaign mode, int mission) const;
  bool IsSuccessMission(int mission) const;  // of the chosen level
  bool IsCompleteLevel(int level, int zone, EModeCampaign mode) const { return IsSuccessMission(level, zone, mode, 0); }
  bool IsCompleteZone(int zone, EModeCampaign mode) const;
  // What waits until that zone is cleared. Below 1 it waits for nothing.
  bool IsUnlockedBy(int zone) const { return zone < 1 || IsCompleteZone(zone, EModeCampaign::EASY); }
  std::string WhyLocked(int zone) const;  // tells how to open it; nothing once it is open
  void SaveSuccessMission(int mission);   // of the chosen level

  bool IsUnlockAnim(EModeCampaign mode) const;
  void SetUnlockAnim(EModeCampaign mode);  // kept with the next mission that is done

  EMissionCampaign GetIdMission(int mission) const;  // of the chosen level
  const ConfigMissionCampaign& GetConfigMission(int mission) const;

 private:
  const InfoMapMissionCampaign* Find(int level, int zone) const;
  InfoMapMissionCampaign* Chosen() const;
  int HighestLevel(int zone) const;  // done on the easy difficulty, 0 for none
  void Unlock();

  Player& player;
  std::vector<InfoMapMissionCampaign> levels;
};

}  // namespace ZD
