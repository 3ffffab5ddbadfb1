// One player's side of a match's result.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class UIResourceItem;
struct EndGameData;

class InfoPlayerEndGamePVP : public engine::Component {
 public:
  void SetInfo(const EndGameData& player);
  void ShowUserInfo();
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> imgAvatar, imgFrame, imgRank;
  engine::Ref<engine::Label> lbPlayerName, lbLevel, lbRanking, valueCurrentBattlePoint;
  std::string userId;
};

class RewardsEndGamePVP : public engine::Component {
 public:
  void InitRewards(const EndGameData& player, bool isDraw);  // with the change of battle points
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> lbBattlePoint;
  engine::Ref<engine::Object> arrowUp, arrowDown;
  engine::Ref<UIResourceItem> rewards_1, rewards_2;
  engine::Color colorWin, colorLose;
};

class FrameResultEndGamePVP : public engine::Component {
 public:
  void ShowInfo(const EndGameData& player, const char* titleKey, bool isDraw);
  void ShowPlayerOnly(const EndGameData& player);  // where there is no result
  void SetTitleLose(const std::string& reason);    // on a frame that has room for one
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> lbTitleResult, pvpScore, lbTextReasonLose;
  engine::Ref<InfoPlayerEndGamePVP> infoPlayer;
  engine::Ref<RewardsEndGamePVP> rewardsEndGame;
};

}  // namespace ZD
