// How a quest or an achievement looks in its list. The template is Rewards/QuestRow; a component beside it says which
// one it stands for.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/base_package.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace ZD {

class ClaimButton;
class RewardRow;

class QuestRow : public engine::Component {
 public:
  struct Look {
    std::string title, progress;
    float share = 0;      // of the bar
    PackageList rewards;  // the first is shown
    EClaimState state = EClaimState::Unavaiable;
    int points = 0;      // towards milestones
    bool canGo = false;  // there is a way to where it is done
  };
  void Show(const Look& look);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> txtTitle, txtProgress, txtPoints;
  engine::Ref<engine::Slider> bar;
  engine::Ref<RewardRow> reward;
  engine::Ref<ClaimButton> button;
  engine::Ref<engine::Object> points;
};

}  // namespace ZD
