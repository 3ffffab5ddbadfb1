// Another player's profile: who they are, how far they have come, and a tab each for what they drive and who rides
// along.
#pragma once

#include "game/garage/others/other_user_info.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
class Slider;
class TabBar;
}  // namespace engine

namespace ZD {

class OtherUserCaptainsTab;
class OtherUserFriendship;
class OtherUserVehiclesTab;

class UIOtherUserInfo : public UIBase {
 public:
  void Show(const OtherUserInfo& userInfo);
  void Hide() override;
  void Fields(engine::FieldList& f) override;

 private:
  void ShowPlayer();
  void ShowLevel();
  void ShowForTesters();
  void BlockUser();
  void ReportUser();
  void CopyId();

  OtherUserInfo userInfoCache;
  engine::Ref<engine::Image> imgAvatar, imgFrame;
  engine::Ref<engine::Slider> imgSliderExp;
  engine::Ref<engine::Label> txtProgressExp, labelLevel, txtName, txtId, txtZone, txtPVPWinRate, txtATKNum, txtHPNum;
  engine::Ref<engine::Label> txtCash, txtCoin, txtTitanium, txtInApp, txtRealityDailyLogin, txtVersion;
  engine::Ref<engine::Label> txtVersionForUser;
  engine::Ref<engine::Object> panelMoreInfoForAdmin, btnBlock;
  engine::Ref<OtherUserFriendship> controllerFriend;
  engine::Ref<engine::TabBar> tabs;
  engine::Ref<OtherUserVehiclesTab> viewVehicle;
  engine::Ref<OtherUserCaptainsTab> viewCaptain;
};

}  // namespace ZD
