// What the season sells for money beside its shop's packs. The grants of all its products stand in the .cpp.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/ids/item_ids.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

// So many of one of the two things that the campaign drops.
struct SaleConfigEvent {
  std::string packID;
  EItemEventGenerality type{};
  std::string rewards;
  int bonus = 0;

  static std::optional<SaleConfigEvent> GetSalePackConfig(EItemEventGenerality kind, const std::string& productId);
  int Quantity() const;  // without the bonus
  std::shared_ptr<BasePackage> GetPackageContainBonus() const;
  void Fields(engine::FieldList& f);
};

// One of five bundles, each sold once a season.
struct ConfigShopEventElement {
  std::string packID;
  std::vector<std::string> rewards;
  int maxCount = 0;

  static ConfigShopEventElement Of(const std::string& productId);
  static std::string GetDataShop(const std::string& productId);  // the key of its record; empty for other products
  PackageList GetPackages() const;
  void Fields(engine::FieldList& f);
};

std::string SuperRewardsProduct();  // the paid login track

}  // namespace ZD
