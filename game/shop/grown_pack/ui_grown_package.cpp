// The window of the growth pack: its two tracks for sale, and a row for each level that pays.
#include "engine/time/tween.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "engine/ui/slider.h"
#include "game/core/utils/amount_text.h"
#include "game/data/offer_states.h"
#include "game/profile/player.h"
#include "game/shop/grown_pack/grown_package_controller.h"
#include "game/shop/offers/icon_shop_pack.h"
#include "game/shop/offers/offer_rules.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/offers/track_reward.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

namespace Pack = GrownPackageController;
using enum EGrownTrack;

static const DataRewardGrownPackage& Config() { return *Tables::dataRewardGrownPackage; }

// One row of the list: the level it needs, a bar towards that level and a reward cell for each
// track. InitInfo has to come before the rest, since the row's data is looked up by id.
class ElementGrownPackage : public engine::Component {
 public:
  void InitInfo(int row, UIBase& owner) {
    id = row;
    window = owner;
    object.SetName(engine::Format("Row{0}", id));
    // The player's level is capped for the text: level 7 of 10 reads 7/10, and level 12 reads
    // 10/10.
    const int needed = GetDataReward().Level;
    txtLevel->SetKey("lb_lvl_require_grown_pack",
                     engine::Format("{0}/{1}", std::min(Player::Instance->Level(), needed), needed));
    ShowTrack(Normal);
    ShowTrack(Vip);
  }

  void Grow(float share) {
    // At level 6 of 10 the bar ends at 0.6 and stands at 0.3 when share is 0.5; a level past the
    // needed one stops at 1. Without the casts the division would be in integers and give 0 for
    // every level below the needed one.
    const float reached = static_cast<float>(Player::Instance->Level()) / static_cast<float>(GetDataReward().Level);
    imgProgressBar->SetValue(share * std::min(reached, 1.f));
  }

  void Fields(engine::FieldList& f) override {
    f("txtLevel", txtLevel)("imgProgressBar", imgProgressBar)("rewardNormal", rewardNormal)("rewardVip", rewardVip);
  }

 private:
  const DataElementRewardGrownPackage& GetDataReward() const { return Config().rewards.at(id); }

  void ShowTrack(EGrownTrack track) {
    TrackReward& cell = track == Vip ? *rewardVip : *rewardNormal;
    // The last argument is true while the track is not bought, apart from the state, which follows
    // level and claim alone.
    cell.Show(GetDataReward().Of(track), Pack::State(track, id), !Pack::IsPurchased(track));
    cell.item->ActiveButton(false);
    // The tap reads id when it happens, so a row that was filled again claims for the row it shows
    // now.
    cell.actionClick = [this, track] { OnClaim(track); };
  }

  void OnClaim(EGrownTrack track) {
    const EClaimState state = Pack::State(track, id);
    // The order decides what the player is told: a claimed reward stays silent, a missing purchase
    // is named before a missing level.
    if (state == EClaimState::Claimed) return;
    if (!Pack::IsPurchased(track)) return TellWarning("lb_warning_grown_pack");
    if (state == EClaimState::Unavaiable) return TellWarning("lb_not_enough_condition");
    const PackageList given = Pack::Claim(track, id);
    // Asked after Claim, so the very last reward of both tracks closes the window before the
    // rewards are shown.
    if (Pack::IsClaimedAll()) window->Hide();
    Utils::ShowRewardBasePackage(given);
    ShowTrack(track);
  }

  engine::Ref<engine::Label> txtLevel;
  engine::Ref<engine::Slider> imgProgressBar;
  engine::Ref<TrackReward> rewardNormal, rewardVip;
  engine::Ref<UIBase> window;
  int id = 0;
};

