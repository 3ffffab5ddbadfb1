// A stamp that shakes rocks from the roof: all at once, or as a rain.
#pragma once

#include <string>
#include <vector>

#include "engine/audio/sound.h"
#include "engine/time/curve.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class RockDrop;

// One rock from so high above a place, with its shadow there. It hurts in the name of the weapon's owner.
RockDrop& DropRock(Weapon& weapon, const RockDrop& rock, const engine::Object& shadow, engine::Vec2 place, float height,
                   float seconds, const engine::Curve& ease);

class StampingSkill : public Weapon {
 public:
  struct Rocks {
    int minRock = 10, maxRock = 20;
    float dropZoneRadius = 0, dmgRadius = 0;
    float dropTime = 0, dropTimeRandomRange = 0;  // of a fall; in a rain dropTime is that of the whole
    engine::Curve dropCurve;
    float shadowStartScale = 0, shadowStartOpacity = 0;
    void Fields(engine::FieldList& f);
  };
  Rocks rocks;
  std::vector<engine::Ref<RockDrop>> rockPrfs;
  std::vector<engine::Ref<engine::Object>> rockShadow;  // one for each, with a sprite
  float yOffSet = 0;
  bool dropAtPlayerPos = false;
  engine::Vec3 dropCenter;      // else, from the weapon
  float dropZoneIgnore = 0.5f;  // none lands so near the weapon

  bool rockRainDrop = false;
  float timeDrop = 0, dropIntervalMin = 0, dropIntervalMax = 0;
  int minRockPerTime = 1, maxRockPerTime = 3;

  engine::Ref<engine::Animator> anim;
  std::string animTriggerString;
  float animDelay = 0, timeCamShake = 2, camShakeStrong = 2;
  engine::Asset<engine::Sound> gunSfx;
  engine::Ref<engine::Object> fxGun;
  engine::Vec3 scaleFXGun{1, 1, 1};

  using Weapon::Attack;
  void Attack() override { Run(Stamp()); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Stamp();
  engine::Routine Rain(engine::Vec2 center);
  void PlayFX(const engine::Vec3& position);
  void DropAll(engine::Vec2 center, int least, int most);
  void Drop(engine::Vec2 center);
};

}  // namespace ZD
