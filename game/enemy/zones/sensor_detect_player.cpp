/*
 * Keeps a flag for whether the player is inside a trigger. SensorDetectPlayer works by tag and
 * keeps the collider too, while DetectPlayer asks IsVehicle.
 */
#include "game/enemy/zones/sensor_detect_player.h"

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "game/core/utils/constant.h"
#include "game/units/battle_targets.h"

namespace ZD {

static const engine::Registered<SensorDetectPlayer> registered;
static const engine::Registered<DetectPlayer> registeredVehicle;

void SensorDetectPlayer::Note(engine::Collider& other, bool isInside) {
  if (!other.object.HasTag(Constant::TAG_PLAYER)) return;
  isPlayerInside = isInside;
  infoCollision = isInside ? &other : nullptr;
}

void DetectPlayer::OnStay(engine::Collider& other) {
  // Set again at each stay, so when one part of the vehicle leaves while another remains, the next
  // stay call restores the flag.
  if (IsVehicle(other)) detected = true;
}

void DetectPlayer::OnExit(engine::Collider& other) {
  if (IsVehicle(other)) detected = false;
}

}  // namespace ZD
