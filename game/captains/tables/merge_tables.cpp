/*
 * Looks up merge recipes and the worth of second copies by walking the rows. There is no index and
 * so no Init; each call searches again, and a change to the rows shows at once. Recipes are
 * searched from the front, exchanges from the back.
 */
#include "game/captains/tables/merge_tables.h"

#include <algorithm>

namespace ZD {

Table<DataCaptainMerge> Tables::dataMergeCaptain("Captain/dataMergeCaptain");
Table<CaptainExchangePiece> Tables::dataCapExchange("Captain/dataCapExchange");

void CaptainMergeElement::Fields(engine::FieldList& f) {
  f("eCaptain", eCaptain);
  f("eCaptainNeed1", eCaptainNeed1)("eRankCaptainNeed1", eRankCaptainNeed1);
  f("levelCaptainNeed1", levelCaptainNeed1)("levelSkillCaptainNeed1", levelSkillCaptainNeed1);
  f("eCaptainNeed2", eCaptainNeed2)("eRankCaptainNeed2", eRankCaptainNeed2);
  f("levelCaptainNeed2", levelCaptainNeed2)("levelSkillCaptainNeed2", levelSkillCaptainNeed2);
  f("PieceNeed", PieceNeed)("ADNNeed", ADNNeed);
}
void DataCaptainMerge::Fields(engine::FieldList& f) { f("lstCaptainMerge", lstCaptainMerge)("IconADN", IconADN); }

const CaptainMergeElement* DataCaptainMerge::GetMergeCapInfo(ECaptain captain) const {
  // Should a captain have two recipes, the first one counts. The pointer leads into the table's
  // own vector.
  const auto recipe = std::ranges::find(lstCaptainMerge, captain, &CaptainMergeElement::eCaptain);
  return recipe == lstCaptainMerge.end() ? nullptr : &*recipe;
}

void ExchangeCap::Fields(engine::FieldList& f) { f("ECap", ECap)("QuantityPiece", QuantityPiece); }
void ExchangeCapSkin::Fields(engine::FieldList& f) { f("ECap", ECap)("ECurrency", ECurrency)("Quantity", Quantity); }
void CaptainExchangePiece::Fields(engine::FieldList& f) { f("DataCap", DataCap)("DataCapSkin", DataCapSkin); }

int CaptainExchangePiece::Quantity(ECaptain captain) const {
  // With rows of 10 and later 20 pieces for the same captain, the search from the back meets the
  // 20 first.
  const auto row = std::ranges::find(DataCap.rbegin(), DataCap.rend(), captain, &ExchangeCap::ECap);
  return row == DataCap.rend() ? 0 : row->QuantityPiece;
}

// The currency is written only when a row is found. On 0 for want of a row it keeps what the
// caller had put in.
int CaptainExchangePiece::QuantitySkin(ECaptain captain, EMoney& currency) const {
  const auto row = std::ranges::find(DataCapSkin.rbegin(), DataCapSkin.rend(), captain, &ExchangeCapSkin::ECap);
  if (row == DataCapSkin.rend()) return 0;
  currency = row->ECurrency;
  return row->Quantity;
}

}  // namespace ZD
