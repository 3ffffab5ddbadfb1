// What a piece of equipment is and does: picture, name, rarity, main stat, and the substats up to the next rarity's.
// The upper part of the two windows that tell of one.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class EquipmentResource;
class LabelSubstats;
class UIResourceItem;
enum class ERarity;

std::string RarityMarkup(ERarity rarity, std::string_view suffix = "");  // its name in its colour

class EquipmentSheet : public engine::Component {
 public:
  void Show(const EquipmentResource& item);
  void ShowLevel(const EquipmentResource& item);  // and what follows from it
  engine::Ref<UIResourceItem> iconEquipment;

  void Fields(engine::FieldList& f) override;

 private:
  void SetAttributeEquipment(const EquipmentResource& item);
  void AddLine(std::string_view markup, bool isLock);

  engine::Ref<engine::Label> labelEquipmentName, labelEquipmentDesc, labelEquipmentRarity;
  engine::Ref<engine::Object> original, parentAttribulte;  // a line's template, and where they stand
  std::vector<engine::Ref<LabelSubstats>> lstAttribute;    // the main stat first
  std::string suffix = ": ";                               // between a rarity and its substat
};

}  // namespace ZD
