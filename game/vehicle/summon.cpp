/*
 * Brings things into the battle from the pool: objects by the path of their template, and effects
 * by copying the one a component holds. It also turns a throw's settings into the tween that moves
 * the thrown thing along its arc.
 */
#include "game/vehicle/summon.h"

#include <stdexcept>

#include "engine/core/world.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/shows_hits.h"
#include "game/core/utils/toss.h"
#include "game/effects/base_effect.h"

namespace ZD {

engine::Object& Summon(std::string_view path, const engine::Vec3& place, float angle) {
  const engine::Object* original = engine::World::Current().Template(path);
  if (!original) throw std::invalid_argument("there is no template '" + std::string(path) + "'");
  return Utils::Spawn(*original, place, angle);
}

void ShowBlast(const engine::Ref<BaseEffect>& effect, engine::Vec2 place, const engine::Vec3& scale) {
  if (!effect) return;
  // The held effect serves as the pattern and isn't played itself. The copy keeps its local angle,
  // and is scaled before it starts to play.
  BaseEffect& shown = Utils::Spawn(*effect, place, effect->transform.LocalAngle());
  shown.transform.SetLocalScale(scale);
  shown.Play(place);
}

void PlayHitEffect(const engine::Ref<BaseEffect>& effect, engine::Vec2 place, const engine::Vec3& scale) {
  if (ShowsHits()) ShowBlast(effect, place, scale);
}

engine::Tween Throw::Move(engine::Transform& thrown, engine::Vec2 from, engine::Vec2 to) const {
  // Height and duration both come from the way between the two points, so they fit each other.
  const Toss toss(from, to, powerUnit, bulletSpeed);
  return engine::JumpTo(thrown, to, toss.height, toss.seconds).Ease(animationCurve);
}

void Throw::ListIn(engine::FieldList& f) {
  // Note the underscore in "_powerUnit": saved settings are found by these names, not by those of
  // the members.
  f("bulletSpeed", bulletSpeed)("_powerUnit", powerUnit)("animationCurve", animationCurve);
}

}  // namespace ZD
