// The coin bonus in each of the places where buffs show.
#include "engine/ui/label.h"
#include "game/battle/rewards/coin_bonus_campaign_controller.h"
#include "game/battle_ui/buffs/buff_displays.h"
#include "game/core/game_mode.h"
#include "game/profile/messages.h"
#include "game/ui/home/home_entry.h"

namespace ZD {

// Looks the controller up at each use, so no element keeps a reference to it.
static const CoinBonusCampaignController& Bonus() { return CoinBonusCampaignController::Current(); }

// The icon at home. Messages about use and end decide whether it shows, while the ticks change
// only its text.
class IconBuffCoinBonusCampaign : public BaseIconBuff {
 public:
  void Init() override {
    Messages::EVENT_USE_ITEM_COIN_BONUS_CAMPAIGN.Listen(this, &IconBuffCoinBonusCampaign::Refresh);
    Messages::EVENT_END_TIME_COIN_BONUS_CAMPAIGN.Listen(this, &IconBuffCoinBonusCampaign::Refresh);
    Refresh();
  }
  void MinusTime() override { lbValueTime->SetText(Bonus().ConvertStringCooldown(true)); }
  // Has to mirror Init. BuffIcons also calls it just before each Init, so it may run when nothing
  // is listening yet.
  void Dispose() override {
    Messages::EVENT_USE_ITEM_COIN_BONUS_CAMPAIGN.Unlisten(this, &IconBuffCoinBonusCampaign::Refresh);
    Messages::EVENT_END_TIME_COIN_BONUS_CAMPAIGN.Unlisten(this, &IconBuffCoinBonusCampaign::Refresh);
  }

 private:
  void Refresh() {
    objectItemBuff->SetActive(Bonus().IsActive());
    MinusTime();
  }
};

// A line of the info panel. It keeps its own isActive, which the panel reads to decide on its
// title and on closing, and which changes in Refresh alone.
class InfoBuffCoinBonusCampaign : public BaseInfoItemBuff {
 public:
  bool IsActive() const override { return isActive; }
  void Init(UIInfoBuffPanel& panel) override {
    // Must be set before Refresh, which calls back into the panel.
    panelUI = panel;
    Messages::EVENT_USE_ITEM_COIN_BONUS_CAMPAIGN.Listen(this, &InfoBuffCoinBonusCampaign::Refresh);
    Messages::EVENT_END_TIME_COIN_BONUS_CAMPAIGN.Listen(this, &InfoBuffCoinBonusCampaign::Refresh);
    Refresh();
  }
  void MinusTime() override {
    // Without a bonus the old text stays as it is; Refresh has scaled the line to nothing by then.
    if (!Bonus().IsActive()) return;
    SetTitle(engine::Translate("lb_title_info_buff_x_coin_campaign", Bonus().GetTitleBuff()));
    SetDesc(engine::Translate("lb_time_remain_infobuff", Bonus().ConvertStringCooldown(true)));
  }
  void Dispose() override {
    Messages::EVENT_USE_ITEM_COIN_BONUS_CAMPAIGN.Unlisten(this, &InfoBuffCoinBonusCampaign::Refresh);
    Messages::EVENT_END_TIME_COIN_BONUS_CAMPAIGN.Unlisten(this, &InfoBuffCoinBonusCampaign::Refresh);
  }

 private:
  void Refresh() {
    isActive = Bonus().IsActive();
    // Hides by scale, so the object itself stays active.
    transform.SetScale(isActive ? 1 : 0);
    MinusTime();
    // Comes after isActive is set, because the panel asks its items again to decide whether to
    // show the "no buff" title.
    panelUI->RefreshUI();
  }

  engine::Ref<UIInfoBuffPanel> panelUI;
  bool isActive = false;
};

// The icon in the battle row. Whether it shows is settled in Init, and afterwards it can only
// disappear: it doesn't listen for items being used.
class IconBuffCoinCampaign : public BaseIconBuffCampaign {
 public:
  void Init() override {
    object.SetActive(Bonus().IsActive() && IsMode(EModeGamePlay::CAMPAIGN));
    // A hidden icon subscribes to nothing.
    if (!object.IsActive()) return;
    Messages::EVENT_END_TIME_COIN_BONUS_CAMPAIGN.Listen(this, &IconBuffCoinCampaign::OnEnd);
    MinusTime();
  }
  void MinusTime() override { lbTiming->SetText(Bonus().ConvertStringCooldown(true)); }
  void Dispose() override { Messages::EVENT_END_TIME_COIN_BONUS_CAMPAIGN.Unlisten(this, &IconBuffCoinCampaign::OnEnd); }
  // The icon can be hidden by OnEnd while its row lives on, so it drops its listener itself. The
  // row's later Dispose then repeats the removal.
  void OnDisabled() override { Dispose(); }

 private:
  void OnEnd() { object.SetActive(false); }
};

static const engine::Registered<IconBuffCoinBonusCampaign> registeredAtHome;
static const engine::Registered<InfoBuffCoinBonusCampaign> registeredInPanel;
static const engine::Registered<IconBuffCoinCampaign> registeredInBattle;

// The entry in the home header shows under the same condition as the icon inside it.
static const HomeEntry entry{{.name = "Buffs",
                              .place = EHomePlace::Header,
                              .order = 90,
                              .isShown = [] { return Bonus().IsActive(); },
                              .look = "Home/Buffs"}};

}  // namespace ZD
