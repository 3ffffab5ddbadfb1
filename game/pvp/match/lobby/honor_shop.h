// The honour shop: what it offers, and how often each has been bought in this season.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

struct DataItemShopPVP {
  Package package;   // of a price, only its kind counts
  int quantity = 0;  // to pay; of a reward, to show

  std::shared_ptr<BasePackage> First() const { return package.GetAvaiablePackages().at(0); }
  void Fields(engine::FieldList& f);
};

struct DataElementShopPVP {
  int Index = 0;
  std::vector<DataItemShopPVP> ListResources;  // honour points, then coins or cash
  DataItemShopPVP Reward;
  int CountExchange = 0;  // in a season
  void Fields(engine::FieldList& f);
};

struct DataShopPVP {
  std::vector<DataElementShopPVP> ListElement;  // an offer's id is its place here
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataShopPVP> dataShopPVP;
}

namespace DataExchangeShopPVP {

const std::vector<DataElementShopPVP>& DataShop();
int GetCountExchanged(int id);
void SetCountExchanged(int id, int more);
void ResetShop();
void OpenSeason(int season);  // resets it when that has changed, also for who sat the last one out

int GetHonorPointRequire(int id);
int GetCoinRequire(int id);
int GetCashRequire(int id);

std::shared_ptr<BasePackage> RewardOf(int id);  // pieces, in place of a captain who has joined
bool IsSoldOut(int id);                         // never a captain who has yet to join
bool CanExchange(int id, bool showNotices);     // the player has its price
std::optional<PackageList> ExChange(int id);    // what was given

}  // namespace DataExchangeShopPVP

}  // namespace ZD
