/*
 * Names the fields under which descriptions of units are read, and adds up an enemy's numbers.
 * EnemyInfo reads those of its base first.
 */
#include "game/units/unit_info.h"

namespace ZD {

void AttributeValue::Fields(engine::FieldList& f) { f("Type", Type)("Value", Value); }
void CharacterInfo::Fields(engine::FieldList& f) { f("Id", Id)("attribute", attribute)("rangeAtk", rangeAtk); }
void ObstacleInfo::Fields(engine::FieldList& f) { f("Id", Id)("attribute", attribute); }

void EnemyInfo::Fields(engine::FieldList& f) {
  CharacterInfo::Fields(f);
  f("canMove", canMove)("moveSpeed", moveSpeed);
}

// Entries of one type add up; with none the sum is 0.
AttributeValue EnemyInfo::SumOf(AttributeType type) const {
  AttributeValue sum{type};
  for (const AttributeValue& one : attribute)
    if (one.Type == type) sum.Value += one.Value;
  return sum;
}

}  // namespace ZD
