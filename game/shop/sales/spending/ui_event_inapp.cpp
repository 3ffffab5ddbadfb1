// The spending event's list of gifts, and its button at home.
#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "game/shop/offers/element_daily_pack_item.h"
#include "game/shop/sales/spending/event_inapp_controller.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/widgets/claim_button.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Ref;

static EventInappController& Spending() { return EventInappController::Current(); }

// One row of the list. It keeps no state of its own beyond the pack it shows; the rest is read
// from the controller at each update.
class UIElementEventInapp : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("txtRequire", txtRequire)("txtExtra", txtExtra)("rewards", rewards)("button", button);
  }

  // Keeps a pointer to the table's element, so the table must outlive the row. The index in the
  // name lets a single row be found, as in \"Gift1/Button/Claim\". The last call fills the row at
  // once, since no event comes on opening.
  void InitInfo(const DataElementEventInapp& shown) {
    pack = &shown;
    object.SetName("Gift" + std::to_string(pack->index));
    rewards->Show(pack->ListResources);
    button->OnGo.Add(this, [] { Openers::OpenPopupMiniShop(); });
    button->OnClaim.Add(this, &UIElementEventInapp::Claim);
    Spending().OnChangeInapp.Add(this, &UIElementEventInapp::UpdateInfoInapp);
    UpdateInfoInapp();
  }

 private:
  // Runs on opening, after a claim and whenever the sum changes, so one payment can unlock several
  // rows together.
  void UpdateInfoInapp() {
    const EClaimState state = Spending().StateOf(*pack);
    txtRequire->SetKey("lb_require_event_inapp", Spending().GetPriceUSD(pack->InappRequire));
    // The missing amount is shown just while the gift is out of reach; afterwards the difference
    // would be zero or negative. With $4.99 required and $1.99 spent it reads $3.
    txtExtra->object.SetActive(state == EClaimState::Unavaiable);
    txtExtra->SetKey("lb_extra_resource_event_inapp",
                     Spending().GetPriceUSD(pack->InappRequire - Spending().GetInappEvent()));
    button->SetState(state, true);
    ElementDailyPackItem::SetStatus(*rewards, state == EClaimState::Claimed);
  }
  // The row refreshes itself because claiming doesn't raise OnChangeInapp.
  void Claim() {
    Spending().Claim(*pack);
    UpdateInfoInapp();
  }

  const DataElementEventInapp* pack = nullptr;
  Ref<engine::Label> txtRequire, txtExtra;
  Ref<RewardRow> rewards;
  Ref<ClaimButton> button;
};

class UIEventInapp : public UIBase {
 public:
  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("cell", cell)("content", content)("txtTotal", txtTotal)("txtTime", txtTime);
  }

  // The rows are built and the texts filled before the base shows the window, so it doesn't appear
  // empty.
  void Show() override {
    for (const DataElementEventInapp& pack : Tables::dataEventInapp->ListElement)
      object.world.Copy(*cell, content.Get()).Need<UIElementEventInapp>().InitInfo(pack);
    Spending().OnChangeValuetimer.Add(this, &UIEventInapp::ShowTexts);
    Spending().OnChangeInapp.Add(this, &UIEventInapp::ShowTexts);
    // OnEndEvent also comes when the last gift is claimed. Asking the status keeps the window open
    // then, unless the event is really closed.
    Spending().OnEndEvent.Add(this, [this] {
      if (Spending().Status() == ETimeType::CLOSE) Hide();
    });
    ShowTexts();
    UIBase::Show();
  }

 private:
  // Bound to both the timer and the sum, so the two texts are renewed together whichever of them
  // changed.
  void ShowTexts() {
    txtTotal->SetKey("lb_event_inapp_total", Spending().GetPriceUSD(Spending().GetInappEvent()));
    txtTime->SetText(engine::Format("{0}: {1}", engine::Translate("lb_end"), Spending().ConvertTimeRemain()));
  }

  Ref<engine::Object> cell, content;
  Ref<engine::Label> txtTotal, txtTime;
};

static const engine::Registered<UIElementEventInapp> gift;
static const RegisteredWindow<UIEventInapp> registered{"UI/09 UIEventInapp/UIEventInapp"};
// The event is loaded as a step of arriving at home, which puts its state in place for the button
// below.
static const HomeStep load{EHomeStep::LoadEventInapp, [] { Spending().LoadData(); }};
// The button goes once every gift is claimed, even if time is left. It counts as waiting while at
// least one gift can be claimed.
static const HomeEntry entry{{.name = "Spending",
                              .place = EHomePlace::Offers,
                              .order = 30,
                              .icon = "sales/icons/spending",
                              .title = "btn_event_inapp",
                              .open = [] { Open<UIEventInapp>(); },
                              .isShown = [] { return Spending().IsOpen() && !Spending().CheckIsClaimedAll(); },
                              .isWaiting = [] { return Spending().NumPackCanClaim() > 0; },
                              .timeLeft = [] { return Spending().ConvertTimeRemain(); }}};

}  // namespace ZD