class UIGrownPackage : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    txtTitle->SetKey("lb_des_grown_pack_1", AmountText(Config().totalCash));
    gBtnBuyOn->Sell(Config().IdPack);
    gBtnBuyVipOn->Sell(Config().IdPackVip);
    // The list fills rows through this callback. A row filled late takes the present growth, so it
    // does not stand empty after the opening animation has passed.
    content->Show<ElementGrownPackage>(std::ssize(Config().rewards), [this](ElementGrownPackage& row, int id) {
      row.InitInfo(id, *this);
      row.Grow(growth);
    });
    // RowToShow counts the list's rows and so needs it filled. Row 5 is jumped to as it is, row 20
    // becomes LAST_TOP_ROW.
    content->JumpTo(std::min(RowToShow(), LAST_TOP_ROW));
    UpdateUIPurchaseSuccess();
    Messages::EVENT_PURCHASE_SUCCESS_GROWNPACK.Listen(this, &UIGrownPackage::UpdateUIPurchaseSuccess);
    // Takes the bars from empty to their level in half a second, after a short delay. Real time
    // keeps this going while the game's own time is slowed or halted.
    engine::Vary(this, 0.f, 1, 0.5f, [this](float share) { Grow(share); }).Delay(0.33).InRealTime();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("content", content)("txtTitle", txtTitle)("gBtnBuyOn", gBtnBuyOn)("gBtnBuyOff", gBtnBuyOff);
    f("gBtnBuyVipOn", gBtnBuyVipOn)("gBtnBuyVipOff", gBtnBuyVipOff);
  }

 private:
  static constexpr int LAST_TOP_ROW = 13;

  // The first that has something to claim, else the last that is done with.
  int RowToShow() const {
    // With rows 0 to 2 claimed, the answer is 3 if that one can be claimed, and 2 if its level is
    // not reached yet. It is 0 when nothing has been claimed.
    int target = 0;
    for (int id = 0; id < content->Count(); ++id) {
      if (Pack::StateAll(id) == EClaimState::Avaiable) return id;
      if (Pack::StateAll(id) == EClaimState::Claimed) target = id;
    }
    return target;
  }

  void UpdateUIPurchaseSuccess() {
    // Runs on opening and again on the purchase message. Of each pair of buttons one is active,
    // and the refresh makes the rows drop the lock of a track just bought.
    gBtnBuyOn->object.SetActive(!Pack::IsPurchased(Normal));
    gBtnBuyOff->SetActive(Pack::IsPurchased(Normal));
    gBtnBuyVipOn->object.SetActive(!Pack::IsPurchased(Vip));
    gBtnBuyVipOff->SetActive(Pack::IsPurchased(Vip));
    content->Refresh();
  }

  void Grow(float share) {
    growth = share;
    // A row may have no cell at the moment; it gets its share from growth when it is filled.
    for (int id = 0; id < content->Count(); ++id)
      if (engine::Object* row = content->CellAt(id)) row->Need<ElementGrownPackage>().Grow(share);
  }

  engine::Ref<engine::List> content;
  engine::Ref<engine::Label> txtTitle;
  engine::Ref<ProductButton> gBtnBuyOn, gBtnBuyVipOn;
  engine::Ref<engine::Object> gBtnBuyOff, gBtnBuyVipOff;
  float growth = 0;  // of the bars, while the window opens
};

// ShopPack registers the banner under this struct's name, which the tab's list must match, so
// renaming the struct alone would lose the banner.
struct IconShopGrownPack : IconShopPack {
  // The banner goes once both tracks are bought, while the entry at home stays until every row is
  // claimed.
  bool IsShown() const override { return Pack::CanShow() && !(Pack::IsPurchased(Normal) && Pack::IsPurchased(Vip)); }
  void OnClick() const override { Open<UIGrownPackage>(); }
  int Amount() const override { return Config().totalCash; }
};

static void AutoShowPopup() {
  const Saved<bool> shown("shown_grownpack");
  // Stands before the returns, so that the quest is reported on each run of this step, also after
  // the popup has had its one showing.
  Pack::ReportFrameQuest();
  // A tutorial only puts the popup off, as shown is not set on this path.
  if (!Pack::CanShow() || Openers::IsShowTutorials() || shown.Get()) return;
  shown.Set(true);
  Open<UIGrownPackage>();
}

static const RegisteredWindow<UIGrownPackage> registered{"UI/Packs/Grown"};
static const engine::Registered<ElementGrownPackage> rowType;
static const ShopPack<IconShopGrownPack> banner;
static const HomeStep step{EHomeStep::GrownPack, AutoShowPopup};
static const HomeEntry entry{{.name = "GrownPack",
                              .place = EHomePlace::Offers,
                              .order = 50,
                              .icon = "packs/icons/grown",
                              .title = "btn_grown_pack",
                              .open = [] { Open<UIGrownPackage>(); },
                              .isShown = Pack::CanShowButton,
                              .isWaiting = Pack::ActiveNoti}};

}  // namespace ZD
