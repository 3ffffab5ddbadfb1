#include "game/enemy/zones/sensor_detect_player.h"

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "game/core/utils/constant.h"

namespace ZD {

static const engine::Registered<SensorDetectPlayer> registered;

void SensorDetectPlayer::Note(engine::Collider& other, bool isInside) {
  if (!other.object.HasTag(Constant::TAG_PLAYER)) return;
  isPlayerInside = isInside;
  infoCollision = isInside ? &other : nullptr;
}

}  // namespace ZD
