/*
 * Turns avatar texts and ids into pictures from the game's own folders, and joins the player's two
 * saved ids into such a text. Both kinds of picture pass through PictureOf, the one place where an
 * id becomes a path. Text that can't be used is handed on as an empty id, which ends at the
 * default.
 */
#include "game/data/items/avatars.h"

#include <algorithm>
#include <cctype>

#include "engine/core/asset_files.h"
#include "engine/render/picture.h"
#include "game/core/saved.h"

namespace ZD::Helper {

using Picture = engine::Asset<engine::Picture>;

static constexpr const char *DEFAULT_AVATAR = "a0", *DEFAULT_FRAME = "f1";
static const Saved<std::string> CURRENT_AVATAR("PREF_AVATAR_INFO_CURRENT", DEFAULT_AVATAR);
static const Saved<std::string> CURRENT_FRAME("PREF_CUR_FRAME_", DEFAULT_FRAME);

std::string ConvertAvatarToServer() { return CURRENT_AVATAR.Get() + "|" + CURRENT_FRAME.Get(); }

static Picture PictureOf(const std::string& folder, std::string_view id, const char* defaultId) {
  // Only short runs of letters and digits may enter a path, so "../icons/coin" can't lead out of
  // the folder. An empty id passes this test and then fails for want of a file.
  const bool isPlain = id.size() <= 16 && std::ranges::all_of(id, [](unsigned char c) { return std::isalnum(c); });
  const std::string path = folder + std::string(id);
  return Picture(isPlain && engine::HasAsset("art/" + path + ".svg") ? path : folder + defaultId);
}

Picture GetAvatarLocalNew(std::string_view id) { return PictureOf("avatars/", id, DEFAULT_AVATAR); }
Picture GetFrameLocalNew(std::string_view id) { return PictureOf("frames/", id, DEFAULT_FRAME); }

// Without a bar, find gives npos and substr returns the whole text.
static std::string_view FirstId(std::string_view text) { return text.substr(0, text.find('|')); }
static bool HoldsLink(std::string_view text) { return text.find("https") != text.npos; }

Picture GetAvatarLocal(std::string_view text) { return GetAvatarLocalNew(HoldsLink(text) ? "" : FirstId(text)); }

Picture GetFrameLocal(std::string_view text) {
  const size_t bar = text.find('|');
  return GetFrameLocalNew(HoldsLink(text) || bar == text.npos ? "" : FirstId(text.substr(bar + 1)));
}

}  // namespace ZD::Helper
