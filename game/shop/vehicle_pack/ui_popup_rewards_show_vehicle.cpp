// Gives a vehicle pack, and presents the vehicle over what came with it.
#include "game/home/popups/ui_popup_new_car.h"
#include "game/profile/trade.h"
#include "game/shop/store/product_grant.h"
#include "game/shop/vehicle_pack/pack_vehicle_model.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

class UIPopupRewardsShowVehicle : public UIPopupNewCar {
 public:
  void Show(EVehicleId vehicle, const PackageList& others) {
    UIPopupNewCar::Show(vehicle);
    contentRewards->Show(others);
    // Done after the row is shown, so that it reaches the cells made for these rewards.
    for (const auto& cell : contentRewards->Cells()) cell->ActiveButton(false);
  }

  void Fields(engine::FieldList& f) override {
    UIPopupNewCar::Fields(f);
    f("contentRewards", contentRewards);
  }

 private:
  engine::Ref<RewardRow> contentRewards;
};

// Reads the configuration anew on each call. The index has to be 1 to 3, or GetPackIAPFixed
// throws.
static Package RewardsOf(int index) { return PackVehicleModel::GetPackIAPFixed(index).GetPackageRewards(); }

static void Grant(const BoughtProduct& bought) {
  Trade trade(PlacementLog::IAP);
  trade.Give(RewardsOf(bought.Number())).Make();
  // What was given is asked for after Make. TakeVehicle then splits it: the vehicle goes to the
  // popup as its main subject, the rest to the row beneath.
  PackageList given = trade.Given();
  const std::optional<EVehicleId> vehicle = TakeVehicle(given);
  if (vehicle && bought.CanShow())
    Open<UIPopupRewardsShowVehicle>(*vehicle, given);
  else
    bought.Show(given);
}

static PackageList Contents(const BoughtProduct& bought) { return RewardsOf(bought.Number()).GetAvaiablePackages(); }

static void Sample() {
  PackageList rewards = RewardsOf(PackVehicleModel::COUNT).GetRandomizedPackages();
  // value() throws if the last pack has no vehicle, so the sample needs a configuration with one.
  const EVehicleId vehicle = TakeVehicle(rewards).value();
  Open<UIPopupRewardsShowVehicle>(vehicle, rewards);
}

static const RegisteredWindow<UIPopupRewardsShowVehicle> registered{"UI/Packs/VehicleRewards", {.sample = Sample}};
// The prefix is the one that GetPackIAPConfig puts before the pack's index; change them together,
// or a purchase won't find its way to Grant.
static const ProductGrant grant("vehicle_pack_", Grant, Contents);

}  // namespace ZD
