/*
 * Runs a battle from the loading of its scene to its end. OnStarted leads through BeginBattle to
 * LoadGame, which loads the vehicle, then the map, then the rewards; the helicopter then sets the
 * tank down, and LandTank either starts the battle or lets the mode wait for a match. What differs
 * between modes is left to the mode component. State and vehicle live in BattleTargets, which
 * other code reads too, so they are cleared when the manager is disabled. Long steps are routines
 * that check again after waiting whether tank, map or battle are still there.
 */
#include "game/battle/gameplay_manager.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/time/clock.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "game/battle/cam_controller.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/messages.h"
#include "game/battle/rescue/special_helicoper.h"
#include "game/battle/rewards/battle_rewards.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/skills/enemy_sub_effect_controller.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle/text_animation_start_battle.h"
#include "game/battle_ui/ui_game_play.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/skills.h"
#include "game/profile/player.h"
#include "game/services/analytics/analytics.h"
#include "game/shop/vip/vip_benefit.h"
#include "game/ui/warning_handle.h"
#include "game/units/battle_targets.h"
#include "game/units/messages.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<GameplayManager> registered;

void GameplayManager::Fields(engine::FieldList& f) {
  f("camController", camController)("mapCreator", mapCreator)("specialHelicoper", specialHelicoper);
  f("textAnimationStart", textAnimationStart)("warning", warning);
  f("cachedRevivalTransform", cachedRevivalTransform)("audioBattleCampaign", audioBattleCampaign);
  f("audioFightBoss", audioFightBoss)("audioSurvival", audioSurvival);
  f("OnStartGame", OnStartGame)("OnStartBattle", OnStartBattle);
}

// --- Its life

void GameplayManager::OnCreated() {
  BecomeInstance();
  // May yield nothing for a mode without a driver; LoadGame checks this before using it.
  mode = ModeType::AddTo(object, GameManager::Instance->CurrentModeGameplay);
}

void GameplayManager::OnStarted() {
  Messages::UnitDie.Listen(this, &GameplayManager::OnAnyUnitDie);
  BeginBattle();
}

void GameplayManager::SetState(GameState newState) {
  // An end is final: once the battle is won or lost, later calls change nothing. Resetting and
  // loading therefore write the state directly.
  if (IsEndGame()) return;
  BattleTargets::Current().State = newState;
  if (IsEndGame() && warning) warning->Stop();
}

void GameplayManager::ResetRevivals() {
  QuantityRevivalByItem = CountRevivalByCash = 0;
  isRevivalByDefault = false;
  // Starts as true when the player owns no such item: a quantity of 0 gives true, 1 gives false.
  isRevivalByItem = Player::Instance->itemInventory.GetQuantity(EItem::Reviral) < 1;
}

void GameplayManager::BeginBattle() {
  ResetRevivals();
  GameManager::Instance->TotalSecond_SessionBattle = 0;
  OnStartGame.Raise();
  Run(LoadGame());
}

void GameplayManager::OnFrame() {
  // Time counts only once StartBattle has set the flag, so loading and landing are not part of it.
  if (canCounterTickTimeBattle) GameManager::Instance->TotalSecond_SessionBattle += engine::DeltaTime();
  if (canCounterTickTimeBattle && UIGamePlay::Instance) UIGamePlay::Instance->IconStatsOnUpdate();
}

void GameplayManager::OnDisabled() {
  Instance = nullptr;
  BattleTargets::Current().State = GameState::Ready;
  BattleTargets::Current().Vehicle = nullptr;
  GameMultiplier::Dispose();
}

void GameplayManager::ResetGame() {
  // Routines stop first, or they would go on with a tank that is destroyed below.
  StopRoutines();
  // Has to go with the stopped routines: Tell starts ShowNotices only when the queue was empty, so
  // leftovers would keep all later notices from showing.
  notices.clear();
  BattleTargets::Current().State = GameState::Ready;
  ResetRevivals();
  warning->Stop();
  SkillService::Instance->ResetSkill();
  if (BattleRewards_Campaign::Instance) BattleRewards_Campaign::Instance->RessetRewards();
  if (currentTank) currentTank->object.Destroy();
  cachedRevivalTransform->SetActive(false);
}

