/*
 * Keeps the list of places whose rewards are still owed, in memory and in the save. Load fills it,
 * Leave adds to it when a season changes, and Receive takes from its end, one popup after another.
 * Load has to come first, because the others write the list in memory over the saved one.
 */
#include "game/modes/ranking/season_records.h"

#include <algorithm>
#include <cmath>

#include "game/modes/ranking/ranking_messages.h"
#include "game/modes/survival/ui_rewards_season_survival.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {

void RecordSurvivalRanking::Fields(engine::FieldList& f) {
  f("SeasonSurvival", SeasonSurvival)("Ranking", Ranking)("Score", Score);
}

void SeasonRecords::Load() {
  records = saved.Get();
  if (!saved.Exists()) saved.Set(records);
}

bool SeasonRecords::Leave(int leftSeason, const SeasonInfo& now) {
  // With 2 seasons kept and season 10 now, season 8 stays (10 - 8 = 2) and season 7 is too old.
  const auto isTooOld = [&](int season) { return now.Season - season > rules.seasonsKept; };
  const auto& result = now.LastSeasonScore;
  const bool isAway = leftSeason < 1 || isTooOld(leftSeason);
  // A season that already has a record isn't added again, so a repeated call can't pay it twice.
  const bool isPlaced = !isAway && result && result->RankNumber > 0 &&
                        !std::ranges::count(records, leftSeason, &RecordSurvivalRanking::SeasonSurvival);
  if (isAway) std::erase_if(records, [&](const auto& record) { return isTooOld(record.SeasonSurvival); });
  if (isPlaced) records.push_back({leftSeason, result->RankNumber, static_cast<int>(std::ceil(result->Score))});
  saved.Set(records);
  return isPlaced;
}

PackageList SeasonRecords::GetRewardsRanking(const RecordSurvivalRanking& record) const {
  const RewardsModeSurvival* row = FindRank(rules.rankRewards(), record.Ranking);
  return row ? row->AllRewards() : PackageList();
}

void SeasonRecords::Receive(std::function<void()> eachClosed) {
  if (records.empty() || !UIManager::IsAtHome() || FindOpen<UIRewardsSeasonSurvival>()) return;
  auto* popup = Open<UIRewardsSeasonSurvival>();
  if (!popup) return;
  const RecordSurvivalRanking record = records.back();
  // Taken out after the popup has opened, so a failed Open leaves the record waiting.
  records.pop_back();
  saved.Set(records);
  popup->Give(GetRewardsRanking(record), rules.placement);
  popup->ShowTextRank(record.Ranking);
  popup->ShowTextSeason(record.SeasonSurvival);
  popup->ShowRewards();
  popup->OnFinishAnimationClose.Add(popup, [this, eachClosed] {
    // The next popup opens before eachClosed runs, so the callback already finds the list without
    // that record.
    Receive(eachClosed);
    if (eachClosed) eachClosed();
  });
}

}  // namespace ZD
