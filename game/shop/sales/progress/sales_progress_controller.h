// Offers that come between campaign battles and last an hour. What is drawn grows with the player's zone.
#pragma once

#include <string>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/map.h"
#include "engine/render/picture.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class TypeSalesProgress { CASH, COIN, PACK };

struct DataElementSalesProgress {
  TypeSalesProgress typeSalesProgress = TypeSalesProgress::CASH;
  std::string ProductId, Des;
  engine::Asset<engine::Picture> Sprite;
  void Fields(engine::FieldList& f);
};

struct DataSalesProgress {
  std::vector<DataElementSalesProgress> PackId_Group;            // all; saves hold places in it
  std::vector<int> PackId_Group1, PackId_Group2, PackId_Group3;  // places: from zone 1, 6 and 11 on
  std::vector<engine::Asset<engine::Picture>> Icon;              // by type
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataSalesProgress> dataSalesProgress;
}

struct InfoPackSale {
  int IndexPack = 0;
  int64_t TimeRemain = 0;  // its end, in unix seconds
  bool IsPurchased = false;

  const DataElementSalesProgress& GetPack() const { return Tables::dataSalesProgress->PackId_Group.at(IndexPack); }
  double SecondsLeft() const;
  void Fields(engine::FieldList& f);
};

class SalesProgressController : public TimedController {
 public:
  static constexpr int TIME_SHOW = 1;  // hours
  static constexpr int MAX_PACK_ACTIVE = 2;

  engine::Event<> OnReloadInfoSaleActive;

  static SalesProgressController& Current();
  void LoadData() override;
  void MinusTime(float /*seconds*/) override { RefressPackActive(); }

  const std::vector<InfoPackSale>& InfoPackSaleActive() const { return offers; }
  static void SetCanCheck(bool canCheck);  // a campaign battle allows one check
  void CheckShowPopupSale(bool isShowPopup);
  void MarkPurchased(const std::string& productId);  // also before any load
  void ShowSaleTest(int index);                      // for testers: that pack alone

 private:
  void ShowPopupSale(bool isShowPopup);
  void Add(int index);
  void RefressPackActive();

  std::vector<InfoPackSale> offers;
  bool isLoadData = false;
};

}  // namespace ZD
