/*
 * Ties objects to the vehicle's place, to another object's turn, or to the moment they are shown.
 * A follower measures its offsets once, when map and vehicle exist, and from then on sets its
 * place from them each late frame. FxFollow hooks that measuring to the end of the map's setup,
 * and drops its cover when the battle starts.
 */
#include "game/battle/props/followers.h"

#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<FxFollow> registered;
static const engine::Registered<JumpingPosController> registeredJumping;
static const engine::Registered<ArrowPointer> registeredArrow;

void VehicleFollower::Fields(engine::FieldList& f) { f("Rotate", Rotate); }

void VehicleFollower::LoadOffset() {
  // Once a target is held the offsets stay as they are, so a later call cannot measure them from a
  // place already followed to.
  if (target || !GameplayManager::Instance || !MapCreator::Instance || !MapCreator::Instance->currentMap) return;
  target = GameplayManager::Instance->CurrenTank();
  if (!target) return;
  const Map& map = *MapCreator::Instance->currentMap;
  const auto& start = map.FirstPlayerPosition ? map.FirstPlayerPosition : map.playerPosition;
  // With the start at (0, -4) and this at (0, -6), dPos is (0, 2). A vehicle at (3, 1) then puts
  // this at (3, -1).
  dPos = start->transform.Position() - transform.Position();
  dRot = target->transform.Angle() - transform.Angle();
}

void VehicleFollower::Follow() {
  if (!target || !target->IsAlive()) return;
  transform.SetPosition(target->transform.Position() - dPos);
  if (Rotate) transform.SetAngle(target->bodyGround->transform.Angle() - dRot);
}

void FxFollow::Fields(engine::FieldList& f) {
  VehicleFollower::Fields(f);
  f("cover", cover);
}

void FxFollow::OnEnabled() {
  if (cover) cover->SetActive(true);
  if (!GameplayManager::Instance) return;
  GameplayManager& director = *GameplayManager::Instance;
  // OnDisabled leaves this subscription in place, so it is taken out first; enabling twice would
  // otherwise add HideCover twice.
  director.OnStartBattle.Remove(this, &FxFollow::HideCover);
  if (cover) director.OnStartBattle.Add(this, &FxFollow::HideCover);
  director.EventCompleteInitMap.Add(this, &FxFollow::LoadOffset);
}

void FxFollow::OnDisabled() {
  if (GameplayManager::Instance) GameplayManager::Instance->EventCompleteInitMap.Remove(this, &FxFollow::LoadOffset);
}

void FxFollow::HideCover() {
  cover->SetActive(false);
  GameplayManager::Instance->OnStartBattle.Remove(this, &FxFollow::HideCover);
}

void JumpingPosController::Fields(engine::FieldList& f) {
  f.Required("owner", owner);
  f.Required("holder", holder);
}

void JumpingPosController::OnFrame() {
  // The height of the owner's direction becomes the width: full when it points straight up, none
  // when level, mirrored when it points down.
  holder->transform.SetLocalScale({engine::Direction(owner->transform.LocalAngle()).y, 1, 1});
}

void ArrowPointer::Fields(engine::FieldList& f) {
  f("positionFinish", positionFinish)("targetParent", targetParent)("DeativeArrow", &ArrowPointer::DeativeArrow);
}

void ArrowPointer::ActiveArrow(engine::Object& parent) {
  object.SetActive(true);
  targetParent = parent;
}

void ArrowPointer::DeativeArrow() {
  // An arrow that is already hidden keeps its targetParent; only going from shown to hidden clears
  // it.
  if (!IsActive()) return;
  object.SetActive(false);
  targetParent = nullptr;
}

}  // namespace ZD
