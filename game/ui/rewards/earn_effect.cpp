/*
 * Plays the flight of earned currency: the reward's type picks a template and a counter, the burst
 * plays at the source, and a batch of Fly routines runs side by side. Each routine spawns one
 * icon, scatters it, sends it to the counter and gives it back to the pool. A type other than
 * Coin, Cash or Gas shows nothing and runs neither callback.
 */
#include "game/ui/rewards/earn_effect.h"

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/data/rewards/reward_type.h"

namespace ZD {

static const engine::Registered<EarnEffect> registered;

void EarnEffect::Fields(engine::FieldList& f) {
  f("fxCoin", fxCoin)("prfEarnCoin", prfEarnCoin)("prfEarnGem", prfEarnGem)("prfEarnGas", prfEarnGas);
  f("tranPosCoin", tranPosCoin)("tranPosGem", tranPosGem)("tranPosGas", tranPosGas);
  f("animationCurveHoldCoinOut", animationCurveHoldCoinOut)("animationCurveHoldCoin", animationCurveHoldCoin);
  f("timeOutCoint", timeOutCoint)("speedMoveCoin", speedMoveCoin);
}

void EarnEffect::ShowEffectEarnCurrency(engine::Vec2 from, ERewardType rewardType, Action onStart, Action onFinish) {
  if (rewardType == ERewardType::Coin) ShowEffectEarnCurrency(*prfEarnCoin, from, *tranPosCoin, onStart, onFinish);
  if (rewardType == ERewardType::Cash) ShowEffectEarnCurrency(*prfEarnGem, from, *tranPosGem, onStart, onFinish);
  if (rewardType == ERewardType::Gas) ShowEffectEarnCurrency(*prfEarnGas, from, *tranPosGas, onStart, onFinish);
}

void EarnEffect::ShowEffectEarnCurrency(engine::Object& icon, engine::Vec2 from, engine::Object& transDes,
                                        Action onStart, Action onFinish) {
  fxCoin->object.SetActive(true);
  fxCoin->Play("animation");
  fxCoin->transform.SetPosition(from);
  // Only the fifteenth icon carries onFinish, so it runs once. The waits are random, so other
  // icons may still be in the air then.
  for (int i = 1; i <= ICONS; ++i) Run(Fly(icon, from, transDes, onStart, i == ICONS ? onFinish : nullptr));
}

static void Pulse(engine::Object& counter) {
  // Icons land close together, so a pulse that is still running is dropped before its scaling can
  // fight the new one. A full pulse takes 0.15 seconds.
  engine::KillTweens(counter);
  engine::ScaleTo(counter.transform, 1.2f, 0.1);
  engine::ScaleTo(counter.transform, 1, 0.05).Delay(0.1);
}

engine::Routine EarnEffect::Fly(Icon original, engine::Vec2 from, Icon counter, Action onStart, Action onLanded) {
  // Read once at the start: a counter that moves later is not followed.
  const engine::Vec3 target = counter->transform.Position();
  engine::Object& icon = Utils::Spawn(*original, from, 0, &object);
  engine::Transform& place = icon.transform;
  const engine::Vec2 aside{engine::RandomFloat(-0.6f, 0.6f), engine::RandomFloat(-0.6f, 0.6f)};
  engine::ScaleTo(place, 1.4f, 0.3);
  co_await engine::MoveTo(place, from + aside, timeOutCoint).Ease(animationCurveHoldCoinOut);

  if (onStart) onStart();
  const double wait = 0.05 * engine::RandomInt(0, 7);
  // Both delays contain the wait, so the icon begins to shrink 0.2 seconds after it really leaves.
  engine::ScaleTo(place, 1, 0.2).Delay(0.2 + wait);
  co_await engine::MoveTo(place, target, engine::AtSpeed(speedMoveCoin)).Ease(animationCurveHoldCoin).Delay(wait);

  Utils::Despawn(icon);
  // The counter may have gone during the flight, which spans two suspensions.
  if (counter) Pulse(*counter);
  if (onLanded) onLanded();
}

}  // namespace ZD