void GameplayManager::BackScene() { GameManager::Instance->OpenHomeUI(); }

static engine::Routine TellAtHome() {
  // Waits for both the home scene and the end of the fading before the dialog opens.
  co_await engine::Until([] {
    return engine::World::Current().SceneName() == Constant::SCENE_HOME && !GameManager::Instance->IsFading();
  });
  GameManager::Instance->ShowDialog(engine::Translate("battle_no_road"), engine::Translate("battle_no_road_text"));
}

void GameplayManager::TurnBack(std::string_view reason) {
  engine::LogError(reason);
  GameManager::Instance->UpdatePageGameReturn(EUIReturnHome::None);
  engine::SetTimeScale(1);
  BackScene();
  // Run apart from this manager, whose own routines would not outlast the change of scene.
  engine::RunApart(TellAtHome());
}

// --- From the scene's first frame to the battle

engine::Routine GameplayManager::LoadGame() {
  // The order matters: the mode is set up before the vehicle, and the map needs the vehicle to
  // place it. A failed step calls TurnBack, and the checks below keep the rest from running.
  canCounterTickTimeBattle = false;
  GameMultiplier::Dispose();  // this battle has its own
  Analytics::LogPlayMode(GameManager::Instance->CurrentModeGameplay);
  BattleTargets::Current().State = GameState::Ready;
  BattleTargets::Current().Truce = static_cast<bool>(textAnimationStart);
  if (!mode) co_return TurnBack("nothing drives the battles of this mode");
  mode->PlayMusic();
  mode->Init();
  co_await LoadVehicle();
  if (currentTank) co_await InitMap();
  if (!mapCreator->currentMap || !currentTank) co_return;  // on the way home
  co_await engine::Seconds(0.4);
  BattleRewards::Instance->Init();
  mode->InitRewards();
  // Hidden until LandTank shows it again, once the helicopter has brought it.
  currentTank->object.SetActive(false);
  co_await engine::NextFrame();
  StartGame();
  if (EnemySubEffectController::Instance) EnemySubEffectController::Instance->SetTank();
}

engine::Routine GameplayManager::LoadVehicle() {
  BaseTank* tank = BaseTank::Instantiate(Player::Instance->GetCurrentTank()->GetVehicleId());
  // Leaves currentTank unset, by which LoadGame sees that there is no map to load.
  if (!tank) co_return TurnBack("there is no vehicle");
  co_await engine::NextFrame();
  LoadTank(*tank);
}

void GameplayManager::LoadTank(BaseTank& tank) {
  currentTank = tank;
  BattleTargets::Current().Vehicle = &tank;
}

engine::Routine GameplayManager::InitMap() {
  EventStartInitMap.Raise();
  co_await mode->InitMap();
  // The mode may have failed to make a map, or the tank may have gone while it worked.
  if (!mapCreator->currentMap || !currentTank) co_return;
  Map& map = *mapCreator->currentMap;
  const engine::Vec3& start = map.playerPosition->transform.Position();
  currentTank->StartPosition(start.x, start.y, start.z);
  currentTank->ResetRotation();
  camController->InitCamera(currentTank->object, map);
  currentTank->SetUpMapWater(map.mapType == EMapType::Water);
  co_await map.Init();
  // Raised after the map's own Init has finished, so listeners find it complete.
  EventCompleteInitMap.Raise();
}

void GameplayManager::StartGame() {
  if (IsMode(EModeGamePlay::TUTORIAL)) return;  // it has an opening of its own
  // The fading can end after this manager is gone, so the callback holds a Ref and checks it.
  GameManager::Instance->ShowFading(false, [self = engine::Ref(this)](UIFadingScene&) {
    GameManager::Instance->HideFading();
    if (self) self->InitSpecialHelicoperStartGame();
  });
}

