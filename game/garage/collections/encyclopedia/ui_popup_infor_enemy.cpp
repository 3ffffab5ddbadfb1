/*
 * Shows the encyclopedia as a paged grid with one chosen entry beside it. SetGroup loads a group's
 * sorted entries and goes back to the first page, ChangePage moves within them, and both end in
 * FillData, which redraws the 25 cells. A tap runs ViewItem, which remembers the choice by group
 * and position and hands the entry to the detail area. What has been seen and what has a dot lives
 * in InforEnemyController, whose two events make the open window redraw its dots and cells.
 */
#include <algorithm>

#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/tab_bar.h"
#include "game/core/game_manager.h"
#include "game/garage/collections/encyclopedia/infor_enemy_area_view.h"
#include "game/garage/collections/encyclopedia/infor_enemy_controller.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/widgets/unit_portrait.h"
#include "game/ui/window.h"

namespace ZD {

static InforEnemyController& Book() { return InforEnemyController::Current(); }

// One picture of the encyclopedia's grid.
class InforCell : public engine::Component {
 public:
  void Show(const InforBase* page, bool isSelected) {
    // A null page stands for a cell past the end of the group. The test for it comes first in each
    // condition, so that the controller isn't given a reference made from null.
    ShowPortrait(*portrait, page, page && Book().IsSeen(*page));
    iconNull->SetActive(!page);
    selectedView->SetActive(isSelected);
    dot->Set(page && Book().HasDot(*page));
  }
  void Fields(engine::FieldList& f) override {
    f("portrait", portrait)("iconNull", iconNull)("selectedView", selectedView)("dot", dot);
  }

 private:
  engine::Ref<UnitPortrait> portrait;
  engine::Ref<engine::Object> iconNull, selectedView;
  engine::Ref<NotifyDot> dot;
};

// The encyclopedia: a tab for each group, 25 pictures at a time, and the chosen one above them.
class UIPopupInforEnemy : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  // Both the number of cells made and the step from one page to the next. FillData reaches for
  // this many cells with at, so the two must stay equal.
  static constexpr int CELLS = 25;
  using Place = std::pair<EInforTypeChoice, int>;  // a group, and a position in its order

  void MakeCells();
  void SetGroup(int group);
  void ChangePage(int page);
  // Stays on the last page when there is no further one. It goes through the tab bar, so that the
  // marked toggle and the page shown agree.
  void NextPage() { lstBtnPage->Select(std::min(pageView + 1, MaxPage() - 1)); }
  void BeforePage() { lstBtnPage->Select(std::max(pageView - 1, 0)); }
  int MaxPage() const;
  const InforBase* EntryAt(int cell) const;
  void FillData();
  void SetNotiBig();
  void ViewItem(int cell);
  void CheatNext(int group);
  void CheatReset();

  engine::Ref<engine::TabBar> lstBtnPage;
  engine::Ref<engine::Object> cellTemplate, grid, CheatPanel;
  engine::Ref<InforEnemyAreaView> InforViewArea;
  std::vector<engine::Ref<NotifyDot>> iconNotiBig;

  std::vector<engine::Ref<InforCell>> cells;
  InforEnemyConfig::Pages entries;  // of the group
  EInforTypeChoice groupChoice = EInforTypeChoice::ENEMY;
  int pageView = 0;
  // The position counts through the whole group, not the page: cell 3 of the second page is 1 * 25
  // + 3 = 28. The mark thus stays with its entry when pages or groups are turned.
  Place selected;
};

// Where nothing has been met yet there would be only dark shapes to look at.
static void Sample() {
  for (EInforTypeChoice group : INFOR_GROUPS)
    for (const InforBase* page : Tables::dataInforEnemy->GetData(group)) {
      Book().AddInfor(*page);
      Book().SetNoti(*page);
    }
  Open<UIPopupInforEnemy>();
}

static const engine::Registered<InforCell> registeredCell;
static const RegisteredWindow<UIPopupInforEnemy> registered{"UI/InforEnemy/UI Infor Enemy", {.sample = Sample}};

struct BtnInforEnemy {
  static bool IsWaiting() { return Book().CheckAllNoti(); }
  static void Click() {
    if (!Openers::IsShowTutorials()) Open<UIPopupInforEnemy>();
  }
};

static const HomeEntry entry{{.name = "Enemies",
                              .place = EHomePlace::Activities,
                              .order = 70,
                              .icon = "collections/field_guide",
                              .title = "btn_encyclopedia",
                              .open = BtnInforEnemy::Click,
                              .isWaiting = BtnInforEnemy::IsWaiting}};

