// A player in the ranking of versus, with what that place will give.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Image;
class Label;
class Picture;
}  // namespace engine

namespace ZD {

class RewardRow;
struct InfoPVPRanking;

class ElementRankingPVP : public engine::Component {
 public:
  // Can be called again to reuse the row for another player, as it sets every part except the
  // background.
  void SetInfo(const InfoPVPRanking& row);
  void SetColorRank(int place);
  void ShowUserInfo();
  void Fields(engine::FieldList& f) override;

 private:
  void SetRank(int place);
  void SetUserName(const std::string& name);

  engine::Ref<engine::Image> iconRanking, background, iconAvatar, iconFrame, iconRank;
  engine::Ref<engine::Label> labelRanking, labelPlayerName, labelBattlePoint;
  engine::Color colorRankTop, colorRankTopNormal;
  // In order of place, beginning with the first. Its length decides how many places show a cup
  // instead of a number.
  std::vector<engine::Asset<engine::Picture>> spriteCups;
  engine::Ref<RewardRow> uiRewards;
  // Belongs to the player last passed to SetInfo.
  std::string UserId;
};

}  // namespace ZD
