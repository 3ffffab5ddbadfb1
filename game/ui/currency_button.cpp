#include "game/ui/currency_button.h"

#include <map>

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<CurrencyButton> registered;

namespace {

struct SeenAmounts {
  explicit SeenAmounts(engine::World&) {}
  std::map<EMoney, int> last;
};

}  // namespace

void CurrencyButton::Fields(engine::FieldList& f) { f("currency", currency)("txtAmount", txtAmount); }

void CurrencyButton::OnStarted() {
  const auto& seen = engine::World::Current().Part<SeenAmounts>().last;
  const auto last = seen.find(currency);
  target = last == seen.end() ? Amount() : std::min(last->second, Amount());
  Show(target);
  (currency == EMoney::Cash ? Messages::Cash : Messages::Coin).Listen(this, &CurrencyButton::CatchUp);
  if (!GameManager::Instance->IsFading()) CatchUp();  // else the home screen counts in, once it can be seen
}

int CurrencyButton::Amount() const {
  return currency == EMoney::Cash ? Player::Instance->Cash() : Player::Instance->Coin();
}

int CurrencyButton::Missing() const { return Amount() - target; }

void CurrencyButton::CatchUp() {
  if (Missing()) TweenNumber(Amount());
}

void CurrencyButton::TweenNumber(int newValue) {
  counting.Kill();
  target = newValue;
  counting = engine::Vary(this, shown, newValue, 1, [this](int amount) { Show(amount); });
}

void CurrencyButton::Show(int amount) {
  shown = amount;
  txtAmount->SetText(engine::NumberText(amount, "#,0"));
  engine::World::Current().Part<SeenAmounts>().last[currency] = amount;
}

}  // namespace ZD
