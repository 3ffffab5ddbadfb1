/*
 * Holds the state that outlasts a single scene, such as the chosen mode, the items for the next
 * battle and the cover shown during requests, and answers questions about the player's role. The
 * single instance is set on creation, and its object is then kept by the world. Choices that must
 * survive a restart go to the store instead of the members.
 */
#include "game/core/game_manager.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "game/core/saved.h"
#include "game/core/server_session.h"
#include "game/core/ui_fading_scene.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Store;
using engine::World;

static const engine::Registered<GameManager> registered;

// In megabytes, and exclusive: a device with 3099 is slow, one with 3100 is not.
static constexpr int SLOW_MB = 3100;
static const Saved<bool> SELECT_HUMAN("PREF_SELECT_HUMAN");
static constexpr const char* ESCORT = "INFO_ESCORT";  // the record of that mode, as JSON

// May be asked before the manager exists, and then says no to every mode, NONE included.
bool IsMode(EModeGamePlay mode) { return GameManager::Instance && GameManager::Instance->CurrentModeGameplay == mode; }

void GameManager::Fields(engine::FieldList& f) {
  f("uIFading", uIFading)("canvasLoadingNetwork", canvasLoadingNetwork)("colorRarity", colorRarity);
}

void GameManager::OnCreated() {
  Instance = this;
  World::Current().Keep(object);
  IsDeviceSlow = engine::Service<engine::Device>().MemoryMb() < SLOW_MB;
}

// Cover and flag change together, as the flag also holds the back key. Calls aren't counted: a
// single false ends it, however many times true came before.
void GameManager::ActivePanelLoadingNetwork(bool active) {
  canvasLoadingNetwork->SetActive(active);
  IsSendingRequest = active;
}

void GameManager::ActiveAllowBack(bool isActive) {
  if (UIManager* manager = UIManager::Current()) manager->allowBackKey = isActive;
}

// Testers can give themselves things, so nothing on the device stands in for the role.
bool GameManager::IsTesterVarlok() {
  // Empty until a role is known, and an empty optional equals none of the three, so the answer is
  // then no.
  const std::optional<EUserRole>& role = ServerSession::Current().UserRole;
  return role == EUserRole::Tester || role == EUserRole::Manager || role == EUserRole::Admin;
}

void GameManager::OpenCanvasCheat() { WindowType::Find("CheatPanel")->opener(); }

bool GameManager::IsHumanSelect() { return SELECT_HUMAN.Get(); }
void GameManager::SetHumanSelect(bool human) { SELECT_HUMAN.Set(human); }

bool GameManager::HasItemSupportBattle(EItem item) const { return std::ranges::count(lstItemSupportBattle, item) > 0; }

void GameManager::AddItemSupportBattle(EItem item) {
  if (!HasItemSupportBattle(item)) lstItemSupportBattle.push_back(item);
}

// Changes only the points and writes the rest of the record back as it was. Without a record
// nothing is created, and one that isn't a JSON object stays untouched.
void GameManager::ClearDataWhenBanned() {
  const std::string saved = Store::Current().GetText(ESCORT);
  if (saved.empty()) return;
  engine::Data record;
  if (!engine::ParseJson(saved, record) || !record.IsObject())
    return engine::LogWarning("the escort's record can't be read, and keeps its points");
  record.Set("alliesPoint", 0);
  Store::Current().Set(ESCORT, engine::ToJson(record));
}

}  // namespace ZD
