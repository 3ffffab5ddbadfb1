// An icon for all that adds to one of the vehicle's numbers, with the sum in percent. It shows while the sum is above
// 0. The pause menu says in words what it means.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "game/vehicle/passives/stat_bonus.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class IconStatsTank : public engine::Component {
 public:
  EStatsTank Stats() const { return stats; }

  void UpdateStats(float percentStats);  // a fraction; what ends is reported again below 0
  void UpdateTimerCounter(float time);   // the longest one shows
  void OnUpdate();                       // each frame while the battle's clock runs
  void DisableIcon();
  std::string Meaning() const;  // "Attack +12%", or nothing

  void Fields(engine::FieldList& f) override;

 private:
  EStatsTank stats = EStatsTank::Hp;
  std::string text;  // the key of its meaning, which takes the percentage
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> labelValue;
  engine::Ref<engine::Object> effectTimeCounter;
  float percent = 0, cachedTime = 0;
};

}  // namespace ZD
