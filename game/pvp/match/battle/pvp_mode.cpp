/*
 * Runs one versus battle on this player's side, sending reports to the room and turning its events
 * into display updates and an ending. Once Listen has hooked everything up, WaitForStart asks for
 * the start, the room's answer reaches OnStartGamePVP, and OnStartBattle then leads to
 * SetStarGame. From there MinusTime drives both the clock and the regular reports. Three flags
 * mark the phases: hasBegun stays set once the battle has started, isStartGame falls when the time
 * runs out, and isEndGame, set by EndBattle, silences reports, points and the clock.
 */
#include "game/pvp/match/battle/pvp_mode.h"

#include "engine/time/clock.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/messages.h"
#include "game/battle/skills/skill_service.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved.h"
#include "game/pvp/match/battle/ui_end_game_pvp.h"
#include "game/pvp/match/battle/ui_gameplay_pvp.h"
#include "game/pvp/match/pvp_context.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<PVPMode> registered;
static const Saved<float> ATK_MAX("ATK_MAX_PVP_NEW");

static constexpr float BANNER_SECONDS = 4, LONGEST_PING = 2;

static PVPStateMachine& StateMachine() { return PVPManager::Instance().StateMachine(); }
static UIGameplayPVP& Display() { return *UIGameplayPVP::Instance; }

// None before it has landed.
static BaseTank* Vehicle() {
  // A tank that exists but is not yet initialised counts as none, so callers need only one null
  // check before reading its health or position.
  BaseTank* tank = GameplayManager::Instance ? GameplayManager::Instance->CurrenTank().Get() : nullptr;
  return tank && tank->IsInitialize ? tank : nullptr;
}

// --- Its life

void PVPMode::OnCreated() {
  Instance = this;
  // Has to come before Listen, which subscribes through room.
  room = PVPManager::Instance().Room();
  Listen();
}

void PVPMode::Listen() {
  room->OnStartGamePVP.Add(this, &PVPMode::OnStartGamePVP);
  room->OnScoreChange.Add(this, &PVPMode::Opponents_ChangeScore);
  room->OnEatSkill.Add(this, [](const std::vector<int>& skills) { Display().Oppponents_UpdateSkll(skills); });
  room->OnHpChange.Add(this, [](float current, float full) { Display().Opponents_UpdateHpBar(current, full); });
  room->OnPositionChange.Add(this, [](float y) { Display().Opponents_UpdatePosition(y); });
  room->OnDestroyGatePVP.Add(this, &PVPMode::OnDestroyGate);
  room->OnEndGamePVP.Add(this, &PVPMode::OnEndGame_PVP);
  room->OnEndGamePVPByDisconnect.Add(this, &PVPMode::OnEndGameByDisconnect);
  // In real time: the other plays on, whatever holds this game up.
  TimerSystem::Instance->OnChangeValueTimer.Add(this, [this](int64_t) { MinusTime(1); });
  TimerSystem::Instance->OnChangeTimeFocusGame.Add(this, &PVPMode::MinusTime);
  GameplayManager::Instance->OnStartBattle.Add(this, &PVPMode::SetStarGame);
  Messages::Gameplay_Complete_Level.Listen(this, &PVPMode::PlayerDestroyGate);
  Messages::MatchPointsEarned.Listen(this, &PVPMode::UpdateCurrentScore);
  Messages::SkillTaken.Listen(this, &PVPMode::PlayerAddskill);
}

void PVPMode::GiveUp() {
  PVPManager::Instance().Room().LeaveRoom(false, true);
  StateMachine().TriggerEndGame();
  PVPManager::Instance().InitStateMachine();  // an idle one, should the vehicle still land
  PvpContext::Instance().RefundUnplayed();
}

// --- The start

void PVPMode::WaitForStart() {
  // Despite the method's name, true shows the ready text; SetStarGame takes it away again with
  // false.
  Display().DisableTextReady(true);
  room->SendStartGame();
  StateMachine().TriggerStartGame();
  SendScore();
}

