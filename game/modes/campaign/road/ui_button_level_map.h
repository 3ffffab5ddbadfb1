// A level on the campaign's map, with its nine medals. Zones and levels count from 0 here.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Image;
class Label;
class Rect;
}  // namespace engine

namespace ZD {

class UIProgressionMap;

enum class StatusLevel {
  Lock,
  Unlock,  // the next one to play
  Pass
};

class UIButtonLevelMap : public engine::Component {
 public:
  void InitInfo(int levelIndex, int zoneIndex, StatusLevel status, UIProgressionMap& map);
  void SetSetlect();  // brings the map's marker here

  void Fields(engine::FieldList& f) override;

 private:
  void ShowMedals();
  void OnClickLevel();

  engine::Ref<engine::Label> txtLevel;
  engine::Ref<engine::Object> gLocked, gUnlock, gPass, gSelected;
  engine::Ref<engine::Rect> recMedal;
  std::vector<engine::Ref<engine::Image>> gMedalEasyOff, gMedalNormalOff, gMedalHardOff;  // by mission
  engine::Vec2 posLeft, posRight;
  bool isLeft = true;
  engine::Ref<UIProgressionMap> uIProgressionMap;
  int level = 0, zone = 0;
  StatusLevel statusLevel = StatusLevel::Lock;
};

}  // namespace ZD
