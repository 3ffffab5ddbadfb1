/*
 * Shows the museum as a list of shelves, one for each zone with its three relics, and a count of
 * those owned. The popup has the list build its shelves, and each shelf takes its relics straight
 * from the table. Tapping a relic clears its dot and opens it up close. Whatever changes the flags
 * raises ShowIconNoti, and the popup answers by counting and refreshing, so the testers' buttons
 * needn't redraw anything themselves.
 */
#include <algorithm>

#include "engine/time/format.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "engine/ui/text_input.h"
#include "game/core/game_manager.h"
#include "game/garage/collections/museum/drop_item_museum_in_campain.h"
#include "game/garage/collections/museum/museum_item_owned_controller.h"
#include "game/garage/collections/museum/ui_museum_infor.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

using Relic = DataItemMuseumElement;

static MuseumItemOwnedController& Museum() { return MuseumItemOwnedController::Current(); }

// The shelf of one zone.
class MuseumZoneController : public engine::Component {
 public:
  // Sets everything that depends on the zone, including marks and dots that must go off, so a
  // shelf can be filled again for the same or another zone.
  void SetData(int zone) {
    dataItemZone = Tables::dataMuseum->GetListDataWithZone(zone);
    object.SetName("Zone" + std::to_string(zone));
    txtZone->SetText(engine::NumberText(zone, "00"));
    txtZoneName->SetKey("name_Zone_" + std::to_string(zone));
    for (size_t i = 0; i < dataItemZone.size(); ++i) {
      // The layout must have a stand for each relic of the zone, or at throws.
      const Stand& stand = stands.at(i);
      UIMuseumInfor::ShowRelic(dataItemZone[i], *stand.icon, *stand.name);
      stand.questionMark->SetActive(!Museum().IsOwned(dataItemZone[i]));
      stand.dot->Set(Museum().CheckNoti(dataItemZone[i]));
    }
  }
  void Fields(engine::FieldList& f) override {
    f("txtZone", txtZone)("txtZoneName", txtZoneName)("stands", stands);
    f("ShowInforItem", &MuseumZoneController::ShowInforItem);
  }

 private:
  struct Stand {
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Label> name;
    engine::Ref<engine::Object> questionMark;
    engine::Ref<NotifyDot> dot;
    void Fields(engine::FieldList& f) { f("icon", icon)("name", name)("questionMark", questionMark)("dot", dot); }
  };
  void ShowInforItem(int indexInZone) {
    const Relic& relic = dataItemZone[indexInZone];
    // This raises the event that refreshes the list, perhaps filling this very shelf again. The
    // reference stays good, since it leads into the table and not into the shelf.
    Museum().SetNotiOff(relic);
    Open<UIMuseumInfor>(relic);
  }

  engine::Ref<engine::Label> txtZone, txtZoneName;
  std::vector<Stand> stands;
  // A view into the table without a copy, so it is good only as long as the table's vector is
  // neither replaced nor resized.
  std::span<const Relic> dataItemZone;
};

// Fills the list beside it with the shelves of all zones.
class ScrollerMuseumController : public engine::Component {
 public:
  void InitControl() {
    // The list counts from 0 and zones from 1, so the first shelf is made with zone 1.
    object.Need<engine::List>().Show<MuseumZoneController>(
        Tables::dataMuseum->CountZone(), [](MuseumZoneController& shelf, int index) { shelf.SetData(index + 1); });
  }
  void Refresh() { object.Need<engine::List>().Refresh(); }
};

class UIMuseumPopup : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void InitItemInfor();
  void ShowUIRepair();
  void ShowInforMuseumFeature();
  void HackNextItem();
  void ResetItem() { Museum().Reset(); }
  void CheckTurn();

  engine::Ref<ScrollerMuseumController> scrollItem;
  engine::Ref<engine::Label> countOwned, rates;
  engine::Ref<engine::Object> CheatPanel;
  engine::Ref<engine::TextInput> zoneText, quantityTest;
};

static const engine::Registered<MuseumZoneController> registeredShelf;
static const engine::Registered<ScrollerMuseumController> registeredList;
static const RegisteredWindow<UIMuseumPopup> registered{"UI/Museum/UI Popup MUSEUM"};

struct BtnMuseum {
  static bool IsWaiting() { return Museum().CheckAllNoti(); }
  static void Click() {
    if (!Openers::IsShowTutorials()) Open<UIMuseumPopup>();
  }
};

