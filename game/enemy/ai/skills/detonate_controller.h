// The spark of a fuse: it runs along the rope that a skill has laid, the pieces burn one after another, and after the
// last one the charge fires. Comes from the pool, as the pieces do.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/render/picture.h"
#include "engine/time/path.h"
#include "engine/time/routine.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class Weapon;

struct ExplosionConductor {
  std::vector<engine::Vec3> Paths;                     // the spark's second path, from where it begins
  std::vector<engine::LifeRef<engine::Object>> robes;  // in the order in which they burn
  std::vector<engine::Vec3> damageZoneCenter;          // the first: where rocks come down, from the keg
  float damageZoneRadius = 0;

  void Fields(engine::FieldList& f);
};

class DetonateController : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> thisRenderer;
  engine::Asset<engine::Picture> robeBurnedSpr, robeSpr;
  float fireSpeed = 1, fadeDuration = 0.5f;
  engine::EPath exploseType = engine::EPath::Straight;
  std::vector<engine::Vec3> firtPath;
  float t1Multiple = 0;  // the share of the time that the first path takes

  ExplosionConductor conductor;
  float ropeDistance = 0;
  engine::LifeRef<Weapon> detonateWeapon;

  void Explose() { Run(PreExplose()); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine PreExplose();
  engine::Routine MoveSpark(float seconds);
  void Burn(engine::Object& robe) const;
  void ExploseDone();
  size_t currentStep = 0;
};

}  // namespace ZD
