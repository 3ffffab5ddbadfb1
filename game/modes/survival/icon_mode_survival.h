// The card of survival: the season's time and the player's bests, and the ways into a run and to the leaderboard.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/modes/ranking/icon_mode.h"

namespace engine {
class Label;
}

namespace ZD {

class NotifyDot;

class IconModeSurvival : public IconMode {
 public:
  void CheckNotifyUISurvival();  // both dots
  void DisableObjectNotify();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame() override;

 private:
  std::string WhyLocked() const override;
  void OnSecond() override { ShowTimeRemain(); }
  void OnChangeLanguage() override;
  void ShowTimeRemain();
  void ShowBestTime(bool isUpperCase);
  void ListenerUpdateScoreSurvival();
  engine::Routine InitInfoModeSurvival();
  void ActiveNotify_Survival();

  void PlayModeSurvival();
  void PlaySurvivalSuccess();
  void SelecTestMap(int index);
  void PlayTestMapSurvival();
  bool CanPlayOrTell();
  void PayAndPlay();
  void SelectMap(int index);

  void ShowRank();
  void ShowRankSuccess();

  engine::Ref<engine::Label> labelTimeRemain, labelBestScore, labelBestTime, labelGas;
  engine::Ref<NotifyDot> objectNotify, iconNotifyPlay;
  std::vector<engine::Ref<engine::Object>> buttonSelectMap;  // for who tests a map
  int indexMapSurvival = 1;
  engine::RoutineHandle showingBests;
  bool isPaid = false;  // the battle is about to begin
};

}  // namespace ZD
