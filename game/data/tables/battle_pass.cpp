/*
 * Ties the names in the battle pass table to members; the three purchase lists land in private
 * ones that GetListRewardPurchase chooses between.
 */
#include "game/data/tables/battle_pass.h"

namespace ZD {

Table<DataBattlePass> Tables::dataBattlePass("dataBattlePass");

void DataBattlePass::Fields(engine::FieldList& f) {
  f("ProductIdVip", ProductIdVip)("ProductId", ProductId)("PointBase", PointBase)("CashBase", CashBase);
  f("ListRewardFree", ListRewardFree)("ListRewardPurchase", purchase)("ListRewardPurchaseVip1", purchaseVip1);
  f("ListRewardPurchaseVip2", purchaseVip2);
}

}  // namespace ZD
