// How captains appear wherever they are shown.
#pragma once

#include <string>

#include "game/captains/captain_kinds.h"

namespace engine {
class Image;
class Skeleton;
}  // namespace engine

namespace ZD {

struct CaptainWare;

void ShowCaptain(engine::Skeleton& figure, ECaptain captain);  // in the skin that is worn
void ShowCaptain(engine::Skeleton& figure, ECaptain captain, ESkinCaptain skin);
void ShowWare(engine::Skeleton& figure,
              const CaptainWare& ware);  // a captain in the default look; a skin on its wearer
void ShowRank(engine::Image& badge, ERankCaptain rank);
std::string LevelText(int level, int top);

}  // namespace ZD
