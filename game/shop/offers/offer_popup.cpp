/*
 * Fills the window's cell and timer for one offer, then shows the window; without a countdown the
 * timer is hidden.
 */
#include "game/shop/offers/offer_popup.h"

#include "engine/core/object.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/widgets/timer_label.h"

namespace ZD {

static const engine::Registered<OfferPopup> registered;

void OfferPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("cell", cell)("timer", timer);
}

void OfferPopup::Present(const Offer& offer, std::function<double()> secondsLeft) {
  cell->Show(offer);
  // Present may run again on the same window, so its earlier listener is taken off first.
  cell->btnBuy->OnBought.RemoveAll(this);
  cell->btnBuy->OnBought.Add(this, &UIBase::Hide);
  timer->object.SetActive(secondsLeft != nullptr);
  if (secondsLeft) timer->Follow(std::move(secondsLeft));
  UIBase::Show();
}

}  // namespace ZD
