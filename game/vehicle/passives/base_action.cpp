/*
 * Runs a small behaviour through its life: after OnInit, OnUpdate acts while the condition holds
 * and IsEnd is not set.
 */
#include "game/vehicle/passives/base_action.h"

namespace ZD {

void BaseAction::Install() {
  OnInit();
  if (OnInstall) OnInstall();
}

void BaseAction::Install(engine::Object& towards) {
  // Set first, so that OnInit and OnInstall can use it.
  target = towards;
  Install();
}

void BaseAction::OnUpdate() {
  if (CanCheck()) Excute();
}

bool BaseAction::CanCheck() const { return !IsEnd && IsInitilized && (!ConditionUpdate || ConditionUpdate()); }

void BaseAction::Release() {
  ConditionUpdate = nullptr;
  OnInstall = nullptr;
  Destroy();
}

}  // namespace ZD
