// On a trigger: whoever drives into it loses a share of the vehicle's hit points, however many those are. For dangers
// that are to matter to the strongest as much as to a newcomer.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class HurtsByShare : public engine::Component {
 public:
  float share = 0.05f;
  float interval = 0.5f;  // between two hits, for as long as it stays

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { wait = 0; }
  void OnStay(engine::Collider& other) override;

 private:
  float wait = 0;  // until the next
};

}  // namespace ZD
