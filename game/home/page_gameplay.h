// The page from which the player goes into battle. It tells who the player is; the yard and the buttons around it
// look after themselves.
#pragma once

#include "game/core/sole.h"
#include "game/home/main_scroll_page.h"

namespace engine {
class Image;
class Label;
class Slider;
}  // namespace engine

namespace ZD {

class PageGameplay : public MainScrollPage {
 public:
  static inline Sole<PageGameplay> Instance;  // from when the page is first seen

  void PlayBattle();
  engine::Transform& GetTranformBtnPlay() const;
  engine::Transform* GetTranformBtnVehicle() const;  // none while no feature has brought that button

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnStarted() override;
  void OnScrollPageShow() override { UpdateAvatarInfo(); }
  void CheckTutorials() override;

 private:
  void UpdateName();
  void UpdateAvatarInfo();
  void UpdateAvatarAndFrame();

  engine::Ref<engine::Label> txtName, labelLevel, txtProgressExp;
  engine::Ref<engine::Image> imgAvatar, imgFrame;
  engine::Ref<engine::Slider> imgSliderExp;
  engine::Ref<engine::Object> gBtnPlay, leftOfPlay;
};

}  // namespace ZD
