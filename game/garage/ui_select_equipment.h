// Tells about a piece of equipment that the player owns, and puts it on, takes it off or raises its level.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class EquipmentResource;
class LabelSubstats;
class UIResourceItem;

class UISelectEquipment : public UIBase {
 public:
  void Show(const std::shared_ptr<EquipmentResource>& equipment);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void ShowLevel();  // and all that follows from it
  void AddLine(std::string_view markup, bool isLock);
  void SetAttributeEquipment();
  void LoadQuantityUpgrade();

  void Equip();
  void UnEquip();
  void UpgradeLevel();       // by one
  void QuickUpgradeLevel();  // as far as coins and blueprints reach
  void Sell();
  bool CanPay() const;  // else it says what is missing
  engine::Routine PlayUpgrade();

  std::shared_ptr<EquipmentResource> cachedEquipment;
  engine::Ref<engine::Object> original, parentAttribulte;  // a line's template, and where they stand
  std::vector<engine::Ref<LabelSubstats>> lstAttribute;    // the main stat first
  engine::Ref<UIResourceItem> iconEquipment;
  engine::Ref<engine::Image> iconMaterial;
  engine::Ref<engine::Label> labelEquipmentName, labelEquipmentDesc, labelEquipmentRarity, labelEquipmentLevel;
  engine::Ref<engine::Label> labelMaterilQuantity, labelPriceUpgrade;
  engine::Ref<engine::Object> buttonEquip, buttonUnEquip, goButtonSell, fxUpgrade;
  std::vector<engine::Ref<engine::Object>> deactiveMaxLevel;  // what the highest level has no use for
};

}  // namespace ZD