static const HomeEntry entry{{.name = "Museum",
                              .place = EHomePlace::Menu,
                              .order = 20,
                              .icon = "collections/museum",
                              .title = "title_museum",
                              .open = BtnMuseum::Click,
                              .isWaiting = BtnMuseum::IsWaiting}};

void UIMuseumPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("scrollItem", scrollItem)("countOwned", countOwned)("ShowUIRepair", &UIMuseumPopup::ShowUIRepair);
  f("ShowInforMuseumFeature", &UIMuseumPopup::ShowInforMuseumFeature);
  f("CheatPanel", CheatPanel)("zoneText", zoneText)("quantityTest", quantityTest)("rates", rates);
  f("HackNextItem", &UIMuseumPopup::HackNextItem)("ResetItem", &UIMuseumPopup::ResetItem);
  f("CheckTurn", &UIMuseumPopup::CheckTurn);
}

// InitControl comes first, because it gives the list its length and its way to fill a shelf, and
// InitItemInfor then refreshes it.
void UIMuseumPopup::Show() {
  UIBase::Show();
  scrollItem->InitControl();
  InitItemInfor();
  CheatPanel->SetActive(GameManager::IsTesterVarlok());
  // The event brings along whether any dot is lit. The handler has no use for that and reads count
  // and shelves anew.
  Museum().ShowIconNoti.Add(this, &UIMuseumPopup::InitItemInfor);
}

void UIMuseumPopup::InitItemInfor() {
  countOwned->SetText(Museum().CountOwned());
  scrollItem->Refresh();
}

void UIMuseumPopup::ShowUIRepair() {
  if (!Openers::IsGuideCovering()) OpenUIComingSoonName("tit_repair");
}

void UIMuseumPopup::ShowInforMuseumFeature() { ShowInfoContentMini(" " + engine::Translate("txt_content_museum")); }

// --- For testers

void UIMuseumPopup::HackNextItem() {
  // Returns after the first missing relic in the table's order, so each tap grants one. With all
  // owned it does nothing.
  for (const Relic& relic : Tables::dataMuseum->dataItemMuseum)
    if (!Museum().IsOwned(relic)) return Museum().AddItem(relic);
}

// In which battle each of a zone's relics comes, on average. One that never does counts as the last that is tried.
static std::array<float, RELICS_OF_ZONE> AverageBattles(std::span<const Relic> relics, int trials) {
  // Ends a trial whose relics don't all turn up, such as one with a rate of 0, which would
  // otherwise run forever. Such a relic adds the full 1000.
  constexpr int MOST_BATTLES = 1000;
  std::array<float, RELICS_OF_ZONE> sums{};
  for (int trial = 0; trial < trials; ++trial) {
    std::vector<const Relic*> missing;
    // Every trial starts with all relics of the zone missing, whatever the player owns.
    for (const Relic& relic : relics) missing.push_back(&relic);
    for (int battle = 0; battle < MOST_BATTLES && !missing.empty(); ++battle) {
      // Counted before the draw, so the battle that brings a relic is included: one found in the
      // third battle adds 3. Trials of 3 and 5 battles make an average of 4.
      for (const Relic* relic : missing) ++sums[relic->Type % RELICS_OF_ZONE];
      // A draw without a relic gives null, which isn't in the list, so nothing is removed.
      std::erase(missing, DrawRelic(missing));
    }
  }
  for (float& sum : sums) sum /= trials;
  return sums;
}

void UIMuseumPopup::CheckTurn() {
  // Text that isn't a number becomes 0, which the check below turns away together with zones
  // outside the table.
  const int64_t zone = engine::ParseInt(zoneText->Text()).value_or(0);
  const int64_t trials = engine::ParseInt(quantityTest->Text()).value_or(0);
  if (zone < 1 || zone > Tables::dataMuseum->CountZone() || trials < 1) return rates->SetText("");
  std::string text;
  // The cap on trials bounds the work: 10000 trials of at most 1000 battles are ten million draws,
  // all made before this call returns. The zone was checked above, so the span holds three relics.
  for (float battles : AverageBattles(Tables::dataMuseum->GetListDataWithZone(zone), std::min<int64_t>(trials, 10000)))
    text += engine::NumberText(battles, "0.0") + "  ";
  rates->SetText(text);
}

}  // namespace ZD
