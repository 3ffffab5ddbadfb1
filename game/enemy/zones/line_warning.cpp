/*
 * Places two line objects evenly about its own origin and plays the same animation state on both.
 * Setup runs at each enabling, so a later change of distance or length shows only once it is
 * called again.
 */
#include "game/enemy/zones/line_warning.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<LineWarning> registered;

void LineWarning::Fields(engine::FieldList& f) {
  f.Required("topLine", topLine).Required("bottomLine", bottomLine);
  f.Required("topAnim", topAnim).Required("bottomAnim", bottomAnim);
  f("warningTrigger", warningTrigger)("idleTrigger", idleTrigger);
  f("distanceBetween", distanceBetween)("lineLength", lineLength);
}

void LineWarning::Setup() {
  // Half the distance goes each way: with distanceBetween 2 the lines lie at y = 1 and y = -1.
  topLine->transform.SetLocalPosition({0, distanceBetween / 2});
  bottomLine->transform.SetLocalPosition({0, -distanceBetween / 2});
  for (const auto& line : {topLine, bottomLine}) line->transform.SetLocalScale({lineLength, 1, 1});
}

void LineWarning::Play(const std::string& state) {
  topAnim->Play(state);
  bottomAnim->Play(state);
}

}  // namespace ZD
