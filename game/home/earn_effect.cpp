/*
 * Sends a burst of icons from a point to the counter of a currency. ShowEffectEarnCurrency picks
 * the template and the counter for the reward type and starts ICONS separate Fly routines; each
 * spawns its icon, moves it a little aside, then to the counter, and despawns it there. The
 * callbacks are passed by value because the routines run on after the call has returned.
 */
#include "game/home/earn_effect.h"

#include "engine/core/object.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/data/rewards/reward_type.h"

namespace ZD {

static const engine::Registered<EarnEffect> registered;

void EarnEffect::Fields(engine::FieldList& f) {
  f("prfEarnCoin", prfEarnCoin)("prfEarnGem", prfEarnGem)("prfEarnGas", prfEarnGas);
  f("tranPosCoin", tranPosCoin)("tranPosGem", tranPosGem)("tranPosGas", tranPosGas);
  f("animationCurveHoldCoinOut", animationCurveHoldCoinOut)("animationCurveHoldCoin", animationCurveHoldCoin);
  f("timeOutCoint", timeOutCoint)("speedMoveCoin", speedMoveCoin);
}

void EarnEffect::ShowEffectEarnCurrency(engine::Vec2 from, ERewardType rewardType, std::function<void()> onStart,
                                        std::function<void()> onFinish) {
  Icon icon, counter;
  switch (rewardType) {
    case ERewardType::Coin:
      icon = prfEarnCoin, counter = tranPosCoin;
      break;
    case ERewardType::Cash:
      icon = prfEarnGem, counter = tranPosGem;
      break;
    case ERewardType::Gas:
      icon = prfEarnGas, counter = tranPosGas;
      break;
    default:
      // For other reward types nothing flies and neither callback runs, so a caller mustn't hang
      // anything vital on onFinish. The same goes for a template or counter that isn't set.
      return;
  }
  if (!icon || !counter) return;
  for (int i = 1; i <= ICONS; ++i) Run(Fly(icon, from, counter, onStart, i == ICONS ? onFinish : nullptr));
}

engine::Routine EarnEffect::Fly(Icon original, engine::Vec2 from, Icon counter, std::function<void()> onStart,
                                std::function<void()> onLanded) {
  engine::Object& icon = Utils::Spawn(*original, from, 0, &object);
  engine::Transform& place = icon.transform;
  const engine::Vec2 aside{engine::RandomFloat(-0.6f, 0.6f), engine::RandomFloat(-0.6f, 0.6f)};
  // Not awaited, so the icon grows while it moves. The shrinking further down runs beside its move
  // in the same way.
  engine::ScaleTo(place, 1.4f, 0.3);
  co_await engine::MoveTo(place, from + aside, timeOutCoint).Ease(animationCurveHoldCoinOut);

  // Runs once for each icon, so 15 times for one burst, and before that icon's random wait.
  if (onStart) onStart();
  // A random multiple of 0.05 seconds strings the icons out on their way, so they don't arrive as
  // one clump.
  const double wait = 0.05 * engine::RandomInt(0, 7);
  engine::ScaleTo(place, 1, 0.2).Delay(0.2 + wait);
  co_await engine::MoveTo(place, counter->transform.Position(), engine::AtSpeed(speedMoveCoin))
      .Ease(animationCurveHoldCoin)
      .Delay(wait);

  Utils::Despawn(icon);
  if (onLanded) onLanded();
  if (counter) engine::PunchScale(counter->transform, 0.2f, 0.15);
}

}  // namespace ZD
