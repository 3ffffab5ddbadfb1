#include "engine/core/world.h"
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/notification_manager.h"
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
#include "game/ui/window.h"

namespace ZD {

using engine::Store;
using engine::World;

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

}  // namespace ZD
