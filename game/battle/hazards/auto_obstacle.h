// Obstacles that rise and sink by themselves.
#pragma once

#include <string>

#include "engine/render/sorting.h"
#include "engine/time/timer.h"
#include "game/units/game_unit.h"

namespace engine {
class Animator;
}

namespace ZD {

class BaseAutoObstacle : public GameUnit {
 public:
  using AutoObstacleEvent = engine::Event<BaseAutoObstacle&>;
  AutoObstacleEvent OnShow, OnHide;

  virtual void Show(float delay) = 0;
  virtual void Hide(float delay) = 0;

  void Fields(engine::FieldList& f) override;
};

class CampaignAutoObstacle : public BaseAutoObstacle {
 public:
  engine::Ref<engine::Collider> Collider;  // blocks while it is up
  engine::Ref<engine::Animator> Anim;
  std::string ShowAnim = "Show", HideAnim = "Hide";
  engine::Ref<engine::SortingGroup> sortingGroup;  // drawn elsewhere once it is down
  engine::SortingLayer deactivateSortingLayer;
  int deactivateSortingOrder = 0;
  bool AutoShow = false;
  float AutoShowDelay = 1;
  float AutoHideDelay = -1;  // after it has risen; it stays up at 0 and below

  void Show(float delay) override;
  void Hide(float delay) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void Rise();
  void Sink();
  void Block(bool on);
  engine::TimerGroup pending;
};

}  // namespace ZD
