#include "game/pvp/match/lobby/rank_windows.h"

#include <ranges>

#include "engine/core/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/layouts.h"
#include "engine/ui/scroll.h"
#include "game/core/utils/amount_text.h"
#include "game/data/offer_states.h"
#include "game/data/tables/rankings.h"
#include "game/pvp/match/pvp_context.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

// --- The ladder

class ElementRewardsRankingPVP : public engine::Component {
 public:
  void SetInfo(const RewardsUpgradeRankPVP& row) {
    SetRank(row.eRank, row.battlePoint);
    const PackageList rewards = RewardsOfRank(row.eRank);
    for (size_t i = 0; i < items.size(); ++i) {
      items[i]->object.SetActive(rewards.at(i) != nullptr);
      if (!rewards[i]) continue;
      items[i]->Init(*rewards[i]);
      LoadStateRewards(row.eRank, i);
    }
  }

  void SetRank(ERankPVP rank, int battlePoints) {
    object.SetName(std::string(engine::NameOf(rank)));
    iconRank->picture = Utils::GetSpriteRankingPVP(rank);
    lbRankName->SetText(DataRewardsPVPMode::GetRankName(rank));
    labelValueBattlePoint->SetText(AmountText(battlePoints));
    for (const auto& arrow : objectArrow) arrow->SetActive(rank == PvpContext::Instance().GetPlayerRank());
  }

  // Empty places, for the rank that gives nothing.
  void ActiveRewards() {
    for (const auto& item : items) {
      item->ResetData();
      item->ActiveButton(false);
    }
    for (const auto& mark : objectNotInSeason) mark->SetActive(true);
  }

  void Fields(engine::FieldList& f) override {
    f("iconRank", iconRank)("labelValueBattlePoint", labelValueBattlePoint)("lbRankName", lbRankName)("items", items);
    f("objectArrow", objectArrow)("objectChecked", objectChecked)("objectNotInSeason", objectNotInSeason);
  }

 private:
  void LoadStateRewards(ERankPVP rank, size_t cell) {
    const bool isInSeason = PvpContext::Instance().IsRankInSeason(rank);
    if (isInSeason && PvpContext::Instance().GetStateRewardsRank(rank) != EClaimState::Claimed) return;
    (isInSeason ? objectChecked : objectNotInSeason).at(cell)->SetActive(true);
    items[cell]->ActiveButton(false);
  }

  engine::Ref<engine::Image> iconRank;
  engine::Ref<engine::Label> labelValueBattlePoint, lbRankName;
  std::vector<engine::Ref<UIResourceItem>> items;  // coins, cash, honour
  std::vector<engine::Ref<engine::Object>> objectArrow, objectChecked, objectNotInSeason;
};

static const engine::Registered<ElementRewardsRankingPVP> registeredRow;
static const RegisteredWindow<UIPopupRewardsRanking> registeredLadder{"Versus/Ranks"};

void UIPopupRewardsRanking::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("contentParentScroll", contentParentScroll)("elementPrefabsRanking", elementPrefabsRanking);
}

void UIPopupRewardsRanking::Show() {
  constexpr int FIRST_POINTS = 100;  // with which a season begins
  auto addRow = [this]() -> auto& {
    return object.world.Copy(*elementPrefabsRanking, contentParentScroll.Get()).Need<ElementRewardsRankingPVP>();
  };
  for (const auto& row : Tables::dataRewardsPVPMode->GetRewardsRanking() | std::views::reverse) addRow().SetInfo(row);
  ElementRewardsRankingPVP& lowest = addRow();
  lowest.SetRank(ERankPVP::Recruit, FIRST_POINTS);
  lowest.ActiveRewards();
  PVPManager::Instance().OnResetSeasonPVP.Add(this, &UIPopupRewardsRanking::Hide);
  UIBase::Show();
  ScrollToOwnRank();
}

void UIPopupRewardsRanking::ScrollToOwnRank() {
  contentParentScroll->Need<engine::Column>().LayOut();
  const float share =
      static_cast<float>(PvpContext::Instance().GetPlayerRank()) / static_cast<float>(ERankPVP::General);
  contentParentScroll->Parent()->Need<engine::Scroll>().SetPart({0, 1 - share});
}

// --- A new rank

static void Sample() { GetUI<UIUpgradeRewardsRankPVP>()->ShowRewardsRank(ERankPVP::Major, nullptr); }
static const RegisteredWindow<UIUpgradeRewardsRankPVP> registeredRankUp{"Versus/RankUp", {.sample = Sample}};

void UIUpgradeRewardsRankPVP::Fields(engine::FieldList& f) {
  UIShowReward::Fields(f);
  f("iconRank", iconRank)("lbDesNewRank", lbDesNewRank);
}

void UIUpgradeRewardsRankPVP::ShowRewardsRank(ERankPVP rank, std::function<void()> actionClosePopup) {
  PVPManager::Instance().OnResetSeasonPVP.Add(this, &UIUpgradeRewardsRankPVP::Hide);
  iconRank->picture = Utils::GetSpriteRankingPVP(rank);
  lbDesNewRank->SetKey("lb_pvp_upgrade_rank", DataRewardsPVPMode::GetRankName(rank));
  Show();
  for (const auto& reward : RewardsOfRank(rank))
    if (reward) Append(*reward);
  ShowRewards({.isShowAnim = false, .actionClosePopup = std::move(actionClosePopup)});
}

}  // namespace ZD
