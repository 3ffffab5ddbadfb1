/*
 * Drives the elements that show timed buffs from the events of TimerSystem. An icon holder sets
 * its icons up once its clock is ready, passes ticks on while it is enabled, and releases them
 * when disabled. The home region also opens the info panel, which subscribes to the same ticks for
 * itself and closes when no item is active any more.
 */
#include "game/battle_ui/buffs/buff_displays.h"

#include <algorithm>

#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"

namespace ZD {

static const engine::Registered<UIRegionDisplayBuff> registeredRegion;
static const engine::Registered<UIManageIconBuffCampaign> registeredRow;
static const engine::Registered<UIInfoBuffPanel> registeredPanel;

void BaseIconBuff::Fields(engine::FieldList& f) { f("lbValueTime", lbValueTime)("objectItemBuff", objectItemBuff); }
void BaseIconBuffCampaign::Fields(engine::FieldList& f) { f("lbTiming", lbTiming); }

void BaseInfoItemBuff::Fields(engine::FieldList& f) { f("lbTitle", lbTitle)("lbDesc", lbDesc); }
void BaseInfoItemBuff::SetTitle(std::string_view text) { lbTitle->SetMarkup(text); }
void BaseInfoItemBuff::SetDesc(std::string_view text) { lbDesc->SetMarkup(text); }

// --- Icons

void BuffIcons::OnEnabled() {
  if (!TimerSystem::Instance) return;
  // With the clock ready the icons start at once; otherwise they wait for OnLoginSuccess, and
  // until then Tick does nothing.
  if (IsClockReady()) InitIcons();
  TimerSystem::Instance->OnLoginSuccess.Add(this, &BuffIcons::InitIcons);
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &BuffIcons::Tick);
}

void BuffIcons::OnDisabled() {
  if (!TimerSystem::Instance) return;
  TimerSystem::Instance->OnLoginSuccess.Remove(this, &BuffIcons::InitIcons);
  TimerSystem::Instance->OnChangeValueTimer.Remove(this, &BuffIcons::Tick);
  for (const auto& icon : icons)
    if (icon) icon->Dispose();
  // Enabling again must pass through InitIcons before ticks count, because the icons have just
  // been disposed.
  isLoadDataSuccess = false;
}

void BuffIcons::InitIcons() {
  for (const auto& icon : icons) {
    icon->Dispose();  // or it would listen twice
    icon->Init();
  }
  isLoadDataSuccess = true;
}

void BuffIcons::Tick() {
  if (!isLoadDataSuccess) return;
  // A hidden icon gets no ticks, so whatever shows it again has to refresh its text.
  for (const auto& icon : icons)
    if (icon->object.IsActiveInScene()) icon->MinusTime();
}

void UIRegionDisplayBuff::Fields(engine::FieldList& f) {
  f("lstIcon", icons)("UIInfoBuff", UIInfoBuff)("ShowUIInfo", &UIRegionDisplayBuff::ShowUIInfo);
}

// At home the time must come from the server's login; the row in battles is content with the
// client's loaded time.
bool UIRegionDisplayBuff::IsClockReady() const { return TimerSystem::IsLoginServerSuccess(); }

void UIRegionDisplayBuff::ShowUIInfo() {
  UIInfoBuff->object.SetActive(true);
  UIInfoBuff->Show();
}

void UIManageIconBuffCampaign::Fields(engine::FieldList& f) { f("lstIconBuff", icons); }
bool UIManageIconBuffCampaign::IsClockReady() const { return TimerSystem::Instance->IsLoadDataTimeClientSuccess(); }

// --- The panel

void UIInfoBuffPanel::Fields(engine::FieldList& f) {
  f("titleNoBuff", titleNoBuff)("lstItem", lstItem)("ClosePanel", &UIInfoBuffPanel::ClosePanel);
}

void UIInfoBuffPanel::Show() {
  // A second call while the panel is open stops here, or the items and the tick would be
  // subscribed twice. OnDisabled clears the flag.
  if (std::exchange(isShown, true)) return;
  // An item may call RefreshUI from its Init, when later items aren't set up yet. The call after
  // the loop settles the title.
  for (const auto& item : lstItem) item->Init(*this);
  RefreshUI();
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &UIInfoBuffPanel::Tick);
  // Fills in the times without waiting for the next tick, and closes the panel at once if no item
  // is active.
  Tick();
}

bool UIInfoBuffPanel::HasBuff() const {
  return std::ranges::any_of(lstItem, [](const auto& item) { return item->IsActive(); });
}

void UIInfoBuffPanel::RefreshUI() { titleNoBuff->SetActive(!HasBuff()); }

void UIInfoBuffPanel::Tick() {
  for (const auto& item : lstItem) item->MinusTime();
  if (!HasBuff()) ClosePanel();
}

void UIInfoBuffPanel::OnDisabled() {
  // Undoes one Show at most: a panel that was never shown, or is already cleaned up, has nothing
  // to release.
  if (!std::exchange(isShown, false)) return;
  if (TimerSystem::Instance) TimerSystem::Instance->OnChangeValueTimer.Remove(this, &UIInfoBuffPanel::Tick);
  for (const auto& item : lstItem)
    if (item) item->Dispose();
  ClosePanel();  // also when it was its region that went
}

}  // namespace ZD
