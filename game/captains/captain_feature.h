// When captains become a part of the game.
#pragma once

namespace ZD {

bool IsCaptainFeatureOpen();

}  // namespace ZD
