/*
 * Loads the profile from the store, saves it when the game is paused, loses focus or quits, and
 * moves the campaign on after a won level. InitData sets the order: first values, then the
 * loaders, then the first save and the kept rewards. The flag isInitialzed ties loading and saving
 * together, as SaveData does nothing while it is false.
 */
#include "game/profile/player.h"

#include <algorithm>
#include <vector>

#include "engine/core/utf8.h"
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/item_game_manager.h"
#include "game/core/saved.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_taker.h"
#include "game/profile/reports.h"
#include "game/profile/user_info.h"

namespace ZD {

static const engine::Registered<Player> registered;

// What a new save begins with. Should only its mark be lost, all that it holds stays.
static void WriteFirstProfile() {
  const Saved<bool> mark("pref_user_info");
  if (mark.Exists()) return;
  mark.Set(true);
  // Writes only keys that are absent, so amounts already in the store survive.
  auto begin = [&store = engine::Store::Current()](const char* key, engine::Data value) {
    if (!store.Has(key)) store.Set(key, std::move(value));
  };
  begin("PREF_USER_DEVICE_ID", engine::Service<engine::Device>().Id());
  begin("1st_version", std::to_string(GameConfigManager::VERSION_CODE));
  begin("PREF_USER_INFO_GAS", GameConfigManager::DEFAULT_MAX_GAS);
  begin("PREF_USER_INFO_EXP", 0.f);
  for (const char* key : {"PREF_USER_LEVEL", "PREF_USER_INFO_MAX_ZONE"}) begin(key, 1);
  for (const char* key :
       {"PREF_USER_INFO_COIN", "PREF_USER_INFO_CASH", "PREF_USER_INFO_TITANIUM", "PREF_USER_INFO_GOLDEN_KEY",
        "PREF_USER_INFO_SILVER_KEY", "PREF_USER_INFO_MAX_LEVEL", "PREF_USER_INFO_HAD_START_CONVERSATION",
        "PREF_USER_INFO_HAD_END_CONVERSATION", "PREF_USER_INFO_HAD_BOSS_CONVERSATION"})
    begin(key, 0);
  begin("PREF_INFO_MAP_CAMPAIGN", "null");
}

void Player::InitData() {
  // Until loading is through, a pause or loss of focus must not write a half-loaded profile over
  // the stored one.
  isInitialzed = false;
  parts = {};  // of the save before: if this one can't be read, they must not be stored over it
  WriteFirstProfile();
  LoadCurrencies();
  LoadLevel();
  LoadCampaign();
  scrollInventory.Load();
  fragmentInventory.Load();
  itemInventory.Load();
  if (!itemEventGeneralityInventory.Load()) Reports::UnreadableEventItems();
  coinBonusCampaign.Load();
  talents.Load();
  LoadEquipment();
  parts.Load();
  UpdateTotalPlayerStat();
  // Has to be set before SaveData, which would otherwise return at once.
  isInitialzed = true;
  SaveData();
  GiveKeptRewards();
}

void Player::LoadCampaign() {
  // The store may hold progress beyond the zones and levels of this version; the game works with
  // the capped values.
  MaxUnlockedZone = std::min(UserInfo::GetMaxZone(), GameConfigManager::MAX_ZONE);
  MaxUnlockedLevel = std::min(UserInfo::GetMaxLevel(), GameConfigManager::MAX_LEVEL_ZONE);
  SelectNewest();
  CurrentMode = EModeCampaign::EASY;
}

void Player::SelectNewest() {
  SelectZone(MaxUnlockedZone);
  // MaxUnlockedLevel counts levels done, so the open one is the next: 0 done selects level 1. With
  // the whole zone done, its last level stays selected.
  SelectLevel(std::min(MaxUnlockedLevel + 1, GameConfigManager::MAX_LEVEL_ZONE));
}

// Currencies, the level and the campaign's progress are in the store already.
void Player::SaveData() {
  if (!isInitialzed) return;
  scrollInventory.Save();
  fragmentInventory.Save();
  itemInventory.Save();
  itemEventGeneralityInventory.Save();
  coinBonusCampaign.Save();
  talents.Save();
  SaveEquipment();
  parts.Save();
}

void Player::OnPause(bool paused) {
  if (paused) SaveData();
}
void Player::OnFocus(bool focused) {
  if (!focused) SaveData();
}
void Player::OnQuit() { SaveData(); }

std::string Player::GetPlayerName() const {
  std::string name = UserInfo::GetName();
  if (name.empty()) name = UserInfo::GetDisplayName();
  if (name.empty()) name = UserInfo::GetNameDefault();
  // Letters of other alphabets have several bytes: only the first of each counts.
  std::vector<size_t> letters;
  for (size_t i = 0; i < name.size(); ++i)
    if (engine::BeginsLetter(name[i])) letters.push_back(i);
  // Up to 20 letters are shown whole. Of 21 or more the first 17 stay, since letters[17] is the
  // byte where the 18th begins, and the three dots bring the length to 20. Cutting at such a byte
  // never splits a letter.
  return letters.size() > 20 ? name.substr(0, letters[17]) + "..." : name;
}

void Player::AddItem(EItem item, int quantity, PlacementLog placement) {
  if (item == EItem::Reviral && quantity < 0 && GameplayManager::Instance) {
    // In a battle the price replaces the quantity passed in. It is read before the counter goes
    // up, so this revival isn't yet counted in it.
    quantity = -ItemGameManager::RevivalPrice();
    ++GameplayManager::Instance->QuantityRevivalByItem;
  }
  const int before = GetQuantityItem(EItem::Reviral);
  itemInventory.AddQuantity(item, quantity);
  // The report uses the change in the stock itself, which can differ from the quantity asked for.
  if (const int change = GetQuantityItem(EItem::Reviral) - before) Reports::Revivals(before, change, placement);
}

void Player::CompleteLevel() {
  if (CurrentLevel >= GameConfigManager::MAX_LEVEL_ZONE) {
    if (CurrentZone < GameConfigManager::MAX_ZONE) {
      // Only a zone reached for the first time resets the progress. Finishing zone 3 anew when
      // zone 5 is open just selects zone 4, level 1.
      if (MaxUnlockedZone < CurrentZone + 1) {
        MaxUnlockedZone = CurrentZone + 1;
        MaxUnlockedLevel = 0;
      }
      CurrentZone = CurrentZone + 1;
      CurrentLevel = 1;
    }
  } else {
    // Replaying an earlier zone or a level already done moves the selection on but leaves the
    // progress alone.
    if (MaxUnlockedZone == CurrentZone && MaxUnlockedLevel < CurrentLevel) MaxUnlockedLevel = MaxUnlockedLevel + 1;
    CurrentLevel = CurrentLevel + 1;
  }
  LogEventUnlockLevel();
  if (UserInfo::GetMaxZone() > GameConfigManager::MAX_ZONE) return;  // what a later version has unlocked stays
  UserInfo::SaveMaxLevel(MaxUnlockedLevel);
  UserInfo::SaveMaxZone(MaxUnlockedZone);
}

}  // namespace ZD
