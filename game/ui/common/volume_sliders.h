// Two sliders for the volumes of music and effects, in whatever window they stand.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Slider;
}

namespace ZD {

class VolumeSliders : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override;

 private:
  engine::Ref<engine::Slider> sliderMusic, sliderSound;
};

}  // namespace ZD
