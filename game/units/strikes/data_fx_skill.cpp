/*
 * Finds the template that shows a strike or debuff by searching table rows for its kind. Init
 * checks the rows but only logs what is wrong, so the lookups must cope with gaps and repeats: the
 * first row of a kind wins, and a missing one gives null. The marker classes registered here let a
 * unit's template choose another look, place or size.
 */
#include "game/units/strikes/data_fx_skill.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "engine/core/world.h"

namespace ZD {

Table<DataFxSkill> Tables::dataFx("dataFx");

static const engine::Registered<FxSkill_FlameStrike> registeredFlame;
static const engine::Registered<FxSkill_IceStrike> registeredIce;
static const engine::Registered<FxSkil_ShockStrike> registeredShock;
static const engine::Registered<FxSkill_PoisonStrike> registeredPoison;

void FxSkill::Fields(engine::FieldList& f) { f("type", type)("effect", effect); }
void FxDebuff::Fields(engine::FieldList& f) { f("type", type)("effect", effect); }
void DataFxSkill::Fields(engine::FieldList& f) { f("fxSkills", fxSkills)("fxDebuff", fxDebuff); }
void FxSkillMarker::Fields(engine::FieldList& f) { f("type", type)("position", position)("scale", scale); }

template <class Row>
static void Check(const std::vector<Row>& rows) {
  using Kind = decltype(Row::type);
  // Walks the names of the enum and not the rows, so that a kind with no row is noticed too.
  // Counts of 0 and 2 are both reported.
  for (const engine::EnumName& kind : engine::ENUM_NAMES<Kind>)
    if (std::ranges::count(rows, static_cast<Kind>(kind.value), &Row::type) != 1)
      engine::LogError("dataFx must list " + std::string(kind.name) + " once");
}

void DataFxSkill::Init() const {
  Check(fxSkills);
  Check(fxDebuff);
}

template <class Row>
static engine::Object* TemplateOf(const std::vector<Row>& rows, decltype(Row::type) type) {
  const auto row = std::ranges::find(rows, type, &Row::type);
  // The path is looked up in whichever world is current at the call, and the result isn't kept
  // here.
  return row == rows.end() ? nullptr : engine::World::Current().Template(row->effect);
}

engine::Object* DataFxSkill::GetFx(EFxSkillType type) const { return TemplateOf(fxSkills, type); }
engine::Object* DataFxSkill::GetFxDebuff(EFxDebuff type) const { return TemplateOf(fxDebuff, type); }

}  // namespace ZD
