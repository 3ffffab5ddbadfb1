#include "game/core/utils/bounding_rectange.h"

namespace ZD {

void BoundingRectange::Fields(engine::FieldList& f) { f("width", width)("height", height); }

}  // namespace ZD
