// The counter of gas at home, which also lets it grow: by one every few minutes up to its most, and by what has grown
// meanwhile when the player comes back. It goes by the device's clock, also without a network; the next login sets
// right what a wrong clock has given.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace engine {
class Label;
}

namespace ZD {

struct CurrencyChange;

class GasController : public engine::Component {
 public:
  static int MaxGas();  // gifts and purchases may go beyond it
  static bool IsMaxGas();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnPause(bool paused) override;

 private:
  void CatchUp();
  int GetGas();  // what has grown since the saved instant
  void UpdateGas();
  engine::Routine EachSecond();
  void OnCurrencyChanged(const CurrencyChange& change);
  void BeginNext(int secondsAgo = 0);

  void ShowAtOnce();
  void Show(int gas);
  void ShowTime();

  engine::Ref<engine::Label> textValue, textTime;
  int countDown = 0;   // seconds until the next
  int gasCurrent = 0;  // as the label shows it
  engine::Tween counting;
};

}  // namespace ZD