void UIPopupInforEnemy::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("lstBtnPage", lstBtnPage)("cellTemplate", cellTemplate)("grid", grid)("InforViewArea", InforViewArea);
  f("iconNotiBig", iconNotiBig)("CheatPanel", CheatPanel);
  f("SetGroup", &UIPopupInforEnemy::SetGroup)("ChangePage", &UIPopupInforEnemy::ChangePage);
  f("NextPage", &UIPopupInforEnemy::NextPage)("BeforePage", &UIPopupInforEnemy::BeforePage);
  f("CheatNext", &UIPopupInforEnemy::CheatNext)("CheatReset", &UIPopupInforEnemy::CheatReset);
}

// The order matters: SetGroup fills the cells that MakeCells creates, and ViewItem picks from the
// group and page that SetGroup has set.
void UIPopupInforEnemy::Show() {
  UIBase::Show();
  MakeCells();
  CheatPanel->SetActive(GameManager::IsTesterVarlok());
  SetGroup(0);
  SetNotiBig();
  Book().SetBigNoti.Add(this, &UIPopupInforEnemy::SetNotiBig);
  Book().ShowIconNoti.Add(this, &UIPopupInforEnemy::FillData);
  ViewItem(0);
}

void UIPopupInforEnemy::MakeCells() {
  // Starts at the number of cells already there, so showing the window again doesn't make a second
  // set.
  for (int i = cells.size(); i < CELLS; ++i) {
    engine::Object& cell = object.world.Copy(*cellTemplate, grid.Get());
    cell.SetName("Cell" + std::to_string(i));
    // The button keeps the cell's place on the page, copied into the lambda. ViewItem adds the
    // page's offset at the time of the tap, so one handler serves every page.
    cell.Need<engine::Button>().OnClick.Add(this, [this, i] { ViewItem(i); });
    cells.push_back(cell.Need<InforCell>());
  }
}

// Rounds up, so 26 entries need (26 + 24) / 25 = 2 pages, and an empty group still has one. The
// upper bound is the number of toggles in the bar, which must have at least one, since std::clamp
// needs its lower bound not to exceed the upper.
int UIPopupInforEnemy::MaxPage() const {
  return std::clamp<int>((entries.size() + CELLS - 1) / CELLS, 1, lstBtnPage->object.Children().size());
}

// Takes an index into INFOR_GROUPS, not the enum's value. The entries must be replaced before
// MaxPage is asked, as it counts them. ChangePage is called directly too, so the grid is filled
// whether or not selecting the first toggle leads there.
void UIPopupInforEnemy::SetGroup(int group) {
  groupChoice = INFOR_GROUPS[group];
  entries = Tables::dataInforEnemy->GetDataSort(groupChoice);
  lstBtnPage->Select(0);
  for (engine::Object* toggle : lstBtnPage->object.Children()) toggle->SetActive(toggle->SiblingIndex() < MaxPage());
  ChangePage(0);
}

void UIPopupInforEnemy::ChangePage(int page) {
  pageView = page;
  FillData();
}

// Null past the end of the group: with 27 entries the second page has cells 0 and 1, and cell 2
// gives position 27, which is out of range.
const InforBase* UIPopupInforEnemy::EntryAt(int cell) const {
  const size_t at = pageView * CELLS + cell;
  return at < entries.size() ? entries[at] : nullptr;
}

// Also the handler of ShowIconNoti, so it reads everything anew from the controller and keeps page
// and choice as they are.
void UIPopupInforEnemy::FillData() {
  for (int i = 0; i < CELLS; ++i) cells.at(i)->Show(EntryAt(i), selected == Place(groupChoice, pageView * CELLS + i));
}

void UIPopupInforEnemy::SetNotiBig() {
  // The dots are found by the enum's value, while SetGroup goes by the place in INFOR_GROUPS. The
  // list in the window's layout must follow the enum, and at throws if it is too short.
  for (EInforTypeChoice group : INFOR_GROUPS) iconNotiBig.at(static_cast<int>(group))->Set(Book().CheckNotiBig(group));
}

// The choice is stored before FillData runs, as the cells compare themselves with it. An empty
// cell can be chosen as well; the detail area then gets null.
void UIPopupInforEnemy::ViewItem(int cell) {
  selected = {groupChoice, pageView * CELLS + cell};
  InforViewArea->SetView(EntryAt(cell));
  FillData();
}

// --- For testers

void UIPopupInforEnemy::CheatNext(int group) {
  // Kept in a local because the iterator found below points into it. This is the table's own
  // order, which can differ from the sorted one in the grid.
  const InforEnemyConfig::Pages all = Tables::dataInforEnemy->GetData(INFOR_GROUPS[group]);
  const auto unseen = std::ranges::find_if(all, [](const InforBase* page) { return !Book().IsSeen(*page); });
  // Adds one entry for each call, and nothing once all of the group are seen.
  if (unseen != all.end()) Book().AddInfor(**unseen);
  lstBtnPage->Select(0);
}

void UIPopupInforEnemy::CheatReset() {
  Book().CheatReset();
  lstBtnPage->Select(0);
}

}  // namespace ZD
