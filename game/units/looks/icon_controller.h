// Plays the state that others choose from its list, in the frame after they have asked by ResetAnim.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class IconControllerByQuorr : public engine::Component {
 public:
  std::vector<std::string> ListNameStatus;
  int StatusAnim = 0;       // in that list
  int StatusDirection = 1;  // 1 adds " FRONT" to the name, 0 " BACK"
  bool CheckFrontBack = true;
  float SpeedAnim = 1;
  engine::Ref<engine::Animator> AnimatorControl;
  bool ResetAnim = false;

  void Show(int status);

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override {
    StatusAnim = static_cast<const IconControllerByQuorr&>(original).StatusAnim;
  }
  void OnEnabled() override { ResetAnim = true; }
  void OnFrame() override;
};

}  // namespace ZD
