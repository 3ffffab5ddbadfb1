// What the vehicle's passives, turrets and allies have in common as they come and go.
#pragma once

#include <string_view>

#include "engine/core/object.h"
#include "engine/time/tween.h"

namespace ZD {

class BaseEffect;

// From the pool, by the path of its template. Throws when there is none.
engine::Object& Summon(std::string_view path, const engine::Vec3& place, float angle = 0);
template <class T>
T& Summon(std::string_view path, const engine::Vec3& place, float angle = 0) {
  return Summon(path, place, angle).Need<T>();
}

// These two show nothing without an effect. A slow device shows no hits, but each blast, for that tells where it hurts.
void ShowBlast(const engine::Ref<BaseEffect>& effect, engine::Vec2 place, const engine::Vec3& scale = {1, 1, 1});
void PlayHitEffect(const engine::Ref<BaseEffect>& effect, engine::Vec2 place, const engine::Vec3& scale = {1, 1, 1});

// An arc that is higher and takes longer the farther it goes, between 1 and 4 units.
struct Throw {
  float bulletSpeed = 3;
  float powerUnit = 0.3f;  // its height for each unit of the way
  engine::Curve animationCurve;

  engine::Tween Move(engine::Transform& thrown, engine::Vec2 from, engine::Vec2 to) const;
  void ListIn(engine::FieldList& f);  // among the settings of who throws
};

}  // namespace ZD
