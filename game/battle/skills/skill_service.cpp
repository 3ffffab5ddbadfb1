/*
 * Ties the skills of a battle to its mode and its vehicle. On creation it makes the controller
 * that was registered for the mode, Init tells that controller which skills are already there, and
 * DropSkill turns its draws into pickups. Counting a skill and putting it to work are separate
 * steps, and neither does the other.
 */
#include "game/battle/skills/skill_service.h"

#include <algorithm>
#include <map>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/pickups/misc_drop_battle.h"
#include "game/battle/skills/base_skill.h"
#include "game/core/game_mode.h"
#include "game/core/pool/spawn.h"
#include "game/data/items/enums.h"
#include "game/data/tables/skills.h"
#include "game/units/strikes/data_fx_skill.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/substats/substats_helper.h"
#include "game/vehicle/tank_stats_sources.h"

namespace ZD {

static const engine::Registered<SkillService> registered;

static const TankStatsSource atStart("Skills", [](BaseTank&) {
  // Init passes on the skills counted so far, and the controller treats them as owned. Without a
  // service there is nothing to load.
  if (SkillService::Instance) SkillService::Instance->Init();
});

static const SubstatEffect broughtAlong({"PLAYER_ADD_SKILL"}, [](const Helper::SubStats& record, const SubstatTarget&) {
  GameplayManager::Instance->AddSkill(Utils::ToEnum<IDSkill>(record.At("IdSkill")));
});

// A static inside a function is built at the first call, so modes can register from other files'
// globals in whatever order those are constructed.
static auto& MakersOfMode() {
  static std::map<EModeGamePlay, std::shared_ptr<SkillController> (*)()> makers;
  return makers;
}
SkillsOfMode::SkillsOfMode(EModeGamePlay mode, std::shared_ptr<SkillController> (*make)()) {
  MakersOfMode()[mode] = make;
}

void SkillService::OnCreated() {
  Instance = this;
  // If no registered mode fits, the controller stays null and no skills drop; if several fit, the
  // last in the map's order is kept.
  for (const auto& [mode, make] : MakersOfMode())
    if (IsMode(mode)) controller = make();
}

void SkillService::Init() {
  if (controller) controller->LoadSkill(lstSkillActive);
}

void SkillService::ResetSkill() {
  // Cleared first, because Init hands this list to the controller as what the run owns.
  lstSkillActive.clear();
  Init();
}

int SkillService::GetValueSkill(IDSkill skill) const {
  return static_cast<int>(std::ranges::count(lstSkillActive, skill));
}

// A skill is an object spawned from the template that its row names. It is told which skill it is
// before it is put to work; a missing template is logged and changes nothing.
void SkillService::ExcuteSkill(IDSkill skill, BaseTank* tank) {
  const std::string& path = Tables::dataSkills->GetSkillInfo(skill).prefabsSkill;
  const engine::Object* original = object.world.Template(path);
  if (!original) return engine::LogError("there is no skill '" + path + "'");
  auto& take = Utils::Spawn(*original, {}).Need<BaseSkill>();
  take.SetSkill(skill);
  take.Excute(tank);
}

engine::Object* SkillService::GetFxSkill(EFxSkillType type) { return Tables::dataFx->GetFx(type); }
engine::Object* SkillService::GetFxDebuff(EFxDebuff type) { return Tables::dataFx->GetFxDebuff(type); }

void SkillService::DropSkill(const engine::Vec3& position) {
  if (const auto skill = controller ? controller->RandomSkill() : std::nullopt)
    PoolManager::Instance->GetMisc(position).InitSkill(*skill);
}

}  // namespace ZD
