// The achievements' page of the quest popup: first what can be claimed, then what is furthest, last what is complete.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/data/offer_states.h"

namespace engine {
class Scroll;
}

namespace ZD {

enum class EAchievementId;

class AchievementItem : public engine::Component {
 public:
  void Init(EAchievementId id);
  void UpdateState();
  EClaimState State() const { return state; }
  int Progress() const { return progress; }

  void Fields(engine::FieldList& f) override;

 private:
  void BtnClaimClicked();

  EAchievementId achievementId{};
  EClaimState state = EClaimState::Unavaiable;
  int progress = 0;
};

class AchievementContainer : public engine::Component {
 public:
  void LoadData();                           // its tab is chosen
  void RefreshState(AchievementItem& item);  // one whose state has changed is the last of its new group
  void RefreshPosition();

  void Fields(engine::FieldList& f) override;

 private:
  void Build();

  engine::Ref<engine::Scroll> scroll;
  engine::Ref<AchievementItem> itemTemplate;
  std::vector<engine::Ref<AchievementItem>> listItems;  // as they stand
};

}  // namespace ZD
