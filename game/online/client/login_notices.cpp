/*
 * Chooses what the player reads when a server refuses the game, and remembers a demanded or
 * recommended update between starts. Login errors pass through ShowLoginError, which hands bans on
 * to ProcessBan. ForceUpdate stores the refused version together with the identity of the server
 * that refused it, and CheckForceUpdate later compares both with the present ones. Closing a
 * dialog may lead on to LeaveForStore or ExitGame, whose effect depends on the model of the
 * device.
 */
#include "game/online/client/login_notices.h"

#include <algorithm>

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/language/language.h"
#include "engine/time/date.h"
#include "engine/time/routine.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/data/config/config_record.h"
#include "game/data/config/lever.h"
#include "game/data/config/pembrin_config.h"
#include "game/online/client/connection.h"
#include "game/online/cloud/device_key.h"
#include "game/online/pembrin_io.h"

namespace ZD {

using engine::Translate;

namespace {

// Compared for equality with the running version, so installing another one ends the demand
// without anything being cleared.
const Saved<int> FORCED_VERSION(DeviceKey("Ver_Force"), -1);
const Saved<std::string> FORCED_BY(DeviceKey("Ver_Force_Server"));  // another may still take this version
// Kept per recommended version through Of(version), so a later recommendation with a higher number
// is shown again.
const Saved<int> WAS_RECOMMENDED(DeviceKey("is_recommend_update"));
constexpr Lever<int> RECOMMENDED_VERSION{ESource::Service, "ver_recommend_update", -1};
constexpr Lever<std::string> MUST_NOT_QUIT{ESource::Service, "DeviceUnSupportQuitGame",
                                           R"({"IsAll":false,"Devices":["Motorola","vivo","realme","OPPO"]})"};
constexpr int LONGEST_LIMITED_BAN = 300;  // days

struct DataBan {
  std::optional<int64_t> LockUntil;  // milliseconds since 1970
  void Fields(engine::FieldList& f) { f("LockUntil", LockUntil); }
};

struct DeviceUnSupportQuitGame {
  bool IsAll = false;
  std::vector<std::string> Devices;  // parts of the names of models
  void Fields(engine::FieldList& f) { f("IsAll", IsAll)("Devices", Devices); }
};

bool MayQuit() {
  const auto listed = ConfigRecord<DeviceUnSupportQuitGame>(MUST_NOT_QUIT());
  const std::string model = engine::Service<engine::Device>().Model();
  // A listed name counts wherever it stands in the model, and case matters: "vivo Y1" contains
  // "vivo", so the game may not quit there.
  return !listed.IsAll &&
         std::ranges::none_of(listed.Devices, [&](auto& name) { return model.find(name) != name.npos; });
}

void ShowWarning(std::string_view text, MessageDialog::Action closed) {
  // Without a GameManager the warning is dropped, and `closed` is not run by this function.
  if (GameManager::Instance)
    GameManager::Instance->ShowDialog(Translate("title_warning"), text, TypeButtonPopup::Blue, std::move(closed));
}

void ShowPopupForceUpdate() { ShowWarning(Translate("lb_update_version"), PembrinIO::LeaveForStore); }

}  // namespace

void LoginNotices::ShowPopuprecommendUpdate() {
  GameManager::Instance->ShowDialog(Translate("title_warning"), Translate("lb_recommend_update"),
                                    PembrinIO::LeaveForStore, nullptr, {}, {}, TypeButtonPopup::Blue,
                                    TypeButtonPopup::Blue);
}

void LoginNotices::Warn(std::string_view text) { ShowWarning(text, nullptr); }

void LoginNotices::ShowLoginError(const PembrinError& error) {
  switch (error.Error) {
    case PembrinErrorCode::AccountBanned:
      // A ban that comes without a message is told as a network failure and doesn't reach
      // ProcessBan, so the save is left alone.
      return error.ErrorMessage.empty() ? Warn(Translate("lb_check_network")) : ProcessBan(error);
    case PembrinErrorCode::CheckInternet:
      return Warn(Translate("lb_check_network"));
    case PembrinErrorCode::UpdateRequire:
      return Warn("error Need Update Newer Version");
    default:
      return Warn(Translate("lb_serverdown"));
  }
}

void LoginNotices::ProcessBan(const PembrinError& ban) {
  DataBan data;
  // A ban whose end is missing or can't be read also clears the player's data; one with LockUntil
  // doesn't.
  if (!ReadMessage(ban.CustomData, data) || !data.LockUntil) {
    Warn(Translate("lb_banned"));
    return GameManager::ClearDataWhenBanned();
  }
  const engine::Date end = engine::Date::FromUnix(*data.LockUntil / 1000);
  // An end 10 days away is shown as a date, one 400 days away as a ban without end.
  const bool isLimited = (end - engine::UtcNow()).Days() <= LONGEST_LIMITED_BAN;
  Warn(isLimited ? Translate("lb_banned_limit", engine::DateText(engine::ToLocal(end))) : Translate("lb_banned"));
}

void LoginNotices::OnMultipleDevice() {
  ShowWarning(Translate("lb_cant_login_other_device"), [] { PembrinIO::ExitGame(); });
}

void LoginNotices::ForceUpdate() {
  // Stored before the dialog opens, so the demand outlasts a game that is closed without an
  // answer.
  FORCED_VERSION.Set(PembrinConfig::versionCode);
  FORCED_BY.Set(Connection::Current().Identity().value_or(""));
  ShowPopupForceUpdate();
}

// Whoever starts without a network is asked to update as well, until a server lets this version in.
static engine::Routine DemandUntilLogin() {
  ShowPopupForceUpdate();
  co_await engine::Until(PembrinIO::IsLogined);
  GameManager::Instance->HideDialog();
}

void PembrinIO::CheckForceUpdate() {
  const std::optional<std::string> server = Connection::Current().Identity();
  const bool isForced = FORCED_VERSION.Get() == PembrinConfig::versionCode && !IsLogined();
  // Without a server's identity nobody can tell whether this is the server that refused, so the
  // demand stands until a login succeeds.
  if (isForced && !server) return void(engine::RunApart(DemandUntilLogin()));
  // A server other than the one that refused falls through to the recommendation below.
  if (isForced && server == FORCED_BY.Get()) return ShowPopupForceUpdate();
  const int version = RECOMMENDED_VERSION();
  if (version <= PembrinConfig::versionCode || WAS_RECOMMENDED.Of(version).Get() != 0) return;
  LoginNotices::ShowPopuprecommendUpdate();
  WAS_RECOMMENDED.Of(version).Set(1);
}

void PembrinIO::LeaveForStore() {
  // No `error` is passed, so on a device where the game may not quit, the store still opens and
  // the game stays.
  ExitGame();
  engine::Service<engine::Device>().OpenLink(PembrinConfig::OPEN_LINK_RATE);
}

void PembrinIO::ExitGame(const std::function<void()>& error) {
  if (GameManager::IsTesterVarlok() || MayQuit())
    engine::World::Current().Quit();
  else if (error)
    error();
}

}  // namespace ZD
