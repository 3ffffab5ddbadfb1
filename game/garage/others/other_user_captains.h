// The tab of a profile with the player's captains, and the figure of the one who rides along.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/garage/others/other_user_info.h"

namespace engine {
class Label;
class Skeleton;
}  // namespace engine

namespace ZD {

class OtherUserCaptainsTab : public engine::Component {
 public:
  void LoadDataContext(const std::vector<InfoCaptainShow>& captains);
  void Fields(engine::FieldList& f) override;

 private:
  void RefreshViewCaptain(const InfoCaptainShow* inUse);

  engine::Ref<engine::Object> captainCell, emptyCell, viewContentCapTain;
  engine::Ref<engine::Skeleton> skeletonGraphicCaptain;
  engine::Ref<engine::Label> nameCaptain;
};

}  // namespace ZD
