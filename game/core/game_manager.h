// The application's root: keeps over all scenes what their screens share, and starts everything in its order, which
// stands in game/app/game_start.cpp. Reached as GameManager::Instance.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "game/core/game_mode.h"
#include "game/core/language_choice.h"
#include "game/core/message_dialog.h"
#include "game/core/scene_switch.h"
#include "game/core/sole.h"

namespace ZD {

enum class EItem;
enum class ERarity;

class GameManager : public engine::Component, public SceneSwitch, public LanguageChoice, public MessageDialog {
 public:
  static inline Sole<GameManager> Instance;

  bool isInitAllData = false;                               // the start is done, and so is the profile
  EModeGamePlay CurrentModeGameplay = EModeGamePlay::NONE;  // of this battle or the next one
  int CurrentPageMainUI = 2;                                // the home page in front
  float TotalSecond_SessionBattle = 0;                      // played in this battle
  float MinuteSessionBattle() const { return TotalSecond_SessionBattle / 60; }
  bool CheckFirstInitProgressMap = false;  // the map of zones has been opened in this run
  bool IsDeviceSlow = false;

  // While any of these is so, the back key does nothing.
  bool IsSendingRequest = false, IsWaiting = false, IsWaitingNetWork = false;
  void ActivePanelLoadingNetwork(bool active);  // covers the screen while a request is under way
  static void ActiveAllowBack(bool isActive);   // for windows that must not be left by it

  static bool IsTesterVarlok();   // by the role in the server's profile
  static void OpenCanvasCheat();  // the testers' panel; nothing for anybody else
  static bool IsHumanSelect();    // the player goes on foot, as captain, rather than in the vehicle
  static void SetHumanSelect(bool human);
  bool IsActiveMailFirebase() const { return isActiveMailFirebase; }
  const engine::Color& GetRarity(ERarity rarity) const { return colorRarity.at(static_cast<size_t>(rarity)); }

  // Items that help in the next battle, each once. It uses them when the vehicle has landed.
  void AddItemSupportBattle(EItem item);
  void RemoveItemSupportBattle(EItem item) { std::erase(lstItemSupportBattle, item); }
  bool HasItemSupportBattle(EItem item) const;
  void ExcuteItemSupportBattle();

  static void ClearDataWhenBanned();  // takes the points of the escort's ranking

  void ReloadData();  // after the server's save took the place of the one here
  engine::Event<> EventSynDataSuccess;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;
  void OnQuit() override;

 private:
  engine::Routine Init();
  engine::Routine ReloadAll();
  engine::Routine WaitOpenPolicy();

  std::vector<engine::Color> colorRarity;
  engine::Ref<engine::Object> canvasLoadingNetwork;
  std::vector<EItem> lstItemSupportBattle;
  bool isActiveMailFirebase = false;
};

}  // namespace ZD
