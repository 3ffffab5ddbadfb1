#include "game/pvp/match/lobby/honor_shop.h"

#include "game/captains/captain_rewards.h"
#include "game/core/saved.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/trade.h"
#include "game/pvp/match/pvp_context.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

Table<DataShopPVP> Tables::dataShopPVP("dataShopPVP");

void DataItemShopPVP::Fields(engine::FieldList& f) { f.Required("package", package)("quantity", quantity); }
void DataElementShopPVP::Fields(engine::FieldList& f) {
  f("Index", Index).Required("ListResources", ListResources).Required("Reward", Reward)("CountExchange", CountExchange);
}
void DataShopPVP::Fields(engine::FieldList& f) { f("ListElement", ListElement); }

namespace {

const Saved<int> COUNT("PREF_SHOP_EXCHANGE_QUANTITY_"), SEASON("PREF_SHOP_EXCHANGE_SEASON");

enum class EHonor { Points };
Purse PurseOf(EHonor) {
  return {[] { return PvpContext::Instance().GetHonorPoint(); },
          [](int change, PlacementLog) { PvpContext::Instance().AddHonorPoint(change); }};
}

const DataElementShopPVP& Offer(int id) { return DataExchangeShopPVP::DataShop().at(id); }

int PriceIn(EMoney money, int id) {
  const std::vector<DataItemShopPVP>& lines = Offer(id).ListResources;
  const auto kind = lines.size() > 1 ? std::dynamic_pointer_cast<CurrencyPackage>(lines[1].First()) : nullptr;
  return kind && kind->type == money ? lines[1].quantity : 0;
}

}  // namespace

namespace DataExchangeShopPVP {

const std::vector<DataElementShopPVP>& DataShop() { return Tables::dataShopPVP->ListElement; }
int GetCountExchanged(int id) { return COUNT.Of(id).Get(); }
void SetCountExchanged(int id, int more) { COUNT.Of(id).Set(GetCountExchanged(id) + more); }

void ResetShop() {
  for (int id = 0; id < std::ssize(DataShop()); ++id) COUNT.Of(id).Set(0);
}

void OpenSeason(int season) {
  if (SEASON.Get() == season) return;
  SEASON.Set(season);
  ResetShop();
}

int GetHonorPointRequire(int id) { return Offer(id).ListResources.at(0).quantity; }
int GetCoinRequire(int id) { return PriceIn(EMoney::Coin, id); }
int GetCashRequire(int id) { return PriceIn(EMoney::Cash, id); }

std::shared_ptr<BasePackage> RewardOf(int id) { return ExchangeDuplicate(Offer(id).Reward.First()); }

bool IsSoldOut(int id) {
  return RewardOf(id)->Kind() != EPackage::Captain && GetCountExchanged(id) >= Offer(id).CountExchange;
}

static Trade PaymentFor(int id) {
  Trade trade(PlacementLog::Shop_PVP);
  trade.Take(ECurrency::Coin, GetCoinRequire(id)).Take(ECurrency::Cash, GetCashRequire(id));
  return trade.Take(EHonor::Points, GetHonorPointRequire(id));
}

static void ShowNotiNotResource(const Trade& payment) {
  if (payment.Lacks(EHonor::Points))
    ToastManager::ShowKey("lb_not_enough_honor_point");
  else
    ShowPopupNotEnoughCurrency(!payment.Lacks(ECurrency::Coin));
}

bool CanExchange(int id, bool showNotices) {
  const Trade payment = PaymentFor(id);
  if (showNotices && !payment.CanMake()) ShowNotiNotResource(payment);
  return payment.CanMake();
}

std::optional<PackageList> ExChange(int id) {
  Trade trade = PaymentFor(id);
  for (const auto& reward : Offer(id).Reward.package.GetAvaiablePackages()) trade.Give(*ExchangeDuplicate(reward));
  if (!trade.Require(!IsSoldOut(id)).Then([id] { SetCountExchanged(id, 1); }).Make()) return {};
  return trade.Given();
}

}  // namespace DataExchangeShopPVP

}  // namespace ZD
