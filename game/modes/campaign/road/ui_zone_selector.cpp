// The zones one by one, to choose the current one from those that are unlocked.
#include "engine/core/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/pages.h"
#include "game/data/tables/data_level.h"
#include "game/data/tables/data_zone.h"
#include "game/data/tables/zone_info.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/road/zone_item_view.h"
#include "game/profile/player.h"
#include "game/ui/window.h"

namespace ZD {

// A page for one zone. Locked zones are still shown with their description and medals, but tinted
// darker and with a lock.
class ZoneSelectionItem : public engine::Component {
 public:
  void ShowData(int zoneId, bool isLocked) {
    // ZoneId counts from 1. The zone info is looked up from 0, hence the minus one, while the
    // config and the medals take zoneId itself.
    object.Need<ZoneItemView>().SetZoneInfo(Tables::zoneInfo->GetZoneInfo(zoneId - 1));
    txtDesc->SetText(Tables::zone->GetZoneConfig(zoneId).Desc());
    txtZoneProgress->SetKey("campaign_zone_medals", MapController::Current().GetMedalInZone(zoneId));
    goLock->SetActive(isLocked);
    picture->color = isLocked ? colorLock : colorUnlock;
  }

  void Fields(engine::FieldList& f) override {
    f("picture", picture)("txtZoneProgress", txtZoneProgress)("txtDesc", txtDesc)("goLock", goLock);
    f("colorLock", colorLock)("colorUnlock", colorUnlock);
  }

 private:
  engine::Ref<engine::Image> picture;
  engine::Ref<engine::Label> txtZoneProgress, txtDesc;
  engine::Ref<engine::Object> goLock;
  engine::Color colorLock{0.55f, 0.55f, 0.55f, 1}, colorUnlock{1, 1, 1, 1};
};

// Lets the player leaf through the zones and enter an unlocked one. A page's index is taken as its
// zoneId less one, so the config list has to be in the order of the zones, starting at 1 and
// without gaps.
class UIZoneSelector : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    const Player& player = *Player::Instance;
    for (const DataZone::ZoneConfig& zone : Tables::zone->GetListZoneConfig()) {
      engine::Object& page = object.world.Copy(item->object, &scrollSnap->object);
      // With MaxUnlockedZone 3, zones 1 to 3 are open and zone 4 is the first locked one.
      page.Need<ZoneSelectionItem>().ShowData(zone.zoneId, zone.zoneId > player.MaxUnlockedZone);
    }
    scrollSnap->JumpTo(player.CurrentZone - 1);
    // Called directly, so the button and the hint are right from the start without relying on the
    // jump to report a change.
    OnScrollSnapChanged(scrollSnap->Current());
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("btnEnter", btnEnter)("item", item)("scrollSnap", scrollSnap)("txtConditionUnlockZone", txtConditionUnlockZone);
    f("BtnEnterClicked", &UIZoneSelector::BtnEnterClicked)("OnScrollSnapChanged", &UIZoneSelector::OnScrollSnapChanged);
  }

 private:
  void OnScrollSnapChanged(int page) {
    // Pages count from 0: with MaxUnlockedZone 3, pages 0 to 2 are open. This is the same limit
    // that ShowData got for the lock.
    const bool isOpen = page < Player::Instance->MaxUnlockedZone;
    btnEnter->SetActive(isOpen);
    txtConditionUnlockZone->object.SetActive(!isOpen);
    // Page 3 is zone 4, so the bare page number names zone 3, the one before it. On open pages the
    // text is set too, but hidden.
    txtConditionUnlockZone->SetKey("lb_condition_unlock_zone", page);
  }

  void BtnEnterClicked() {
    // Takes the page in view without testing the lock again; what keeps locked zones out is that
    // btnEnter is inactive on their pages.
    Player::Instance->SelectZone(scrollSnap->Current() + 1);
    Hide();
  }

  engine::Ref<engine::Object> btnEnter;
  engine::Ref<ZoneSelectionItem> item;  // the template of its pages
  engine::Ref<engine::Pages> scrollSnap;
  engine::Ref<engine::Label> txtConditionUnlockZone;
};

static const engine::Registered<ZoneSelectionItem> registeredItem;
static const RegisteredWindow<UIZoneSelector> registered{"Campaign/ZoneSelector"};

}  // namespace ZD
