// The base of the windows that end a battle: music, title and banner by the result, what shows once the banner has
// played, and the ways home. While one of them is all that is open, the back key goes home. Templates extend
// Battle/End/Popup; docs/battle_screens.md tells how to write one.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/object.h"
#include "game/data/rewards/base_package.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class Skeleton;
}  // namespace engine

namespace ZD {

class UIResourceItem;
enum class EUIReturnHome;

class EndPopup : public UIBase {
 public:
  struct Banner {
    const char *start, *loop;  // clips
  };
  static constexpr const char *ANIMATION_START_WIN = "Action1", *ANIMATION_START_LOSE = "Action2";
  static constexpr const char *ANIMATION_LOOP_WIN = "Loop", *ANIMATION_LOOP_LOSE = "Loop2";

  engine::Event<> OnBannerPlayed;

  // The buttons. Each goes home until a mode says where to.
  virtual void NextLevel() { OpenHome(); }
  virtual void ReplayLevel() { OpenHome(); }
  virtual void OpenMap() { OpenHome(); }
  virtual void OpenHome();
  void Hide() override { OpenHome(); }  // however it is closed, the battle is over

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 protected:
  void Present(bool won);  // ends a mode's Show: all of the below, the yellow button, and UIBase::Show
  void PlayMusic(bool loop);
  void SetTitlePopup();
  void StartAnimation();
  void Leave(std::optional<EUIReturnHome> page);  // without one the page stays as it is

  virtual Banner BannerOf(bool won) const;
  virtual void AnimationState_Event() {}     // the banner has called "lose_event"
  virtual void AnimationState_Complete() {}  // it has played, and loops from now on

  // A new cell in the row of rewards. In real time, as all here: the battle stands still.
  UIResourceItem& GrowCell(const BasePackage& reward, float delay, float seconds);
  UIResourceItem& GrowCell(float delay, float seconds);  // for its caller to fill
  void ShowOnlyHome();
  static void ShowFxSroll(const PackageList& given);  // what its random blueprints came to, in a popup

  bool isWin = false;
  engine::Ref<engine::Label> labelTitlePopup;

 private:
  void OnBannerCall(int track, const std::string& name);
  void OnBannerEnd();

  using Objects = std::vector<engine::Ref<engine::Object>>;
  engine::Asset<engine::Sound> musicWin, musicLose, soundFireWorkBorn;
  engine::Ref<engine::Skeleton> animationPopup;               // the banner
  engine::Ref<engine::Object> particlesFireWork;              // with a win's banner
  Objects activeWhenFinishAnimation, partilcesActives;        // after any banner, and after a win's
  engine::Ref<engine::Button> buttonNextLevel, buttonReplay;  // the yellow one after a win, and after a loss
  engine::Ref<engine::Button> buttonReplayWon, buttonShowMap, buttonHome;  // any of the five may be missing
  engine::Ref<engine::Object> contentRewardsBattle, nothingCollected;      // the second in place of an empty row
  engine::Ref<UIResourceItem> rewadsPrefabs;
};

}  // namespace ZD
