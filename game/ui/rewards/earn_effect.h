// Coins, cash or gas that burst out of where they were earned and fly into their counter, which pulses as they land.
// The scene's UIManager has it; Utils::ShowFXReward plays it with its sound.
#pragma once

#include <functional>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"

namespace engine {
class Skeleton;
}

namespace ZD {

enum class ERewardType;

class EarnEffect : public engine::Component {
 public:
  using Action = std::function<void()>;
  static constexpr int ICONS = 15;

  // `onStart` runs as each of them sets off for the counter, `onFinish` when the one that was made last lands.
  void ShowEffectEarnCurrency(engine::Vec2 from, ERewardType rewardType, Action onStart = nullptr,
                              Action onFinish = nullptr);
  void ShowEffectEarnCurrency(engine::Object& icon, engine::Vec2 from, engine::Object& transDes,
                              Action onStart = nullptr, Action onFinish = nullptr);

  void Fields(engine::FieldList& f) override;

 private:
  using Icon = engine::Ref<engine::Object>;
  engine::Routine Fly(Icon original, engine::Vec2 from, Icon counter, Action onStart, Action onLanded);

  engine::Ref<engine::Skeleton> fxCoin;                              // the burst at the source
  Icon prfEarnCoin, prfEarnGem, prfEarnGas;                          // templates of what flies
  Icon tranPosCoin, tranPosGem, tranPosGas;                          // the counters
  engine::Curve animationCurveHoldCoinOut = engine::EEase::OutQuad;  // of the burst
  engine::Curve animationCurveHoldCoin = engine::EEase::InQuad;      // of the way to the counter
  float timeOutCoint = 0.55f;                                        // seconds that the burst lasts
  float speedMoveCoin = 10;                                          // on the way to the counter, world units a second
};

}  // namespace ZD
