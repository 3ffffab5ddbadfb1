/*
 * Keeps the season's windows in step with the exchange and supplies the parts they share. A window
 * subscribes to the timer and to the exchange's state signal when it is shown, and each signal
 * leads to one decision: refresh the times, close, or do nothing. The text helpers build the lines
 * with the remaining time, and the free functions place edition pictures and put a question in
 * front of a late purchase. The components further down fill themselves from the current edition's
 * configuration when they are created or enabled.
 */
#include "game/events/season/ui/event_window.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "engine/ui/toggle.h"
#include "game/core/clock/timer_system.h"
#include "game/events/season/event_generaity_context.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_notify.h"

namespace ZD {

using engine::Translate;

void EventWindow::Show() {
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &EventWindow::Follow);
  Season().EventChangeStateExchangeRewards.Add(this, &EventWindow::Follow);
  UIBase::Show();
  // The signals only bring later changes, so this first call fills in the times at once instead of
  // leaving them blank until the next tick.
  Follow();
}

void EventWindow::Follow() {
  // Signals that arrive while the window is closing or closed are ignored, so CloseWithExchange is
  // not called a second time on the way out.
  if (CurrentState() == States::Closing || CurrentState() == States::Closed) return;
  if (Season().IsExchangeOpen()) {
    // Remembers that this window has seen the exchange open, so the first signal that finds it
    // shut closes the window. A window that has not seen it open stays up, unless the state
    // already reads CLOSE.
    wasOpen = true;
    ShowTimes();
  } else if (wasOpen || Season().GetStateExchangeRewards() == ETimeType::CLOSE) {
    CloseWithExchange();  // a login after its end finds the next season waiting
  }
}

static std::string Line(const char* key, std::string_view time) {
  // Only the time is wrapped in colour tags, so the result has to go to a label that reads markup,
  // as UIShopEvent does with SetMarkup.
  return engine::Format("{0} <color=#FFF100FF>{1}</color>", Translate(key), time);
}

std::string EventWindow::EventLine() {
  return Season().IsOpen() ? Line("lb_time_end_event", Season().ConverTimeEvent())
                           : std::string(Translate("lb_noti_finish_event"));
}
std::string EventWindow::ExchangeLine() {
  return Line("lb_time_end_exchange_rewards", Season().ConverTimeExchangeRewards());
}
// EventLine is reached here only while the event is open, so its "finished" text does not show up
// in this line.
std::string EventWindow::NextEndLine() { return Season().IsOpen() ? EventLine() : ExchangeLine(); }

void ShowOrHide(engine::Image& image, const engine::Asset<engine::Picture>& picture) {
  image.object.SetActive(static_cast<bool>(picture));
  image.picture = picture;
  // The size comes from the picture, so this has to follow the assignment, and it is skipped when
  // there is no picture to measure.
  if (picture) image.UseNativeSize();
}

void SellForEvent(ProductButton& button, const std::string& productId) {
  button.Sell(productId);
  // The hook is stored in the button itself, so a plain reference to the button is enough here.
  button.inPlaceOfBuy = [&button] {
    if (!Season().CanTimeExpiresExchangeRewards()) return button.Purchase();
    // The answer comes later, when the button may be gone with its window. The callback therefore
    // holds a Ref and tests it before buying.
    UINotify* warning = AskPlayer(Translate("desc_warning_end_event_iap"), [seller = engine::Ref(&button)] {
      if (seller) seller->Purchase();
    });
    // A change in the exchange's state takes the question away, so it cannot be answered under
    // conditions that no longer hold. AskPlayer can return null, hence the test.
    if (warning) Season().EventChangeStateExchangeRewards.Add(warning, &UIBase::Hide);
  };
}

// --- Parts

void EventBanner::Fields(engine::FieldList& f) {
  f("isShop", isShop)("iconNameEvent", iconNameEvent)("iconBGNameEvent", iconBGNameEvent);
  f("iconBGBannerEvent", iconBGBannerEvent)("iconFxBannerEvent", iconFxBannerEvent)("txtNameEvent", txtNameEvent);
}

void EventBanner::LoadIcon() {
  const ItemConfigData& edition = GetDataEventGenerality().itemConfig;
  ShowOrHide(*iconBGBannerEvent, isShop ? edition.BannerShop : edition.BannerExchange);
  ShowOrHide(*iconNameEvent, edition.IconNameEvent);
  ShowOrHide(*iconBGNameEvent, edition.IconBGNameEvent);
  ShowOrHide(*iconFxBannerEvent, edition.IconFxBannerEvent);
  txtNameEvent->SetKey(edition.NameEventKey);
}

namespace {

// How many the player has of one of the season's things, or else of cash.
class EventItemCounter : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("kind", kind)("isCash", isCash)("icon", icon)("count", count); }
  void OnCreated() override {
    // Both messages are heard whatever the counter shows; UpdateQuantityItem picks the right
    // amount by isCash.
    Messages::EVENT_CHECK_NOTIFY.Listen(this, &EventItemCounter::UpdateQuantityItem);
    Messages::Cash.Listen(this, &EventItemCounter::UpdateQuantityItem);
    const ItemConfigData& edition = GetDataEventGenerality().itemConfig;
    // A cash counter keeps the icon it was laid out with.
    if (!isCash) icon->picture = kind == SEASON_ITEM ? edition.IconItemMini : edition.Icon(kind);
    UpdateQuantityItem();
  }

 private:
  void UpdateQuantityItem() {
    const Player& player = *Player::Instance;
    count->SetText(engine::NumberText(isCash ? player.Cash() : player.itemEventGeneralityInventory.GetQuantity(kind)));
  }

  EItemEventGenerality kind = SEASON_ITEM;
  bool isCash = false;
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> count;
};

// A tab that is wider while it is on, with its text a little higher.
class ContentSizetoggleEvent : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("widthActive", widthActive)("widthNormal", widthNormal)("transformText", transformText);
    f("posActive", posActive)("posNormal", posNormal);
  }
  void OnStarted() override {
    engine::Toggle& toggle = object.Need<engine::Toggle>();
    toggle.OnChange.Add(this, &ContentSizetoggleEvent::Active);
    // OnChange reports later switches only, so the starting state is applied by hand.
    Active(toggle.IsOn());
  }

 private:
  void Active(bool isSelected) {
    engine::Rect& rect = object.Need<engine::Rect>();
    // The width moves to its target through a tween and the height is kept, while the text below
    // jumps to its place at once.
    engine::SizeTo(rect, {isSelected ? widthActive : widthNormal, rect.Height()}, 0.15f);
    transformText->SetPosition(isSelected ? posActive : posNormal);
  }

  float widthActive = 0, widthNormal = 0;
  engine::Ref<engine::Rect> transformText;
  engine::Vec2 posActive, posNormal;
};

const engine::Registered<EventBanner> registeredBanner;
const engine::Registered<EventItemCounter> registeredCounter;
const engine::Registered<ContentSizetoggleEvent> registeredTab;

}  // namespace

}  // namespace ZD
