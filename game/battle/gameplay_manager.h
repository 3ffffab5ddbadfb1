// Directs one battle: loads it, lands the vehicle, keeps the state that everything in the battle asks for before it
// acts, and follows the vehicle's deaths and revivals. One stands in the scene "Game".
#pragma once

#include <deque>
#include <string>
#include <string_view>

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"
#include "game/units/battle_targets.h"

namespace ZD {

class BaseTank;
class CamController;
class GameplayMode;
class GameUnit;
class MapCreator;
class SpecialHelicoper;
class TextAnimationStartBattle;
class WarningHandle;
enum class IDSkill;

class GameplayManager : public engine::Component {
 public:
  static inline Sole<GameplayManager> Instance;  // none outside of battles

  engine::Ref<CamController> camController;
  engine::Ref<MapCreator> mapCreator;
  engine::Ref<GameplayMode> mode;  // of this battle
  engine::Asset<engine::Sound> audioBattleCampaign, audioFightBoss, audioSurvival;

  GameState State() const { return BattleTargets::Current().State; }
  void SetState(GameState newState);  // a battle that is won or lost stays so
  bool IsEndGame() const { return BattleTargets::Current().IsEndGame(); }
  static bool IsRunning() { return BattleTargets::IsRunning(); }

  engine::Ref<BaseTank> CurrenTank() const { return currentTank; }
  void LoadTank(BaseTank& tank);

  engine::Event<> EventStartInitMap, EventCompleteInitMap;  // around the set-up of the map
  engine::Event<> OnStartGame;                              // the battle begins to load
  engine::Event<> OnStartBattle;                            // the vehicle has landed, the battle runs

  // The helicopter brings the vehicle. The director sees to that itself, except in the tutorial.
  void InitSpecialHelicoperStartGame() { Run(CompleteStartHelicoper(0.1f)); }
  void StartTutorial() { InitSpecialHelicoperStartGame(); }
  // In a match it then hovers, until the room says one of these.
  void ActiveBattlePvp() { StartBattle(); }
  void ActiveBattleWB() { StartBattle(); }

  // Decides an escort; its end popup follows after the delay. Only the first call counts.
  void EscortEnd(bool isWin, float payloadHp, float delay);

  void AddSkill(IDSkill skill);  // counts it, puts it to work and tells the player
  void AddSkillBonusByVip();     // one of those that the level may give
  void AddMuseum(std::string_view message) { Tell(message); }
  void Tell(std::string_view notice);  // in large letters above the vehicle

  void SetCanCounterTimeBattle(bool on) { canCounterTickTimeBattle = on; }
  void CamShake();
  void CamShake(float time, float amplitude);
  void ChangeCamSize(float size);
  void PlayMusicFightBoss();
  void ShowWaring(float damage, GameUnit& tank);  // the vehicle was hit
  bool CanHideWarning();                          // it was mended; false while it still has little left
  void BackScene();                               // home
  void TurnBack(std::string_view reason);         // a battle that can't begin: home, where the player is told

  // Revivals in this battle: by item, and by cash or a video.
  int QuantityRevivalByItem = 0, CountRevivalByCash = 0;
  bool isRevivalByItem = false, isRevivalByDefault = false;  // no more of that kind
  void RevivalTank(float percentHp);                         // 1 is full

  // For another battle in the same scene: the first, a new map, the second.
  void ResetGame();
  void BeginBattle();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  void BecomeInstance() { Instance = this; }

 private:
  void ResetRevivals();
  engine::Routine LoadGame();
  engine::Routine LoadVehicle();
  engine::Routine InitMap();
  void StartGame();
  engine::Routine CompleteStartHelicoper(float delay);
  void LandTank();
  void StartBattle();
  engine::Routine WaitForSpecialHelicoperFinish(float delay);
  void CurrentTankDie();
  void OnAnyUnitDie(GameUnit& unit);
  engine::Routine ShowNotices();
  std::deque<std::string> notices;  // still to be shown; the first may be under way
  engine::Routine WaitForRevival(float seconds);
  engine::Routine WaitForEscortEnd(bool isWin, float payloadHp, float delay);

  engine::Ref<BaseTank> currentTank;
  engine::Ref<SpecialHelicoper> specialHelicoper;
  engine::Ref<TextAnimationStartBattle> textAnimationStart;
  engine::Ref<WarningHandle> warning;
  engine::Ref<engine::Object> cachedRevivalTransform;  // marks where the vehicle died, and the camera looks there
  bool canCounterTickTimeBattle = false;
};

}  // namespace ZD
