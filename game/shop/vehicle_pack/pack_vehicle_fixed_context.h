// The sale of vehicle packs. It starts with an early level of the campaign, won or lost; each pack stays for its own
// number of days, or until the player has its vehicle.
#pragma once

#include <array>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/offer_states.h"
#include "game/shop/vehicle_pack/pack_vehicle_model.h"

namespace ZD {

// Levels count from the beginning of the campaign.
struct ConfigSaleVehicleFixed {
  bool IsOnSale = false;
  int ConditionLevelPlayerPass = 0, ConditionLevelPlayerDie = 0;
  void Fields(engine::FieldList& f);
};

struct InfoSaleVehicleFixed {
  ETimeType eCurrentMode = ETimeType::WAITING;
  std::array<std::string, PackVehicleModel::COUNT> TimeEndPack;  // dates, in older saves
  std::array<int64_t, PackVehicleModel::COUNT> TimeStamp_EndPack{};
  void Fields(engine::FieldList& f);
};

class PackVehicleFixedContext : public TimedController {
 public:
  engine::Event<ETimeType> OnChangeStatePack;
  engine::Event<> OnRemoveVehiclePack;

  PackVehicleFixedContext();
  static PackVehicleFixedContext& Current();
  void LoadData() override;
  void MinusTime(float seconds) override;

  ETimeType StatePack() const { return statePack; }
  const std::vector<PackVehicleModel>& GetAllPack() const { return lstPack; }
  void CanUnlockPack(bool isPlayerDie);  // after a battle of the campaign

  // Its window opens by itself once after each load, unless the player has had enough of it for today.
  bool IsOpenWhenStartGame() const { return isOpenWhenStartGame && IsShowpopupInday(); }
  void OpenedPopupStartGame() { isOpenWhenStartGame = false; }
  static bool IsShowpopupInday();
  static void SetupOpenPopupInDay(bool isWanted);

 private:
  void LoadDataPackElement();
  void LoadPack(bool withEndTimes);
  bool HasPassedLevel() const;
  void StartSalePack();
  void CloseSalePack();
  void CheckPackVehicle();
  void Remove(bool (*isGone)(const PackVehicleModel&));

  ConfigSaleVehicleFixed configPackIAP;
  InfoSaleVehicleFixed configElementPack;
  ETimeType statePack = ETimeType::CLOSE;
  std::vector<PackVehicleModel> lstPack;
  bool isOpenWhenStartGame = false;
};

}  // namespace ZD
