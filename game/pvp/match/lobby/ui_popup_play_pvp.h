// The lobby of versus: the season's ranking, and the way into a match. Ranks and ended seasons pay here.
#pragma once

#include <vector>

#include "engine/time/timer.h"
#include "game/data/rewards/base_package.h"
#include "game/pvp/match/pvp_messages.h"
#include "game/ui/ui_base.h"

namespace engine {
class Button;
class Image;
class Label;
class List;
}  // namespace engine

namespace ZD {

class ElementRankingPVP;
class PVPMatchingController;

void PlayPVP();  // opens it, when the mode is open and the server has answered

class UIPopupPlayPVP : public UIBase {
 public:
  void Show(const DataPVPRanking& ranking);
  void Fields(engine::FieldList& f) override;

 private:
  void RequestLeaderboardAgain(const DataPVPRanking& ranking);
  void Refresh();
  void RefreshOften();
  void Instance_OnResetSeasonPVP();
  void LoadDataRanking(const DataPVPRanking& ranking);
  void LoadOwnPlace(const InfoMyPVPRanking& own);
  void LoadButtonPlayPVP();
  void OnChange_TimeRemain();
  void CanUpgradeRank();
  void PlayPVPNormal();
  void OpenMapProgress();
  void OpenInfoModePVP();

  engine::Ref<engine::Label> lbBattlePoint, lbRank, labelQuantityFreePlay, _txtRemainTime;
  engine::Ref<engine::Image> iconRank;
  engine::Ref<ElementRankingPVP> currentRankingPvp;
  engine::Ref<engine::List> list;
  engine::Ref<engine::Object> notifyNotUserInLeaderboard, notifyUserNotPlayPvp, buttonMaxTimesPlayPVP;
  std::vector<engine::Ref<engine::Object>> contentPlayNormal;
  engine::Ref<engine::Button> buttonClosed;         // over them until its zone is cleared
  std::vector<engine::Ref<engine::Object>> season;  // its time, which nobody misses until then
  engine::Ref<PVPMatchingController> _pvpMatchingController;
  std::vector<InfoPVPRanking> rows;
  engine::Timer requestPVP;
};

}  // namespace ZD
