#include "game/app/start.h"

#include <algorithm>
#include <stdexcept>

#include "engine/time/format.h"
#include "game/core/sound/sound_button.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/constant.h"
#include "game/data/config/game_config_manager.h"
#include "game/online/cloud/user_data_services.h"

namespace ZD {

bool StartOptions::SetLevel(std::string_view text) {
  const size_t dash = std::min(text.find('-'), text.size());
  const int64_t wantedZone = engine::ParseInt(text.substr(0, dash)).value_or(0);
  const int64_t wantedLevel = engine::ParseInt(text.substr(std::min(dash + 1, text.size()))).value_or(0);
  if (wantedZone < 1 || wantedZone > GameConfigManager::MAX_ZONE) return false;
  if (wantedLevel < 1 || wantedLevel > GameConfigManager::MAX_LEVEL_ZONE) return false;
  zone = static_cast<int>(wantedZone);
  level = static_cast<int>(wantedLevel);
  return true;
}

void StartGame() {
  engine::World& world = engine::World::Current();
  const engine::Object* application = world.Template("Application");
  if (!application) throw std::runtime_error("there is no " + engine::AssetFile("templates/Application.json"));
  UserDataServices::Current().Init();  // before anything is saved
  SoundManager::Init();
  SoundButton::ListenToButtons();
  world.Copy(*application);
  world.LoadScene(Constant::SCENE_LOADING);
}

}  // namespace ZD
