#include "game/data/tables/praise.h"

#include "engine/audio/sound.h"

namespace ZD {

void GlorifyCondition::Fields(engine::FieldList& f) {
  f("KillNumber", KillNumber)("TimeLimit", TimeLimit)("KeyLocalize", KeyLocalize)("Priority", Priority)("Sound", Sound);
}

}  // namespace ZD
