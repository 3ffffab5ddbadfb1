#include "game/captains/captain_rewards.h"

#include "game/captains/captain_inventory.h"
#include "game/captains/tables/merge_tables.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_taker.h"

namespace ZD {

static const RewardTaker resources("ResourceCaptainPackage", [](const BasePackage& reward, PlacementLog) {
  const auto& given = static_cast<const ResourceCaptainPackage&>(reward);
  CaptainInventory::Current().AddQuantityResource(given.eResource, given.quantity);
});

static const RewardTaker pieces("CaptainPiecePackage", [](const BasePackage& reward, PlacementLog) {
  const auto& given = static_cast<const CaptainPiecePackage&>(reward);
  CaptainInventory::Current().AddQuantityCaptainPiece(given.typePiece, given.quantity);
});

static const RewardTaker captains("CaptainPackage", [](const BasePackage& reward, PlacementLog) {
  CaptainInventory::Current().AddCaptain(static_cast<const CaptainPackage&>(reward).eCaptain);
});

static const RewardTaker skins("CaptainSkinPackage", [](const BasePackage& reward, PlacementLog) {
  const auto& given = static_cast<const CaptainSkinPackage&>(reward);
  CaptainInventory& roster = CaptainInventory::Current();
  if (roster.CanReceiveSkinCaptain(given.eCaptain, given.eSkinCaptain))
    roster.AddSkin(given.eCaptain, given.eSkinCaptain);
});

std::shared_ptr<BasePackage> ExchangeDuplicate(std::shared_ptr<BasePackage> reward) {
  const CaptainInventory& roster = CaptainInventory::Current();
  if (const auto* given = dynamic_cast<CaptainPackage*>(reward.get()); given && roster.HasCaptain(given->eCaptain))
    return std::make_shared<CaptainPiecePackage>(given->eCaptain, Tables::dataCapExchange->Quantity(given->eCaptain));

  const auto* skin = dynamic_cast<CaptainSkinPackage*>(reward.get());
  if (!skin || !(roster.HasCaptainAndSkin(skin->eCaptain, skin->eSkinCaptain) ||
                 roster.HasOnlySkin(skin->eCaptain, skin->eSkinCaptain)))
    return reward;
  EMoney currency = EMoney::Coin;
  const int quantity = Tables::dataCapExchange->QuantitySkin(skin->eCaptain, currency);
  return std::make_shared<CurrencyPackage>(currency, quantity);
}

}  // namespace ZD
