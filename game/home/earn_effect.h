// Coins, cash or gas that burst out of where they were earned and fly into their counter, which pulses as they land.
#pragma once

#include <functional>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"

namespace ZD {

enum class ERewardType;

class EarnEffect : public engine::Component {
 public:
  static constexpr int ICONS = 15;

  // `onStart` runs as each of them sets off for the counter, `onFinish` when the last one lands.
  void ShowEffectEarnCurrency(engine::Vec2 from, ERewardType rewardType, std::function<void()> onStart = nullptr,
                              std::function<void()> onFinish = nullptr);

  void Fields(engine::FieldList& f) override;

 private:
  using Icon = engine::Ref<engine::Object>;
  engine::Routine Fly(Icon original, engine::Vec2 from, Icon counter, std::function<void()> onStart,
                      std::function<void()> onLanded);

  Icon prfEarnCoin, prfEarnGem, prfEarnGas;                          // templates of what flies
  Icon tranPosCoin, tranPosGem, tranPosGas;                          // the counters
  engine::Curve animationCurveHoldCoinOut = engine::EEase::OutQuad;  // of the burst
  engine::Curve animationCurveHoldCoin = engine::EEase::InQuad;      // of the way to the counter
  float timeOutCoint = 0.55f;                                        // seconds that the burst lasts
  float speedMoveCoin = 10;                                          // on the way to the counter, world units a second
};

}  // namespace ZD
