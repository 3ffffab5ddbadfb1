/*
 * Offers a video for twice the battle's coins on top of those already given, and shows the sum
 * moving into their cell. Offer keeps the sum and the cell and brings up the button, OpenAds
 * starts the video, and its callback pays first and animates afterwards. The delays and tweens run
 * in real time, because the window that holds the offer stops the battle's clock.
 */
#include "game/modes/campaign/triple_coins_offer.h"

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/time/random.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/profile/player.h"
#include "game/services/ads/ads_manager.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<TripleCoinsOffer> registered;

constexpr int FLYING_COINS = 5;

void TripleCoinsOffer::Fields(engine::FieldList& f) {
  f("button", button)("lbValueX3Coin", lbValueX3Coin)("iconCoin", iconCoin)("prefFxCoinFly", prefFxCoinFly);
  f("animationScaleCoin", animationScaleCoin)("OpenAds", &TripleCoinsOffer::OpenAds);
}

void TripleCoinsOffer::Offer(int battleCoins, UIResourceItem& cell) {
  coins = battleCoins;
  currentCoin = cell;
  engine::After(engine::RealSeconds(0.5), {this, [this] { ActiveButtonAds(); }});
}

void TripleCoinsOffer::ActiveButtonAds() {
  lbValueX3Coin->SetText(AmountText(coins * 3));
  button->object.SetActive(true);
}

// The video pays also when this has gone meanwhile.
void TripleCoinsOffer::OpenAds() {
  // The callback holds a copy of the sum and a Ref instead of a bare this, which may be gone by
  // then. With 100 coins the button reads 300 and 200 are paid, as the first 100 are the player's
  // already.
  const auto pay = [offer = engine::Ref<TripleCoinsOffer>(this), coins = coins] {
    Player::Instance->AddCoin(coins * 2, PlacementLog::EndGame_Campaign);
    if (offer) offer->ShowEffectEarnCurrency(coins * 3);
  };
  AdsManager::ShowVideoOrTell(pay, "x3_coin_campaign");
}

void TripleCoinsOffer::ShowEffectEarnCurrency(int toQuantityCoin) {
  // The button stays in sight while its number runs down, but cannot start a second video.
  button->SetInteractable(false);
  for (int number = 1; number <= FLYING_COINS; ++number) Run(FlyCoin(number));
  const auto count = [this](int from, int to, auto show) {
    engine::Vary(this, from, to, 0.5f, show).Ease(engine::EEase::Linear).Delay(1).InRealTime();
  };
  // The cell counts up as the button counts down, both from 1 to 1.5 seconds, while the coins land
  // between 1.2 and 1.6.
  count(coins, toQuantityCoin, [this](int shown) { currentCoin->SetQuantityScroll(shown); });
  count(toQuantityCoin, 0, [this](int shown) { lbValueX3Coin->SetText(AmountText(shown)); });
}

engine::Routine TripleCoinsOffer::FlyCoin(int number) {
  const engine::Ref<engine::Object> coin = object.world.Copy(*prefFxCoinFly, &object);
  const engine::Vec3 offset{engine::RandomFloat(-0.6f, 0.6f), engine::RandomFloat(-0.6f, 0.6f)};
  coin->transform.SetPosition(iconCoin->transform.Position() + offset);
  co_await ScaleTo(coin->transform, 1.4f, 0.3f).InRealTime();
  // The wait grows with the number, from 0.3 seconds for the first coin to 0.7 for the fifth, so
  // they land a tenth of a second apart and in order.
  co_await engine::RealSeconds(0.2 + 0.1 * number);
  // Not awaited, so the coin shrinks during its flight.
  ScaleTo(coin->transform, 1, 0.3f).InRealTime();
  co_await MoveTo(coin->transform, currentCoin->transform.Position(), 0.6f).Ease(engine::EEase::Linear).InRealTime();
  coin->Destroy();
  SoundManager::PlaySoundFx("sounds/battle/coin");
  // The last coin to land takes the button away; those before it make the cell pulse.
  if (number < FLYING_COINS)
    ActiveAnimationScaleCoin();
  else
    button->object.SetActive(false);
}

void TripleCoinsOffer::ActiveAnimationScaleCoin() {
  engine::Object& cell = currentCoin->object;
  // The cell gets its animator with the first coin, and later coins find it there.
  if (!cell.Get<engine::Animator>()) cell.Add<engine::Animator>().Use(animationScaleCoin->states);
  cell.Need<engine::Animator>().Play("Scale");
}

}  // namespace ZD
