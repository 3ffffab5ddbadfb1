#include "game/core/game_manager.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "game/battle/item_game_manager.h"
#include "game/core/clock/timer_system.h"
#include "game/core/notification_manager.h"
#include "game/core/saved.h"
#include "game/core/server_session.h"
#include "game/core/utils/constant.h"
#include "game/data/config/remote_config.h"
#include "game/data/data_system.h"
#include "game/events/season/event_generaity_context.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/home/ui_home_manager.h"
#include "game/online/pembrin_io.h"
#include "game/online/waiting_canvas_network.h"
#include "game/profile/player.h"
#include "game/pvp/match/battle/pvp_mode.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/services/ads/ads_manager.h"
#include "game/services/analytics/firebase_manager.h"
#include "game/services/ui_popup_gdpr.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/loading/ui_fading_scene.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Store;
using engine::World;

static const engine::Registered<GameManager> registered;

static constexpr int SLOW_MB = 3100;
static const Saved<bool> SELECT_HUMAN("PREF_SELECT_HUMAN");
static constexpr const char* ESCORT = "INFO_ESCORT";  // the record of that mode, as JSON

bool IsMode(EModeGamePlay mode) { return GameManager::Instance && GameManager::Instance->CurrentModeGameplay == mode; }

void GameManager::Fields(engine::FieldList& f) {
  f("uIFading", uIFading)("canvasLoadingNetwork", canvasLoadingNetwork)("colorRarity", colorRarity);
}

void GameManager::OnCreated() {
  Instance = this;
  World::Current().Keep(object);
  IsDeviceSlow = engine::Service<engine::Device>().MemoryMb() < SLOW_MB;
}

engine::Routine GameManager::Init() {
  co_await DataSystem::InitData();
  Player::Instance->InitData();
  InitLocalization();
  co_await engine::NextFrame();  // with which the remote values can be read
  isActiveMailFirebase = IsTesterVarlok() || PembrinRemoteConfig::GetBoolConfig("active_mail", true);
  TimerSystem::Instance->Init();
  IAPManager::Current().Start();
  Run(WaitOpenPolicy());
  PembrinIO::Init();
  isInitAllData = true;
}

engine::Routine GameManager::WaitOpenPolicy() {
  co_await engine::Until([] { return bool(UIHomeManager::Instance); });
  if (UIPopupGDPR::IsDue()) Open<UIPopupGDPR>();
}

void GameManager::OnStarted() {
  FirebaseManager::Current().Start();
  AdsManager::Current().Start();
  NotificationManager::Init();
  engine::RunApart(Init());
}

// An opponent who has been found learns at once that this player is gone.
void GameManager::OnQuit() { PVPManager::Instance().Room().LeaveRoom(false, true); }

void GameManager::ReloadData() { engine::RunApart(ReloadAll()); }

// Up to the change of scene in one step: what the player does before it or after it goes by one save.
engine::Routine GameManager::ReloadAll() {
  Player::Instance->InitData();
  TimerSystem& clock = *TimerSystem::Instance;
  clock.ReloadTimeServer();
  clock.ReloadData();
  clock.ReloadDataServer();
  EventSynDataSuccess.Raise();
  ServerSession::Current().IsLoadDataSuccess = true;
  Season().LoadData();  // which trusts no save before
  clock.testTimeServer = IsTesterVarlok() && Store::Current().GetBool("Test_Time_Varlok");

  const bool inTutorial = World::Current().SceneName() == Constant::SCENE_TUTORIAL;
  const bool isStarting = World::Current().SceneName() == Constant::SCENE_LOADING;  // which goes on by itself
  if (!isStarting && (!inTutorial || Store::Current().GetInt("pref_user_tutorial") != 0)) {
    TutorialController::Current().ReloadTutorials();
    // Nobody races from home, or waits for a rival there. One who has been found is met all the same.
    if (PVPManager::Instance().StateMachine().CurrentState() != PVPSate::PREPARE) PVPMode::GiveUp();
    co_await World::Current().LoadScene(Constant::SCENE_HOME);
    engine::SetTimeScale(1);
  }
  WaitingCanvasNetwork::Hide();
  FirebaseManager::SetFirstInstallVersion();
  isInitAllData = true;
}

void GameManager::ActivePanelLoadingNetwork(bool active) {
  canvasLoadingNetwork->SetActive(active);
  IsSendingRequest = active;
}

void GameManager::ActiveAllowBack(bool isActive) {
  if (UIManager* manager = UIManager::Current()) manager->allowBackKey = isActive;
}

// Testers can give themselves things, so nothing on the device stands in for the role.
bool GameManager::IsTesterVarlok() {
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

void GameManager::ExcuteItemSupportBattle() {
  for (EItem item : std::exchange(lstItemSupportBattle, {})) ItemGameManager::ExcuteItem(item);
}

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
