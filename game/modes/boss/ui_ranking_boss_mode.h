// The fastest of one stage of boss mode, as the server has just told them, and the player's own place.
#pragma once

#include "game/modes/ranking/ui_leaderboard.h"

namespace ZD {

class UIRankingBossMode : public UIBase {
 public:
  void Show(int level);
  void Fields(engine::FieldList& f) override;

 private:
  void LoadRankInfo();
  void LoadRankCurrentUser();

  engine::Ref<engine::List> contentParent;
  engine::Ref<ElementRankingLeaderboard> userRanking;
  engine::Ref<engine::Label> titlePopup;
  engine::Ref<engine::Object> titleError, titleNoUser;  // the player has no place; nobody has
  GetTopScoreSurvivalResponse cachedRanking;
};

}  // namespace ZD
