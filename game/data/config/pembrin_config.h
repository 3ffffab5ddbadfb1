// Who this build is, and where its makers can be reached. Whoever publishes the game puts its addresses here: the
// buttons of those that are empty are gone. Keys for signing stand in no source.
#pragma once

#include <string>

namespace ZD::PembrinConfig {

inline constexpr const char* ProductName = "Varlok";
inline constexpr const char* VersionName = "0.0.1517";
extern const int versionCode;
inline constexpr int VersionPVP = 0;
extern const std::string package_name;

extern const std::string OPEN_LINK_RATE;  // the game's page in the store
inline constexpr const char* MailSupport = "";
// The game's page and its players' group, each for a browser and for the social network's own application.
inline constexpr const char* LinkFanpageWeb = "";
inline constexpr const char* LinkFanpage = LinkFanpageWeb;
inline constexpr const char* LinkGroupWeb = "";
inline constexpr const char* LinkGroup = LinkGroupWeb;
inline constexpr const char* LinkPolicy = "";
inline constexpr const char* LinkTerms = "";
inline constexpr const char* LinkSurvey = "";
// The short link of the attribution service, which tells the server who came by whose invitation.
inline constexpr const char* LinkReferral = "https://varlok.example/invite";
inline constexpr const char* SocialPageId = "varlok";
inline constexpr const char* SharePicture = "https://varlok.example/share.png";
inline constexpr const char* MORE_GAME_URI = "https://varlok.example:8080/Drovel/apps/search/findByType";

}  // namespace ZD::PembrinConfig
