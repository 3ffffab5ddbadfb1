// How many steps of each achievement the player has claimed. Whether the next one is reached is asked of its
// definition.
#pragma once

#include "engine/core/event.h"
#include "engine/core/map.h"
#include "game/data/offer_states.h"
#include "game/data/tables/achievements.h"
#include "game/profile/profile_part.h"

namespace ZD {

struct AchievementRecord {
  EAchievementId achievementID = EAchievementId::FINISH_WAVE_ZONE_EASY;
  int indexPending = 0;  // the step that is next
  int progress = 0;      // belongs to the saved form, and stays 0
  void Fields(engine::FieldList& f);
};

class AchievementManager : public ProfilePart {
 public:
  static AchievementManager& Current();  // the player's
  void Load() override;

  const engine::Map<EAchievementId, AchievementRecord>& Records() const { return dictRecord; }  // in the table's order
  const AchievementRecord& GetRecord(EAchievementId id) const;
  static const AchievementItemConfig& GetConfig(EAchievementId id);
  EClaimState GetStateAchievement(EAchievementId id) const;  // Claimed after its last step
  bool CanShowNotify() const;                                // some step waits to be claimed

  bool ClaimAchievement(EAchievementId id);  // checks, marks and gives in one step
  void CheckStateNotify() { OnChangeNotifyRewardsAchievement.Raise(CanShowNotify()); }

  engine::Event<bool> OnChangeNotifyRewardsAchievement;  // with CanShowNotify

 private:
  engine::Map<EAchievementId, AchievementRecord> dictRecord;
};

}  // namespace ZD
