// An alarm that sounds while the vehicle is down to its last tenth.
#pragma once

#include "engine/core/component.h"

namespace engine {
class SoundSource;
}

namespace ZD {

class GameUnit;

class Sound_Percent_HPLesser : public engine::Component {
 public:
  bool IsSounding() const { return isSounding; }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnChangeHp();

  engine::Ref<GameUnit> baseTank;
  engine::Ref<engine::SoundSource> cachedSource;
  bool isSounding = false;
};

}  // namespace ZD