engine::Routine GameplayManager::CompleteStartHelicoper(float delay) {
  co_await engine::Seconds(delay);
  const engine::Vec3& start = mapCreator->currentMap->playerPosition->transform.Position();
  // Starts 3 units below the screen under the start point: with the lower edge at -5, that is a y
  // of -8.
  specialHelicoper->transform.SetPosition({start.x, Utils::ScreenBottomEdge() - 3});
  specialHelicoper->object.SetActive(true);
  specialHelicoper->HaCanh(start, [this] { LandTank(); });
}

void GameplayManager::LandTank() {
  BaseTank& tank = *currentTank;
  tank.object.SetActive(true);
  if (mapCreator->currentMap->mapType == EMapType::Water) tank.ActiveEffectVetXe(false);
  tank.Init();
  if (UIGamePlay::Instance) UIGamePlay::Instance->InitStats();
  // Connected after Init and before the battle starts, so that hits and death are noticed from its
  // first moment.
  tank.OnTakeDamage.Add(this, &GameplayManager::ShowWaring);
  tank.OnUnitDie.Add(this, &GameplayManager::CurrentTankDie);
  tank.StartDroneShip(1.5f);
  GameManager::Instance->ExcuteItemSupportBattle();
  // Filled up after the support items have run, so the tank starts with whatever HP() gives by
  // then.
  tank.SetCurrentHp(tank.HP());
  // In a match the battle does not begin here; the mode takes over and waits.
  if (!mode->IsMatch()) return StartBattle();
  specialHelicoper->AnimationDungYen();
  mode->WaitForMatch();
}

void GameplayManager::StartBattle() {
  Run(WaitForSpecialHelicoperFinish(0));
  // The routine above is started but not awaited, so the battle runs while the helicopter is still
  // leaving.
  SetState(GameState::Running);
  OnStartBattle.Raise();
  canCounterTickTimeBattle = true;
}

engine::Routine GameplayManager::WaitForSpecialHelicoperFinish(float delay) {
  co_await engine::Seconds(delay);
  specialHelicoper->CatCanh({currentTank->transform.Position().x, Utils::ScreenTopEdge() + 10});
  co_await engine::Seconds(0.3);
  if (textAnimationStart) textAnimationStart->Init();
  co_await engine::Seconds(0.3);
  // The skills for VIP players are given in the campaign only.
  if (!IsMode(EModeGamePlay::CAMPAIGN)) co_return;
  for (int i = 0; i < VipBenefits::GetCountSkillStartGame(); ++i) AddSkillBonusByVip();
}

// --- Skills

void GameplayManager::AddSkill(IDSkill skill) {
  SkillService::Instance->AddSkill(skill);
  SkillService::Instance->ExcuteSkill(skill, currentTank.Get());
  Tell(std::string(engine::Translate("title_receive_skill")) + " " + Tables::dataSkills->GetSkillInfo(skill).Name());
  Messages::SkillTaken.Send(skill);
}

void GameplayManager::AddSkillBonusByVip() {
  // There may be no skill left to draw, and then this one is skipped.
  if (const auto skill = SkillService::Instance->skill_Campaign()->RandomSkill()) AddSkill(*skill);
}

void GameplayManager::Tell(std::string_view notice) {
  if (!PoolManager::Instance || !currentTank || !currentTank->IsInitialize || IsEndGame()) return;
  notices.emplace_back(notice);
  // A size of 1 means that the queue was empty and nobody is showing it. With more, a running
  // ShowNotices will get to the new one.
  if (notices.size() == 1) Run(ShowNotices());
}

// They wait for the words that begin the battle, and then come one after another.
engine::Routine GameplayManager::ShowNotices() {
  constexpr float SECONDS_TO_READ = 1;
  co_await engine::Until([this] { return !textAnimationStart || !textAnimationStart->IsShowing(); });
  while (true) {
    PoolManager::Instance->ShowInfoText(notices.front());
    // With two notices, the first shows for a second, is removed, and the second follows; the last
    // one is not waited for.
    if (notices.size() > 1) co_await engine::Seconds(SECONDS_TO_READ);
    notices.pop_front();
    if (notices.empty()) co_return;
  }
}

// --- Death and revival

