// Names and descriptions of what the player can own, in the player's language.
#pragma once

#include <string>
#include <string_view>

#include "game/data/ids/difficulty.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/ids/item_ids.h"
#include "game/data/ids/vehicle_ids.h"

namespace ZD::Helper {

const std::string& ScrollName(EScroll scroll);  // blueprints
const std::string& ScrollDescription(EScroll scroll);
const std::string& FragmentVehicleName(EVehicleId vehicle);
const std::string& FragmentVehicleDescription(EVehicleId vehicle);
const std::string& ItemName(EItem item);
std::string ItemDescription(EItem item);
const std::string& CommonName(ECommon common);
const std::string& CommonDescription(ECommon common);
const std::string& StringToMode(EModeCampaign mode);

// "Complete" in green, as markup.
std::string TitleCompleteQuest();
// At most so many letters, and "..." in place of the others.
std::string AddDotToTextLength(std::string_view text, int maxLength);

}  // namespace ZD::Helper
