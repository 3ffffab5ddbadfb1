/*
 * Runs the campaign's map as a row of pages, one holder for each zone, whose contents are copied
 * from a template when needed. Show and ShowWithIndexZone both end in ShowAt, which makes the
 * start page at once and leaves the others to InitMap in the background. GetMap is the one place
 * that makes pages, so a swipe and the background work can't make the same page twice. Hide brings
 * back the home screen that ShowAt had hidden.
 */
#include "game/modes/campaign/road/ui_progression_map.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/render/picture.h"
#include "engine/ui/label.h"
#include "engine/ui/pages.h"
#include "engine/ui/rect.h"
#include "game/core/game_manager.h"
#include "game/core/language_choice.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_level.h"
#include "game/data/tables/zone_info.h"
#include "game/home/main_bottom_bar.h"
#include "game/home/main_ui.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/home/ui_home_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/road/pagination_progress_map.h"
#include "game/modes/campaign/road/ui_button_level_map.h"
#include "game/modes/campaign/road/ui_info_map.h"
#include "game/modes/campaign/road/ui_level_map.h"
#include "game/modes/campaign/road/zone_land.h"
#include "game/profile/player.h"
#include "game/ui/home/arrival.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

using GameConfigManager::MAX_ZONE;

static const RegisteredWindow<UIProgressionMap> registered{"Campaign/Map"};
static const Binding binding{Openers::OpenUIProgresstionMap, [] { Open<UIProgressionMap>(); }};

static engine::Routine ReopenMap() {
  Open<UIProgressionMap>();
  co_return;
}
// The level's window opens a frame after the map, so that it comes on top of a map that is already
// there.
static engine::Routine ReopenLevel() {
  Open<UIProgressionMap>();
  co_await engine::NextFrame();
  Open<UILevelMap>();
}
static const HomeReturn toMap{EUIReturnHome::PopupProgressionMap, ReopenMap};
static const HomeReturn toLevel{EUIReturnHome::PopupSelectMap, ReopenLevel};

void UIProgressionMap::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("page", page)("scroll", scroll)("pagination", pagination)("txtTotalMedal", txtTotalMedal);
  f("SprMedalOn", SprMedalOn)("SprMedalOff", SprMedalOff)("gSelected", gSelected);
  f("gSelected_Level_Boss", gSelected_Level_Boss)("gSelected_Level_Normal", gSelected_Level_Normal);
}

// The first time in a run at the farthest zone, from then on at the chosen one.
void UIProgressionMap::Show() {
  const Player& player = *Player::Instance;
  // Read before ShowAt, which sets the flag. With MaxUnlockedZone 4 and CurrentZone 2, the first
  // showing opens page 3 and later ones page 1. A CurrentZone below 1 means none is chosen yet.
  const bool isFirst = !GameManager::Instance->CheckFirstInitProgressMap;
  ShowAt((isFirst || player.CurrentZone < 1 ? player.MaxUnlockedZone : player.CurrentZone) - 1);
}

void UIProgressionMap::ShowWithIndexZone(int index, int level) {
  Player::Instance->SelectZone(index + 1);
  Player::Instance->SelectLevel(level);
  ShowAt(index);
}

void UIProgressionMap::ShowAt(int wanted) {
  GameManager::Instance->CheckFirstInitProgressMap = true;
  // An empty maps marks the first showing; the holders and listeners must be added just once.
  if (maps.empty()) AddPages();
  // A zone beyond either end is shown as the nearest existing page.
  const int start = std::clamp(wanted, 0, MAX_ZONE - 1);
  ShowMedals();
  scroll->JumpTo(start);
  // GetMap fills a page only when it makes it. The second InitInfo brings a page from an earlier
  // showing up to the player's present progress.
  GetMap(start).InitInfo(start, *this);
  OnFinishAnimationShow.Add(this, [] { UIHomeManager::Instance->ShowUI(false); });
  UIBase::Show();
  Run(InitMap());
  CheckTutorials();
}

void UIProgressionMap::ShowMedals() {
  txtTotalMedal->SetText(AmountsText(MapController::Current().totalMetal, DataLevel::GetMaxMetal()));
}

void UIProgressionMap::AddPages() {
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &UIProgressionMap::ShowMedals);
  // The entries start as empty references, which is how GetMap and InitMap tell that a page isn't
  // made yet.
  maps.resize(MAX_ZONE);
  // The holders are created in the order of the zones, because GetMap finds them by their index
  // among the children of scroll. Nothing else may be put between them.
  for (int zone = 1; zone <= MAX_ZONE; ++zone) {
    engine::Object& place = object.world.Create("Zone" + std::to_string(zone), &scroll->object);
    place.Add<engine::Rect>().SetAnchors(engine::EAnchors::Fill);
  }
  scroll->OnChange.Add(this, &UIProgressionMap::OnPageChangeEnd);
  pagination->Init();
}

UIInfoMap& UIProgressionMap::GetMap(int index) {
  if (maps.at(index)) return *maps[index];
  engine::Object& copy = object.world.Copy(*page, scroll->object.Children()[index]);
  ZoneLand& land = copy.Need<ZoneLand>();
  land.Paint(Tables::zoneInfo->GetZoneInfo(index));
  // Pages with an odd index, the second, fourth and so on, are mirrored, so neighbours made from
  // one template differ.
  if (index % 2) land.Mirror();
  maps[index] = copy.Need<UIInfoMap>();
  maps[index]->InitInfo(index, *this);
  return *maps[index];
}

// One page a frame, the nearest first.
engine::Routine UIProgressionMap::InitMap() {
  const int start = scroll->Current();
  // From start 3 the order is 4, 2, 5, 1, 6, 0. Going up to MAX_ZONE - 1 away reaches the far end
  // even from the first or last page; indexes outside are skipped without costing a frame.
  for (int away = 1; away < MAX_ZONE; ++away)
    for (const int index : {start + away, start - away}) {
      if (index < 0 || index >= MAX_ZONE || maps[index]) continue;
      co_await engine::NextFrame();
      GetMap(index);
    }
}

// May make the page itself if the player swipes faster than InitMap works.
void UIProgressionMap::OnPageChangeEnd(int index) { GetMap(index).InitZoneReward(); }

void UIProgressionMap::SelectLevel(engine::Object& parent, bool isBoss) {
  // There is a single marker for the whole map, so moving it to a new level takes it off the old
  // one.
  gSelected->SetParent(&parent, false);
  gSelected->SetActive(true);
  gSelected_Level_Boss->SetActive(isBoss);
  gSelected_Level_Normal->SetActive(!isBoss);
}

void UIProgressionMap::CheckTutorials() {
  TutorialController& guide = TutorialController::Current();
  // The first level is pointed at only while the first page is in view. Swiping is then off, so
  // its target can't be moved away; in other cases it is turned on again.
  const bool isLed =
      scroll->Current() == 0 && guide.RunIfActive(TutStep::SELECTMAP_LEVEL_1, GetMap(0).GetLevel(0).transform);
  ActiveSrollMap(!isLed);
}

void UIProgressionMap::ActiveSrollMap(bool isActive) { scroll->canSwipe = isActive; }

void UIProgressionMap::Hide() {
  UIBase::Hide();
  UIHomeManager::Instance->ShowUI(true);
  CheckTurorialsBack();
}

void UIProgressionMap::CheckTurorialsBack() { MainUI::Instance->BottomBar().CheckTutorials(); }

}  // namespace ZD
