// The page from which the player goes into battle. It tells who the player is; the yard and the level that comes next
// look after themselves.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace ZD {

class PageGameplay : public engine::Component {
 public:
  void PlayBattle();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void UpdateName();
  void UpdateAvatarInfo();

  engine::Ref<engine::Label> txtName, labelLevel, txtProgressExp;
  engine::Ref<engine::Slider> imgSliderExp;
};

}  // namespace ZD
