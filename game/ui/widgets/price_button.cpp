/*
 * Writes a price or a plain text with its sign, and colours the label in each late frame by asking
 * whether the money owned covers the price. Every text goes through SetText, which drops the
 * question of the price before it.
 */
#include "game/ui/widgets/price_button.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/utils/amount_text.h"
#include "game/profile/player.h"
#include "game/ui/rewards/reward_look.h"

namespace ZD {

static const engine::Registered<PriceButton> registered;

void PriceButton::Fields(engine::FieldList& f) { f("icon", icon)("label", label); }

void PriceButton::SetPrice(EMoney money, int price) {
  // Whatever isn't Cash is paid in coins.
  if (money == EMoney::Cash)
    SetPrice(Utils::Icon("cash"), price, [] { return Player::Instance->Cash(); });
  else
    SetPrice(Utils::Icon("coin"), price, [] { return Player::Instance->Coin(); });
}

void PriceButton::SetPrice(engine::Asset<engine::Picture> currency, int price, std::function<int()> owned) {
  // SetText leaves neither a sign nor a question, so a free price can't turn red.
  if (price <= 0) return SetText(engine::Translate("btn_price_free"));
  SetText(AmountText(price), std::move(currency));
  // Has to follow SetText, which clears isEnough: set earlier, it would be lost and the label
  // would never turn red.
  isEnough = [price, owned = std::move(owned)] { return owned() >= price; };
}

void PriceButton::SetText(std::string_view text, engine::Asset<engine::Picture> sign) {
  isEnough = nullptr;
  label->SetText(text);
  icon->object.SetActive(static_cast<bool>(sign));
  icon->picture = std::move(sign);
}

void PriceButton::OnLateFrame() {
  constexpr engine::Color LACKING{1, 0.42f, 0.36f};
  label->style.color = !isEnough || isEnough() ? engine::Color() : LACKING;
}

}  // namespace ZD
