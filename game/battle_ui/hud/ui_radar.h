#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/math.h"
#include "engine/core/object.h"
#include "game/core/sole.h"

namespace engine {
class Group;
class Picture;
}  // namespace engine

namespace ZD {

class IndicatorElement;

// Indicators that fade in and out together. A mode's radar says what they lead to; its template extends Battle/Radar.
class Radar : public engine::Component {
 public:
  void ShowRadar(bool isShow, float duration);
  void HiddenIndicator();

  void Fields(engine::FieldList& f) override;

 protected:
  IndicatorElement& AddIndicator();
  engine::Vec2 offsetScreen;

 private:
  engine::Ref<engine::Group> canvasRadar;
  engine::Ref<engine::Object> indicatorHolder;
  engine::Ref<IndicatorElement> prfIndicator;
  std::vector<engine::LifeRef<IndicatorElement>> lstIndicator;
};

// Leads to the stations and bosses whose fall wins the level, and with freed people aboard to their helicopter.
class UIRadar : public Radar {
 public:
  static inline Sole<UIRadar> Instance;  // none outside of battles

  void Init(float initTime);  // once the map stands; fades in
  bool IsInitDone() const { return isInitDone; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnFrame() override;

 private:
  void ShowIndicators();
  void ShowWayToHelicopter();

  engine::Asset<engine::Picture> sprBoss, sprElectricStation, sprHelicopter;
  engine::LifeRef<IndicatorElement> wayToHelicopter;
  int aboard = 0;
  bool isInitDone = false;
};

}  // namespace ZD
