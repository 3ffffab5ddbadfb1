// What the windows that raise a captain tell the player.
#pragma once

#include "game/captains/captain_trades.h"

namespace engine {
class Object;
class ParticleSystem;
}  // namespace engine

namespace ZD {

bool IsDoneOrTell(ERaise answer, EResourceCaptain kind);  // says what is lacking, and offers the way to it
void GreyWhileShort(const engine::Object& buttons, bool hasKind, int coins);  // those that raise, until all is there
void Celebrate(engine::ParticleSystem& sparks);

}  // namespace ZD
