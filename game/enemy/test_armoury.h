// Where tests try single weapons and bullets.
#pragma once

#include "game/core/pool/spawn.h"
#include "game/enemy/test_leftovers.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {

// An enemy at the origin, and the vehicle far ahead of it.
struct TestArmoury : TestField {
  static constexpr float FULL = 1000;
  Enemy& owner = world.Create("Owner").Add<Enemy>();
  std::vector<float> angles;  // of the bullets so far

  // The base comes first, so world and vehicle exist by the time owner is created and given its
  // target.
  TestArmoury() : TestField(FULL) {
    owner.Target = vehicle.object;
    vehicle.transform.SetPosition({0, 9});
  }
  // Fresh and Use both end here. A damage set by a template is replaced by 10, so tests can reckon
  // with a known number.
  template <class T>
  T& Arm(T& weapon) {
    weapon.Owner = owner;
    weapon.damage = 10;
    // Read when the shot is told and rounded to whole degrees, so later turns of the bullet don't
    // show.
    weapon.OnShot.Add(&owner, [this](Bullet& bullet) { angles.push_back(std::round(bullet.transform.Angle())); });
    return weapon;
  }
  template <class T>
  T& Fresh(const char* bullet = "Bullets/Enemy/Small") {
    T& weapon = world.Create("Weapon", &owner.object).Add<T>();
    weapon.bulletTemplate = world.Template(bullet);
    return Arm(weapon);
  }
  template <class T>
  T& Use(const std::string& name) {
    return Arm(world.Copy(*world.Template("EnemyWeapons/" + name), &owner.object).Need<T>());
  }
  // Goes round the weapons: nothing is armed here, and angles gets no entry from it.
  template <class T>
  T& Put(const std::string& name, engine::Vec2 place = {}) {
    return Utils::Spawn(*world.Template("Bullets/Enemy/" + name), place).Need<T>();
  }
  void Wall(engine::Vec2 place) {
    engine::Object& wall = world.Create("Wall", nullptr, place);
    wall.SetLayer(engine::LayerNumber("OBSTACLE"));
    wall.Add<engine::BoxCollider>().SetSize({0.2f, 0.2f});
  }
  // Rounded to whole frames of a sixtieth: 0.25 s gives 15, and 0.01 s still gives 1.
  void Wait(float seconds) { world.Frames(static_cast<int>(std::lround(seconds * 60))); }
  float Lost() const { return FULL - vehicle.CurrentHp(); }
  size_t Flying() const { return world.FindAll<Bullet>().size(); }
};

}  // namespace ZD
