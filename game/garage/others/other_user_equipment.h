// A slot of another player's vehicle. A tap tells of what is worn there.
#pragma once

#include <optional>

#include "engine/core/component.h"
#include "game/garage/others/other_user_info.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class EquipIconEffect;
class UIResourceItem;

class UIOtherUserEquipmentItem : public engine::Component {
 public:
  void SetEquipment(const WornEquipment& worn);
  void Fields(engine::FieldList& f) override;

 private:
  void SelectEquipment();

  int slot = 0;
  EEquipment type = EEquipment::Weapon;  // that belongs there
  engine::Ref<engine::Image> iconDefault;
  engine::Ref<engine::Label> txtDefault;
  engine::Ref<UIResourceItem> iconEquipment;
  engine::Ref<EquipIconEffect> effectByRarity;
  std::optional<OtherUserEquipments> cachedEquipment;
};

}  // namespace ZD
