#include "game/pvp/match/player_cards.h"

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/data_system.h"
#include "game/data/items/avatars.h"
#include "game/data/items/enums.h"
#include "game/data/tables/rankings.h"
#include "game/data/tables/skills.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/home/vehicle_preview.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/pvp/match/pvp_messages.h"
#include "game/ui/rewards/reward_look.h"

namespace ZD {

static const engine::Registered<UIInfoPlayerPVP> registeredOwn;
static const engine::Registered<UIInfoOtherPlayerPVP> registeredOther;
static const engine::Registered<IconPVPInfo> registeredBox;

EVehicleId VehicleOf(const ReadyPVPMessage& card) {
  EVehicleId vehicle{};
  return Utils::TryToEnum(card.TankId, vehicle) ? vehicle : EVehicleId::JEEP;
}

void ShowVehicleOf(VehiclePreview& preview, const ReadyPVPMessage& card, EVehicleId vehicle) {
  const Data::BaseTank* base = DataSystem::GetBaseTank(vehicle);
  if (!base || !base->dataAsset34) base = DataSystem::GetBaseTank(EVehicleId::JEEP);
  preview.Show({*base, {}, card.WeaponID, card.LeftDroneID, card.RightDroneID});
}

// --- Before the match

void UIInfoPlayerPVP::Fields(engine::FieldList& f) {
  f("_imgAvatar", _imgAvatar)("_imgFrame", _imgFrame)("_imgHonor", _imgHonor)("_txtHonor", _txtHonor);
  f("_txtName", _txtName)("_txtLevel", _txtLevel)("preview", preview)("mainGunAnimation", mainGunAnimation);
}

void UIInfoPlayerPVP::LoadInfo(const ReadyPVPMessage& card) {
  const ERankPVP rank = Tables::dataRewardsPVPMode->GetRankPvp(card.Elo);
  _txtName->SetText(card.DisplayName);
  _imgAvatar->picture = Helper::GetAvatarLocal(card.AvatarUrl);
  _imgFrame->picture = Helper::GetFrameLocal(card.AvatarUrl);
  _imgHonor->picture = Utils::GetSpriteRankingPVP(rank);
  _txtHonor->SetText(DataRewardsPVPMode::GetRankName(rank));
  LoadLevelAndVehicle(card, VehicleOf(card));
}

void UIInfoPlayerPVP::LoadOtherUser(const ReadyPVPMessage& card) {
  _txtName->SetKey("lb_pvp_anonymous");
  _txtHonor->SetText("");
  LoadLevelAndVehicle(card, EVehicleId::JEEP);
}

void UIInfoPlayerPVP::LoadLevelAndVehicle(const ReadyPVPMessage& card, EVehicleId vehicle) {
  _txtLevel->SetKey("lb_lv", static_cast<int>(std::clamp(card.Level, 0.0f, 9999.0f)));
  ShowVehicleOf(*preview, card, vehicle);
  mainGunAnimation->SetActive(!card.WeaponID.empty());
}

void UIInfoOtherPlayerPVP::Fields(engine::FieldList& f) {
  UIInfoPlayerPVP::Fields(f);
  f("_group", _group)("_gLoading", _gLoading);
}

void UIInfoOtherPlayerPVP::OnCreated() {
  _group->alpha = 0;
  _gLoading->SetActive(true);
}

void UIInfoOtherPlayerPVP::LoadInfo(const ReadyPVPMessage& card) {
  _gLoading->SetActive(false);
  FadeTo(*_group, 1, 0.5f).InRealTime();
  LoadOtherUser(card);
}

// --- In the battle

void IconPVPInfo::Fields(engine::FieldList& f) {
  f("lbPlayerName", lbPlayerName)("lbValueHPBar", lbValueHPBar)("iconHpBar", iconHpBar);
  f("iconSkillReceive", iconSkillReceive)("iconAvatar", iconAvatar)("iconFrame", iconFrame);
  f("ShowUserInfo", &IconPVPInfo::ShowUserInfo);
}

void IconPVPInfo::InitInfo() {
  userId = UserInfo::GetUserId();
  lbPlayerName->SetText(Player::Instance->GetPlayerName());
  iconAvatar->picture = Helper::GetAvatarLocal(Helper::ConvertAvatarToServer());
  iconFrame->picture = Helper::GetFrameLocal(Helper::ConvertAvatarToServer());
  UpdateValueHP(1, 1);
}

void IconPVPInfo::InitInfo(const ReadyPVPMessage& opponent) {
  userId = opponent.PembrinId;
  lbPlayerName->SetKey("lb_pvp_anonymous");
  UpdateValueHP(1, 1);
}

void IconPVPInfo::UpdateValueHP(float current, float maximum) {
  const float ratio = maximum > 0 ? std::clamp(current / maximum, 0.0f, 1.0f) : 1;
  iconHpBar->transform.SetLocalScale({ratio, 1, 1});
  const int percent = std::max(static_cast<int>(std::nearbyint(ratio * 100)), ratio > 0 ? 1 : 0);
  lbValueHPBar->SetText(engine::Format("{0}%", percent));
}

void IconPVPInfo::AddSkill(IDSkill skill) {
  lstSkills.push_back(skill);
  iconSkillReceive->picture = Tables::dataSkills->GetSkillInfo(skill).skillIcon;
  if (lstSkills.size() == 1) Run(ShowSkills());
}

engine::Routine IconPVPInfo::ShowSkills() {
  for (; !lstSkills.empty(); lstSkills.pop_front()) {
    iconSkillReceive->picture = Tables::dataSkills->GetSkillInfo(lstSkills.front()).skillIcon;
    iconSkillReceive->object.SetActive(true);
    co_await engine::Seconds(1.5);
    iconSkillReceive->object.SetActive(false);
  }
}

void IconPVPInfo::ShowUserInfo() {
  if (!userId.empty()) OtherUserInfoContext::Current().GetOtherUserInfo(userId);
}

}  // namespace ZD
