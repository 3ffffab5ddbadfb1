// A vehicle's card in the garage. It follows the profile by itself.
#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "game/data/ids/vehicle_ids.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class NotifyDot;

class SelectVehicleItem : public engine::Component {
 public:
  EVehicleId vehicleId = EVehicleId::JEEP;
  engine::Event<EVehicleId> OnSelectItemCallback;

  void InitData();  // a card without a definition hides
  void OnSelect();
  void OnDeselect();
  void ActiveRegionAds(bool isActive);
  void SetLabelQuantityAds(std::string_view message);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void ShowVideosWatched();
  void Select() { OnSelectItemCallback.Raise(vehicleId); }

  engine::Ref<engine::Image> imgIcon;
  engine::Ref<engine::Label> txtLevel, lbQuantityAds;
  engine::Ref<engine::Object> goEquiped, goLock, goSelecting, regionAds;
  engine::Ref<NotifyDot> gNotiUpgrade;
};

}  // namespace ZD
