#include "game/profile/player_currencies.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/profile/messages.h"

namespace ZD {

namespace {

// Where an amount is kept, and the news about it.
struct Kept {
  const char* key;
  const engine::Message<int>& message;
  int absent = 0;

  int Get() const { return engine::Store::Current().GetInt(key, absent); }
  void Set(int value) const { engine::Store::Current().Set(key, value); }
  void Tell(int value) const { message.Send(value); }
  void SetAndTell(int value) const {
    Set(value);
    Tell(value);
  }
  // The new amount, between nothing and what fits.
  int Sum(int change) const { return static_cast<int>(std::clamp<int64_t>(int64_t{Get()} + change, 0, INT32_MAX)); }
};

constexpr Kept COIN{"PREF_USER_INFO_COIN", Messages::Coin}, CASH{"PREF_USER_INFO_CASH", Messages::Cash},
    TITANIUM{"PREF_USER_INFO_TITANIUM", Messages::RareMaterial},
    GOLDEN_KEY{"PREF_USER_INFO_GOLDEN_KEY", Messages::Golden_Key},
    SILVER_KEY{"PREF_USER_INFO_SILVER_KEY", Messages::Sliver_Key}, GAS{"PREF_USER_INFO_GAS", Messages::Gas},
    DICE{"PREF_NUMBER_OF_DICE", Messages::Dice}, CHIP_JP{"chipjp", Messages::EVENT_ADD_CHIP},
    GLORY_CHEST{"glory_chest", Messages::EVENT_ADD_GLORY_CHEST},
    VIP_GLORY_CHEST{"vip_glory_chest", Messages::EVENT_ADD_VIP_GLORY_CHEST},
    TICKET_WB{"ticket_wb", Messages::EVENT_CHANGE_TICKET_WB, 3}, RUBIK{"rubikWB", Messages::EVENT_CHANGE_RUBIK_WB};

void Change(const Kept& kept, UserResources& count, int change, bool tell = true) {
  const int sum = kept.Sum(change);
  count.SetQuantity(sum);
  kept.Set(sum);
  if (tell) kept.Tell(sum);
}

}  // namespace

void PlayerResources::Init() {
  GoldenKey.SetQuantity(GOLDEN_KEY.Get());
  SilverKey.SetQuantity(SILVER_KEY.Get());
  Coin.SetQuantity(COIN.Get());
  Cash.SetQuantity(CASH.Get());
  TitaniumMaterails.SetQuantity(TITANIUM.Get());
  Gas.SetQuantity(GAS.Get());
}

int PlayerCurrencies::Coin() const { return COIN.Get(); }
void PlayerCurrencies::AddCoin(int coinBonus, PlacementLog placement) {
  Change(COIN, playerResources.Coin, coinBonus, !IsHideUpdateUICoinNow);
  IsHideUpdateUICoinNow = false;
}
int PlayerCurrencies::Cash() const { return CASH.Get(); }
void PlayerCurrencies::AddCash(int cashBonus, PlacementLog placement) {
  Change(CASH, playerResources.Cash, cashBonus, !IsHideUpdateUICashNow);
  IsHideUpdateUICashNow = false;
}
int PlayerCurrencies::TitaniumMaterial() const { return TITANIUM.Get(); }
void PlayerCurrencies::AddTitaniumMaterial(int titaniumBonus, PlacementLog placement) {
  Change(TITANIUM, playerResources.TitaniumMaterails, titaniumBonus);
}
int PlayerCurrencies::GoldenKey() const { return GOLDEN_KEY.Get(); }
void PlayerCurrencies::AddGoldenKey(int goldenKeyBonus, PlacementLog placement) {
  Change(GOLDEN_KEY, playerResources.GoldenKey, goldenKeyBonus);
}
int PlayerCurrencies::SliverKey() const { return SILVER_KEY.Get(); }
void PlayerCurrencies::AddSliverKey(int sliverKeyBonus, PlacementLog placement) {
  Change(SILVER_KEY, playerResources.SilverKey, sliverKeyBonus);
}
int PlayerCurrencies::Gas() const { return GAS.Get(); }
void PlayerCurrencies::SetGas(int value) {
  value = std::max(0, value);
  playerResources.Gas.SetQuantity(value);
  GAS.SetAndTell(value);
}

void PlayerCurrencies::UpdateUICoinNow() const { COIN.Tell(Coin()); }
void PlayerCurrencies::UpdateUICashNow() const { CASH.Tell(Cash()); }

int PlayerCurrencies::Dice() const { return DICE.Get(); }
void PlayerCurrencies::SetDice(int value) { DICE.SetAndTell(value); }
int PlayerCurrencies::ChipJP() const { return CHIP_JP.Get(); }
void PlayerCurrencies::SetChipJP(int value) { CHIP_JP.SetAndTell(value); }
int PlayerCurrencies::Glory_Chest() const { return GLORY_CHEST.Get(); }
void PlayerCurrencies::SetGlory_Chest(int value) { GLORY_CHEST.SetAndTell(value); }
int PlayerCurrencies::Vip_Glory_Chest() const { return VIP_GLORY_CHEST.Get(); }
void PlayerCurrencies::SetVip_Glory_Chest(int value) { VIP_GLORY_CHEST.SetAndTell(value); }
int PlayerCurrencies::TicketWB() const { return std::max(0, TICKET_WB.Get()); }
void PlayerCurrencies::SetTicketWB(int value) { TICKET_WB.SetAndTell(value); }
int PlayerCurrencies::RubikChest() const { return RUBIK.Get(); }
void PlayerCurrencies::SetRubikChest(int value) { RUBIK.SetAndTell(value); }

}  // namespace ZD
