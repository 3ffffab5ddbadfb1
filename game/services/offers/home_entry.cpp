/*
 * Puts the button named Videos among the home screen's activities.
 */
#include "game/ui/home/home_entry.h"

namespace ZD {

static const HomeEntry entry{
    {.name = "Videos", .place = EHomePlace::Activities, .order = 20, .look = "UI/Ads/HomeButton"}};

}  // namespace ZD
