/*
 * Registers the component and names width and height as its fields.
 */
#include "game/core/utils/bounding_rectange.h"

namespace ZD {

static const engine::Registered<BoundingRectange> registered;

void BoundingRectange::Fields(engine::FieldList& f) { f("width", width)("height", height); }

}  // namespace ZD
