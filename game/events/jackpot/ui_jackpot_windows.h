// What the slot machine's window leads to.
#pragma once

#include "game/events/small_games/token_shop.h"

namespace ZD {

struct DataLeaderBoardJackpot;

class UIShopChipJP : public TokenShop {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;

 private:
  void PurchaseByCash();
  void UpdateCashOffer();
};

// The largest pots that were won.
class UILeaderBoardJackpot : public UIBase {
 public:
  void Show(const DataLeaderBoardJackpot& winners);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> _prefabItemLeaderBoardJP, _parentContentRanking, nobody;
};

}  // namespace ZD
