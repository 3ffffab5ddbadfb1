#include "game/modes/survival/ui_rewards_season_survival.h"

#include "engine/language/language.h"
#include "engine/time/format.h"
#include "engine/ui/label.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/modes/survival/survival_tables.h"
#include "game/profile/player.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() {
  UIRewardsSeasonSurvival& popup = *Open<UIRewardsSeasonSurvival>();
  popup.ShowTextRank(2);
  popup.ShowTextSeason(12);
  popup.ShowRewardsPVPLastSeason(Tables::dataRewardsModeSurvival->GetRewardsLeaderBoard(2)->AllRewards(), false);
  popup.ShowRewards();
}
static const RegisteredWindow<UIRewardsSeasonSurvival> registered{"Modes/SeasonRewards", {.sample = Sample}};

void UIRewardsSeasonSurvival::Fields(engine::FieldList& f) {
  UIShowReward::Fields(f);
  f("lbRankSeason", lbRankSeason)("lbTitleRewardsSeason", lbTitleRewardsSeason);
}

void UIRewardsSeasonSurvival::Give(const PackageList& rewards, PlacementLog placement) {
  for (const auto& reward : rewards) {
    Utils::ReceiveBasePackage(reward.get(), placement);
    if (const auto* scrolls = dynamic_cast<ScrollPackage*>(reward.get()); scrolls && !scrolls->scrollRandom.Empty())
      for (const auto& [kind, count] : scrolls->scrollRandom) Append(ScrollPackage(kind, count));
    else
      Append(*reward);
  }
  Player::Instance->SaveData();
}

void UIRewardsSeasonSurvival::ShowRewardsPVPLastSeason(const PackageList& rewards, bool isPvp) {
  Give(rewards, isPvp ? PlacementLog::Season_PVP : PlacementLog::Season_Survival);
}

void UIRewardsSeasonSurvival::ShowTextRank(int playerRank) {
  lbRankSeason->SetText(engine::Format("{0}:{1}", engine::Translate("title_rank"), playerRank));
}

void UIRewardsSeasonSurvival::ShowTextSeason(int lastSeason) {
  lbTitleRewardsSeason->SetKey("title_rewards_season_survival", lastSeason);
}

}  // namespace ZD
