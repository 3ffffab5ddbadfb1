// The tab of a profile with the player's vehicles, and around the one in use what it wears.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/garage/others/other_user_info.h"

namespace engine {
class Label;
}

namespace ZD {

class UIOtherUserEquipmentItem;
class VehiclePreview;

class OtherUserVehiclesTab : public engine::Component {
 public:
  void Show(const OtherUserInfo& user);
  void Fields(engine::FieldList& f) override;

 private:
  void InitOwnedVehicles(const std::vector<OtherUserVehicles>& vehicles, const OtherUserVehicles* inUse);
  void LoadVehiclePreview(const OtherUserVehicles* inUse, const WornEquipment& worn);

  engine::Ref<engine::Object> vehicleCell, emptyCell, ContainerVehicle;
  engine::Ref<VehiclePreview> preview;
  engine::Ref<engine::Label> labelTextLevel;
  std::vector<engine::Ref<UIOtherUserEquipmentItem>> lstEquipmentIcon;
};

}  // namespace ZD
