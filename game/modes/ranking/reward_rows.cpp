#include "game/modes/ranking/reward_rows.h"

#include <algorithm>

#include "engine/time/format.h"

namespace ZD {

void RewardsModeSurvival::Fields(engine::FieldList& f) {
  f.Required("score", score);
  f("package_1", package_1)("package_2", package_2)("package_3", package_3)("package_4", package_4);
}

static int NumberOf(std::string_view text) { return static_cast<int>(engine::ParseInt(text).value_or(0)); }

int RewardsModeSurvival::Score() const { return NumberOf(score); }

bool RewardsModeSurvival::HasRank(int rank) const {
  const size_t sign = score.find_first_of("-+");
  if (sign == std::string::npos) return rank == Score();
  const int first = NumberOf(score.substr(0, sign));
  return score[sign] == '+' ? rank > first : rank >= first && rank <= NumberOf(score.substr(sign + 1));
}

static PackageList Rewards(const RewardsModeSurvival& row, bool onlyFirsts) {
  PackageList rewards;
  for (const Package* package : {&row.package_1, &row.package_2, &row.package_3, &row.package_4}) {
    for (const auto& reward : package->GetAvaiablePackages()) {
      rewards.push_back(reward->Copy());
      if (onlyFirsts) break;
    }
  }
  return rewards;
}

PackageList RewardsModeSurvival::AllRewards() const { return Rewards(*this, false); }
PackageList RewardsModeSurvival::FirstRewards() const { return Rewards(*this, true); }

const RewardsModeSurvival* FindRank(const RewardRows& rows, int rank) {
  const auto found = std::ranges::find_if(rows, [rank](const auto& row) { return row.HasRank(rank); });
  return found == rows.end() ? nullptr : &*found;
}

}  // namespace ZD
