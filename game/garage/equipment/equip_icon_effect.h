// The glow around a worn piece of equipment: from Epic on, the rarer the richer.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Image;
}

namespace ZD {

enum class ERarity;

class EquipIconEffect : public engine::Component {
 public:
  void SetEffect(ERarity rarity);
  void ResetData();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> halo;
  engine::Ref<engine::Object> Effect1, Effect2, Effect3, Effect4;
};

}  // namespace ZD
