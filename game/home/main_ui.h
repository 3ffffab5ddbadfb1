// The root of the home screen: what happens when the player arrives there.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class CurrencyButton;
class EarnEffect;

class MainUI : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Run(Arrive()); }

 private:
  engine::Routine Arrive();
  void CountIn(CurrencyButton& counter);

  engine::Ref<EarnEffect> earnEffect;
  engine::Ref<engine::Object> vehicle;  // brings home what a battle paid
  std::vector<engine::Ref<CurrencyButton>> counters;
};

}  // namespace ZD