void GameplayManager::CurrentTankDie() {
  BaseTank& tank = *currentTank;
  tank.canMove = false;
  SetState(GameState::Ready);
  cachedRevivalTransform->transform.SetPosition(tank.transform.Position());
  cachedRevivalTransform->SetActive(true);
  camController->UpdateFollow(*cachedRevivalTransform);
  // A tween that still ran would pull the tank back from its far place.
  engine::KillTweens(tank.object);               // what still shoves it
  tank.transform.SetPosition({-10000, -10000});  // out of everybody's reach
  tank.ActiveEffectVetXe(false);
  tank.ActiveFxVetNuoc(false);
  // When the mode has settled the death itself, no revival is offered.
  if (!mode->SettleDeath()) Run(WaitForRevival(1));
}

engine::Routine GameplayManager::WaitForRevival(float seconds) {
  co_await engine::Seconds(seconds);
  // The battle may have ended during the wait, for example through EscortEnd.
  if (!IsEndGame()) co_await mode->WaitForRevival(seconds);
}

void GameplayManager::RevivalTank(float percentHp) {
  BaseTank& tank = *currentTank;
  tank.Revival(percentHp);
  tank.transform.SetPosition(cachedRevivalTransform->transform.Position());
  camController->UpdateFollow(tank.object);
  cachedRevivalTransform->SetActive(false);
  SetState(GameState::Running);
  if (mapCreator->currentMap->mapType != EMapType::Water) return tank.ActiveEffectVetXe(true);
  tank.ActiveFxVetNuoc(false);  // or its wake would show the way that it has come
  // The tank may die again within these 0.2 seconds, so the wake depends on its being alive.
  engine::After(0.2, {&tank, [&tank] { tank.ActiveFxVetNuoc(tank.IsAlive()); }});
}

// --- The end of an escort

void GameplayManager::EscortEnd(bool isWin, float payloadHp, float delay) {
  if (IsEndGame()) return;
  // Set before the delay, so a second call returns above and the first result stands.
  SetState(isWin ? GameState::Win : GameState::GameOver);
  Run(WaitForEscortEnd(isWin, payloadHp, delay));
}

engine::Routine GameplayManager::WaitForEscortEnd(bool isWin, float payloadHp, float delay) {
  co_await engine::Seconds(delay);
  mode->ShowEscortEnd(isWin, payloadHp);
}

// --- Music, camera and warnings

static constexpr float LOW_HP = 0.15f;

void GameplayManager::ShowWaring(float damage, GameUnit& tank) {
  constexpr float FAINTEST = 0.1f, HEAVY_HIT = 0.1f;  // the latter in parts of all hit points
  const float all = tank.HP();
  if (tank.CurrentHp() <= all * LOW_HP) return warning->Show(-1);
  // A hit of a tenth of all hit points or more gives full strength. With 100 points, 4 damage
  // gives 4 / 10 = 0.4, and 0.5 damage gives 0.05, which is raised to 0.1.
  warning->Show(2, std::clamp(damage / (all * HEAVY_HIT), FAINTEST, 1.0f));
}

bool GameplayManager::CanHideWarning() {
  // Uses the same limit as ShowWaring: with 100 hit points and 10 left, the warning stays on and
  // the caller gets false.
  if (currentTank->CurrentHp() <= currentTank->HP() * LOW_HP) return false;
  if (warning) warning->Stop();
  return true;
}

void GameplayManager::OnAnyUnitDie(GameUnit& unit) {
  if (unit.camShakeWhenDie) CamShake();
}

void GameplayManager::PlayMusicFightBoss() {
  constexpr int CIRCUS = 24;
  // Outside of boss levels the current music goes on.
  if (!GameplayMode::IsBossLevel()) return;
  Player::Instance->CurrentZone == CIRCUS ? SoundManager::PlayMusicBossNew() : SoundManager::PlayMusic(audioFightBoss);
}

void GameplayManager::CamShake() { camController->Shake(); }
void GameplayManager::CamShake(float time, float amplitude) { camController->Shake(time, amplitude); }
void GameplayManager::ChangeCamSize(float size) { camController->ChangeSize(size); }

}  // namespace ZD
