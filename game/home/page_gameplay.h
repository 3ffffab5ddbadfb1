// The page from which the player goes into battle. It tells who the player is; the yard, the level that comes next and
// the buttons around them look after themselves.
#pragma once

#include "game/core/sole.h"
#include "game/home/main_scroll_page.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace ZD {

class ChosenLevel;

class PageGameplay : public MainScrollPage {
 public:
  static inline Sole<PageGameplay> Instance;  // from when the page is first seen

  void PlayBattle();
  engine::Transform& GetTranformBtnPlay() const;
  // TODO(home/tutorial): CheckTutorials runs the active step on the play button, a tab or the entry "Vehicle". While
  // one shows, the entries "Friends" and "Enemies" do nothing.
  // TODO(garage): avatar and frame in the stamp's place ("Avatar_Frame"), as a button to UIAvatarPopup with an
  // IconNotifyAvatarFrame.
  // TODO(events): HomeEventUI decorates the yard while the event's exchange is OPEN (InitDecor).

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnStarted() override;
  void OnScrollPageShow() override { UpdateAvatarInfo(); }

 private:
  void UpdateName();
  void UpdateAvatarInfo();

  engine::Ref<engine::Label> txtName, labelLevel, txtProgressExp;
  engine::Ref<engine::Slider> imgSliderExp;
  engine::Ref<engine::Object> gBtnPlay;
  engine::Ref<ChosenLevel> chosenLevel;
};

}  // namespace ZD
