/*
 * Leads a new player from the story through a battle to a gift and home. The end of the story
 * activates the battle's objects, and the mode registered for TUTORIAL passes the director's calls
 * back to MapTutorial::Instance. CompleteTutorial then opens the gift or goes straight home. Both
 * ways set DONE to 1, which is what IsDue looks at.
 */
#include "game/home/tutorial/level/map_tutorial.h"

#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle_ui/joy_stick.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/data/config/start_options.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/home/tutorial/level/revival_tutorial.h"
#include "game/home/tutorial/level/tutorial_hints.h"
#include "game/home/tutorial/level/ui_reward_tutorial.h"
#include "game/home/tutorial/story/story_controller.h"
#include "game/home/tutorial/story/ui_guide_play.h"
#include "game/online/pembrin_io.h"
#include "game/profile/trade.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// The director's side of it.
class GameplayMode_Tutorial : public GameplayMode {
 public:
  // The mode has no state of its own and reads the scene's object, so MapTutorial::OnCreated must
  // have set Instance before the director calls it.
  void PlayMusic() override { SoundManager::PlayMusic(MapTutorial::Instance->audioGameTutorial); }
  engine::Routine InitMap() override {
    // The flag below is set only after the map has been generated, since the routine waits here.
    co_await MapCreator::Instance->GenerateMap(MapTutorial::Instance->mapRef);
    GameManager::Instance->SwithSceneSuccess = true;  // it has no loading bar
  }
  engine::Routine WaitForRevival(float time) override { return MapTutorial::Instance->WaitForRevival(time); }
  void CompleteZone() override { MapTutorial::Instance->CompleteTutorial(); }
  ExitQuestion AskToExit() const override { return {"lb_desc_exit_gameplay_mode_pvp", "title_notice_exit_game"}; }
  void GiveUp() override { PembrinIO::ExitGame(); }
};

static const RegisteredMode<GameplayMode_Tutorial> registeredMode{EModeGamePlay::TUTORIAL};
static const ModeSkills<SkillController_ModeCampaign> skills{EModeGamePlay::TUTORIAL};
static const engine::Registered<MapTutorial> registered;
static const Saved<int> DONE("pref_user_tutorial");

// Both are needed: the start options have to allow teaching, and the saved mark has to be 0.
bool MapTutorial::IsDue() { return StartOptions::Current().teaches && DONE.Get() == 0; }

void MapTutorial::Fields(engine::FieldList& f) {
  f("mapRef", mapRef)("storyController", storyController)("uIMove", uIMove)("uINotice", uINotice);
  f("uIGuidePlay", uIGuidePlay)("moveJoy", moveJoy)("backdrop", backdrop);
  f("audioStory", audioStory)("audioGameTutorial", audioGameTutorial);
  f("gameplayManager", gameplayManager)("canvasGameplay", canvasGameplay);
  f("haveReward", haveReward)("haveStory", haveStory);
}

void MapTutorial::OnCreated() {
  Instance = this;
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::TUTORIAL;
  // Only a missing value is written, so a tutorial that is already done stays at 1 when this scene
  // is opened again.
  if (!DONE.Exists()) DONE.Set(0);
}

void MapTutorial::OnStarted() {
  SoundManager::PlayMusic(audioStory);
  storyController->object.SetActive(haveStory);
  storyController->OnEndStory.Add(this, &MapTutorial::StartTutorial);
  // With haveStory false the story's object is inactive and can't report its end, so the battle is
  // started directly.
  if (!haveStory) StartTutorial();
}

void MapTutorial::StartTutorial() {
  GameManager::Instance->ShowFading(true);
  // These objects stay inactive during the story, so the battle can't begin behind it.
  gameplayManager->SetActive(true);
  canvasGameplay->SetActive(true);
}

engine::Routine MapTutorial::WaitForRevival(float time) {
  // The pause is in the director's hands, which passes its length; the popup opens only when it is
  // over.
  co_await engine::Seconds(time);
  ShowPopupRevivalTutorial();
}

void MapTutorial::CompleteTutorial() {
  GameplayManager& director = *GameplayManager::Instance;
  // A second call after the end returns here. Without this check the win would be handled twice
  // and the gift window could open again.
  if (director.IsEndGame()) return;
  director.SetState(GameState::Win);
  director.CurrenTank()->object.SetActive(false);
  uINotice->object.SetActive(false);
  haveReward ? ShowPopup() : GoMainUI();
}

void MapTutorial::GoMainUI() {
  // The mark is saved before the scene is left, so the tutorial is no longer due when the next
  // scene asks.
  DONE.Set(1);
  GameplayManager::Instance->BackScene();
}

void MapTutorial::ShowPopup() {
  Trade gift(PlacementLog::None);
  gift.Give(CurrencyPackage(EMoney::Cash, 10)).Give(CurrencyPackage(EMoney::Coin, 1000));
  // The condition and the mark belong to the trade itself, so the gift is tied to DONE changing
  // from 0 to 1. With DONE at 1 the trade fails, nothing is given and the player goes home.
  if (!gift.Require(DONE.Get() == 0).Then([] { DONE.Set(1); }).Make()) return GoMainUI();
  // The time stops only once the trade has succeeded, so the way home above leaves it running.
  engine::SetTimeScale(0);
  Open<UIRewardTutorial>(gift.Given());
}

}  // namespace ZD
