// One slot of the vehicle, with what is worn there. An arrow tells that the player can pay for its next level.
#pragma once

#include <memory>

#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class EquipIconEffect;
class EquipmentResource;
class UIResourceItem;

class EquipIcon : public engine::Component {
 public:
  void SelectEquipment();
  void ComingSoon();  // for a slot that a template keeps closed

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void SetEquipment();  // follows the profile

  int cachedIndex = 0;
  std::shared_ptr<EquipmentResource> cachedEquipment;
  engine::Ref<engine::Image> iconDefault;  // what belongs into the empty slot
  engine::Ref<engine::Label> txtDefault;
  engine::Ref<UIResourceItem> iconEquipment;
  engine::Ref<engine::Object> arrowUpgrade;
  engine::Ref<EquipIconEffect> effectByRarity;
};

}  // namespace ZD
