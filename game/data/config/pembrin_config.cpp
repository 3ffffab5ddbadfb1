/*
 * Takes version and package name from GameConfigManager and builds the store link.
 */
#include "game/data/config/pembrin_config.h"

#include "game/data/config/game_config_manager.h"

namespace ZD::PembrinConfig {

const int versionCode = GameConfigManager::VERSION_CODE;
const std::string package_name = GameConfigManager::PACKAGE_NAME;
// Must stay below package_name, which has to be initialised first.
const std::string OPEN_LINK_RATE = "market://details?id=" + package_name;

}  // namespace ZD::PembrinConfig
