// The tab of the login track: a row for each day, and the button that buys the paid track.
#include "engine/core/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/core/clock/server_time.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/event_products.h"
#include "game/events/season/messages.h"
#include "game/events/season/ui/event_window.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {
namespace {

LoginTrack& Track() { return Season().login; }

class RewardsLoginElement : public engine::Component {
 public:
  void SetRewards(const BasePackage& reward) { uIResource->Init(reward); }
  void SetRewardNormal(int day) { Mark(Track().IsClaimedNormal(day), Track().CanClaimRewardsNormal(day)); }
  void SetRewardsIAP(int day) { Mark(Track().IsClaimedIAP(day), Track().CanClaimRewardsIAP(day)); }

  void Fields(engine::FieldList& f) override {
    f("uIResource", uIResource)("iconCheck", iconCheck)("iconLock", iconLock);
  }

 private:
  // Gives three looks: a claimed cell has the check, one that cannot be claimed yet has the lock,
  // and one that is ready to claim has neither.
  void Mark(bool isClaimed, bool canClaim) {
    iconCheck->SetActive(isClaimed);
    iconLock->SetActive(!isClaimed && !canClaim);
  }

  engine::Ref<UIResourceItem> uIResource;
  engine::Ref<engine::Object> iconCheck, iconLock;
};

class ElementLoginEvent : public engine::Component {
 public:
  void Init(const RewardsLoginEvent& data) {
    // The day is kept by address and Refresh reads through it, so Init has to come first and the
    // configuration must outlive the row.
    day = &data;
    lbDays->SetText(engine::NumberText(data.days));
    const PackageList rewards = data.GetAllRewards();
    // Cells and rewards are paired by position, so the configured rewards must come in the same
    // order as lstRewards. Cells beyond the last reward are hidden: with 4 cells and 3 rewards,
    // the one at index 3 disappears.
    for (size_t i = 0; i < lstRewards.size(); ++i) {
      lstRewards[i]->object.SetActive(i < rewards.size());
      if (i < rewards.size()) lstRewards[i]->SetRewards(*rewards[i]);
    }
  }

  void Refresh() {
    const int number = day->days;
    // Days up to the login count get the active picture. With a count of 3, the rows for days 1 to
    // 3 are active and day 4 is not.
    iconDays->picture = Track().GetDailyLogin() < number ? spriteUnAvaible : spriteActive;
    // Claims are tracked per day and track, not per cell, so all paid cells of a row carry the
    // same mark.
    for (size_t i = 0; i < lstRewards.size(); ++i)
      i == 0 ? lstRewards[i]->SetRewardNormal(number) : lstRewards[i]->SetRewardsIAP(number);
    btnReceiveLoginNormal->SetActive(Track().CanClaimRewardsNormal(number));
    btnReceiveLoginIAP->SetActive(Track().CanClaimRewardsIAP(number));
  }

  void Fields(engine::FieldList& f) override {
    f("spriteActive", spriteActive)("spriteUnAvaible", spriteUnAvaible)("iconDays", iconDays)("lbDays", lbDays);
    f("lstRewards", lstRewards)("btnReceiveLoginNormal", btnReceiveLoginNormal);
    f("btnReceiveLoginIAP", btnReceiveLoginIAP)("ClaimRewardsNormal", &ElementLoginEvent::ClaimRewardsNormal);
    f("ClaimRewardsIAP", &ElementLoginEvent::ClaimRewardsIAP);
  }

 private:
  // Neither claim redraws the row. That is left to FrameLogin::Refresh, which runs on the item
  // message and on the timer.
  void ClaimRewardsNormal() { Utils::ShowRewardBasePackage(Track().ClaimRewardsNormal(*day)); }
  void ClaimRewardsIAP() { Utils::ShowRewardBasePackage(Track().ClaimRewardsIAP(*day)); }

