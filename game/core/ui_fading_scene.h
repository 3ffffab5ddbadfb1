// The curtain before scene changes, with a loading bar and a tip. The GameManager draws it.
#pragma once

#include <functional>

#include "engine/core/component.h"

namespace engine {
class Group;
class Label;
class Slider;
}  // namespace engine

namespace ZD {

class UIFadingScene : public engine::Component {
 public:
  // To opaque or to transparent; then comes the call.
  void Fade(bool fadeOut, std::function<void(UIFadingScene&)> callBack = nullptr);
  void SetProgress(float progress);  // 0 to 1
  void LoadTips();
  void ActiveRaycastFading(bool active);  // whether it takes the touches

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Ref<engine::Group> panelLoading;
  engine::Ref<engine::Slider> progressBar;
  engine::Ref<engine::Label> textProgress, textDescription;
};

}  // namespace ZD
