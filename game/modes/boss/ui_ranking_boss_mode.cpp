#include "game/modes/boss/ui_ranking_boss_mode.h"

#include <algorithm>
#include <cmath>

#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIRankingBossMode> registered{"BossMode/Ranking",
                                                            {.sample = [] { Open<UIRankingBossMode>(1); }}};

void UIRankingBossMode::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("contentParent", contentParent)("userRanking", userRanking)("titlePopup", titlePopup);
  f("titleError", titleError)("titleNoUser", titleNoUser);
}

void UIRankingBossMode::Show(int level) {
  cachedRanking = ModeBossController::Current().UserRanking;
  UIBase::Show();
  titlePopup->SetText(engine::Translate("title_ui_ranking_boss_mode", level));
  LoadRankInfo();
  LoadRankCurrentUser();
}

void UIRankingBossMode::LoadRankInfo() {
  titleNoUser->SetActive(cachedRanking.TopUser.empty());
  contentParent->Show<ElementRankingLeaderboard>(
      static_cast<int>(cachedRanking.TopUser.size()),
      [this](ElementRankingLeaderboard& row, int index) { row.InitTime(cachedRanking.TopUser[index]); });
}

void UIRankingBossMode::LoadRankCurrentUser() {
  const auto [time, rank] = cachedRanking.YourScore;
  titleError->SetActive(rank < 1);
  userRanking->object.SetActive(rank >= 1);
  userRanking->InitTime(UserRankingSurvival::OfPlayer(rank, static_cast<int>(std::clamp(std::ceil(time), 0.0f, 2e9f))));
}

}  // namespace ZD
