#include "game/pvp/world_boss/ui/ui_play_world_boss.h"

#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/tables/world_boss.h"
#include "game/modes/ranking/icon_mode.h"
#include "game/online/context.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"
#include "game/pvp/world_boss/ui/ui_reward_hp_wb.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

using engine::EEase;

static void Sample() { Open<UIPlayWorldBoss>(0.62f * WorldBossController::Current().MaxHP()); }
static const RegisteredWindow<UIPlayWorldBoss> registered{"UI/07 UIWorldBoss/UIPlayWorldBoss", {.sample = Sample}};

constexpr float TimeUpdateHP = 5;
constexpr float BASE_DISTANCE_MOVE = 115, BASE_POS_START = 575;
constexpr float TIME_MOVE = 0.1f, TIME_MOVE_START = 1, TIME_MOVE_END = 1;
constexpr int MAX_COUNT_MOVE = 19;

void UIPlayWorldBoss::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("_uiRewardHPWB", _uiRewardHPWB)("_leftATK", _leftATK)("_rightHP", _rightHP)("reels", reels);
  f("rollButtons", rollButtons)("_warningRollSkillWB", _warningRollSkillWB)("_panelLock", _panelLock);
  f("_btnPlay", _btnPlay)("_sprEmpty", _sprEmpty)("_clipRolling", _clipRolling);
  f("easeStart", easeStart)("easeEnd", easeEnd)("Play", &UIPlayWorldBoss::Play);
  f("RollLeft", &UIPlayWorldBoss::RollLeft)("RollRight", &UIPlayWorldBoss::RollRight);
  f("RollSkill", &UIPlayWorldBoss::RollSkill);
}

void UIPlayWorldBoss::Show(float bossHp) {
  UIBase::Show();
  UpdateHP(bossHp);
  InitInfo();
  OnFinishAnimationShow.Add(this, &UIPlayWorldBoss::CheckWarningSkill);
  Messages::EVENT_RESET_DAILY.Listen(this, &UIPlayWorldBoss::OnNewDay);
}

// It takes back what was rolled. A roll that still runs ends with this.
void UIPlayWorldBoss::OnNewDay() {
  if (_panelLock->IsActive()) return;
  _warningRollSkillWB->HideAll();
  for (const auto& reel : reels) {
    engine::KillTweens(reel->GetItemReward().object);
    reel->GetItemReward().SetScale(1);
    reel->ResetInfo();
  }
  InitInfo();
}

void UIPlayWorldBoss::InitInfo() {
  _leftATK->InitPercentBonus(Tables::dataWorldBoss->PercentAtkBonus, "lb_bonus_atk_wb");
  _leftATK->ActivePanelSelect(BonusRolls::GetIndexAtk());
  _rightHP->InitPercentBonus(Tables::dataWorldBoss->PercentHpBonus, "lb_bonus_hp_wb");
  _rightHP->ActivePanelSelect(BonusRolls::GetIndexHp());
  for (int slot = 0; slot < BonusRolls::SLOTS; ++slot)
    reels.at(slot)->InitSkill(BonusRolls::GetIndexSkill(slot), _sprEmpty);
  for (const ERollWB kind : {ERollWB::Atk, ERollWB::Hp, ERollWB::Skill}) InitInfoRoll(kind);
}

// --- The boss

// It asks on quietly: nobody waits for the answer.
void UIPlayWorldBoss::UpdateHP(float currentHP) {
  _uiRewardHPWB->UpdateHP(currentHP, WorldBossController::Current().MaxHP());
  const auto ask = [this] {
    WorldBossController::Current().GetHpRequest({this, [this](float hp) { UpdateHP(hp); }}, false);
  };
  _tmpTimeUpdateHP.Stop();
  _tmpTimeUpdateHP = engine::Every(TimeUpdateHP, {this, ask});
}

