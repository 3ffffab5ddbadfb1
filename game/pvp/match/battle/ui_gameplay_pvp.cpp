/*
 * Shows a running match: both players' cards, the score, the clock, the way to the gate and the
 * connection. Active makes the single instance, and Open fills it with what is known before the
 * battle, then waits for PVPMode and subscribes to its clock and ping. Other changes are pushed in
 * by PVPMode through the small methods, which pass them on to the parts.
 */
#include "game/pvp/match/battle/ui_gameplay_pvp.h"

#include <cmath>

#include "engine/core/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/utils/time_texts.h"
#include "game/data/ids/skill_ids.h"
#include "game/pvp/match/battle/hud_parts.h"
#include "game/pvp/match/battle/pvp_mode.h"
#include "game/pvp/match/player_cards.h"
#include "game/pvp/match/pvp_manager.h"

namespace ZD {

static const engine::Registered<UIGameplayPVP> registered;

void UIGameplayPVP::Fields(engine::FieldList& f) {
  f("playerInfo", playerInfo)("oppnentsInfo", oppnentsInfo)("scoreBarPVP", scoreBarPVP)("lbTimePlay", lbTimePlay);
  f("textReady", textReady)("mapProgress", mapProgress)("uiDestroyGate", uiDestroyGate);
  f("textWin", textWin)("textLose", textLose)("lbPingMs", lbPingMs)("iconNetwork", iconNetwork);
  f("spritesNetwork", spritesNetwork)("colorNetwork", colorNetwork);
}

void UIGameplayPVP::Active(engine::Object& parent) {
  if (Instance) return;
  // Copying the template runs OnCreated, which sets Instance; the next line depends on it.
  parent.world.Copy(*parent.world.Template("Versus/HUD"), &parent).SetSiblingIndex(0);
  Instance->Run(Instance->Open());
}

engine::Routine UIGameplayPVP::Open() {
  playerInfo->InitInfo();
  oppnentsInfo->InitInfo(PVPManager::Instance().DataOtherPlayer);
  // The map's full time stands on the clock until the first tick.
  lbTimePlay->SetText(Helper::ConvertTimer(PVPManager::Instance().DataMap.Time));
  scoreBarPVP->UpdateScore(0, 0);
  mapProgress->LoadSpineTankOpponents();
  mapProgress->LoadSpineTankPlayer();
  // The display may be made before PVPMode, so its events can be hooked up only once it exists.
  co_await engine::Until([] { return bool(PVPMode::Instance); });
  PVPMode::Instance->OnChangeTimerBattle.Add(this, &UIGameplayPVP::Instance_OnChangeTimerBattle);
  PVPMode::Instance->OnUpdatePing.Add(this, &UIGameplayPVP::UpdatePing);
  // Called once by hand, as an update raised before the subscription would have been missed. With
  // no answer yet, the ping is -1 and the worst level shows.
  UpdatePing();
}

// True shows the text and false hides it, whatever the name suggests.
void UIGameplayPVP::DisableTextReady(bool isShown) { textReady->SetActive(isShown); }
void UIGameplayPVP::ActiveMapProgress() { mapProgress->Init(); }
void UIGameplayPVP::UpdateScore(int own, int opponent) { scoreBarPVP->UpdateScore(own, opponent); }
void UIGameplayPVP::UpdateHpBarCurrentPlayer(float current, float maximum) {
  playerInfo->UpdateValueHP(current, maximum);
}
void UIGameplayPVP::UpdatePlayerPosition(float y) { mapProgress->UpdatePositionCurrentPlayer(y); }
void UIGameplayPVP::PlayerAddSkill(IDSkill skill) { playerInfo->AddSkill(skill); }
void UIGameplayPVP::Opponents_UpdateHpBar(float current, float maximum) {
  oppnentsInfo->UpdateValueHP(current, maximum);
}
void UIGameplayPVP::Opponents_UpdatePosition(float y) { mapProgress->UpdatePositionOpponents(y); }

void UIGameplayPVP::Oppponents_UpdateSkll(const std::vector<int>& skills) {
  // The list holds all skills so far, and opponentsSkill remembers how far it was read. After two,
  // a list of three adds just the third, and a repeated list adds nothing. Numbers that IDSkill
  // has no name for are counted but not shown.
  for (; opponentsSkill < skills.size(); ++opponentsSkill)
    if (const IDSkill skill{skills[opponentsSkill]}; !engine::NameOf(skill).empty()) oppnentsInfo->AddSkill(skill);
}

void UIGameplayPVP::Instance_OnChangeTimerBattle() {
  // Rounded to the nearest second, so 9.6 shows as 10. The clock stops at 0 even when a long jump
  // takes the time below it.
  const int seconds = static_cast<int>(std::nearbyint(PVPMode::Instance->TimeBattle()));
  lbTimePlay->SetText(Helper::ConvertTimer(std::max(seconds, 0)));
  if (uiDestroyGate->object.IsActive()) uiDestroyGate->SetTextTiming(seconds);
}

void UIGameplayPVP::OnDestroyGate(const DestroyGate& gate) {
  // Reads the time PVPMode has just taken from the gate message, so that must be set before this
  // call.
  uiDestroyGate->Active(PVPManager::Instance().IsOwnSeat(gate.SessionId), PVPMode::Instance->TimeBattle());
  // Redraws the clock at once instead of leaving the old time up until the next tick.
  Instance_OnChangeTimerBattle();
}

void UIGameplayPVP::OnEndGame_PVP() {
  DisableTextReady(false);
  uiDestroyGate->object.SetActive(false);
}

void UIGameplayPVP::ActiveTextEndBattle(const std::string& text, bool won, float seconds, engine::Reply<> then) {
  ShowTextDescEndPVP& banner = won ? *textWin : *textLose;
  banner.Active(text);
  const auto end = [&banner, then] {
    // The result is opened before the banner goes, so there is no moment with neither on screen.
    then();
    banner.object.SetActive(false);
  };
  engine::After(engine::RealSeconds(seconds), {&banner, end});
}

int UIGameplayPVP::NetworkLevel(int pingMS) {
  // 1 to 99 gives 0, 100 to 198 gives 1, 199 to 298 gives 2, and from 299 on 3. Zero and -1 also
  // give 3, as they mean no usable answer.
  return pingMS <= 0 || pingMS >= 299 ? 3 : pingMS >= 199 ? 2 : pingMS >= 100 ? 1 : 0;
}

void UIGameplayPVP::UpdatePing() {
  const int ping = PVPMode::Instance->GetPing();
  lbPingMs->SetText(engine::Format("{0}ms", ping));
  // Both lists need an entry for each of the four levels, as at() throws beyond the end.
  lbPingMs->color = colorNetwork.at(NetworkLevel(ping));
  iconNetwork->picture = spritesNetwork.at(NetworkLevel(ping));
}

}  // namespace ZD
