#include "game/profile/player.h"

#include <algorithm>
#include <vector>

#include "engine/core/utf8.h"
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_taker.h"
#include "game/profile/user_info.h"

namespace ZD {

static const engine::Registered<Player> registered;

static constexpr const char* EXISTS = "pref_user_info";

void Player::WriteFirstProfile() {
  engine::Store& store = engine::Store::Current();
  store.Set("PREF_USER_DEVICE_ID", engine::Service<engine::Device>().Id());
  store.Set("PREF_USER_INFO_GAS", GameConfigManager::DEFAULT_MAX_GAS);
  store.Set("1st_version", std::to_string(GameConfigManager::VERSION_CODE));
  store.Set(EXISTS, true);
}

engine::Routine Player::InitData() {
  isInitialzed = false;
  if (!engine::Store::Current().Has(EXISTS)) WriteFirstProfile();
  playerResources.Init();
  LoadLevel();
  for (CountList* counts : std::initializer_list<CountList*>{&scrollInventory, &fragmentInventory, &itemInventory,
                                                             &itemEventGeneralityInventory, &coinBonusCampaign})
    counts->Load();
  talents.Load();
  MaxUnlockedZone = std::min(UserInfo::GetMaxZone(), GameConfigManager::MAX_ZONE);
  MaxUnlockedLevel = UserInfo::GetMaxLevel();
  CurrentZone = MaxUnlockedZone.Get();
  CurrentLevel = std::min(MaxUnlockedLevel + 1, GameConfigManager::MAX_LEVEL_ZONE);
  co_await engine::NextFrame();
  LoadEquipment();
  co_await engine::NextFrame();
  co_await parts.Load();
  UpdateTotalPlayerStat();
  isInitialzed = true;
  GiveKeptRewards();
}

void Player::SaveData() {
  if (!isInitialzed) return;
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
  return letters.size() > 20 ? name.substr(0, letters[17]) + "..." : name;
}

void Player::CompleteLevel() {
  if (CurrentLevel >= GameConfigManager::MAX_LEVEL_ZONE) {
    if (CurrentZone < GameConfigManager::MAX_ZONE) {
      if (MaxUnlockedZone < CurrentZone + 1) {
        MaxUnlockedZone = CurrentZone + 1;
        MaxUnlockedLevel = 0;
      }
      CurrentZone = CurrentZone + 1;
      CurrentLevel = 1;
    }
  } else {
    if (MaxUnlockedZone == CurrentZone && MaxUnlockedLevel < CurrentLevel) MaxUnlockedLevel = CurrentLevel.Get();
    CurrentLevel = CurrentLevel + 1;
  }
  if (UserInfo::GetMaxZone() > GameConfigManager::MAX_ZONE) return;  // what a later version has unlocked stays
  UserInfo::SaveMaxLevel(MaxUnlockedLevel);
  UserInfo::SaveMaxZone(MaxUnlockedZone);
}

}  // namespace ZD