void PVPMode::OnStartGamePVP(const StartGamePVPMessage& start) {
  // A repeated start message is dropped once hasBegun is set, and one that comes before the
  // vehicle has landed is dropped too, since SetStarGame uses the vehicle without a check.
  if (hasBegun || !Vehicle()) return;
  // The room can shorten the battle but not lengthen it: with 120 seconds set, a Time of 95 leaves
  // 95, while 150 or 0 leaves 120.
  if (start.Time > 0) timeBattle = std::min(timeBattle, static_cast<float>(start.Time));  // less for who comes late
  StateMachine().TriggerPlaying();
  PvpContext::Instance().KeepStake();
  GameplayManager::Instance->ActiveBattlePvp();
}

void PVPMode::SetStarGame() {
  hasBegun = isStartGame = true;
  // The vehicle must have landed by now. Its health and death are followed only from here on.
  Vehicle()->OnChangeHP.Add(this, &PVPMode::CurrenTank_OnChangeHP);
  Vehicle()->OnUnitDie.Add(this, &PVPMode::CurrenTank_OnUnitDie);
  Display().DisableTextReady(false);
  Display().ActiveMapProgress();
}

// --- Clock and reports

void PVPMode::MinusTime(float seconds) {
  if (isEndGame) return;
  // Stands before the isStartGame check, so reports also go out while waiting for the start and
  // after the time has run out, until the result arrives.
  SendScore();
  if (!isStartGame) return;
  timeBattle -= seconds;
  // At zero the battle stops counting points, but isEndGame stays false: the room still has to
  // send the result. OnChangeTimerBattle is raised once more below, so that the display reaches
  // zero.
  isStartGame = timeBattle > 0;
  if (!isStartGame) EventEndBattle.Raise();
  // The burst of last reports starts once, in the final second: a tick from 2 to 1 starts it. A
  // long jump, say from 5 to -3 after lost focus, goes past it, because isStartGame is already
  // false.
  if (isStartGame && timeBattle <= 1 && !std::exchange(isSendInUpdate, true)) Run(SendLastScores());
  OnChangeTimerBattle.Raise();
}

engine::Routine PVPMode::SendLastScores() {
  // Four reports a quarter of a second apart cover the final second more closely than the ordinary
  // tick does.
  for (int i = 0; i < 4; ++i) {
    SendScore();
    co_await engine::Seconds(0.25);
  }
}

void PVPMode::OnStep() {
  if (hasBegun && Vehicle() && Vehicle()->IsAlive()) Display().UpdatePlayerPosition(Vehicle()->transform.Position().y);
}

void PVPMode::SendScore() {
  const BaseTank* tank = Vehicle();
  // Reports need a landed vehicle and end with isEndGame, so callers may call this at any stage.
  if (!tank || !room || isEndGame) return;
  SendScorePVPMessage report{.Score = static_cast<float>(playerScore),
                             .CurHP = tank->CurrentHp() > 0 ? tank->CurrentHp() : -1,
                             .MaxHP = tank->HP(),
                             .Pos = tank->transform.Position().y};
  for (IDSkill skill : SkillService::Instance->ActiveSkills()) {
    // Skill is created with the first active skill, so it stays unset, rather than an empty list,
    // when there are none.
    if (!report.Skill) report.Skill.emplace();
    report.Skill->push_back(static_cast<int>(skill));
  }
  room->SendScore(report);
  // The death is told again with each report for as long as the state is PLAYING, so a single lost
  // message does not hide it.
  if (!tank->IsAlive() && StateMachine().CurrentState() == PVPSate::PLAYING) room->SendPlayerDie();
}

void PVPMode::UpdateCurrentScore(int points) {
  // Points that arrive after the time is up or after the vehicle's death are dropped. isStartGame
  // is tested first because it guarantees that the vehicle has landed.
  if (!isStartGame || isEndGame || !Vehicle()->IsAlive()) return;
  playerScore += points;
  Display().UpdateScore(playerScore, oppenentsScore);
  PoolManager::Instance->ShowText_PointPVP(points, Vehicle()->transform.Position());
}

void PVPMode::Opponents_ChangeScore(int opponent, int own) {
  oppenentsScore = opponent;
  // The second number is what the room holds for this player. If it says 40 and playerScore is 55,
  // a report goes out at once instead of at the next tick.
  if (own != playerScore) SendScore();
  Display().UpdateScore(playerScore, oppenentsScore);
}

