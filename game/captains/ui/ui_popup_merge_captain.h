// The captains who come of merging two others, and how far the player is from each recipe.
#pragma once

#include "game/captains/captain_kinds.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}  // namespace engine

namespace ZD {

class ButtonSelectCaptain;
class CaptainInfoView;
class CaptainRoster;
class ItemCaptainMergeSlot;

class UIPopupMergeCaptain : public UIBase {
 public:
  void Show(ECaptain captain);  // the first of its list for one without a recipe
  void Fields(engine::FieldList& f) override;

 private:
  ECaptain Shown() const;
  void InitCaptain();
  void ClickMergeCaptain();
  void MergeRequireClick();
  void InfoClick();
  void OpenShopPackADN();

  engine::Ref<CaptainRoster> lstCapMerge;
  engine::Ref<ItemCaptainMergeSlot> slot1, slot2;
  engine::Ref<CaptainInfoView> captainInfoView;
  engine::Ref<engine::Label> quantityPieceOfSoul, quantityADN;
  engine::Ref<engine::Object> MergeButton, btnXam;  // the grey one stands in its place while something is lacking
  engine::Ref<ButtonSelectCaptain> SelectCaptain;
};

}  // namespace ZD
