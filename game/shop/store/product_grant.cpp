#include "game/shop/store/product_grant.h"

#include <map>

#include "engine/core/log.h"
#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/products.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

namespace {

// Longer beginnings sort after shorter ones.
std::map<std::string_view, ProductGrant::Grant>& Grants() {
  static std::map<std::string_view, ProductGrant::Grant> grants;
  return grants;
}

// Some skins have an id of their own form: "com.pembrin.varlok.skin_armored_car_1".
std::string SuffixOf(const std::string& productId) {
  const std::string prefix = GameConfigManager::Product("");
  return productId.substr(productId.starts_with(prefix) ? prefix.size() : productId.rfind('.') + 1);
}

}  // namespace

int BoughtProduct::Number() const {
  return static_cast<int>(engine::ParseInt(suffix.substr(suffix.find_last_not_of("0123456789") + 1)).value_or(0));
}

void BoughtProduct::ClaimRewardBase(bool isShowPopupReceive) const {
  const RewardIAP* row = Tables::dataInappProducts->Find(productId);
  if (!row || row->package.IsEmpty()) return engine::LogError(productId + " was paid for, but has no rewards to give");
  const PackageList rewards = row->package.GetRandomizedPackages();
  for (const auto& reward : rewards) Utils::ReceiveBasePackage(reward.get(), PlacementLog::IAP);
  if (isShowPopupReceive) Utils::ShowRewardBasePackage(rewards);
}

ProductGrant::ProductGrant(std::string_view suffix, Grant grant) { Grants().emplace(suffix, grant); }

void ProductGrant::SetReward(const std::string& productId, const std::string& note) {
  const BoughtProduct bought{productId, SuffixOf(productId), note};
  Grant grant = [](const BoughtProduct& plain) { plain.ClaimRewardBase(); };
  for (const auto& [beginning, own] : Grants())
    if (bought.suffix.starts_with(beginning)) grant = own;
  try {
    grant(bought);
  } catch (...) {
    engine::LogException(productId.c_str());
  }
}

}  // namespace ZD