  const RewardsLoginEvent* day = nullptr;
  engine::Asset<engine::Picture> spriteActive, spriteUnAvaible;
  engine::Ref<engine::Image> iconDays;
  engine::Ref<engine::Label> lbDays;
  std::vector<engine::Ref<RewardsLoginElement>> lstRewards;  // the free one, then the paid ones
  engine::Ref<engine::Object> btnReceiveLoginNormal, btnReceiveLoginIAP;
};

class FrameLogin : public EventFrame {
 public:
  void LoadData() override {
    // Rows and subscriptions are made once. Later calls can return at once, because the listeners
    // added below keep the rows up to date.
    if (std::exchange(isLoaded, true)) return;
    // The loop variable must stay a reference: each row keeps its address, and a copy would be
    // gone after its turn of the loop.
    for (const RewardsLoginEvent& day : GetDataEventGenerality().rewardsLogin) {
      engine::Object& row = object.world.Copy(elementLoginEvent->object, parentContent.Get());
      row.SetName(engine::Format("Day{0}", day.days));
      // Init runs as the row is stored, so no row in the list is without its day when Refresh
      // walks over it. The rows are kept in the order of the configuration, which
      // SetUnlockRewardNext relies on.
      elementsRewardsLogin.emplace_back(row.Need<ElementLoginEvent>())->Init(day);
    }
    SellForEvent(*btnBuySuperRewards, SuperRewardsProduct());
    Messages::EVENT_ADD_ITEM_EVENT.Listen(this, &FrameLogin::Refresh);
    // The countdown to the next gift needs the tick; the item message alone would leave it
    // standing still.
    TimerSystem::Instance->OnChangeValueTimer.Add(this, &FrameLogin::Refresh);
    Refresh();
  }

  void Fields(engine::FieldList& f) override {
    f("parentContent", parentContent)("elementLoginEvent", elementLoginEvent)("unlockRewardNext", unlockRewardNext);
    f("txtTimerCoolDown", txtTimerCoolDown)("btnBuySuperRewards", btnBuySuperRewards);
    f("btnSuperRewards", btnSuperRewards);
  }

 private:
  void Refresh() {
    for (const auto& row : elementsRewardsLogin) row->Refresh();
    // The two objects are opposites: the offer to buy is seen until CanReceiveSuperPack turns
    // true, then the other takes its place.
    btnBuySuperRewards->object.SetActive(!Track().CanReceiveSuperPack());
    btnSuperRewards->SetActive(Track().CanReceiveSuperPack());
    SetUnlockRewardNext();
  }

  // It stands on the upper edge of tomorrow's row.
  void SetUnlockRewardNext() {
    // The number of login days doubles as the zero-based index of the next row. With a count of 3,
    // index 3 is the fourth row, that of day 4. With 7 rows and a count of 7 there is no next row
    // and the marker is hidden. This holds as long as the configured days run from 1 without gaps.
    const int next = Track().GetDailyLogin();
    unlockRewardNext->SetActive(next >= 0 && next < std::ssize(elementsRewardsLogin));
    // Has to stand before the lookup below, since the index may lie outside the list.
    if (!unlockRewardNext->IsActive()) return;
    // This runs on every tick, so the marker is moved to another parent only when the row has
    // really changed.
    if (engine::Object& row = elementsRewardsLogin[next]->object; unlockRewardNext->Parent() != &row)
      unlockRewardNext->SetParent(&row);
    // Set after the parent, because the offset is meant from the row it now belongs to.
    unlockRewardNext->Need<engine::Rect>().SetPosition({0, 68});
    // The time left is counted to the server's next day, not to midnight on the device.
    txtTimerCoolDown->SetKey("lb_event_next_gift", Helper::TimeToShortEvent(ServerTime::Until(ServerTime::NextDay())));
  }

  bool isLoaded = false;
  engine::Ref<engine::Object> parentContent, unlockRewardNext, btnSuperRewards;
  engine::Ref<ElementLoginEvent> elementLoginEvent;
  std::vector<engine::Ref<ElementLoginEvent>> elementsRewardsLogin;
  engine::Ref<engine::Label> txtTimerCoolDown;
  engine::Ref<ProductButton> btnBuySuperRewards;
};

const engine::Registered<RewardsLoginElement> registeredCell;
const engine::Registered<ElementLoginEvent> registeredRow;
const engine::Registered<FrameLogin> registered;

}  // namespace
}  // namespace ZD
