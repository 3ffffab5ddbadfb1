// Pictures from web addresses: faces of players, banners. A copy stays in the data folder, so that a fresh one isn't
// asked for again and an old one is still shown without a network.
#pragma once

#include <string>

#include "engine/core/answer.h"
#include "engine/core/asset.h"
#include "engine/render/picture.h"

namespace engine {

// None when there is no picture at the address. `maxAge` is that of a fresh copy, in seconds.
void AskPicture(const std::string& url, Reply<const Asset<Picture>&> reply, double maxAge = 2 * 24 * 3600);

}  // namespace engine
