// The real game on a small map, with what one note of the map format says six cells above the start: for tests.
#pragma once

#include "engine/time/random.h"
#include "game/app/test_app.h"
#include "game/battle/gameplay_manager.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/move_control.h"

namespace ZD {

struct SmallBattle : TestApp {
  // The note speaks of the letters b, a and c, three cells apart; a stands in the middle.
  explicit SmallBattle(const std::string& note) {
    engine::SeedRandom(1);
    std::string row = "#.b..a..c.#";
    for (char& letter : row)
      if (std::islower(letter) && ("| " + note).find(std::string("| ") + letter) == note.npos) letter = '.';
    world.DefineTemplate("Small.map", R"(legend valley
map
ggggggggggg  ###.....###  x3
             ###..D..###
             ###.....###
             #....R....#
             #.........#  x30
             )" + row + " | " + note + R"(
             #.........#  x5
             #....S....#
             #.........#  x8
)");
    world.DefineTemplate("Maps/zone_1/zone_1_level_2", R"({ "extends": "Small" })");
    StartOptions::Current().SetLevel("1-2");
    StartGame();
    EXPECT_TRUE(Wait(20, [] { return GameplayManager::IsRunning(); }));
    Tank().SetCanShoot(false);
    Tank().SetHP(1e5f);
    Tank().SetCurrentHp(1e5f);
  }
  static BaseTank& Tank() { return *GameplayManager::Instance->CurrenTank(); }
  static engine::Vec2 Place() { return Tank().transform.Position(); }
  static void Put(engine::Vec2 place) { Tank().transform.SetPosition(place); }
  static float Lost() { return Tank().HP() - Tank().CurrentHp(); }
  void Pass(double seconds) { world.Frames(static_cast<int>(seconds * 60), 1.0 / 60); }
  // How far the vehicle gets; 0 is up, 90 to the right.
  engine::Vec2 Drive(float angle, double seconds) {
    const engine::Vec2 from = Place();
    const JoyData push = JoyData::Towards(angle, 100);
    Messages::On_JoyTouchStart.Send(push);
    Wait(seconds, [&] {
      Messages::On_JoyTouching.Send(push);
      return false;
    });
    Messages::On_JoyTouchEnd.Send(push);
    return Place() - from;
  }
  // The first of the map, as soon as it shows.
  template <class T>
  T& The() {
    if (!Wait(10, [&] { return world.Find<T>() != nullptr; })) throw std::logic_error("it never shows");
    return *world.Find<T>();
  }
};

}  // namespace ZD
