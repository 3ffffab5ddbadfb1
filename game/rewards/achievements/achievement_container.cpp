#include "game/rewards/achievements/achievement_container.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "game/online/context.h"
#include "game/rewards/achievements/achievement_manager.h"
#include "game/rewards/widgets/quest_row.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

static const engine::Registered<AchievementItem> registeredItem;
static const engine::Registered<AchievementContainer> registered;

void AchievementItem::Fields(engine::FieldList& f) { f("BtnClaimClicked", &AchievementItem::BtnClaimClicked); }

void AchievementItem::Init(EAchievementId id) {
  achievementId = id;
  object.SetName(std::string(engine::NameOf(id)));
  UpdateState();
}

// One that is complete shows its last step.
void AchievementItem::UpdateState() {
  const AchievementManager& achievements = AchievementManager::Current();
  const AchievementItemConfig& config = AchievementManager::GetConfig(achievementId);
  int step = 0;
  while (step < achievements.GetRecord(achievementId).indexPending && !config.IsMaxAchievement(step + 1)) ++step;
  state = achievements.GetStateAchievement(achievementId);
  progress = config.GetProgress(step);
  object.Need<QuestRow>().Show({.title = config.GetTitle(step),
                                .progress = config.GetDescProgress(step),
                                .share = state == EClaimState::Claimed ? 1 : config.GetPercentProgress(step),
                                .rewards = config.GetPackageRewards(step)->GetAvaiablePackages(),
                                .state = state});
}

void AchievementItem::BtnClaimClicked() {
  Context::LoginServer({this, [this] {
                          AchievementManager& achievements = AchievementManager::Current();
                          const int step = achievements.GetRecord(achievementId).indexPending;
                          if (!achievements.ClaimAchievement(achievementId)) return;
                          const Package& given = *achievements.GetConfig(achievementId).GetPackageRewards(step);
                          Utils::ShowFXReward(given, transform.Position());
                          auto& container = *object.GetInParents<AchievementContainer>();
                          container.RefreshState(*this);
                          container.RefreshPosition();
                        }});
}

void AchievementContainer::Fields(engine::FieldList& f) { f("scroll", scroll)("itemTemplate", itemTemplate); }

void AchievementContainer::LoadData() {
  if (listItems.empty()) Build();
  RefreshPosition();
  scroll->Stop();
  scroll->SetOffset({});
}

void AchievementContainer::Build() {
  for (const auto& [id, record] : AchievementManager::Current().Records()) {
    engine::Object& row = object.world.Copy(itemTemplate->object, &scroll->Content().object);
    listItems.emplace_back(row.Need<AchievementItem>())->Init(id);
  }
}

void AchievementContainer::RefreshState(AchievementItem& item) {
  const EClaimState before = item.State();
  item.UpdateState();
  if (item.State() != before)
    std::ranges::stable_partition(listItems, [&](const auto& row) { return row.Get() != &item; });
}

// What one step gives may reach a step of another achievement.
void AchievementContainer::RefreshPosition() {
  for (const auto& item : listItems) item->UpdateState();
  std::ranges::stable_sort(listItems, {}, [](const engine::Ref<AchievementItem>& item) {
    if (item->State() == EClaimState::Unavaiable) return std::pair(1, -item->Progress());
    return std::pair(item->State() == EClaimState::Avaiable ? 0 : 2, 0);
  });
  for (int place = 0; const auto& item : listItems) item->object.SetSiblingIndex(place++);
}

}  // namespace ZD
