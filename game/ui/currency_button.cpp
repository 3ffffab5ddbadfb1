/*
 * Shows one currency and counts up or down to what the player has. Every amount shown is also
 * noted in a part of the world that all counters share, and a new counter starts from there. A
 * change message leads to CatchUp, which starts a tween if something is missing; each step of it
 * goes through Show.
 */
#include "game/ui/currency_button.h"

#include <map>

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/core/language_choice.h"
#include "game/core/utils/amount_text.h"
#include "game/data/rewards/reward_type.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"

namespace ZD {

static const engine::Registered<CurrencyButton> registered;

namespace {

// The last amount shown of each currency, kept by the world so that it outlives a single counter.
struct SeenAmounts {
  explicit SeenAmounts(engine::World&) {}
  std::map<ERewardType, int> last;
};

}  // namespace

void CurrencyButton::Fields(engine::FieldList& f) {
  f("currency", currency)("txtAmount", txtAmount)("ShowShopCash", &CurrencyButton::ShowShopCash);
  f("ShowShopCoin", &CurrencyButton::ShowShopCoin)("ShowShopGasTicket", &CurrencyButton::ShowShopGasTicket);
  f("ComingSoon", &CurrencyButton::ComingSoon)("shortFrom", shortFrom);
}

static const engine::Message<int>& ChangeOf(ERewardType currency) {
  if (currency == ERewardType::Gas) return Messages::Gas;
  return currency == ERewardType::Cash ? Messages::Cash : Messages::Coin;
}

void CurrencyButton::OnStarted() {
  const auto& seen = engine::World::Current().Part<SeenAmounts>().last;
  const auto last = seen.find(currency);
  // Gains are left to be counted in, losses aren't: after 100 was seen, 150 now starts at 100 with
  // 50 missing, while 70 now starts at 70.
  target = last == seen.end() ? Amount() : std::min(last->second, Amount());
  Show(target);
  ChangeOf(currency).Listen(this, &CurrencyButton::CatchUp);
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &CurrencyButton::ShowAgain);
  if (!GameManager::Instance->IsFading()) CatchUp();  // else the home screen counts in, once it can be seen
}

int CurrencyButton::Amount() const {
  if (currency == ERewardType::Gas) return Player::Instance->Gas();
  return currency == ERewardType::Cash ? Player::Instance->Cash() : Player::Instance->Coin();
}

int CurrencyButton::Missing() const { return Amount() - target; }

void CurrencyButton::CatchUp() {
  if (Missing()) TweenNumber(Amount());
}

void CurrencyButton::TweenNumber(int newValue) {
  counting.Kill();
  // Set at the start of the count, so Missing() is 0 while the digits still run and CatchUp
  // doesn't start it again.
  target = newValue;
  counting = engine::Vary(this, shown, newValue, 1, [this](int amount) { Show(amount); });
}

// "123K", "12.3M": never more than the player has.
static std::string ShortText(int amount) {
  if (amount < 1'000'000) return std::to_string(amount / 1000) + "K";
  // Divisions cut off instead of rounding: 1,999,999 becomes "1.9M". From 100 million on the tenth
  // is dropped, so 123,456,789 becomes "123M".
  const std::string tenths = amount < 100'000'000 ? "." + std::to_string(amount / 100'000 % 10) : "";
  return std::to_string(amount / 1'000'000) + tenths + "M";
}

// Writes the same amount anew after a change of language.
void CurrencyButton::ShowAgain() { Show(shown); }

void CurrencyButton::Show(int amount) {
  shown = amount;
  txtAmount->SetText(amount < shortFrom ? AmountText(amount) : ShortText(amount));
  engine::World::Current().Part<SeenAmounts>().last[currency] = amount;
}

static void ShowShop(EShopArea area) {
  if (GameManager::Instance->CurrentPageMainUI == HomePage::SHOP)
    Openers::SnapShopTo(area, true);
  else
    Openers::OpenPopupMiniShop();
}

void CurrencyButton::ShowShopCash() { ShowShop(EShopArea::Cash); }
void CurrencyButton::ShowShopCoin() { ShowShop(EShopArea::Coin); }
void CurrencyButton::ShowShopGasTicket() { Openers::OpenUIPopupBuyMoreGas(); }
void CurrencyButton::ComingSoon() { OpenUIComingSoon(); }

}  // namespace ZD
