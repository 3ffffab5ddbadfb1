/*
 * Lets lightning jump from a struck unit to some of its neighbours. SetValue has to come before
 * ExcuteEffect, which picks the neighbours and starts one Jump for each. A frame later each Jump
 * checks that both ends are still there, shows a bolt and does the damage. The bolts are objects
 * of their own and outlast the effect.
 */
#include "game/units/strikes/thunder_strike.h"

#include <algorithm>

#include "engine/physics/query.h"
#include "engine/render/lightning_bolt.h"
#include "engine/time/timer.h"
#include "game/battle/effects/pool_manager.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/units/game_unit.h"
#include "game/units/strikes/strikes.h"
#include "game/units/target_choice.h"

namespace ZD {

static const engine::Registered<ThunderStrikeRaylight> registeredLine;
static const engine::Registered<EffectSkill_ThunderStrike> registered;

void ThunderStrikeRaylight::Fields(engine::FieldList& f) { f.Required("line", line).Required("goEffect", goEffect); }

// Places both ends once, so the bolt doesn't follow units that move on. It runs between the icons
// where units have one, while the effect of its arrival stands at the unit's own position.
void ThunderStrikeRaylight::ShowLine(const GameUnit& from, const GameUnit& to, float seconds) {
  auto seenAt = [](const GameUnit& unit) { return (unit.Icon ? unit.Icon->transform : unit.transform).Position(); };
  goEffect->transform.SetPosition(to.transform.Position());
  line->start->transform.SetPosition(seenAt(from));
  line->end->transform.SetPosition(seenAt(to));
  engine::After(seconds, {this, [this] { HideLine(); }});
}

void ThunderStrikeRaylight::HideLine() { Utils::Despawn(object); }

void EffectSkill_ThunderStrike::Fields(engine::FieldList& f) {
  EffectSkill::Fields(f);
  f.Required("prfRaylight", prfRaylight);
}

void EffectSkill_ThunderStrike::SetValue(float jumpDamage, float range, int targets) {
  damage = jumpDamage;
  damageAffectRange = range;
  maxTarget = targets;
}

void EffectSkill_ThunderStrike::ExcuteEffect(GameUnit& unit) {
  EffectSkill::ExcuteEffect(unit);
  std::vector<GameUnit*> around;
  for (engine::Collider* near :
       engine::InCircle(unit.transform.Position(), damageAffectRange, Helper::GetLayerMaskEnemy()))
    if (GameUnit* other = GameUnit::Of(*near); other && !std::ranges::count(around, other)) around.push_back(other);
  Utils::Shuffle(around);
  // Cut after the shuffle, so that chance decides who stays. A negative limit counts as 0, since a
  // size can't be negative.
  if (std::ssize(around) > maxTarget) around.resize(std::max(maxTarget, 0));
  // Sorted out only after the draw: with a limit of 3 and the struck unit among those drawn, at
  // most two bolts fly.
  for (GameUnit* other : around)
    if (other != &unit && Strikes::CanCarry(*other) && Helper::CanAttackUnit(other)) Run(Jump(other));
  // Not at once, because the jumps run on this effect and wait for the next frame.
  engine::After(0.15, {this, [this] { Despawn(); }});
}

// The target is held by a LifeRef since it may be gone after the wait. HasUnit is asked first, as
// the bolt starts from cachedUnit.
engine::Routine EffectSkill_ThunderStrike::Jump(engine::LifeRef<GameUnit> target) {
  co_await engine::NextFrame();
  if (!HasUnit() || !target || !target->IsAlive()) co_return;
  Utils::Spawn(*prfRaylight, cachedUnit->transform.Position()).ShowLine(*cachedUnit, *target, 0.3f);
  if (PoolManager::Instance) PoolManager::Instance->ShowTextSkill_ThunderStrike(damage, target->transform.Position());
  Hurt(*target, damage);
}

}  // namespace ZD
