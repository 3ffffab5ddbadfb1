// A passive effect of the vehicle, mostly from a substat of something that the player owns. It begins with the battle
// and ends with the vehicle.
#pragma once

#include "engine/core/ref.h"

namespace ZD {

class BaseTank;

class BaseTankAction : public engine::Referable {
 public:
  virtual ~BaseTankAction() = default;
  virtual void OnInit() {}    // the vehicle is known: listen to it
  virtual void OnUpdate() {}  // each frame while the battle runs

 protected:
  BaseTank& Tank() const { return *tank; }

 private:
  friend class BaseTank;
  BaseTank* tank = nullptr;  // whose it is
};

}  // namespace ZD
