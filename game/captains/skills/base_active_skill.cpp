#include "game/captains/skills/base_active_skill.h"

#include <stdexcept>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/render/drawable.h"
#include "engine/time/format.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/skills/skill_tools.h"
#include "game/captains/tables/skill_tables.h"
#include "game/core/utils/brace_text.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static int SkillLevel() {
  const CaptainInventory& roster = CaptainInventory::Current();
  return roster.InfoOrStart(roster.CurrentCaptain()).LevelSkill;
}

static std::string Parameter(ESkillCaptain skill, const std::string& key) {
  const Helper::SubStats parameters = Helper::GetSubStats(CaptainInventory::GetBaseSkillCaptain(skill).dataSkill);
  if (const std::string* value = parameters.Find(key)) return *value;
  throw std::out_of_range("the skill " + std::string(engine::NameOf(skill)) + " lacks the parameter " + key);
}

BaseActiveSkill* BaseActiveSkill::Cast(ESkillCaptain skill, const engine::Vec3& place) {
  const BaseActiveSkill* original = DataBaseSkillCaptainCharacter::GetPrefabsSkill(skill);
  if (!original) {
    engine::LogError("the skill " + std::string(engine::NameOf(skill)) + " has no template for its effect");
    return nullptr;
  }
  auto& effect = engine::World::Current().Copy(original->object, place).Need<BaseActiveSkill>();
  try {
    effect.Excute();
  } catch (...) {
    engine::LogException(effect);
    effect.object.Destroy();
    return nullptr;
  }
  return &effect;
}

void BaseActiveSkill::Fields(engine::FieldList& f) { f.Required("type", type); }

float BaseActiveSkill::Number(const std::string& key) const { return Helper::ParseFloat(Parameter(type, key)); }

int BaseActiveSkill::Count(const std::string& key) const {
  const std::string text = Parameter(type, key);
  if (const auto count = engine::ParseInt(text)) return static_cast<int>(*count);
  throw std::invalid_argument(key + " is no whole number: " + text);
}

float BaseActiveSkill::Attack() const { return CaptainInventory::GetBaseSkillCaptain(type).GetAtk(SkillLevel()); }
float BaseActiveSkill::FirstAttack() const {
  return Tables::dataBaseSkillMergeCaptainCharacter->GetBaseSkill(type).GetAtk1(SkillLevel());
}
float BaseActiveSkill::SecondAttack() const {
  return Tables::dataBaseSkillMergeCaptainCharacter->GetBaseSkill(type).GetAtk2(SkillLevel());
}

// A wreck is put far away: what is still to come begins where it fell.
void BaseActiveSkill::Follow() {
  if (const BaseTank* vehicle = Skills::LivingVehicle())
    transform.SetPosition(engine::DrawnPosition(vehicle->transform));
}

void BaseActiveSkill::FollowOrEnd() { Skills::LivingVehicle() ? Follow() : object.Destroy(); }

void BaseActiveSkill::ShootFor(float seconds, float perSecond, std::function<void()> shoot) {
  Run(KeepShooting(1 / perSecond, std::move(shoot)));
  object.DestroyAfter(seconds);
}

engine::Routine BaseActiveSkill::KeepShooting(float interval, std::function<void()> shoot) {
  co_await engine::NextFrame();
  for (;;) {
    if (Skills::LivingVehicle()) shoot();
    co_await engine::Seconds(interval);
  }
}

}  // namespace ZD
