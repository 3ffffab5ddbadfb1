#include "game/battle_ui/hud/glorify_user_manager.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "game/battle/spawners/enemy_spawner.h"
#include "game/core/game_mode.h"
#include "game/data/tables/praise.h"
#include "game/units/messages.h"
#include "game/units/set_pieces/unit_decore.h"
#include "game/units/unit_kind.h"

namespace ZD {

static const engine::Registered<GlorifyUserManager> registered;

constexpr double HORN_PAUSE = 8;  // seconds: in a crowd there is praise all the time, and warnings must be heard
constexpr const char *ANIM_HIT = "Hit", *ANIM_FADE = "Fade", *ANIM_APPEAR = "Appear", *ANIM_NORMAL = "Normal";

static const std::vector<GlorifyCondition>& Conditions() {
  return Tables::glorifyUserData->GetGlorifyCondition(IsMode(EModeGamePlay::SURVIVAL));
}

void GlorifyUserManager::ColorGlorify::Fields(engine::FieldList& f) { f("outline1", outline1)("outline2", outline2); }

void GlorifyUserManager::Fields(engine::FieldList& f) {
  f("textCombo", textCombo)("textKills", textKills)("textGlorify", textGlorify)("outlineGlorify2", outlineGlorify2);
  f("animCombo", animCombo)("animKills", animKills)("animGlorify", animGlorify)("colorOutline", colorOutline);
  f("timeFadeCombo", timeFadeCombo)("timeFadeGlorify", timeFadeGlorify)("timeKeepGlorify", timeKeepGlorify);
}

void GlorifyUserManager::OnEnabled() {
  Instance = this;
  Messages::UnitDie.Listen(this, &GlorifyUserManager::OnUnitDie);
  glorifyPriority = 0;
  nextHorn = 0;
  ResetCombo();
}

void GlorifyUserManager::OnDisabled() {
  Messages::UnitDie.Unlisten(this, &GlorifyUserManager::OnUnitDie);
  killEnemyInfo.clear();
  Instance = nullptr;
}

void GlorifyUserManager::OnUnitDie(GameUnit& unit) {
  if (!AsEnemy(&unit) && !dynamic_cast<UnitDecore*>(&unit) && !dynamic_cast<EnemySpawner*>(&unit)) return;
  if (unit.IsAlive() && !unit.CanBeAttacked) return;  // a van has left its street, flames have burnt out
  AddCombo();
  CheckConditions();
}

// --- The combo

void GlorifyUserManager::AddCombo() {
  comboEnding.Stop();
  if (counterCombo == 0) ResetCombo();  // the last one may still be fading
  if (++counterCombo > 1) {
    textCombo->SetText(engine::Format("x{0}", counterCombo));
    animCombo->Trigger(ANIM_HIT);
    textKills->object.SetActive(true);
    animKills->Trigger(ANIM_NORMAL);
  }
  comboEnding = Run(EndCombo());
}

engine::Routine GlorifyUserManager::EndCombo() {
  co_await engine::Seconds(Tables::glorifyUserData->ComboTime);
  counterCombo = 0;
  animCombo->Trigger(ANIM_FADE);
  animKills->Trigger(ANIM_FADE);
  co_await engine::Seconds(timeFadeCombo);
  ResetCombo();
}

void GlorifyUserManager::ResetCombo() {
  counterCombo = 0;
  textCombo->SetText("");
  textKills->object.SetActive(false);
}

// --- Praise

void GlorifyUserManager::CheckConditions() {
  const std::vector<GlorifyCondition>& conditions = Conditions();
  killEnemyInfo.resize(conditions.size());
  for (size_t i = 0; i < conditions.size(); ++i) {
    const GlorifyCondition& condition = conditions[i];
    std::vector<double>& times = killEnemyInfo[i].timeKill;
    if (!times.empty() && std::ssize(times) >= condition.KillNumber) times.erase(times.begin());
    times.push_back(engine::GameTime());
    if (std::ssize(times) < condition.KillNumber || times.back() - times.front() >= condition.TimeLimit) continue;
    if (condition.Priority <= glorifyPriority) continue;
    times.clear();
    praising.Stop();
    praising = Run(Praise(i));
  }
}

engine::Routine GlorifyUserManager::Praise(size_t condition) {
  const GlorifyCondition& praise = Conditions()[condition];
  glorifyPriority = praise.Priority;
  for (const auto& label : {textGlorify, outlineGlorify2}) label->SetKey(praise.KeyLocalize);
  if (condition < colorOutline.size()) {
    textGlorify->style.outlineColor = colorOutline[condition].outline1;
    outlineGlorify2->style.outlineColor = colorOutline[condition].outline2;
  }
  animGlorify->Trigger(ANIM_APPEAR);
  if (engine::GameTime() >= nextHorn) {
    voice.Play(praise.Sound);
    nextHorn = engine::GameTime() + HORN_PAUSE;
  }
  co_await engine::Seconds(timeKeepGlorify);
  animGlorify->Trigger(ANIM_FADE);
  co_await engine::Seconds(timeFadeGlorify);
  textGlorify->SetText("");
  outlineGlorify2->SetText("");
  glorifyPriority = 0;
}

}  // namespace ZD
