#include "game/rewards/achievements/achievement_manager.h"

#include <stdexcept>

#include "game/core/saved_record.h"
#include "game/profile/player.h"

namespace ZD {

static const InProfile<AchievementManager> registered("achievements");
static Table<ListAchievementItemConfig> achievementConfig("achievementConfig");

// A record moves to the later key once it has passed its newQuestIndex.
static const SavedRecord<AchievementRecord> EARLY("PREF_ACHIEVEMENT_"), LATER("PREF_ACHIEVEMENT_NEW");

void AchievementRecord::Fields(engine::FieldList& f) {
  f("achievementID", achievementID)("indexPending", indexPending)("progress", progress);
}

AchievementManager& AchievementManager::Current() { return Player::Instance->Part<AchievementManager>(); }

void AchievementManager::Load() {
  for (const auto& config : achievementConfig->All()) {
    const EAchievementId id = config->achievementId;
    const auto early = EARLY.Of(engine::NameOf(id)).Find(), later = LATER.Of(engine::NameOf(id)).Find();
    if (!early) EARLY.Of(engine::NameOf(id)).Set({id});
    dictRecord[id] = {id, std::max(0, later ? later->indexPending : early ? early->indexPending : 0)};
  }
}

const AchievementRecord& AchievementManager::GetRecord(EAchievementId id) const { return dictRecord.At(id); }

const AchievementItemConfig& AchievementManager::GetConfig(EAchievementId id) {
  const AchievementItemConfig* config = achievementConfig->GetAchievementItemConfig(id);
  if (!config) throw std::out_of_range("the table lacks the achievement " + std::string(engine::NameOf(id)));
  return *config;
}

EClaimState AchievementManager::GetStateAchievement(EAchievementId id) const {
  const int step = GetRecord(id).indexPending;
  return ClaimState(GetConfig(id).CanAvaiable(step), GetConfig(id).IsMaxAchievement(step));
}

bool AchievementManager::CanShowNotify() const {
  for (const auto& [id, record] : dictRecord)
    if (GetConfig(id).CanAvaiable(record.indexPending)) return true;
  return false;
}

bool AchievementManager::ClaimAchievement(EAchievementId id) {
  if (!dictRecord.Has(id) || GetStateAchievement(id) != EClaimState::Avaiable) return false;
  const AchievementItemConfig& config = GetConfig(id);
  AchievementRecord& record = dictRecord[id];
  config.GetInfoRequire(record.indexPending++)->Receve();
  (record.indexPending > config.newQuestIndex ? LATER : EARLY).Of(engine::NameOf(id)).Set(record);
  CheckStateNotify();
  return true;
}

}  // namespace ZD
