/*
 * Plays a die's throw: Run keeps the face, starts a random tumble and a hop back to the same spot,
 * and the hop's end calls ResultA, which plays that face.
 */
#include "game/events/dice/dice_move.h"

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"

namespace ZD {

using engine::RandomFloat;

static const engine::Registered<DiceMove> registered;

static std::string RandomAnimAction() { return "Action_" + std::to_string(engine::RandomInt(1, 3)); }

void DiceMove::Fields(engine::FieldList& f) {
  f("DiceSpine", DiceSpine)("numJumps", numJumps)("jumpPowerMin", jumpPowerMin)("jumpPowerMax", jumpPowerMax);
  f("timeJumpMin", timeJumpMin)("timeJumpMax", timeJumpMax)("easeFunc", easeFunc);
}

void DiceMove::Run(int face) {
  resultNumber = face;
  DiceSpine->Play(RandomAnimAction(), true);
  // Drawn anew for each throw, so dice thrown together land at slightly different moments, by
  // default 2.3 to 2.5 seconds later.
  const float height = RandomFloat(jumpPowerMin, jumpPowerMax), seconds = RandomFloat(timeJumpMin, timeJumpMax);
  const auto land = [this] { ResultA(); };
  engine::JumpTo(transform, transform.Position(), height, seconds, numJumps).Ease(easeFunc).OnComplete({this, land});
}

void DiceMove::ResultA() {
  // A resting face's animation is named by its bare number, so face 4 plays "4".
  DiceSpine->Play(std::to_string(resultNumber), true);
  engine::PunchScale(transform, 0.2f, 0.3f);
}

}  // namespace ZD
