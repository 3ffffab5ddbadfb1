#include "game/pvp/world_boss/ui/ui_open_owned_chest.h"

#include "engine/anim/skeleton.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/tables/world_boss.h"
#include "game/garage/equipment/owned_chests.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Seconds;

template <ECommon KIND>
static void Sample() {
  ShowOpenedChest(Package::FromText("{Gold:4000}{Cash:50}{Titanium:10}").GetAvaiablePackages(), KIND);
}
static const RegisteredWindow<UIOpenGloryChest> registeredGlory{"UI/07 UIWorldBoss/UIOpenGloryChest",
                                                                {.sample = Sample<ECommon::Vip_Glory_Chest>}};
static const RegisteredWindow<UIOpenRubik> registeredRubik{"UI/07 UIWorldBoss/UIOpenRubik",
                                                           {.sample = Sample<ECommon::Rubik_Chest>}};
static const engine::Registered<UIInfoGloryChest> registeredInfo;

void ShowOpenedChest(const PackageList& given, ECommon kind) {
  if (kind == ECommon::Rubik_Chest)
    Open<UIOpenRubik>(given, kind);
  else
    Open<UIOpenGloryChest>(given, kind);
}

void UIOpenOwnedChest::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("_skelGraphic", _skelGraphic)("_contentReward", _contentReward)("_gFXDone", _gFXDone);
  f("_gButtonClose", _gButtonClose)("_gTextReward", _gTextReward)("_btnOpen", _btnOpen)("_txtChest", _txtChest);
  f("_imgChest", _imgChest);
}

void UIOpenOwnedChest::OnCreated() { _btnOpen->Need<engine::Button>().OnClick.Add(this, &UIOpenOwnedChest::OpenChest); }

void UIOpenOwnedChest::Show(const PackageList& rewards, ECommon kind) {
  _typeChest = kind;
  _imgChest->picture = OwnedChests::LookOf(kind).icon;
  UIBase::Show();
  InitReward(rewards);
}

void UIOpenOwnedChest::InitReward(const PackageList& rewards) {
  for (const auto& later : {_gFXDone, _gButtonClose, _btnOpen}) later->SetActive(false);
  _contentReward->Show(rewards);
  ShowRewards(false);
  _skelGraphic->object.SetActive(true);
  showing.Stop();
  showing = Run(ShowAnim());
}

void UIOpenOwnedChest::ShowRewards(bool on) {
  _contentReward->object.SetActive(on);
  _gTextReward->SetActive(on);
  if (on) SoundManager::PlaySoundFx(SoundData::sound_ClaimReward);
}

void UIOpenOwnedChest::UpdateButtonChest() {
  const int left = OwnedChests::Count(_typeChest);
  _btnOpen->SetActive(left > 0);
  _txtChest->SetText(engine::Format("1/{0}", left));
}

engine::Routine UIOpenOwnedChest::OpenNext() {
  _btnOpen->SetActive(false);
  _gButtonClose->SetActive(false);
  co_await engine::NextFrame();
  const PackageList given = OwnedChests::OpenOne(_typeChest);
  given.empty() ? _gButtonClose->SetActive(true) : InitReward(given);
}

// --- The glory chests

void UIOpenGloryChest::Fields(engine::FieldList& f) {
  UIOpenOwnedChest::Fields(f);
  f("_animOpen", _animOpen)("_animOpenIdle", _animOpenIdle)("_skinNormal", _skinNormal)("_skinVip", _skinVip);
  f("_uireward", _uireward)("_startPosReward", _startPosReward)("_EndPosReward", _EndPosReward);
  f("_gFXTrail", _gFXTrail)("infoVip", infoVip);
}

engine::Routine UIOpenGloryChest::ShowAnim() {
  constexpr float UNTIL_OPEN = 2.7f, FLIGHT = 0.3f;
  const bool isVip = _typeChest == ECommon::Vip_Glory_Chest;
  infoVip->SetActive(isVip);
  _skelGraphic->SetSkin(isVip ? _skinVip : _skinNormal);
  _skelGraphic->Play(_animOpen);
  _skelGraphic->Queue(_animOpenIdle, true);
  engine::Transform& group = _uireward->transform;
  group.SetLocalPosition(_startPosReward->transform.LocalPosition());
  group.SetScale(0);
  co_await Seconds(UNTIL_OPEN);
  SoundManager::PlaySoundFx(SoundData::sound_OpenChest);
  _gFXTrail->SetActive(true);
  ScaleTo(group, 1, FLIGHT);
  co_await MoveLocalTo(group, _EndPosReward->transform.LocalPosition(), FLIGHT);
  _gFXTrail->SetActive(false);
  _gFXDone->SetActive(true);
  co_await Seconds(0.5f);
  ShowRewards(true);
  UpdateButtonChest();
  _gButtonClose->SetActive(true);
}

void UIInfoGloryChest::Fields(engine::FieldList& f) { f("_reward", _reward); }

void UIInfoGloryChest::InitReward() {
  PackageList firsts;
  for (const DataDropItemWB& drop : Tables::dataWorldBoss->PercentItemVipGloryChest)
    if (!drop.reward.IsEmpty()) firsts.push_back(drop.reward.GetAvaiablePackages().front());
  _reward->Show(firsts);
}

// --- The puzzle chest

void UIOpenRubik::Fields(engine::FieldList& f) {
  UIOpenOwnedChest::Fields(f);
  f("_gFXOpen", _gFXOpen);
}

engine::Routine UIOpenRubik::ShowAnim() {
  constexpr const char* SOLVING = "Idle2";
  _gFXOpen->SetActive(false);
  _skelGraphic->Play(SOLVING);
  co_await Seconds(_skelGraphic->LengthOf(SOLVING));
  SoundManager::PlaySoundFx(SoundData::sound_OpenChest);
  _skelGraphic->object.SetActive(false);
  _gFXOpen->SetActive(true);
  _gFXDone->SetActive(true);
  co_await Seconds(0.7f);
  ShowRewards(true);
  _contentReward->transform.SetScale(0);
  ScaleTo(_contentReward->transform, 1, 0.3f);
  co_await Seconds(0.5f);
  _gButtonClose->SetActive(true);
  UpdateButtonChest();
}

}  // namespace ZD
