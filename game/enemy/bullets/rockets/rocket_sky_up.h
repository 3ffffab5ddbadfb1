// A rocket that is only seen: it climbs out of sight, and another one comes down.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class RocketSkyUp : public engine::Component {
 public:
  float SpeedBullet = 10;
  float TimeTonTai = 1;  // seconds until it is gone

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { timeCount = 0; }
  void OnFrame() override;

 private:
  float timeCount = 0;
};

}  // namespace ZD
