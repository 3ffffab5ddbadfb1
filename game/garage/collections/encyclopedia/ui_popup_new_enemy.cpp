/*
 * Tells the player in battle about things met for the first time. SetupBtnNewEnemy gathers their
 * pages in a list attached to the battle's window and opens a fresh button for them. A tap on the
 * button empties that list into the popup, which stops time until it is hidden. The list is apart
 * from the button, so closing the button loses no pages.
 */
#include "game/garage/collections/encyclopedia/ui_popup_new_enemy.h"

#include <algorithm>
#include <cmath>

#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "engine/ui/tab_bar.h"
#include "engine/ui/touch.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/garage/collections/encyclopedia/infor_enemy_area_view.h"
#include "game/garage/collections/encyclopedia/infor_enemy_config.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/widgets/unit_portrait.h"
#include "game/ui/window.h"

namespace ZD {

using Pages = InforEnemyConfig::Pages;

// The battle stands still while it is read. A swipe turns its pages, as the dots do.
class UIPopupNewEnemy : public UIBase, public engine::TouchReceiver {
 public:
  void Show(const Pages& pages) {
    dataList = pages;
    UIBase::Show();
    engine::SetTimeScale(0);
    // One dot for each page, and none at all for a single page. OnDragBegin relies on this, as it
    // takes a hidden dot for the end of the pages.
    for (engine::Object* button : PageButton->object.Children())
      button->SetActive(pages.size() > 1 && button->SiblingIndex() < std::ssize(pages));
    // SelectPageButton reads the list with at, which would throw on an empty one.
    if (!pages.empty()) SelectPageButton(0);
  }
  void Hide() override {
    // Sets normal speed rather than what was there before. CallShowUI therefore doesn't open the
    // popup while time is already stopped.
    engine::SetTimeScale(1);
    UIBase::Hide();
  }
  // Takes only swipes that are more sideways than upright: (30, -10) is taken, (10, 10) is not.
  bool TakesDrag(engine::Vec2 way) const override { return std::abs(way.x) > std::abs(way.y); }
  // A finger that moves left, say from x 200 to 150, asks for the next page, and any other for the
  // one before. There is no wrapping: past either end, or at a hidden dot, the swipe does nothing.
  void OnDragBegin(const engine::Touch& touch) override {
    const int next = PageButton->Selected() + (touch.position.x < touch.start.x ? 1 : -1);
    const auto& buttons = PageButton->object.Children();
    if (next >= 0 && next < std::ssize(buttons) && buttons[next]->IsActive()) PageButton->Select(next);
  }
  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("txtName", txtName)("txtDesc", txtDesc)("txtZone", txtZone)("imgIcon", imgIcon)("PageButton", PageButton);
    f("SelectPageButton", &UIPopupNewEnemy::SelectPageButton);
  }

 private:
  void SelectPageButton(int index) {
    const InforBase& page = *dataList.at(index);
    txtName->SetText(page.Name());
    txtDesc->SetText(page.Desc());
    txtZone->SetText(page.Zone());
    ShowPortrait(*imgIcon, &page);
  }

  Pages dataList;
  engine::Ref<engine::Label> txtName, txtDesc, txtZone;
  engine::Ref<UnitPortrait> imgIcon;
  engine::Ref<engine::TabBar> PageButton;
};

// Stays with the battle's windows, also when the back key takes the button away.
struct PendingPages : engine::Component {
  Pages tmpListInfor;

  // The component is made on first use, so callers needn't check for it. They get a reference to
  // the list itself and change it in place.
  static Pages& OfBattle() { return UIGameplayManager::Instance->object.GetOrAdd<PendingPages>().tmpListInfor; }
};

class BtnNewEnemy : public engine::Component {
 public:
  // The list must not be empty, because front is read when no foe is found. The first page outside
  // the group OTHER gives the portrait and the wording, even if others come before it, while the
  // number counts all pages.
  void SetInforList(const Pages& pages) {
    const auto isFoe = [](const InforBase* page) { return page->group != EInforTypeChoice::OTHER; };
    const auto foe = std::ranges::find_if(pages, isFoe);
    const bool hasFoe = foe != pages.end();
    ShowPortrait(*portrait, hasFoe ? *foe : pages.front());
    label->SetKey(hasFoe ? "btn_new_enemy" : "btn_new_thing");
    iconNoti->SetCount(pages.size());
  }
  void Fields(engine::FieldList& f) override {
    f("portrait", portrait)("iconNoti", iconNoti)("label", label)("CallShowUI", &BtnNewEnemy::CallShowUI);
  }

 private:
  void CallShowUI() {
    // With time stopped something else is holding the battle, and closing this popup would start
    // it again too early.
    if (!GameplayManager::IsRunning() || engine::TimeScale() == 0) return;
    object.GetInParents<UIBase>()->Hide();
    // The exchange leaves an empty list behind, so what is met from now on starts a new count.
    Open<UIPopupNewEnemy>(std::exchange(PendingPages::OfBattle(), {}));
  }

  engine::Ref<UnitPortrait> portrait;
  engine::Ref<NotifyDot> iconNoti;
  engine::Ref<engine::Label> label;
};

class UINewEnemyButton : public UIBase {
 public:
  void Show(const Pages& pages) {
    UIBase::Show();
    object.GetInChildren<BtnNewEnemy>()->SetInforList(pages);
  }
};

static Pages Bosses() { return Tables::dataInforEnemy->GetDataSort(EInforTypeChoice::BOSS); }

static const engine::Registered<BtnNewEnemy> registeredButton;
static const RegisteredWindow<UINewEnemyButton> registeredHolder{
    "UI/InforEnemy/UI Button New Enemy", {.sample = [] { SetupBtnNewEnemy(Bosses()); }, .inBattle = true}};
static const RegisteredWindow<UIPopupNewEnemy> registeredPopup{
    "UI/InforEnemy/UI Popup New Infor Enemy", {.sample = [] { Open<UIPopupNewEnemy>(Bosses()); }, .inBattle = true}};

void SetupBtnNewEnemy(const Pages& met) {
  // New pages go behind those still waiting: with two waiting and one met, the button shows 3. A
  // page given twice is kept twice.
  Pages& pending = PendingPages::OfBattle();
  pending.insert(pending.end(), met.begin(), met.end());
  // The old button goes first, so only one with the full count remains.
  if (auto* before = FindOpen<UINewEnemyButton>()) before->Hide();
  Open<UINewEnemyButton>(pending);
}

}  // namespace ZD
