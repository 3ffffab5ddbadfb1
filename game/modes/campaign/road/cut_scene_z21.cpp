// The Works answers the first order that it ever got back: shown once, when the player stands in zone 21.
#include "engine/anim/animator.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/core/sound/sound_manager.h"
#include "game/profile/player.h"
#include "game/ui/home/arrival.h"
#include "game/ui/window.h"

namespace ZD {

class CutSceneZ21 : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    SoundManager::PlayMusic(music);
    GameManager::ActiveAllowBack(false);
  }

  void Hide() override {
    GameManager::ActiveAllowBack(true);
    SoundManager::PlayMusicHome();
    UIBase::Hide();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("anim", anim)("TriggerString", TriggerString)("music", music)("NextStep", &CutSceneZ21::NextStep);
  }

 private:
  void NextStep() { anim->Trigger(TriggerString); }

  engine::Ref<engine::Animator> anim;
  std::string TriggerString = "NextStep";
  Clip music;
};

static const RegisteredWindow<CutSceneZ21> registered{"UI/UI NEW/Cut Scene Z21", {.blocksBackKey = true}};

static void CheckCutSceneZ21() {
  const Saved<bool> shown("IS_SHOW_CUTSCENE_Z21");
  const Player& player = *Player::Instance;
  // The encyclopedia also chooses zones that are still locked.
  if (shown.Exists() || player.CurrentZone != 21 || player.MaxUnlockedZone < 21) return;
  shown.Set(true);
  Open<CutSceneZ21>();
}
static const HomeStep step{EHomeStep::CheckCutSceneZ21, CheckCutSceneZ21};

}  // namespace ZD
