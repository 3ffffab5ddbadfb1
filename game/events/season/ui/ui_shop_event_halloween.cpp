// The season's shop: three tabs of packs, for money or for a video.
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/clock/server_time.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/messages.h"
#include "game/events/season/ui/event_window.h"
#include "game/events/season/ui/season_windows.h"
#include "game/services/ads/ads_manager.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static EventShop& Shop() { return Season().shop; }

class ElementShopEvent : public engine::Component {
 public:
  // Must run once per cell, as it adds listeners; InitPack does so right after copying. The pack
  // itself is read just here: later questions go to the shop by cachedPackID.
  void Init(std::string packId, const DataEventShop& pack) {
    cachedPackID = std::move(packId);
    isPackIAP = pack.IsIAP();
    lstUIElement->Show(pack.GetAllRewards());
    btnIAP->object.SetActive(isPackIAP);
    btnAds->object.SetActive(!isPackIAP);
    if (isPackIAP) {
      SellForEvent(*btnIAP, pack.ProductID());
      lbTextBestValue->SetMarkup(engine::Format("{0} <color=#FFF200FF>{1}%</color>",
                                                Translate("lb_super_value_horizontal"), pack.percentBonus));
    }
    // Refresh is told of no pack, so a cell reads its own counts again whichever pack was bought.
    Messages::EVENT_BUY_PACK_SUCCESS.Listen(this, &ElementShopEvent::Refresh);
    // A video pack may show a countdown and so follows the timer; a money pack has no running time
    // to show.
    if (!isPackIAP) TimerSystem::Instance->OnChangeValueTimer.Add(this, &ElementShopEvent::Refresh);
    Refresh();
  }

  void Fields(engine::FieldList& f) override {
    f("lbTextBestValue", lbTextBestValue)("lbTextCounter", lbTextCounter)("btnAds", btnAds)("btnIAP", btnIAP);
    f("lstUIElement", lstUIElement)("BuyPackAds", &ElementShopEvent::BuyPackAds);
  }

 private:
  void Refresh() {
    isPackIAP ? LoadButtonIAP() : LoadButtonAds();
    // Comes after the loaders because both of them write lbTextCounter: the note that no turns are
    // left must replace their number.
    if (Shop().IsMaxBought(cachedPackID)) lbTextCounter->SetKey("title_no_turn");
  }

  void LoadButtonIAP() {
    btnIAP->object.Need<engine::Button>().SetInteractable(Shop().CanBuyPack(cachedPackID));
    // What is left to buy: with 3 allowed and 1 bought it shows 2.
    lbTextCounter->SetKey("lb_remain_count",
                          Shop().GetMaxCountBought(cachedPackID) - Shop().GetCountBuyPackInShop(cachedPackID));
  }

  void LoadButtonAds() {
    const InfoEventShop* record = Shop().GetInfoSaveShopPack(cachedPackID);
    const bool canTake = Shop().CanBuyPack(cachedPackID);
    // Waiting means that a record exists, the pack cannot be taken now and its limit is not
    // reached. Without a record it is false, which also keeps record->nextDays below from being
    // read through null.
    const bool isWaiting = record && !canTake && !Shop().IsMaxBought(cachedPackID);
    btnAds->SetInteractable(canTake);
    btnAds->SetText(isWaiting ? Helper::TimeToString_HMS_TWO(ServerTime::Until(record->nextDays))
                              : Translate("title_free"));
    lbTextCounter->SetKey("title_remaining_today", Shop().CountOnDayPackAds(cachedPackID));
  }

  void BuyPackAds() {
    // The callback keeps a copy of the id and not the cell, which may be gone when the video ends.
    // TakeForVideo runs inside it, so nothing is taken before the callback comes.
    AdsManager::ShowVideo([id = cachedPackID] { Utils::ShowRewardBasePackage(Shop().TakeForVideo(id)); }, "event");
  }

  std::string cachedPackID;
  bool isPackIAP = false;
  engine::Ref<engine::Label> lbTextBestValue, lbTextCounter;
  engine::Ref<engine::Button> btnAds;
  engine::Ref<ProductButton> btnIAP;
  engine::Ref<RewardRow> lstUIElement;
};

class FrameEventShop : public engine::Component {
 public:
  void InitPack(int list) {
    for (const DataEventShop& pack : GetDataEventGenerality().GetListAllShopPack(list)) {
      // The same id names the cell and is its key in the shop, so it is built from the list and
      // the pack's own index, not from the position in the loop.
      const std::string id = DataEventGenerality::GetDataIDPack(list, pack.index);
      engine::Object& cell = object.world.Copy(element->object, parentContent.Get());
      cell.SetName(id);
      cell.Need<ElementShopEvent>().Init(id, pack);
    }
  }

  void Fields(engine::FieldList& f) override { f("element", element)("parentContent", parentContent); }

 private:
  engine::Ref<ElementShopEvent> element;
  engine::Ref<engine::Object> parentContent;
};

class UIShopEventHalloween : public EventWindow {
 public:
  void Show() override {
    // Lists count from 1 and the vectors from 0: list 1 fills place 0. Both vectors need
    // PACK_LISTS entries, or at() throws before the window is shown.
    for (int list = 1; list <= DataEventGenerality::PACK_LISTS; ++list) {
      lbTitlePack.at(list - 1)->SetText(engine::Format("{0} {1}", Translate("lb_pack"), list));
      framePacks.at(list - 1)->InitPack(list);
    }
    EventWindow::Show();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("lbTitleEnd", lbTitleEnd)("lbTitlePack", lbTitlePack)("framePacks", framePacks);
  }

 private:
  void ShowTimes() override { lbTitleEnd->SetMarkup(NextEndLine()); }

  engine::Ref<engine::Label> lbTitleEnd;
  std::vector<engine::Ref<engine::Label>> lbTitlePack;
  std::vector<engine::Ref<FrameEventShop>> framePacks;
};

void ShowUIPackIAPEvent() { Open<UIShopEventHalloween>(); }

// The cell and the page are components inside the window and are registered by type, without a
// template path of their own.
static const engine::Registered<ElementShopEvent> registeredCell;
static const engine::Registered<FrameEventShop> registeredPage;
static const RegisteredWindow<UIShopEventHalloween> registered{"UI/08 Event Labordays/UI Shop New Event"};

}  // namespace ZD
