// What one kind of battle does its own way: its map, music and part of the screen, what follows a death, how it ends
// and how it is given up. Each stands in a folder of its own, with all that belongs to it, and registers itself.
#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class Boss;
class GameUnit;
class UIGamePlay;
enum class EModeGamePlay;

class GameplayMode : public engine::Component {
 public:
  static GameplayMode* Current();  // of the running battle; none elsewhere
  static bool IsBossLevel();       // the chosen level, 5 or 10, ends with its boss

  // --- The battle loads
  virtual void PlayMusic();  // the campaign's, unless the mode has its own
  virtual void Init() {}
  // Has the MapCreator build the map, and wires what is on it. Without a current map the battle is on its way home.
  virtual engine::Routine InitMap() = 0;
  virtual void InitRewards() {}                             // the battle's rewards stand, and all else but the vehicle
  virtual void ShowPartOfScreen(UIGamePlay& /*screen*/) {}  // the battle's screen has opened

  // --- It goes on
  // A unit whose death wins the level is gone.
  virtual void ConditionalNextWave_MissileStationDie(GameUnit& /*unit*/) {}
  virtual void CompleteZone() {}  // the vehicle drove out through the gate of the campaign or the tutorial

  virtual bool AddToBar(Boss& /*boss*/) { return false; }  // whether it shows its hit points in a way of its own

  // --- The vehicle dies
  virtual bool SettleDeath() { return false; }         // whether that was all; else, a second later:
  virtual engine::Routine WaitForRevival(float time);  // a defeat, a revival or an offer of one
  virtual void EndWithoutRevival() { GiveUp(); }       // the offer was declined

  // --- It ends
  // The class of its last window, which is read while the battle loads: the last blow doesn't wait for it.
  virtual std::string_view EndWindow() const { return {}; }
  virtual void ShowEscortEnd(bool /*isWin*/, float /*payloadHp*/) {}  // when the director's EscortEnd has waited
  virtual void GiveUp() = 0;                                          // the player leaves it, and has lost

  struct ExitQuestion {
    const char *message = nullptr, *title = "title_notice_warning";  // keys of texts
  };
  virtual ExitQuestion AskToExit() const { return {}; }  // before GiveUp, in PopupExits; none without a message

  // --- In a match with other players, whose room starts and ends the battle
  virtual bool IsMatch() const { return false; }      // such a battle has no pause menu
  virtual void WaitForMatch() {}                      // the vehicle has landed
  virtual bool IsStartGame() const { return true; }   // the room has started it, and its time isn't over
  virtual bool IsSearching() const { return false; }  // for the next one, in a window over this one's end
};

// Makes a mode the one of its number. One line in its own .cpp, in place of engine::Registered:
//   static const RegisteredMode<GameplayMode_Escort> registered{EModeGamePlay::ESCORT};
struct ModeType {
  ModeType(EModeGamePlay mode, const engine::ComponentType& type);
  static GameplayMode* AddTo(engine::Object& object, EModeGamePlay mode);  // none when nothing drives such battles
};

template <class T>
struct RegisteredMode : engine::Registered<T>, ModeType {
  explicit RegisteredMode(EModeGamePlay mode) : ModeType(mode, engine::TypeOf<T>()) {}
};

}  // namespace ZD
