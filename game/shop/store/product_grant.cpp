/*
 * Turns a product id into what the player receives. ProductGrant objects enter themselves in one
 * map under the beginning of a suffix, and lookups go there before they fall back to the table. A
 * purchase goes through SetReward to the feature's own function, or straight to ClaimRewardBase,
 * which draws the rewards, gives them and shows them. CanGrant and IsServed answer questions about
 * a product without giving anything.
 */
#include "game/shop/store/product_grant.h"

#include <algorithm>
#include <map>

#include "engine/core/log.h"
#include "game/captains/captain_ware.h"
#include "game/captains/ui/ui_popup_new_captain.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/products.h"
#include "game/profile/player.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"

namespace ZD {

namespace {

// Longer beginnings sort after shorter ones.
std::map<std::string_view, const ProductGrant*>& Grants() {
  // Made at the first call, so static grants in other files can register in whatever order those
  // files are initialised.
  static std::map<std::string_view, const ProductGrant*> grants;
  return grants;
}

const ProductGrant* GrantOf(const BoughtProduct& bought) {
  const ProductGrant* closest = nullptr;
  for (const auto& [beginning, grant] : Grants())
    if (bought.suffix.starts_with(beginning)) closest = grant;
  return closest;
}

// Some skins have an id of their own form: "com.pembrin.varlok.skin_armored_car_1".
std::string SuffixOf(const std::string& productId) {
  const std::string prefix = GameConfigManager::Product("");
  // An id without the prefix is cut after its last dot, here to "skin_armored_car_1"; with no dot,
  // npos + 1 wraps to 0 and the whole id stays.
  return productId.substr(productId.starts_with(prefix) ? prefix.size() : productId.rfind('.') + 1);
}

// Of which nobody has two.
bool IsOwnedAlready(const std::shared_ptr<BasePackage>& reward) {
  if (const auto* vehicle = dynamic_cast<const TankPackage*>(reward.get()))
    return Player::Instance->HasTank(vehicle->baseID);
  const auto ware = CaptainWare::Of(*reward);
  return ware && (ware->CanUse() || ware->IsWaiting());
}

}  // namespace

// SuffixOf reads the member, since the parameter has been moved from by then; so productId must
// stay declared before suffix.
BoughtProduct::BoughtProduct(std::string id, std::string note)
    : productId(std::move(id)), suffix(SuffixOf(productId)), note(std::move(note)) {}

int BoughtProduct::Number() const {
  return static_cast<int>(engine::ParseInt(suffix.substr(suffix.find_last_not_of("0123456789") + 1)).value_or(0));
}

PackageList BoughtProduct::TableBundle() const {
  const RewardIAP* row = Tables::dataInappProducts->Find(productId);
  return row ? row->package.Copies() : PackageList();
}

PackageList BoughtProduct::Rewards() const {
  const ProductGrant* own = GrantOf(*this);
  return own && own->rewards ? own->rewards(*this) : TableBundle();
}

void BoughtProduct::ClaimRewardBase(bool isShowPopupReceive) const {
  PackageList given;
  // Random rewards are drawn once, and the same list is given and shown, so both agree.
  for (const auto& reward : Rewards())
    for (const auto& drawn : reward->Copy()->GetRandomizedPackages()) given.push_back(drawn);
  if (given.empty()) return engine::LogError(productId + " was paid for, but has no rewards to give");
  for (const auto& reward : given) Utils::ReceiveBasePackage(reward.get(), PlacementLog::IAP);
  if (isShowPopupReceive) Show(given);
}

bool BoughtProduct::CanShow() const { return isAwaited || (UIManager::IsAtHome() && !Openers::IsShowTutorials()); }

void BoughtProduct::Show(const PackageList& given) const {
  if (!CanShow()) return;
  // Must come before front() below. A vehicle among several rewards gets its own window in place
  // of the list.
  if (given.empty()) return ToastManager::ShowKey("msg_reward_received");
  if (const auto ware = CaptainWare::Of(*given.front()); ware && given.size() == 1) return PresentNew(*ware);
  for (const auto& reward : given)
    if (const auto* vehicle = dynamic_cast<const TankPackage*>(reward.get()))
      return Openers::ShowPopupNewCar(vehicle->baseID);
  Utils::ShowRewardBasePackage(given, {.isShowAnim = isAwaited});
}

ProductGrant::ProductGrant(std::string_view suffix, Grant grant, Rewards rewards, IsOwned isOwned, IsReady isReady)
    : grant(grant), rewards(rewards), isOwned(isOwned), isReady(isReady) {
  // The map keeps this address and a view of the text, so both must outlive it; emplace leaves an
  // earlier entry for the same suffix in place.
  Grants().emplace(suffix, this);
}

void ProductGrant::SetReward(const BoughtProduct& bought) {
  try {
    if (const ProductGrant* own = GrantOf(bought))
      own->grant(bought);
    else
      bought.ClaimRewardBase();
  } catch (...) {
    engine::LogException(bought.productId.c_str());
  }
}

bool ProductGrant::CanGrant(const std::string& productId) {
  const ProductGrant* own = GrantOf(productId);
  return !own || !own->isReady || own->isReady();
}

bool ProductGrant::IsServed(const std::string& productId) {
  const BoughtProduct product(productId);
  const ProductGrant* own = GrantOf(product);
  if (own && own->isOwned) return !own->isOwned(product);
  const PackageList rewards = product.Rewards();
  // all_of is true for an empty list, so that case is split off: without rewards, a product counts
  // only if a feature has registered for it.
  return rewards.empty() ? own != nullptr : !std::ranges::all_of(rewards, IsOwnedAlready);
}

}  // namespace ZD
