/*
 * Sends out saw blades in one of two ways and takes them back when their time is up. Excute hangs
 * them in a ring under this object, which follows the vehicle and spins; ExcuteBlade throws them
 * to random points in view and stays put. Both go through SpawnBlade and end in IEWaitForEnd,
 * which shrinks the blades and despawns them and then the object. The flag circles decides between
 * the two throughout, so it must be set before the first blade is spawned.
 */
#include "game/captains/skills/devour.h"

#include "engine/render/drawable.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/summon.h"

namespace ZD {

static const engine::Registered<IconSawBlade> registeredBlade;
static const engine::Registered<CapSkillDevour> registered;

void IconSawBlade::Fields(engine::FieldList& f) { f("effectHit", effectHit); }

void IconSawBlade::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  if (!unit || !unit->IsAlive() || !unit->CanBeAttacked) return;
  PlayHitEffect(effectHit, unit->HitCenter());
  unit->TakeDamage(damage, true);
}

void CapSkillDevour::Fields(engine::FieldList& f) {
  BaseActiveSkill::Fields(f);
  f.Required("_prefabsSawblade", prefabsSawblade)("timeWaitForUpdate", timeWaitForUpdate)("curveScale", curveScale);
  f("curveRotate", curveRotate)("speedRotate", speedRotate);
  f("bladeScaleStart", bladeScaleStart)("bladeScaleDefault", bladeScaleDefault);
}

void CapSkillDevour::Init() {
  timeExits = Number("TimeExits");
  radius = Number("Radius");
  numberBlade = Count("NumberSaw");
  damage = Attack();
}

void CapSkillDevour::Excute() {
  Init();
  circles = true;
  const Skills::Ring ring{.count = numberBlade};
  for (int i = 0; i < numberBlade; ++i) SpawnBlade(engine::Direction(90 - ring.AngleOf(i)) * radius);
  // The object turns and the blades ride along as its children. At 180 degrees a second a round
  // takes two seconds.
  engine::TurnBy(transform, 360, engine::AtSpeed(speedRotate))
      .Ease(curveRotate)
      .Loop(engine::FOREVER, engine::ELoop::Continue);
  Run(IEWaitForEnd());
}

void CapSkillDevour::ExcuteBlade(float seconds, float bladeDamage, int count) {
  // The caller gives the numbers here, so Init isn't run; radius and numberBlade play no part.
  timeExits = seconds;
  damage = bladeDamage;
  // Forgets blades of an earlier call, which would otherwise be shrunk and despawned again with
  // the new ones.
  lstBlades.clear();
  for (int i = 0; i < count; ++i) SpawnBlade(Skills::RandomPointInView());
  Run(IEWaitForEnd());
}

// It doesn't hang on the vehicle, or whatever touched a blade would have touched that.
void CapSkillDevour::OnFrame() {
  if (circles) Follow();
}

void CapSkillDevour::SpawnBlade(engine::Vec2 goal) {
  IconSawBlade& blade = Utils::Spawn(*prefabsSawblade, transform.Position());
  // The parent has to be set before the move below, as it decides what the goal is measured from.
  // Without a parent, local and world position are the same, so one tween serves both cases.
  if (circles) blade.object.SetParent(&object);
  blade.SetDamage(damage);
  blade.transform.SetScale(bladeScaleStart);
  engine::MoveLocalTo(blade.transform, goal, timeWaitForUpdate).Ease(curveScale);
  engine::ScaleTo(blade.transform, bladeScaleDefault, timeWaitForUpdate).Ease(curveScale);
  lstBlades.emplace_back(blade.object);
}

engine::Routine CapSkillDevour::IEWaitForEnd() {
  co_await engine::Seconds(timeExits);
  for (const auto& blade : lstBlades) {
    if (!blade) continue;
    // Circling blades are drawn back to the centre; thrown ones shrink where they lie.
    if (circles) engine::MoveLocalTo(blade->transform, {}, timeWaitForUpdate).Ease(curveScale);
    engine::ScaleTo(blade->transform, 0, timeWaitForUpdate).Ease(curveScale);
  }
  // As long as the tweens above take, so that the blades have shrunk before they are removed.
  co_await engine::Seconds(timeWaitForUpdate);
  for (const auto& blade : lstBlades) Utils::Despawn(blade.Get());
  co_await engine::Seconds(0.1);
  Utils::Despawn(object);
}

}  // namespace ZD
