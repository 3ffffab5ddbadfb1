// How captains appear wherever they are shown.
#pragma once

#include <string>

#include "game/captains/captain_kinds.h"

namespace engine {
class Image;
class Skeleton;
}  // namespace engine

namespace ZD {

void ShowCaptain(engine::Skeleton& figure, ECaptain captain);  // in the skin that is worn
void ShowCaptain(engine::Skeleton& figure, ECaptain captain, ESkinCaptain skin);
void ShowRank(engine::Image& badge, ERankCaptain rank);
std::string LevelText(int level, int top);

}  // namespace ZD
