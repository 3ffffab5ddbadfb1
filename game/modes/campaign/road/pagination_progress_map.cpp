/*
 * Builds a strip of stamps from a template, one for each page of the map, and keeps strip and
 * pages in step. A turned page switches its stamp on and scrolls it into view; a stamp that goes
 * on turns to its page. Both ways rely on the stamps standing in the same order as the pages.
 */
#include "game/modes/campaign/road/pagination_progress_map.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "engine/ui/layouts.h"
#include "engine/ui/pages.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "engine/ui/toggle.h"
#include "game/data/tables/zone_info.h"
#include "game/modes/campaign/road/zone_item_view.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<ToogleProgressionMap> registeredStamp;
static const engine::Registered<PaginationProgressMap> registered;

void ToogleProgressionMap::Fields(engine::FieldList& f) {
  f("gActive", gActive)("picture", picture)("ActionActive", &ToogleProgressionMap::ActionActive);
}

void ToogleProgressionMap::ShowZone(int zoneIndex) {
  object.SetName("Stamp" + std::to_string(zoneIndex + 1));
  object.Need<ZoneItemView>().SetZoneInfo(Tables::zoneInfo->GetZoneInfo(zoneIndex));
  object.GetInChildren<engine::Label>(true)->SetText(engine::NumberText(zoneIndex + 1));
  // The index counts from 0 and the unlocked zones from 1. With 3 zones unlocked, index 2 stays
  // bright and index 3, the fourth zone, is dimmed.
  if (zoneIndex >= Player::Instance->MaxUnlockedZone) engine::Group::On(*picture).alpha = 0.45f;
}

void ToogleProgressionMap::ActionActive() { gActive->SetActive(object.Need<engine::Toggle>().IsOn()); }

void PaginationProgressMap::Fields(engine::FieldList& f) {
  f.Required("scrollSnap", scrollSnap);
  f("scroll", scroll)("stamp", stamp);
}

void PaginationProgressMap::Init() {
  engine::Object& content = scroll->Content().object;
  for (int page = 0; page < scrollSnap->Count(); ++page) {
    engine::Object& copy = object.world.Copy(*stamp, &content);
    copy.Need<ToogleProgressionMap>().ShowZone(page);
    m_PaginationChildren.emplace_back(copy.Need<engine::Toggle>());
    m_PaginationChildren.back()->OnChange.Add(this, &PaginationProgressMap::ToggleClick);
  }
  // Places the new stamps right away, because SetToggleGraphics below already reads their
  // positions.
  content.Need<engine::Row>().LayOut();
  scrollSnap->OnChange.Add(this, &PaginationProgressMap::SetToggleGraphics);
  SetToggleGraphics(CurrentPage());
}

int PaginationProgressMap::CurrentPage() const { return scrollSnap->Current(); }
void PaginationProgressMap::GoToScreen(int page) { scrollSnap->GoTo(page); }

void PaginationProgressMap::SetToggleGraphics(int page) {
  m_PaginationChildren.at(page)->SetOn(true);
  CheckPosition(page);
}

void PaginationProgressMap::ToggleClick(bool isOn) {
  // The stamp that goes off reports here as well; only the one that goes on may turn the page.
  if (!isOn) return;
  const auto chosen = std::ranges::find_if(m_PaginationChildren, [](const auto& toggle) { return toggle->IsOn(); });
  GoToScreen(static_cast<int>(chosen - m_PaginationChildren.begin()));
}

// As little as shows the page's stamp and its neighbours.
void PaginationProgressMap::CheckPosition(int page) {
  const engine::Rect& rect = m_PaginationChildren.at(page)->object.Need<engine::Rect>();
  const float x = rect.Position().x, margin = 1.8f * rect.Width(), now = scroll->Offset().x;
  const float window = scroll->object.Need<engine::Rect>().Width();
  // With stamps 100 wide, a window of 600 and x at 1000, the offset must lie between 580 and 820:
  // from 0 it moves to 580, from 700 it stays. The outer clamp then keeps it within the scroll's
  // range. The window must be at least 3.6 stamps wide, or the inner bounds would cross, which
  // std::clamp doesn't allow.
  const float wanted = std::clamp(std::clamp(now, x + margin - window, x - margin), 0.0f, scroll->Range().x);
  // Ends the scroll's own motion and the previous move, which would otherwise pull against the new
  // one.
  scroll->Stop();
  move.Kill();
  auto moveTo = [this](float offset) { scroll->SetOffset({offset, 0}); };
  move = engine::Vary(this, now, wanted, 0.2f, moveTo).Ease(engine::EEase::Linear).InRealTime();
}

}  // namespace ZD
