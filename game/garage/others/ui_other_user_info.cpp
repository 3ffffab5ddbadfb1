/*
 * Shows another player's profile: head, level, figures, friendship, and tabs for vehicles and
 * captains. Show keeps a copy of the data, fills the window's own labels from it and passes the
 * rest to the friendship part and the two tabs. The buttons work later from the same copy, sending
 * a report or a ban through OtherUserInfoContext or copying the id. Values come from the other
 * player's save, so levels and shares are clamped before they are shown.
 */
#include "game/garage/others/ui_other_user_info.h"

#include <algorithm>

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "engine/ui/tab_bar.h"
#include "game/battle_ui/popup_exits.h"
#include "game/core/game_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/data/data_system.h"
#include "game/data/items/avatars.h"
#include "game/garage/others/other_user_captains.h"
#include "game/garage/others/other_user_friendship.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/garage/others/other_user_vehicles.h"
#include "game/home/settings/ui_settings_popup.h"
#include "game/online/chat/chat_manager.h"
#include "game/online/pembrin_io.h"
#include "game/online/player_text.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Format;
using engine::Translate;

static void Sample() {
  // Nine slots, each with id, base id, level and rarity as texts, the form in which the worn
  // equipment is read. Slots that stay empty have an empty base id.
  engine::Data::List worn(9, engine::Data::List{"", "", "0", "0"});
  const auto wear = [&](int slot, EEquipment kind, const char* rarity) {
    // The slot also picks the piece from the list of its kind, so that list must be longer than
    // the slot number: slot 4 takes the fifth drone chip.
    worn[slot] = engine::Data::List{"id", DataSystem::GetListEquipment(kind).at(slot), "12", rarity};
  };
  wear(0, EEquipment::Weapon, "9");
  wear(1, EEquipment::Armor, "3");
  wear(4, EEquipment::DroneChip, "1");
  // OwnedVehicles is set to an empty text on purpose. Left out, it would count as a missing list,
  // and the profile would show one mail car instead of these three vehicles.
  Open<UIOtherUserInfo>(OtherUserInfo{
      .UserID = "K7M2QX9RB4TD",
      .DisplayName = "Ada_ゆうびん_بريد",
      .Avatar = "a3",
      .AvatarFrame = "f3",
      .Exp = 40,
      .PlayerLevel = 17,
      .MaxUnlockZone = 4,
      .MaxUnlockLevel = 6,
      .TotalATK = 1840,
      .TotalHP = 12600,
      .PVPRankNumber = 12,
      .OwnedVehicles = "",
      .OwnedVehiclesNew = R"([["a","JEEP","34","0"],["b","TANK_575","21","0"],["c","FROSTBITE","1","0"]])",
      .CurrentVehicleID = "b",
      .EquipWearing2023 = engine::ToJson(engine::Data(worn)),
      .InfoCaptainNew = R"({"CurrCap":2,"LsCap":[[0,2,18,2],[2,4,31,3],[5,3,9,1]]})"});
}

static const RegisteredWindow<UIOtherUserInfo> registered{"UI/Player/Profile", {.sample = Sample}};

void UIOtherUserInfo::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("imgAvatar", imgAvatar)("imgFrame", imgFrame)("imgSliderExp", imgSliderExp)("txtProgressExp", txtProgressExp);
  f("labelLevel", labelLevel)("txtName", txtName)("txtId", txtId)("txtZone", txtZone)("txtPVPWinRate", txtPVPWinRate);
  f("txtATKNum", txtATKNum)("txtHPNum", txtHPNum)("txtCash", txtCash)("txtCoin", txtCoin)("txtTitanium", txtTitanium);
  f("txtInApp", txtInApp)("txtRealityDailyLogin", txtRealityDailyLogin)("txtVersion", txtVersion);
  f("panelMoreInfoForAdmin", panelMoreInfoForAdmin)("txtVersionForUser", txtVersionForUser)("btnBlock", btnBlock);
  f("controllerFriend", controllerFriend);
  f("tabs", tabs)("viewVehicle", viewVehicle)("viewCaptain", viewCaptain)("CopyId", &UIOtherUserInfo::CopyId);
  f("BlockUser", &UIOtherUserInfo::BlockUser)("ReportUser", &UIOtherUserInfo::ReportUser);
}

void UIOtherUserInfo::Show(const OtherUserInfo& userInfo) {
  // Must come first: the methods called below read the copy, and so do the buttons, long after the
  // caller's data may be gone.
  userInfoCache = userInfo;
  if (PembrinIO::IsPlaying() && IsMode(EModeGamePlay::PVP)) PopupExits::HoldMatch(*this);
  UIBase::Show();
  txtVersionForUser->SetText(VersionText());
  ShowPlayer();
  ShowLevel();
  ShowForTesters();
  controllerFriend->Show(userInfo.UserID);
  // Each showing begins at the first tab, wherever the last profile was left.
  tabs->Select(0);
  viewVehicle->Show(userInfo);
  viewCaptain->LoadDataContext(userInfo.GetCaptains());
}

