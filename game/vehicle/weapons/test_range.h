// A shooting range: the vehicle stands at the origin, shoots when it is told, and is never lucky. For tests.
#pragma once

#include <gtest/gtest.h>

#include "engine/render/camera.h"
#include "engine/time/clock.h"
#include "game/battle/test_drive.h"
#include "game/core/pool/spawn.h"
#include "game/profile/test_player.h"
#include "game/vehicle/test_target.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

class TestRange : public testing::Test {
 protected:
  // With the gun of that equipment, or the vehicle's own.
  void Wear(const char* gun = "") {
    world.Create("Camera").Add<engine::Camera>();
    drive.gun = gun;
    drive.object.SetActive(true);
    tank = drive.Tank();
    tank->bulletStats.CritDamageRate = {};
    tank->SetCanShoot(false);
  }
  TestTarget& Stand(engine::Vec2 place, float hp = 1e5f) { return TestTarget::Stand(world, place, hp); }
  engine::Object& Block(engine::Vec2 place, const char* layer, const char* tag = "Untagged") {
    engine::Object& object = world.Create("Block", nullptr, place);
    object.SetLayer(engine::LayerNumber(layer));
    object.SetTag(tag);
    object.Add<engine::BoxCollider>().SetSize({1, 0.3f});
    return object;
  }
  template <class T>
  T& Spawn(const std::string& path, engine::Vec2 place = {}, float angle = 0) {
    return Utils::Spawn(*world.Template(path), place, angle).template Need<T>();
  }
  template <class T>
  std::vector<T*> Active() {
    std::vector<T*> all = world.FindAll<T>();
    std::erase_if(all, [](T* one) { return !one->IsRunning(); });
    return all;
  }

  // One attack straight up.
  void Shoot(float seconds = 1.5f) {
    Pass(0.04f);
    tank->gun->Parent()->transform.SetAngle(0);
    tank->mainWeapon->Angle = 0;
    tank->mainWeapon->Shot();
    Pass(seconds);
  }
  void Pass(float seconds) { world.Frames(static_cast<int>(std::lround(seconds * 50)), engine::Clock::STEP); }
  // What it has lost, in hundredths of a shot.
  int Percent(const TestTarget& target) const {
    return static_cast<int>(std::lround(100 * target.Lost() / tank->Damage()));
  }

  TestPlayer profile;
  engine::World& world = profile.world;
  TestDrive& drive = MakeDrive();
  engine::Ref<BaseTank> tank;

 private:
  TestDrive& MakeDrive() {
    engine::Object& object = world.Create("Drive");
    object.SetActive(false);
    return object.Add<TestDrive>();
  }
};

}  // namespace ZD
