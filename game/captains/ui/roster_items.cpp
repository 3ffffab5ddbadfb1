#include "game/captains/ui/roster_items.h"

#include <algorithm>

#include "engine/time/format.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/messages.h"
#include "game/captains/time_unlock_captain_controller.h"
#include "game/captains/ui/captain_looks.h"
#include "game/core/clock/timer_system.h"
#include "game/profile/messages.h"

namespace ZD {

void BaseItemSelectCharacter::Fields(engine::FieldList& f) {
  f("eCaptain", eCaptain)("iconAvatar", iconAvatar)("lbLevelCharacter", lbLevelCharacter)("iconRank", iconRank);
  f("iconLock", iconLock)("iconSelected", iconSelected)("iconEquip", iconEquip);
}

void BaseItemSelectCharacter::OnCreated() {
  using namespace Messages;
  for (const auto* change :
       {&EVENT_ADD_CAPTAIN, &EVENT_UPGRADE_LEVEL_CAPTAIN, &EVENT_UPGRADE_RANK_CAPTAIN, &EVENT_SELECT_CURRENT_CAPTAIN})
    change->Listen(this, &BaseItemSelectCharacter::LoadInfo);
  EVENT_CHANGE_SKIN_CAPTAIN.Listen(this, &BaseItemSelectCharacter::LoadInfo);
  object.Need<engine::Button>().OnClick.Add(this, &BaseItemSelectCharacter::Select);
  LoadInfo();
}

void BaseItemSelectCharacter::LoadInfo() {
  const CaptainInventory& roster = CaptainInventory::Current();
  const InfoCaptain info = roster.InfoOrStart(eCaptain);
  iconAvatar->picture = roster.GetAvatarCaptain(eCaptain);
  lbLevelCharacter->SetText(LevelText(info.LevelCaptain, info.GetMaxLevel()));
  ShowRank(*iconRank, info.IDRank);
  iconLock->SetActive(!roster.HasCaptain(eCaptain));
  iconEquip->SetActive(roster.CurrentCaptain() == eCaptain);
}

void BaseItemSelectCharacter::ActiveIconSelect(bool on) { iconSelected->SetActive(on); }

class SelectUnlockByZone : public BaseItemSelectCharacter {
  EUnlock Unlock() const override { return EUnlock::Zone; }
};
class SelectUnlockByCurrency : public BaseItemSelectCharacter {
  EUnlock Unlock() const override { return EUnlock::Currency; }
};
class SelectUnlockByIAP : public SelectUnlockByCurrency {};
class SelectUnlockByEvent : public BaseItemSelectCharacter {
  EUnlock Unlock() const override { return EUnlock::Event; }
};
class BtnSelectCaptainMerge : public BaseItemSelectCharacter {};

// It also counts the videos.
class SelectUnlockByAds : public BaseItemSelectCharacter {
 public:
  void Fields(engine::FieldList& f) override {
    BaseItemSelectCharacter::Fields(f);
    f("regionAds", regionAds)("lbMessage", lbMessage);
  }
  void OnCreated() override {
    BaseItemSelectCharacter::OnCreated();
    TimeUnlockCaptainController::Current().ActionOpenAdsSuccess.Add(this, &SelectUnlockByAds::LoadInfo);
    TimerSystem::Instance->OnLoginSuccess.Add(this, &SelectUnlockByAds::LoadInfo);
  }

 private:
  EUnlock Unlock() const override { return EUnlock::Ads; }

  void LoadInfo() override {
    BaseItemSelectCharacter::LoadInfo();
    const auto& videos = TimeUnlockCaptainController::Current();
    regionAds->SetActive(!CaptainInventory::Current().HasCaptain(Captain()));
    const std::string count = engine::Format("{0}/{1}", videos.GetTotalAdsUnlock(), videos.GetMaximumVideoUnlock());
    lbMessage->SetText(TimerSystem::IsLoginServerSuccess() ? count : "--/--");
  }

  engine::Ref<engine::Object> regionAds;
  engine::Ref<engine::Label> lbMessage;
};

void CaptainRoster::OnCreated() {
  for (engine::Object* child : object.Children()) {
    lstCaptain.emplace_back(&child->Need<BaseItemSelectCharacter>());
    lstCaptain.back()->OnSelect.Add(this, &CaptainRoster::Select);
  }
}

// It opens with the selected one in sight.
void CaptainRoster::OnStarted() {
  auto* scroll = object.GetInParents<engine::Scroll>();
  if (!scroll || !selected) return;
  object.Need<engine::Layout>().LayOut();
  scroll->Show(selected->object.Need<engine::Rect>());
}

void CaptainRoster::Select(ECaptain captain) {
  const auto found = std::ranges::find_if(lstCaptain, [&](const auto& item) { return item->Captain() == captain; });
  const auto& chosen = found == lstCaptain.end() ? lstCaptain.at(0) : *found;
  if (chosen == selected) return;
  selected = chosen;
  for (const auto& item : lstCaptain) item->ActiveIconSelect(item == selected);
  OnSelect.Raise(selected->Captain());
}

static const engine::Registered<BaseItemSelectCharacter> registeredItem;
static const engine::Registered<SelectUnlockByZone> registeredZone;
static const engine::Registered<SelectUnlockByAds> registeredAds;
static const engine::Registered<SelectUnlockByCurrency> registeredCurrency;
static const engine::Registered<SelectUnlockByIAP> registeredIAP;
static const engine::Registered<SelectUnlockByEvent> registeredEvent;
static const engine::Registered<BtnSelectCaptainMerge> registeredMerge;
static const engine::Registered<CaptainRoster> registeredRoster;

}  // namespace ZD
