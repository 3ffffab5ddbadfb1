/*
 * Turns quest links into tab changes of the home screen's bottom bar, with a second call when the
 * link points to a place inside or above a page. All of it goes through Openers, so a call that no
 * feature has bound does nothing.
 */
#include "game/ui/home_pages.h"

#include "game/core/game_manager.h"
#include "game/data/tables/daily_quests.h"
#include "game/ui/openers.h"

namespace ZD {

static bool IsInFront(int page) { return GameManager::Instance->CurrentPageMainUI == page; }

void OpenMainPage(EQuestLinkOpen pageLink) {
  using enum EQuestLinkOpen;
  switch (pageLink) {
    case SHOP_PAGE:
      return Openers::BottomBarTabChanged(HomePage::SHOP);
    case EQUIPMENT_PAGE:
      return Openers::BottomBarTabChanged(HomePage::EQUIPMENT);
    case MAIN_PAGE:
      return Openers::BottomBarTabChanged(HomePage::BATTLE);
    case TALENT_PAGE:
      return Openers::BottomBarTabChanged(HomePage::TALENT);
    case EVENT_PAGE:
      return Openers::BottomBarTabChanged(HomePage::EVENT);
    case PLAY_CAMPAIGN:
      // The tab is changed first so that the map opens over the battle page.
      if (!IsInFront(HomePage::BATTLE)) Openers::BottomBarTabChanged(HomePage::BATTLE);
      return Openers::OpenUIProgresstionMap();
    case PAGE_SHOP_RESOURCE:
      Openers::BottomBarTabChanged(HomePage::SHOP);
      return Openers::ChoicePageResource();
    default:
      return;
  }
}

void OpenPageShop() {
  if (!IsInFront(HomePage::SHOP)) OpenMainPage(EQuestLinkOpen::SHOP_PAGE);
}

void OpenPageShopNew(bool moveToPlace) {
  // Leaves before the snap as well, so moveToPlace has no effect while the shop is in front.
  if (IsInFront(HomePage::SHOP)) return;
  OpenMainPage(EQuestLinkOpen::PAGE_SHOP_RESOURCE);
  if (moveToPlace) Openers::SnapShopTo(EShopArea::ADN, false);
}

}  // namespace ZD
