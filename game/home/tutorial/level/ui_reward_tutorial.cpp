#include "game/home/tutorial/level/ui_reward_tutorial.h"

#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/data/rewards/package.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { Open<UIRewardTutorial>(Package::FromText("{Cash:10}{Gold:1000}").GetAvaiablePackages()); }
static const RegisteredWindow<UIRewardTutorial> registered{"Tutorial/Reward", {.sample = Sample, .inBattle = true}};

void UIRewardTutorial::Fields(engine::FieldList& f) {
  UIShowReward::Fields(f);
  f("gRandom", gRandom)("fx", fx)("OnClose", OnClose)("soundFireWorkBorn", soundFireWorkBorn)("musicWin", musicWin);
  f("particlesFireWork", particlesFireWork);
}

void UIRewardTutorial::Show(const PackageList& gifts) {
  particlesFireWork->SetActive(true);
  SoundManager::PlayMusic(musicWin, false);
  SoundManager::PlaySoundFx(soundFireWorkBorn);
  UIShowReward::Show();
  for (const auto& gift : gifts) Append(*gift);
  ShowRewards({.isShowAnim = false, .mainThreadIgnoreTimeScale = false});  // it is HoldOpen that lets it be closed
  Run(HoldOpen());
  Run(ShowFX(0));
}

engine::Routine UIRewardTutorial::HoldOpen() {
  co_await engine::RealSeconds(1.5);
  ActiveCloseButton(true);
}

engine::Routine UIRewardTutorial::ShowFX(float delay) {
  co_await engine::RealSeconds(1);
  for (const auto& cell : rewardItems) {
    engine::Object& spark = object.world.Copy(*fx, gRandom.Get());
    engine::JumpTo(spark.transform, cell->transform.Position(), 0.3f, 0.8f)
        .Delay(delay)
        .InRealTime()
        .OnComplete([&spark] { spark.Destroy(); });
  }
}

void UIRewardTutorial::Hide() {
  if (CurrentState() == States::Closing) return;
  UIShowReward::Hide();
  OnClose.Raise();
  GameManager::Instance->UpdatePageGameReturn(EUIReturnHome::None);
  engine::SetTimeScale(1);
  GameplayManager::Instance->BackScene();
}

}  // namespace ZD
