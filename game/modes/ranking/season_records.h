// The player's places in ended seasons of a mode, which wait until their rewards are fetched.
#pragma once

#include <functional>
#include <vector>

#include "game/core/saved_record.h"
#include "game/modes/ranking/reward_rows.h"

namespace ZD {

struct SeasonInfo;

struct RecordSurvivalRanking {
  int SeasonSurvival = 0, Ranking = 0, Score = 0;
  void Fields(engine::FieldList& f);
};

class SeasonRecords {
 public:
  struct Rules {
    const char* key;  // in the save
    PlacementLog placement;
    int seasonsKept;                     // who stays away longer loses them
    const RewardRows& (*rankRewards)();  // of the mode's table
  };
  explicit SeasonRecords(const Rules& rules) : rules(rules), saved(rules.key) {}

  void Load();
  const std::vector<RecordSurvivalRanking>& Waiting() const { return records; }  // the oldest first
  bool IsWaiting() const { return !records.empty(); }

  // A new season has begun. True when the player had a place in the one that is left.
  bool Leave(int leftSeason, const SeasonInfo& now);

  PackageList GetRewardsRanking(const RecordSurvivalRanking& record) const;  // nothing for a rank without a row
  // At home, a popup each, the newest first. A record goes in the step in which its rewards are given.
  void Receive(std::function<void()> eachClosed = nullptr);

 private:
  Rules rules;
  SavedRecord<std::vector<RecordSurvivalRanking>> saved;
  std::vector<RecordSurvivalRanking> records;
};

}  // namespace ZD
