// Dims the screen, lifts one control over that and circles it. It never locks the screen: it steps back while another
// window covers its control, and ends when the control is gone or a tap on it has led nowhere.
#pragma once

#include "engine/core/component.h"
#include "engine/render/sorting.h"
#include "engine/time/routine.h"

namespace engine {
class Button;
class Label;
class Rect;
}  // namespace engine

namespace ZD {

class UITutorial : public engine::Component {
 public:
  static UITutorial& Make();  // in the scene that is open

  void ActiveTutorial(engine::Transform& trans, const char* hintKey);  // the hint may be none
  void HideCircleTutorial();
  bool IsCovering() const;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

 private:
  bool IsBehindWindow() const;
  void Cover(bool on);
  void AddCanvas();
  void RemoveCanvas();
  void PointAtTarget();
  void OnAnyClick(engine::Button& button);
  engine::Routine GiveUp();

  engine::Ref<engine::Object> gBG, transCircle, hand;
  engine::Ref<engine::Rect> bubble;
  engine::Ref<engine::Label> txtHint;
  engine::Ref<engine::Object> target;
  engine::Sorting sortingBefore;
  bool wasLifted = false;
  engine::RoutineHandle givingUp;
};

}  // namespace ZD
