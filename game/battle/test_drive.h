// The vehicle on an empty field, with a battle running that nobody directs: for tests, and to look at vehicles, guns
// and bullets in action:  shot Vehicles/TestDrive file.png --at 2 --frames 8
#pragma once

#include <vector>

#include "game/battle/gameplay_manager.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

class TestDrive : public GameplayManager {
 public:
  // What the thumb does, over and over.
  struct Push {
    float angle = 0, length = 100, seconds = 1;  // a length of 0 lets go
    void Fields(engine::FieldList& f) { f("angle", angle)("length", length)("seconds", seconds); }
  };
  std::vector<Push> way;
  EVehicleId vehicle = EVehicleId::JEEP;
  std::string gun;  // of the equipment; empty for the one that comes with each vehicle

  std::vector<std::string> drones;    // of the equipment
  std::vector<std::string> substats;  // more of its passives, as brace texts

  bool onWater = false, targetsLast = true;

  BaseTank& Tank() const { return *CurrenTank(); }

  void Fields(engine::FieldList& f) override {
    f("way", way)("vehicle", vehicle)("gun", gun)("drones", drones)("substats", substats);
    f("onWater", onWater)("targetsLast", targetsLast);
  }
  void OnCreated() override;
  void OnStarted() override {}
  void OnFrame() override {}

 private:
  void Equip();
  static void Wear(const std::string& id);
  void SetTheScene();
  engine::Routine Drive();
};

}  // namespace ZD
