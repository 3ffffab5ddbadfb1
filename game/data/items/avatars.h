// The pictures by which players know each other. An avatar text holds both ids, "a3|f2". Whatever others send, what is
// shown is a picture of ours: the default one for a link, or for an id that this version lacks.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/asset.h"

namespace engine {
class Picture;
}

namespace ZD::Helper {

std::string ConvertAvatarToServer();  // the player's own text

engine::Asset<engine::Picture> GetAvatarLocal(std::string_view avatarText);
engine::Asset<engine::Picture> GetFrameLocal(std::string_view avatarText);
engine::Asset<engine::Picture> GetAvatarLocalNew(std::string_view id);  // "avatars/ID"
engine::Asset<engine::Picture> GetFrameLocalNew(std::string_view id);   // "frames/ID"

}  // namespace ZD::Helper
