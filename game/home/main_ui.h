// The root of the home screen: what happens when the player arrives there.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace ZD {

class CurrencyButton;

class MainUI : public UIBase {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Run(Arrive()); }

 private:
  engine::Routine Arrive();
  void CountIn(CurrencyButton& counter);

  engine::Ref<engine::Object> vehicle;  // brings home what a battle paid
  std::vector<engine::Ref<CurrencyButton>> counters;
};

}  // namespace ZD
