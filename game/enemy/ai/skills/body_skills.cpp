/*
 * Hurts at most one unit per use, close to the owner. The bombers measure the distance to the
 * target at once, pass it to the virtual Hurt if it is near enough, and then the owner dies
 * whether or not anyone was hit. The shield strike is a routine instead: it waits, raises its
 * event and effect, waits again, and only then looks for whom to hurt, so the unit's place at that
 * last moment decides.
 */
#include "game/enemy/ai/skills/body_skills.h"

#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<BombermanSkill> registeredBomber;
static const engine::Registered<Suicide_Skill> registeredSuicide;
static const engine::Registered<SoldierShieldSkill> registeredShield;

// Who is the owner's target, if it is that near to a place.
static GameUnit* TargetWithin(const Enemy& owner, engine::Vec2 place, float radius) {
  GameUnit* unit = owner.Target ? owner.Target->Get<GameUnit>() : nullptr;
  // Null stands for no target, a target that is no GameUnit, or one too far off. The edge is
  // outside: at a distance of exactly radius nobody is hurt.
  return unit && (unit->transform.Position() - place).Length() < radius ? unit : nullptr;
}

void BombermanSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("DamageRadius", DamageRadius);
}
void BombermanSkill::Play() {
  if (Owner->Mover) Owner->Mover->Stop();
  if (GameUnit* unit = TargetWithin(*Owner, Owner->transform.Position(), DamageRadius)) Hurt(*unit);
  // Death comes last, because Hurt still passes the owner along with the damage.
  Owner->Die();
}

void BombermanSkill::Hurt(GameUnit& unit) { unit.TakeDamage(Damage, Owner.Get()); }
void Suicide_Skill::Hurt(GameUnit& unit) { unit.TakeDamage(Damage, true); }

void SoldierShieldSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("OnShootingStart", OnShootingStart)("Offset", Offset)("DamageRadius", DamageRadius)("delayAttack", delayAttack);
  f("delayTakeDamage", delayTakeDamage)("Anim", Anim)("Triggers", Triggers)("fxShot", fxShot);
  f("fxShotOffset", fxShotOffset)("scaleFXShot", scaleFXShot)("angleFXShot", angleFXShot);
  f("typeTakeDamage", typeTakeDamage)("layerMaskTakeDamage", layerMaskTakeDamage)("Distance", Distance);
  f("PlayFXShot", &SoldierShieldSkill::PlayFXShot);
}
void SoldierShieldSkill::Play() {
  for (const std::string& trigger : Triggers) Anim->Trigger(trigger);
  Run(Strike());
}
engine::Routine SoldierShieldSkill::Strike() {
  if (delayAttack > 0) co_await engine::Seconds(delayAttack);
  OnShootingStart.Raise();
  PlayFXShot();
  if (delayTakeDamage > 0) co_await engine::Seconds(delayTakeDamage);
  if (GameUnit* unit = Struck()) unit->TakeDamage(Damage, true);
}
GameUnit* SoldierShieldSkill::Struck() const {
  const engine::Vec2 middle = Owner->transform.ToWorld(Offset);
  if (typeTakeDamage == TypeTakeDamage::None) return nullptr;
  if (typeTakeDamage == TypeTakeDamage::OverlapCircle) return TargetWithin(*Owner, middle, DamageRadius);
  // The cast goes on outward along the line from the owner through the middle of the strike, so it
  // needs an Offset other than zero to have a direction.
  const engine::Vec2 way = (middle - engine::Vec2(Owner->transform.Position())).Normalized();
  const engine::Hit hit = engine::CastCircle(middle, DamageRadius, way, Distance, layerMaskTakeDamage, &Owner->object);
  return hit ? GameUnit::Of(*hit.collider) : nullptr;
}
void SoldierShieldSkill::PlayFXShot() {
  if (!fxShot) return;
  Utils::Spawn(*fxShot, transform.ToWorld(fxShotOffset), transform.Angle() + angleFXShot)
      .transform.SetScale(scaleFXShot);
}
}  // namespace ZD
