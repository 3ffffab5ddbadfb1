// The captains' screen: all twenty, the one who is selected, and what can be done with that one.
#pragma once

#include "game/captains/captain_kinds.h"
#include "game/ui/ui_base.h"

namespace engine {
class Rect;
}

namespace ZD {

class ButtonSelectCaptain;
class CaptainInfoView;
class CaptainRoster;
class SaleBadge;
class TooltipDescribeSkill;

void OpenPopupCaptain();    // the screen; before captains are a part of the game, it tells when they will be
void OfferWayToCaptains();  // tells that alone

class UIInfoCaptainCharacter : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void SelectCaptain(ECaptain captain);
  void SelectCurrent();
  void LoadButton();
  void ShowSale();
  ButtonSelectCaptain* UnlockButton() const;
  void ShowDescInfoCaptain();

  engine::Ref<CaptainInfoView> captainInfoView;
  engine::Ref<CaptainRoster> lstCaptain;
  engine::Ref<ButtonSelectCaptain> btnSelect, btnUpgrade, btnUpgradeRank, btnSelectSkin, btnMergeCaptain;
  engine::Ref<ButtonSelectCaptain> btnUnlockFree, btnAdsCaptain, btnEventCaptain, btnCurrency;
  engine::Ref<TooltipDescribeSkill> tooltip;
  engine::Ref<engine::Rect> handleView;  // slides in from where the template has it
  engine::Ref<SaleBadge> objSale;
};

}  // namespace ZD
