/*
 * Shows one row of the exchange as a cell and trades it when its button is pressed. FillList
 * copies a model cell for each row, and Init ties the copy to its row, draws costs and reward and
 * listens for changes of money and event items. Each such message runs Refresh, which asks the
 * ledger again instead of keeping a state in the cell.
 */
#include "game/events/season/ui/element_exchange_rewards.h"

#include "engine/core/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/captains/captain_feature.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/ui/ui_info_captain_character.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/exchange_costs.h"
#include "game/events/season/messages.h"
#include "game/profile/messages.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<ElementExchangeRewards> registered;

void ElementExchangeRewards::Fields(engine::FieldList& f) {
  f("itemsRequire", itemsRequire)("lbItemRequire", lbItemRequire)("itemRewards", itemRewards)("lbName", lbName);
  f("note", note)("btnExchange", btnExchange)("btnMaxExchange", btnMaxExchange)("lbExchangeCounter", lbExchangeCounter);
  f("OnExchangeRewards", &ElementExchangeRewards::OnExchangeRewards);
}

void ElementExchangeRewards::FillList(engine::Object& list, const ElementExchangeRewards& original) {
  for (const DatExchangeReward& row : GetDataEventGenerality().dataExchangeRewards) {
    engine::Object& cell = list.world.Copy(original.object, &list);
    cell.SetName(engine::Format("Row{0}", row.index));
    cell.Need<ElementExchangeRewards>().Init(row);
  }
}

void ElementExchangeRewards::Init(const DatExchangeReward& row) {
  // Only the address is kept, so the row must outlive the cell.
  cachedData = &row;
  if (const auto reward = row.GetRewardsExchange()) {
    itemRewards->Init(*reward);
    ShowNote(*reward);
  }
  lbName->SetText(itemRewards->GetName());
  const PackageList costs = row.GetPackageRequire();
  for (size_t i = 0; i < costs.size(); ++i) {
    // A cost's place is shown by its parent, and only as many are switched on as the row has
    // costs. A row with more costs than the cell has places makes at() throw.
    itemsRequire.at(i)->object.Parent()->SetActive(true);
    itemsRequire.at(i)->Init(*costs[i]);
    itemsRequire.at(i)->DisableTextDes();
  }
  Messages::Cash.Listen(this, &ElementExchangeRewards::Refresh);
  Messages::Coin.Listen(this, &ElementExchangeRewards::Refresh);
  Messages::EVENT_ADD_ITEM_EVENT.Listen(this, &ElementExchangeRewards::Refresh);
  Refresh();
}

// Pieces bring no captain, but stand beside one who is for sale.
void ElementExchangeRewards::ShowNote(const BasePackage& reward) {
  const auto* pieces = dynamic_cast<const CaptainPiecePackage*>(&reward);
  if (!pieces || pieces->isRandom || CaptainInventory::Current().HasCaptain(pieces->typePiece)) return;
  note->SetActive(true);
  auto& rect = object.Need<engine::Rect>();
  // The cell grows by the note's height, so this may run only once for a cell; a second call would
  // add the height again.
  rect.SetHeight(rect.Height() + note->Need<engine::Rect>().Height());
}

void ElementExchangeRewards::Refresh() {
  const ExchangeLedger& ledger = Season().ledger;
  const PackageList costs = cachedData->GetPackageRequire();
  for (size_t i = 0; i < costs.size(); ++i)
    lbItemRequire.at(i)->SetMarkup(LoadPackage::ConvertStringCompareRequirePackage(costs[i].get()));
  const EClaimState state = ledger.GetStateExchangeRewards(*cachedData);
  btnExchange->object.SetActive(state != EClaimState::Claimed);
  // Grey is only a look: the button still takes a press, which then tells what is lacking.
  btnExchange->look = state == EClaimState::Avaiable ? engine::ELook::Normal : engine::ELook::Grey;
  btnMaxExchange->SetActive(state == EClaimState::Claimed);
  lbExchangeCounter->SetKey("lb_event_traded", ledger.GetCounterExchange(*cachedData), cachedData->counterExchage);
}

void ElementExchangeRewards::OnExchangeRewards() {
  if (const auto lacking = LoadPackage::GetPackageRequireNotEnoughExchange(cachedData->GetPackageRequire()))
    return LoadPackage::HandleUI_NotEnoughItemRequire(lacking.get());
  // The ledger doesn't check whether captains are open, so this must come before the trade, or the
  // costs would be paid. A player who lacks the costs as well hears of those first.
  if (itemRewards->Reward()->Kind() == EPackage::Captain && !IsCaptainFeatureOpen()) return OfferWayToCaptains();
  const PackageList given = Season().ledger.ExchangeRewards(*cachedData);
  // The ledger checks everything again and may answer with nothing, as when the exchange has
  // closed meanwhile; then no window opens.
  if (given.size() == 1) Utils::GetUIReceiveBasePackage(given.front().get());
  if (given.size() > 1) Utils::ShowRewardBasePackage(given);
}

}  // namespace ZD