void PVPMode::PlayerAddskill(IDSkill skill) {
  if (UIGameplayPVP::Instance) Display().PlayerAddSkill(skill);
}

void PVPMode::CurrenTank_OnChangeHP() { Display().UpdateHpBarCurrentPlayer(Vehicle()->CurrentHp(), Vehicle()->HP()); }

void PVPMode::CurrenTank_OnUnitDie() {
  if (isEndGame) return;
  SendScore();
  room->SendPlayerDie();
}

// --- The gate

void PVPMode::PlayerDestroyGate() {
  if (isEndGame) return;
  room->SendDestroyGate();
  // Repeats the message until the room confirms it through OnDestroyGate, or until EndBattle stops
  // the routines.
  Run(WaitForCheckDestroyGate());
}

engine::Routine PVPMode::WaitForCheckDestroyGate() {
  while (!isDestroyGate) {
    co_await engine::Seconds(1);
    // Asked again after the pause, because the confirmation may have come during it.
    if (!isDestroyGate) room->SendDestroyGate();
  }
}

void PVPMode::OnDestroyGate(const DestroyGate& gate) {
  // The message is sent repeatedly and may be answered repeatedly; only the first answer may set
  // the clock, or the last seconds would start afresh.
  if (std::exchange(isDestroyGate, true)) return;
  // Comes before the display call, which reads TimeBattle for its countdown.
  SetTimeBattle(gate.Time);
  Display().OnDestroyGate(gate);
}

// --- The end

static UIEndGamePVP& EndScreen() {
  UIManager::Current()->CloseAllPopup();  // a profile, or the question whether to leave
  return *GetUI<UIEndGamePVP>();
}

// The room has been left by now, and says nothing more.
void PVPMode::EndBattle() {
  // Set first, so that nothing which follows can still send a report or count points. StopRoutines
  // then ends the pings, the gate messages and the last reports.
  isEndGame = true;
  StopRoutines();
  GameplayManager::Instance->SetState(GameState::GameOver);  // nothing hurts it any more
  Display().OnEndGame_PVP();
}

// All is kept before anything is shown.
void PVPMode::OnEndGame_PVP(const EndGameMessage& result) {
  room->LeaveRoom(false, false);
  EndBattle();
  const bool won = PVPManager::Instance().IsOwnSeat(result.WinnerData.SessionId);
  PvpContext::Instance().TakeResult(won ? result.WinnerData : result.LoserData);
  // Keeps the highest damage so far: a saved 120 becomes 150 after a battle with 150, and stays
  // after one with 100.
  if (Vehicle() && ATK_MAX.Get() < Vehicle()->Damage()) ATK_MAX.Set(Vehicle()->Damage());

  if (won)
    Display().UpdateScore(playerScore, result.LoserData.Score);
  else
    Display().UpdateScore(result.LoserData.Score, result.WinnerData.Score);
  // The result is captured by value, since the banner calls this seconds later, when the message
  // passed in may be gone. A draw has no banner and shows the result at once.
  auto showResult = [result] { EndScreen().Show(result); };
  result.IsDraw ? showResult() : Display().ActiveTextEndBattle(result.Reason(won), won, BANNER_SECONDS, showResult);
}

void PVPMode::OnEndGameByDisconnect() {
  EndBattle();
  EndScreen().ShowFrameDisconnect();
}

// --- The way to the match server and back

engine::Routine PVPMode::IEGetPing() {
  while (true) {
    co_await engine::Seconds(0.5);
    // Cleared before each ping, so that an earlier answer does not end the wait below. The wait
    // also ends when the room is left or LONGEST_PING has passed, and pingMS then becomes -1.
    isPingAnswered = false;
    room->Ping({this, [this](int milliseconds) {
                  pingMS = milliseconds;
                  isPingAnswered = true;
                }});
    const double latest = engine::RealTime() + LONGEST_PING;
    while (!isPingAnswered && room->InRoom() && engine::RealTime() < latest) co_await engine::NextFrame();
    if (!isPingAnswered) pingMS = -1;
    OnUpdatePing.Raise();
  }
}

}  // namespace ZD
