#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/math.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace engine {
class Group;
class Picture;
}  // namespace engine

namespace ZD {

class FxPrison;
class IndicatorElement;
class LevelDoor;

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

// Leads to the stations and bosses whose fall wins the level, with freed people aboard to their helicopter, and who
// doesn't get on to what is left: the open gate, and the next of those who wait in crates.
class UIRadar : public Radar {
 public:
  static inline Sole<UIRadar> Instance;  // none outside of battles

  void Init(float initTime);  // once the map stands; fades in
  bool IsInitDone() const { return isInitDone; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  using Crates = std::vector<engine::Ref<FxPrison>>;

  void ShowIndicators();
  void ShowWayToHelicopter();
  engine::Routine HelpOn();
  void ShowWayOut(LevelDoor& gate);
  void ShowWayToCrate(Crates& left);
  void OnUnitDie() { quietSeconds = 0; }

  engine::Asset<engine::Picture> sprBoss, sprElectricStation, sprHelicopter, sprGate, sprCrate;
  engine::LifeRef<IndicatorElement> wayToHelicopter, wayToCrate;
  engine::Ref<FxPrison> crate;  // to which that leads
  int aboard = 0;
  int quietSeconds = 0;  // since anything fell
  bool isInitDone = false;
};

}  // namespace ZD