void UIPlayWorldBoss::Play() {
  if (WorldBossController::Current().CurrentHp() <= 0) {
    TellWarning("lb_noti_wb_die");
    return Hide();
  }
  _btnPlay->SetInteractable(false);
  Context::LoginServer({this, [this] { StartBattle(); }}, {this, [this] { _btnPlay->SetInteractable(true); }});
}

void UIPlayWorldBoss::StartBattle() {
  const bool rests = WorldBossController::Current().IsRestingSeason();
  _btnPlay->SetInteractable(rests);
  rests ? TellWarning("lb_resting_season") : IconMode::StartBattle(EModeGamePlay::WORLD_BOSS);
}

// --- The rolls

void UIPlayWorldBoss::InitInfoRoll(ERollWB kind) {
  PriceButton& button = *rollButtons.at(static_cast<size_t>(kind));
  button.SetPrice(EMoney::Cash, BonusRolls::GetCashRoll(kind));
  button.object.Need<engine::Button>().SetInteractable(BonusRolls::CanRoll(kind));
  _panelLock->SetActive(false);
}

void UIPlayWorldBoss::Roll(ERollWB kind) {
  Context::LoginServer({this, [this, kind] {
                          if (_panelLock->IsActive() || (kind == ERollWB::Skill && !IconMode::HasNetworkOrTell()))
                            return;
                          if (Trade trade = BonusRolls::Roll(kind); MakeOrOffer(trade)) Run(ShowRoll(kind));
                        }});
}

engine::Routine UIPlayWorldBoss::ShowRoll(ERollWB kind) {
  _panelLock->SetActive(true);
  rollButtons.at(static_cast<size_t>(kind))->object.Need<engine::Button>().SetInteractable(false);
  if (kind == ERollWB::Atk) co_await _leftATK->Rolling(BonusRolls::GetIndexAtk());
  if (kind == ERollWB::Hp) co_await _rightHP->Rolling(BonusRolls::GetIndexHp());
  if (kind == ERollWB::Skill) co_await SpinReels();
  InitInfoRoll(kind);
  if (BonusRolls::GetCountRandom(kind) == 0) OnNewDay();
}

engine::Routine UIPlayWorldBoss::SpinReels() {
  _warningRollSkillWB->HideAll();
  SoundManager::PlaySoundFx(_clipRolling);
  for (int slot = 0; slot < BonusRolls::SLOTS - 1; ++slot) Run(Spin(slot));
  co_await Spin(BonusRolls::SLOTS - 1);
  for (const auto& reel : reels)
    ScaleTo(reel->GetItemReward(), 1.15f, 0.8f)
        .Ease(EEase::Linear)
        .Delay(0.5f)
        .Loop(engine::FOREVER, engine::ELoop::BackAndForth);
  CheckWarningSkill();
}

engine::Routine UIPlayWorldBoss::Spin(int slot) {
  RollSkillWB& reel = *reels.at(slot);
  engine::Transform& result = reel.GetItemReward();
  engine::KillTweens(result.object);
  result.SetScale(1);
  reel.UpdateSkill(BonusRolls::GetIndexSkill(slot).value());
  co_await reel.Move(0.1f + 0.5f * static_cast<float>(slot), {MAX_COUNT_MOVE, TIME_MOVE, TIME_MOVE_START, TIME_MOVE_END,
                                                              easeStart, easeEnd, BASE_DISTANCE_MOVE, BASE_POS_START});
  ScaleTo(result, 1.2f, 0.25f).Ease(EEase::Linear).Loop(2, engine::ELoop::BackAndForth);
}

void UIPlayWorldBoss::CheckWarningSkill() {
  const std::optional<IDSkill> own = BonusRolls::SkillOfVehicle();
  for (int slot = 0; own && slot < BonusRolls::SLOTS; ++slot)
    if (BonusRolls::GetIndexSkill(slot) == own) _warningRollSkillWB->ShowIcon(reels.at(slot)->transform.Position());
}

}  // namespace ZD
