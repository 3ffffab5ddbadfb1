// Pictures from the web, such as players' faces, with a copy in the data folder.
#pragma once

#include <string>

#include "engine/core/answer.h"
#include "engine/core/asset.h"
#include "engine/render/picture.h"

namespace ZD::NetWorkHelper {

// `show` runs only when there is a picture. The copy serves while it is fresh, and at any age without a network;
// `force` takes it for old.
void DownloadOrCache(const std::string& url, engine::Reply<const engine::Asset<engine::Picture>&> show,
                     bool force = false);

}  // namespace ZD::NetWorkHelper
