// What the vehicle picks up in a battle against the world boss. It is paid out by the end's popup.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "game/core/sole.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {

class CollectRewardController : public engine::Component {
 public:
  static inline Sole<CollectRewardController> Instance;  // none in other battles

  engine::Event<int> ActionUpdateCoin;  // with each amount added
  int RevivalCount = 0;

  void Collect(const BasePackage& find);  // by the operation below that fits
  void UpdateCoin(int coinDrop);
  void UpdateBluesprint(const ScrollPackage& bluesprint);
  void UpdateCommonPackage(const CommonPackage& package);
  void UpdateEquipment(const EquipmentPacakge& equipment) { _equipemntsPackages.push_back(equipment); }
  void UpdateTitanium(int value) { _totalTitaniumReceive += value; }
  void UpdateDogTag(int value) { _totalDogTagReceive += value; }
  void UpdateMedal(int value) { _totalMedalReceive += value; }

  int TotalCoinReceive() const { return _totalCoinReceive; }
  const std::vector<EquipmentPacakge>& GetListEquipmentPackage() const { return _equipemntsPackages; }
  const std::vector<ScrollPackage>& GetBlueprintPackage() const { return _scrollsPackages; }
  const std::vector<CommonPackage>& GetCommonPackage() const { return _commonPackages; }
  // None of what wasn't found.
  std::optional<CurrencyPackage> GetCurrencyPackage() const;
  std::optional<TitaniumPackage> GetTitaniumPackage() const;
  std::optional<ResourceCaptainPackage> GetDogtag() const;
  std::optional<ResourceCaptainPackage> GetMedal() const;
  PackageList All() const;  // copies, in the order in which they are shown

  void DropRubik(const engine::Vec3& posSpawn);
  void DropCoin(const engine::Vec3& posSpawn, int quantity);

  void OnCreated() override { Instance = this; }
  void OnDisabled() override { ActionUpdateCoin.Clear(); }

 private:
  int _totalCoinReceive = 0, _totalTitaniumReceive = 0, _totalDogTagReceive = 0, _totalMedalReceive = 0;
  std::vector<EquipmentPacakge> _equipemntsPackages;
  std::vector<ScrollPackage> _scrollsPackages;  // one of each kind
  std::vector<CommonPackage> _commonPackages;   // so too
};

}  // namespace ZD