// Friendship news must no longer reach a closed window. The chat's canvas is switched on again
// here, if there is a chat at all.
void UIOtherUserInfo::Hide() {
  controllerFriend->StopListening();
  UIBase::Hide();
  if (ChatManager::Instance) ChatManager::Instance->AcitveCanvas(true);
}

// Twelve characters are split into fours: K7M2QX9RB4TD becomes K7M2-QX9R-B4TD. The length is
// checked first because substr throws when it starts beyond the end, so a shorter id is shown
// whole.
static std::string IdText(const std::string& id) {
  if (id.empty()) return Translate("txt_unknow");
  return id.size() < 12 ? id : Format("{0}-{1}-{2}", id.substr(0, 4), id.substr(4, 4), id.substr(8, 4));
}

void UIOtherUserInfo::ShowPlayer() {
  const OtherUserInfo& user = userInfoCache;
  imgAvatar->picture = Helper::GetAvatarLocalNew(user.Avatar);
  imgFrame->picture = Helper::GetFrameLocalNew(user.AvatarFrame);
  txtId->SetText("ID: " + IdText(user.UserID));
  const std::string name = PlayerText::Name(user.DisplayName);
  // Checked after PlayerText::Name has worked on it, so a name of which nothing is left also reads
  // as unknown.
  txtName->SetText(name.empty() ? Translate("txt_unknow") : name);
  // In spite of its name this label shows the rank. Ranks start at 1, so 0, the default, leaves it
  // blank.
  txtPVPWinRate->SetText(user.PVPRankNumber < 1 ? "" : Format("{0} {1}", Translate("pvp_rank"), user.PVPRankNumber));
  txtATKNum->SetText(AmountText(user.TotalATK));
  txtHPNum->SetText(AmountText(user.TotalHP));
  const auto [zone, level] = user.ZoneAndLevel();
  txtZone->SetText(Format("{0} {1} - {2}", Translate("war_in_zone"), zone, level));
}

void UIOtherUserInfo::ShowLevel() {
  // The level is brought into the table's range before it is used to look up the experience
  // needed.
  const int level = std::clamp(userInfoCache.PlayerLevel, 1, DataSystem::PlayerMaxLevel());
  const bool isHighest = level == DataSystem::PlayerMaxLevel();
  // At the highest level there is no next one to look up, so the bar is simply full. Otherwise Exp
  // is taken as a share of what the next level needs: 40 of 160 gives 0.25 and the text 25%, and a
  // negative Exp gives an empty bar.
  const float share = isHighest ? 1 : std::clamp(userInfoCache.Exp / DataSystem::GetExpNeeded(level + 1), 0.0f, 1.0f);
  labelLevel->SetText(std::to_string(level));
  imgSliderExp->SetValue(share);
  txtProgressExp->SetText(isHighest ? Translate("title_max_level") : Format("{0:0.#}%", share * 100));
}

void UIOtherUserInfo::ShowForTesters() {
  const OtherUserInfo& user = userInfoCache;
  const bool isTester = GameManager::IsTesterVarlok();
  panelMoreInfoForAdmin->SetActive(isTester);
  btnBlock->SetActive(isTester);
  // The labels below lie in the panel just hidden, and the server tells their figures to testers
  // alone.
  if (!isTester) return;
  txtCash->SetText(Format("Cash: {0}", user.Cash));
  txtCoin->SetText(Format("Coin: {0}", user.Coin));
  txtTitanium->SetText(Format("Titanium: {0}", user.Titanium));
  txtInApp->SetText(Format("InApp: {0:0.##} USD", user.LTVInApp));
  txtRealityDailyLogin->SetText(Format("Login {0} day", user.RealityDailyLogin));
  txtVersion->SetText(Format("App version: {0}", user.AppVersion));
}

void UIOtherUserInfo::BlockUser() {
  // The id is copied into the callback, so the ban hits the player whose profile was open when the
  // button was tapped, even if the window shows another by the time of the answer.
  OpenAlertDialog(Translate("title_warning"), Translate("desc_want_ban_user"),
                  [id = userInfoCache.UserID] { OtherUserInfoContext::BlockOtherUserRequest(id); });
}

void UIOtherUserInfo::ReportUser() {
  OpenSubmitForm(Translate("txt_report_reason"), Translate("title_report"), Translate("txt_submit"),
                 [id = userInfoCache.UserID](const std::string& reason) {
                   OtherUserInfoContext::ReportOtherUserRequest(id, reason);
                 });
}

void UIOtherUserInfo::CopyId() {
  // The clipboard gets the plain id, without the dashes that the label shows.
  if (!userInfoCache.UserID.empty()) engine::Service<engine::Device>().CopyText(userInfoCache.UserID);
  ToastManager::ShowKey("lb_copy_success");
}

}  // namespace ZD
