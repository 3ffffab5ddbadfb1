// What a captain's next rank takes, how ranks work, and what a new one has brought.
#pragma once

#include "game/captains/captain_kinds.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
class Skeleton;
class Slider;
}  // namespace engine

namespace ZD {

class PriceButton;
class UIResourceItem;
struct InfoCaptain;

// The part of UIUpgradeCaptain that offers the rank.
class InfoUpgradeRankCaptain : public engine::Component {
 public:
  void Init(const InfoCaptain& info);  // of one below the last rank
  void Fields(engine::FieldList& f) override;

 private:
  void OpenPageShop();
  void ShowInfoUpgradeRank();

  engine::Ref<UIResourceItem> uiCaptainPiece, uiSoulItems;
  engine::Ref<engine::Image> imgCurrentRank, imgNextRank;
  engine::Ref<engine::Slider> bgFillCaptainPiece, bgFillSoulItems;  // the first lies over the second
  engine::Ref<engine::Label> lbTextQuality;
  engine::Ref<PriceButton> btnUpgradeRank;
  ECaptain captainSelect{};
};

class UIInfoUpgradeRankSuccess : public UIBase {
 public:
  void Show(ECaptain captain);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> iconCaptainPiece;
};

// For its first second a tap doesn't close it.
class UIPopupUpgradeRankCaptain : public UIBase {
 public:
  void Show(const InfoCaptain& raised);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine AllowClosing();

  engine::Ref<engine::Skeleton> spineCaptain;
  engine::Ref<engine::Image> iconRank;
  engine::Ref<engine::Label> lbCaptainName, lbAtkBonus, lbHpBonus;
  engine::Ref<engine::Label> lbLevelCaptainPrevious, lbLvelCaptainCurrent, lbLevelSkillPrevious, lbLevelSkillCurrent;
  engine::Ref<engine::Object> txtTapToClose;
};

}  // namespace ZD
