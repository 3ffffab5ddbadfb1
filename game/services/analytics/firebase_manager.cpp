/*
 * Brings up analytics, remote configuration and crash reports in the background. Start asks the
 * analytics service whether it is available and sets a timer against the answer; whichever comes
 * first settles firebaseReady. A routine waits for that, initialises only on Done, and a second
 * later reads the instance id. After an error firebaseInitialized stays false and the id stays
 * "unknown".
 */
#include "game/services/analytics/firebase_manager.h"

#include "engine/device/analytics.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "engine/time/date.h"
#include "engine/time/timer.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/core/server_session.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/pembrin_config.h"
#include "game/data/config/remote_config.h"
#include "game/profile/user_info.h"
#include "game/services/analytics/analytics.h"
#include "game/services/analytics/appsflyer_filter.h"

namespace ZD {

using engine::Service;
using engine::Store;

static const Saved<std::string> FIRST_VERSION("1st_version");
static constexpr double PATIENCE = 5;  // seconds

// As it is stored; the first one who asks stores this one.
static std::string FirstInstallVersion() {
  if (FIRST_VERSION.Get().empty()) FIRST_VERSION.Set(std::to_string(GameConfigManager::VERSION_CODE));
  return FIRST_VERSION.Get();
}

// Counts from 1, so 1 January is 1 and 1 February is 32.
static int DayOfYear() {
  const engine::Date now = engine::LocalNow();
  return (now - engine::Date(now.Year(), 1, 1)).Days() + 1;
}

// The second record is read only where the first is absent. A record that can't be read gives day
// 1.
static int LoginDay() {
  const bool isNew = Store::Current().Has(Analytics::LOGIN_RECORD);
  return Analytics::LoginDay(isNew ? Analytics::LOGIN_RECORD : "PREF_DAILY_LOGIN_INFO").value_or(1);
}

FirebaseManager& FirebaseManager::Current() { return engine::World::Current().Part<FirebaseManager>(); }

void FirebaseManager::Start() {
  Saved<bool>("isFirstOpen").Set(true);
  // Called for its side effect: a first run stores its version here, even if analytics never
  // starts.
  FirstInstallVersion();
  Analytics::CountSessionStart();
  // Only the first call counts. A reply after 3 seconds makes the timer's call at 5 do nothing,
  // while a reply after 6 finds Error already set.
  const auto decide = [this](bool isAvailable) {
    if (firebaseReady != VerifyFirebase::Verifying) return;
    firebaseReady = isAvailable ? VerifyFirebase::Done : VerifyFirebase::Error;
  };
  Service<engine::Analytics>().Check({this, decide});
  engine::After(engine::RealSeconds(PATIENCE), {this, [decide] { decide(false); }});
  engine::RunApart(InitFirebase());
}

engine::Routine FirebaseManager::InitFirebase() {
  co_await engine::Until([this] { return firebaseReady != VerifyFirebase::Verifying; });
  if (firebaseReady != VerifyFirebase::Done) co_return;
  // A failure here must not leave the routine; it only lowers the flag, so the id below isn't
  // asked for.
  try {
    InitializeFirebase();
  } catch (...) {
    engine::LogException("the start of analytics");
    firebaseInitialized = false;
  }
  co_await engine::RealSeconds(1);
  if (firebaseInitialized) firebaseID = Service<engine::Analytics>().InstanceId();
}

void FirebaseManager::InitializeFirebase() {
  // Raised before the steps below, which already send user properties. InitFirebase lowers it
  // again if one of them throws.
  firebaseInitialized = true;
  PembrinRemoteConfig::RemoteConfigFirebaseInit();
  Analytics::SetUserProperty("last_login", std::to_string(DayOfYear()));
  Analytics::SetUserProperty("app_version", PembrinConfig::VersionName);
  SetFirstInstallVersion();
  PembrinRemoteConfig::FetchData(GameManager::IsTesterVarlok());
  Analytics::SetUserProperty("login_day", std::to_string(LoginDay()));
  Service<engine::CrashReports>().SetUserId(UserInfo::GetUserId());
  Analytics::LogNonFatals(UserInfo::GetUserId());
}

// Does nothing before the login, so it has to be called again once the player is logged in.
void FirebaseManager::SetFirstInstallVersion() {
  if (ServerSession::Current().IsLogined) Analytics::SetUserProperty("first_install_version", FirstInstallVersion());
}

}  // namespace ZD
