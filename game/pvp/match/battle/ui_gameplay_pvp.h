// What a match adds to the battle's display. It only shows what PVPMode hands it.
#pragma once

#include <string>
#include <vector>

#include "engine/core/answer.h"
#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace engine {
class Image;
class Label;
class Picture;
}  // namespace engine

namespace ZD {

class IconPVPInfo;
class MapProgressPVP;
class ScoreBarPVP;
class ShowTextDescEndPVP;
class UITimeDestroyGatePVP;
struct DestroyGate;
enum class IDSkill;

class UIGameplayPVP : public engine::Component {
 public:
  static inline Sole<UIGameplayPVP> Instance;
  static void Active(engine::Object& parent);  // makes it there, once a battle

  void DisableTextReady(bool isShown);
  void ActiveMapProgress();
  void UpdateScore(int own, int opponent);
  void UpdateHpBarCurrentPlayer(float current, float maximum);
  void UpdatePlayerPosition(float y);
  void PlayerAddSkill(IDSkill skill);
  void Opponents_UpdateHpBar(float current, float maximum);
  void Opponents_UpdatePosition(float y);
  void Oppponents_UpdateSkll(const std::vector<int>& skills);  // all so far
  void OnDestroyGate(const DestroyGate& gate);
  void OnEndGame_PVP();
  void ActiveTextEndBattle(const std::string& text, bool won, float seconds, engine::Reply<> then);

  static int NetworkLevel(int pingMS);  // 0 is the best, 3 the worst

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }

 private:
  engine::Routine Open();
  void Instance_OnChangeTimerBattle();
  void UpdatePing();

  engine::Ref<IconPVPInfo> playerInfo, oppnentsInfo;
  engine::Ref<ScoreBarPVP> scoreBarPVP;
  engine::Ref<MapProgressPVP> mapProgress;
  engine::Ref<UITimeDestroyGatePVP> uiDestroyGate;
  engine::Ref<ShowTextDescEndPVP> textWin, textLose;
  engine::Ref<engine::Label> lbTimePlay, lbPingMs;
  engine::Ref<engine::Object> textReady;
  engine::Ref<engine::Image> iconNetwork;
  std::vector<engine::Asset<engine::Picture>> spritesNetwork;  // by level
  std::vector<engine::Color> colorNetwork;
  size_t opponentsSkill = 0;  // how many have been shown
};

}  // namespace ZD
