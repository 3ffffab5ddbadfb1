// The season's window, with its tabs of gifts, quests and exchange; and the exchange alone, as a plain list.
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "engine/ui/tab_bar.h"
#include "game/core/clock/server_time.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/ui/element_exchange_rewards.h"
#include "game/events/season/ui/event_window.h"
#include "game/events/season/ui/season_windows.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/openers.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

// The tab number, the position in frames and the value of ECategoryEventExhcange are one and the
// same number, so a new category needs a tab and a frame at the same place.
class UIEventExchange : public EventWindow {
 public:
  void Show(ECategoryEventExhcange category) {
    tabs->Select(static_cast<int>(category));
    // The opening tab is loaded by hand and the listener is added afterwards, so the selection
    // made above cannot reach LoadTab through OnChange as well.
    LoadTab(tabs->Selected());
    tabs->OnChange.Add(this, &UIEventExchange::LoadTab);
    notifyLogin->Watch([] { return Season().login.CanClaimAny(); });
    notifyQuest->Watch([] { return Season().quests.CanClaimQuest(); });
    notifyExchange->Watch([] { return Season().ledger.CanExchangeItem(); });
    EventWindow::Show();
  }

  void Fields(engine::FieldList& f) override {
    using Self = UIEventExchange;
    UIBase::Fields(f);
    f("tabs", tabs)("frames", frames)("textTitle", textTitle)("tileTimeEndEvent", tileTimeEndEvent);
    f("timeEndEvent", timeEndEvent)("handleTime", handleTime)("handlePlay", handlePlay);
    f("notifyLogin", notifyLogin)("notifyQuest", notifyQuest)("notifyExchange", notifyExchange);
    f("ShowMiniShopCash", &Self::ShowMiniShopCash)("ShowInfoDescEvent", &Self::ShowInfoDescEvent);
    f("ShowPackIAP", &Self::ShowPackIAP);
  }

 private:
  void LoadTab(int tab) {
    // Loads the frame at each change of tab, not just the first time. With no frame at that place,
    // at() throws.
    frames.at(tab)->LoadData();
    handlePlay->SetActive(tab == static_cast<int>(ECategoryEventExhcange::Exhchange));
    // Read back from handlePlay, which must therefore be set first; of the two, one is on and the
    // other off.
    handleTime->SetActive(!handlePlay->IsActive());
  }

  void ShowTimes() override {
    // The three labels are written whichever tab is open, so LoadTab has just the handles to
    // switch.
    textTitle->SetMarkup(EventLine());
    tileTimeEndEvent->SetMarkup(ExchangeLine());
    timeEndEvent->SetMarkup(NextEndLine());
  }
  void CloseWithExchange() override {
    CloseUINotify();
    UIManager::Current()->CloseAllPopup();
  }

  void ShowPackIAP() { ShowUIPackIAPEvent(); }
  void ShowMiniShopCash() { Openers::OpenPopupMiniShop(); }
  void ShowInfoDescEvent() { ShowInfoContent(GetDataEventGenerality().itemConfig.DescriptionEvent()); }

  engine::Ref<engine::TabBar> tabs;
  std::vector<engine::Ref<EventFrame>> frames;  // by category
  engine::Ref<engine::Label> textTitle, tileTimeEndEvent, timeEndEvent;
  engine::Ref<engine::Object> handleTime, handlePlay;  // one line of time; on the exchange's tab, both
  engine::Ref<NotifyDot> notifyLogin, notifyQuest, notifyExchange;
};

class UIExchangeRewardsEvent : public EventWindow {
 public:
  void Show() override {
    ElementExchangeRewards::FillList(*parentContent, *elementExchangePrefabs);
    EventWindow::Show();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("lbCounterEndEvent", lbCounterEndEvent)("parentContent", parentContent);
    f("elementExchangePrefabs", elementExchangePrefabs)("ShowInfoEvent", &UIExchangeRewardsEvent::ShowInfoEvent);
  }

 private:
  void ShowTimes() override { lbCounterEndEvent->SetMarkup(NextEndLine()); }

  void ShowInfoEvent() {
    auto schedule = ConfigRecord<DataConfigEventGen>(GameConfigManager::CONFIG_EVENT_GEN());
    // The first schedule holds up to and including the moment its exchange ends; after it, the
    // whole record gives way to the second one. That one is shown even past its own end, as
    // nothing follows it here.
    if (ServerTime::Now() > schedule.EndEventExchange())
      schedule = ConfigRecord<DataConfigEventGen>(GameConfigManager::CONFIG_EVENT_GEN_2());
    // Dates turn local just for the text; the comparison above uses them as they come from the
    // config.
    const auto text = [](const engine::Date& date) { return engine::DateText(engine::ToLocal(date)); };
    ShowInfoContent(GetDataEventGenerality().itemConfig.DescriptionEvent() + "\n\n" +
                    Translate("desc_event_dates", text(schedule.StartEvent()), text(schedule.EndEvent()),
                              text(schedule.EndEventExchange())));
  }

  engine::Ref<engine::Label> lbCounterEndEvent;
  engine::Ref<engine::Object> parentContent;
  engine::Ref<ElementExchangeRewards> elementExchangePrefabs;
};

// An open window is returned as it stands: category is then ignored and its tab does not change.
// Otherwise Open hands category to Show.
UIBase* ShowUIExchangeRewardsEvent(ECategoryEventExhcange category) {
  if (UIBase* open = FindOpen<UIEventExchange>()) return open;
  return Open<UIEventExchange>(category);
}

// Closes first, because the window opened next would otherwise go with the other popups. The tab
// is the default category of the declaration.
void GoToExchange() {
  UIManager::Current()->CloseAllPopup();
  ShowUIExchangeRewardsEvent();
}

// Show needs a category here, so the window brings its own sample opener; the list below has a
// Show without arguments and does without.
static const RegisteredWindow<UIEventExchange> registered{"UI/08 Event Labordays/UI Exchange Rewards New Event",
                                                          {.sample = [] { ShowUIExchangeRewardsEvent(); }}};
static const RegisteredWindow<UIExchangeRewardsEvent> registeredList{"Events/Season/ExchangeList"};

}  // namespace ZD
