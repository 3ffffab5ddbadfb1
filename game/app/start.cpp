#include "game/app/start.h"

#include <stdexcept>

#include "engine/core/application.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_button.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/constant.h"
#include "game/online/cloud/user_data_services.h"

namespace ZD {

// Loading is done the sooner the more frames there are, and in a match others wait.
static bool MayRest() {
  return engine::World::Current().SceneName() != Constant::SCENE_LOADING && !GameManager::Instance->IsFading() &&
         !UIGameplayManager::IsMatch();
}

void StartGame() {
  engine::World& world = engine::World::Current();
  world.Part<engine::Attention>().mayRest = MayRest;
  const engine::Object* application = world.Template("Application");
  if (!application) throw std::runtime_error("there is no " + engine::AssetFile("templates/Application.json"));
  UserDataServices::Current().Init();  // before anything is saved
  SoundManager::Init();
  SoundButton::ListenToButtons();
  world.Copy(*application);
  world.LoadScene(Constant::SCENE_LOADING);
}

}  // namespace ZD
