#include "game/app/start.h"

#include <stdexcept>

#include "game/core/sound/sound_button.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/constant.h"
#include "game/online/cloud/user_data_services.h"

namespace ZD {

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
