// Leads the player to a page of the home screen.
#pragma once

namespace ZD {

enum class EQuestLinkOpen;

namespace HomePage {
inline constexpr int SHOP = 0, EQUIPMENT = 1, BATTLE = 2, TALENT = 3, EVENT = 4, COUNT = 5;
}

void OpenMainPage(EQuestLinkOpen pageLink);  // links to anything but a page or the campaign's map do nothing

// These do nothing while the shop is in front.
void OpenPageShop();
void OpenPageShopNew(bool moveToPlace = false);  // at its resources; with `moveToPlace` at the captains' recipes

}  // namespace ZD
