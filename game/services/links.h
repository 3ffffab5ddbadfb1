// Where the game's makers are found. Who publishes it names them in the remote configuration; until then each is empty,
// and the buttons that would lead there are hidden.
#pragma once

#include <string>

#include "game/data/config/remote_config.h"

namespace ZD::Links {

inline std::string Of(const std::string& key) { return PembrinRemoteConfig::GetStringConfig(key, ""); }

inline std::string Policy() { return Of("url_policy"); }
inline std::string Store() { return Of("url_store"); }
inline std::string SupportMail() { return Of("mail_support"); }
inline std::string SharePicture() { return Of("url_share_picture"); }
inline std::string PageId() { return Of("social_page_id"); }

// A place in the social network: in its application, and on the web.
struct Community {
  std::string app, web;
};
inline Community Group() { return {Of("url_group_app"), Of("url_group")}; }
inline Community Fanpage() { return {Of("url_fanpage_app"), Of("url_fanpage")}; }

}  // namespace ZD::Links
