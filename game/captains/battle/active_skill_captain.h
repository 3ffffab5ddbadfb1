// The button that fires the captain's skill: a few times in a battle, with a wait between two. The very first use in a
// player's life is invited by a hand, and has no wait after it.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/captains/captain_kinds.h"

namespace engine {
class Animator;
class Button;
class Image;
class Label;
}  // namespace engine

namespace ZD {

class ActiveSkillCaptain : public engine::Component {
 public:
  void Init();  // when the battle starts
  bool IsReady() const { return numberActiveSkill < maxActiveSkill && !isWaitingCooldown; }
  void SelectSkill();
  void ActiveTut1St();  // shows what the tutorial has held back

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  void LoadInfoSkill();
  void StartCooldown();
  void ShowCounter();
  void ShowSeconds();
  engine::Routine ActiveBGCaptain();

  engine::Ref<engine::Image> avatarCaptain, imgSprite, imgFillCooldown;
  engine::Ref<engine::Label> lbNameCaptain, lbValueCoolDown, lbCounterSkill, lbHint;
  engine::Ref<engine::Animator> backGroundActive;  // the banner
  engine::Ref<engine::Button> btnActiveSkill;
  engine::Ref<engine::Object> objectCooldown, objectProgressCounter, maskButton, handHint, AllTut1stUse;

  ECaptain captainSelect = NO_CAPTAIN;
  int numberActiveSkill = 0, maxActiveSkill = 0;
  float timeCooldown = 0;  // seconds left
  bool isWaitingCooldown = false, check1stTut = false;
  engine::RoutineHandle banner;
};

}  // namespace ZD
