/*
 * Adds up what is picked up and hands it out as packages. Collect sorts a find by its type into
 * plain sums, lists merged by kind, or the list of equipment, where each piece stays separate. The
 * getters turn a sum into a package only if it is above 0, and All gathers everything as copies.
 * The Drop methods only place pickups in the world and leave the totals alone.
 */
#include "game/battle/rewards/collect_reward_controller.h"

#include "game/battle/effects/pool_manager.h"
#include "game/battle/pickups/coin_drop_battle.h"
#include "game/battle/pickups/misc_drop_battle.h"

namespace ZD {

static const engine::Registered<CollectRewardController> registered;

template <class Kind>
static void Merge(std::vector<Kind>& kept, const Kind& found, auto kindOf) {
  // The member pointer serves both to read the kind of the find and to compare it with those kept.
  // Quantities of 2 and 3 of one kind become a single entry of 5, which keeps its place in the
  // list.
  const auto same = std::ranges::find(kept, found.*kindOf, kindOf);
  if (same == kept.end()) return kept.push_back(found);
  same->quantity += found.quantity;
}

template <class Kind>
static std::optional<Kind> IfAny(Kind total) {
  return total.quantity > 0 ? std::optional(total) : std::nullopt;
}

// Coins have no branch here; they come in through UpdateCoin. A find that fits none of the types
// is passed over.
void CollectRewardController::Collect(const BasePackage& find) {
  if (const auto* scrolls = dynamic_cast<const ScrollPackage*>(&find)) UpdateBluesprint(*scrolls);
  if (const auto* common = dynamic_cast<const CommonPackage*>(&find)) UpdateCommonPackage(*common);
  if (const auto* equipment = dynamic_cast<const EquipmentPacakge*>(&find)) UpdateEquipment(*equipment);
  if (const auto* titanium = dynamic_cast<const TitaniumPackage*>(&find)) UpdateTitanium(titanium->quantity);
  if (const auto* token = dynamic_cast<const ResourceCaptainPackage*>(&find)) {
    // Other resources of captains are not counted.
    if (token->eResource == EResourceCaptain::Dog_Tag) UpdateDogTag(token->quantity);
    if (token->eResource == EResourceCaptain::Medal) UpdateMedal(token->quantity);
  }
}

void CollectRewardController::UpdateCoin(int coinDrop) {
  // Added before the event, so a listener that asks for the total already gets the new one. The
  // event itself carries just the amount added.
  _totalCoinReceive += coinDrop;
  ActionUpdateCoin.Raise(coinDrop);
}

void CollectRewardController::UpdateBluesprint(const ScrollPackage& bluesprint) {
  Merge(_scrollsPackages, bluesprint, &ScrollPackage::scroll);
}

void CollectRewardController::UpdateCommonPackage(const CommonPackage& package) {
  Merge(_commonPackages, package, &CommonPackage::type);
}

std::optional<CurrencyPackage> CollectRewardController::GetCurrencyPackage() const {
  return IfAny(CurrencyPackage(EMoney::Coin, _totalCoinReceive));
}
std::optional<TitaniumPackage> CollectRewardController::GetTitaniumPackage() const {
  return IfAny(TitaniumPackage(_totalTitaniumReceive));
}
std::optional<ResourceCaptainPackage> CollectRewardController::GetDogtag() const {
  return IfAny(ResourceCaptainPackage(EResourceCaptain::Dog_Tag, _totalDogTagReceive));
}
std::optional<ResourceCaptainPackage> CollectRewardController::GetMedal() const {
  return IfAny(ResourceCaptainPackage(EResourceCaptain::Medal, _totalMedalReceive));
}

PackageList CollectRewardController::All() const {
  PackageList all;
  // An empty total leaves no entry, so the list is empty if nothing was found. Copies keep the
  // caller from changing the totals held here.
  const auto add = [&all](const auto& total) {
    if (total) all.push_back(total->Copy());
  };
  const auto addEach = [&all](const auto& list) {
    for (const BasePackage& find : list) all.push_back(find.Copy());
  };
  add(GetCurrencyPackage());
  add(GetTitaniumPackage());
  addEach(GetListEquipmentPackage());
  addEach(GetBlueprintPackage());
  addEach(GetCommonPackage());
  add(GetDogtag());
  add(GetMedal());
  return all;
}

void CollectRewardController::DropRubik(const engine::Vec3& posSpawn) {
  PoolManager::Instance->GetMisc(posSpawn).InitReward(std::make_shared<CommonPackage>(ECommon::Rubik_Chest, 1));
}

void CollectRewardController::DropCoin(const engine::Vec3& posSpawn, int quantity) {
  PoolManager::Instance->GetCoinDrop_Campaign(quantity, posSpawn).InitCoin(quantity);
}

}  // namespace ZD
