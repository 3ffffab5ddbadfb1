// The three steps of an enemy's quest, or the three missions of a boss, with their rewards.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class ClaimButton;
class ProgressBar;
class RewardRow;
struct InforBase;

class UIPopupInforQuest : public UIBase {
 public:
  void Show(const InforBase& newPage);
  void Fields(engine::FieldList& f) override;

 private:
  struct Line {
    engine::Ref<RewardRow> reward;
    engine::Ref<engine::Label> text;
    engine::Ref<ProgressBar> progress;
    engine::Ref<ClaimButton> button;
    void Fields(engine::FieldList& f);
  };
  void SetupQuestEnemy();
  void GotoMap();
  void GetClaimReward(int step);

  std::vector<Line> lines;
  const InforBase* page = nullptr;
};

}  // namespace ZD
