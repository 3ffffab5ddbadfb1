/*
 * Binds the conditions for praise, with separate lists for survival and the other modes, and the
 * combo time they share.
 */
#include "game/data/tables/praise.h"

#include "engine/audio/sound.h"

namespace ZD {

Table<GlorifyUserData> Tables::glorifyUserData("glorifyUserData");

void GlorifyUserData::Fields(engine::FieldList& f) {
  // The first list is bound under a singular name, unlike its member.
  f("GlorifyCondition", GlorifyConditions)("GlorifyConditionSurvival", GlorifyConditionSurvival);
  f("ComboTime", ComboTime);
}

void GlorifyCondition::Fields(engine::FieldList& f) {
  f("KillNumber", KillNumber)("TimeLimit", TimeLimit)("KeyLocalize", KeyLocalize)("Priority", Priority)("Sound", Sound);
}

}  // namespace ZD
