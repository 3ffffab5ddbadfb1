// The player's profile while the game runs. Nobody uses it before IsInitialzed. Each of its concerns has a type of its
// own, from which it gets its operations.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/observable.h"
#include "game/core/sole.h"
#include "game/data/ids/difficulty.h"
#include "game/profile/inventory/coin_bonus.h"
#include "game/profile/messages.h"
#include "game/profile/player_currencies.h"
#include "game/profile/player_equipment.h"
#include "game/profile/player_level.h"
#include "game/profile/profile_part.h"
#include "game/profile/talent_service.h"

namespace ZD {

class Player : public engine::Component, public PlayerCurrencies, public PlayerLevel, public PlayerEquipment {
 public:
  static inline Sole<Player> Instance;

  // Loads everything from the store, anew with each call: after the start and after a cloud save came down. In one
  // step, so that nothing can be given, claimed or bought between two saves.
  void InitData();
  bool IsInitialzed() const { return isInitialzed; }
  void SaveData();

  // As it is shown: the player's own, the server's or a guest's, cut to 20 letters.
  std::string GetPlayerName() const;

  // The level of the campaign that is chosen, and how far the player has come: the highest zone, and the levels done in
  // it. Zones and levels count from 1.
  engine::Observable<int> CurrentZone = 1, CurrentLevel = 1, MaxUnlockedZone = 1, MaxUnlockedLevel = 0;
  EModeCampaign CurrentMode = EModeCampaign::EASY;
  void SelectZone(int zone) { CurrentZone = zone; }
  void SelectLevel(int level) { CurrentLevel = level; }
  void SelectMode(EModeCampaign mode) { CurrentMode = mode; }
  void SelectNewest();   // the furthest level that is open
  void CompleteLevel();  // after a won battle: goes on to the next one

  ScrollInventory scrollInventory{"PREF_USER_INFO_BLUEPRINT", Messages::Add_Scroll};  // blueprints
  VehicleFragmentInventory fragmentInventory{"PREF_USER_INFO_VEHICLE_FRAGMENT", Messages::Add_Fragment};
  ItemInventory itemInventory{"PREF_USER_INFO_ITEMS", Messages::Add_NewItem};
  ItemEventGeneralityInventory itemEventGeneralityInventory{"PREF_EVENT_ITEM_KEY", Messages::EVENT_CHECK_NOTIFY};
  CoinBonusCampaignInventory coinBonusCampaign;
  TalentService talents;

  int ScrollQuanity(EScroll scroll) const { return scrollInventory.GetQuantity(scroll); }
  void AddScroll(EScroll scroll, int quantity, PlacementLog) { scrollInventory.AddQuantity(scroll, quantity); }
  int VehicleFragmentQuanity(EVehicleId id) const { return fragmentInventory.GetQuantity(id); }
  void AddVehicleFragment(EVehicleId id, int quantity) { fragmentInventory.AddQuantity(id, quantity); }
  int GetQuantityItem(EItem item) const { return itemInventory.GetQuantity(item); }
  // A revival item that is used in a battle counts there, and from the second revival on takes three.
  void AddItem(EItem item, int quantity, PlacementLog placement);
  void ResetDataEvent(EItemEventGenerality item) { itemEventGeneralityInventory.ResetItemNewSeason(item); }
  void AddTalent(ETalentType type, int level) { talents.AddTalent(type, level); }

  // For analytics: of the chosen level of the campaign.
  void LogEventLevelPlay() const;
  void LogEventEndGame(bool isWin) const;
  void LogEventUnlockLevel() const;

  // A part of the profile that a higher folder owns, loaded now if its turn hasn't come yet. Each load of the profile
  // makes it anew: don't keep it.
  template <class T>
  T& Part() {
    return static_cast<T&>(parts.Get(typeid(T)));
  }

  void OnCreated() override { Instance = this; }
  void OnPause(bool paused) override;
  void OnFocus(bool focused) override;
  void OnQuit() override;

 private:
  void LoadCampaign();

  ProfileParts parts;
  bool isInitialzed = false;
};

}  // namespace ZD
