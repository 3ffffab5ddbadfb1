// Leads a new player through five steps at home, each by the one control to press. A screen says
//   TutorialController::Current().RunIfActive(TutStep::UPGRADE_TALENT, button->transform);  // when it is shown
//   TutorialController::Current().Finish(TutStep::UPGRADE_TALENT);                          // when that is done
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/core/ref.h"

namespace engine {
class Transform;
class World;
}  // namespace engine

namespace ZD {

class BaseActionTutorial;
class UITutorial;

enum class TutStep { SELECTMAP_LEVEL_1, EQUIP_EQUIPMENT, UPGRADE_TALENT, UPGRADE_TANK, FUSE_EQUIPMENT };
inline constexpr int TUTORIAL_STEPS = 5;

// Which steps are done, as it is saved.
struct InfoTutorials {
  std::array<bool, TUTORIAL_STEPS> listStateTut{};

  void Load();
  void SetDoneStep(TutStep step, bool isDone);
};

class TutorialController {
 public:
  explicit TutorialController(engine::World&);
  ~TutorialController();
  static TutorialController& Current();

  bool IsDoneAllTutorials = false;  // no step is active, whatever IsDoneStep says
  bool IsShowTutorials() const;     // a control is pointed at, and nothing else can be touched
  bool IsWaiting() const;           // or will be, once the windows before it have closed

  bool IsDoneStep(TutStep step) const { return infoTutorials.listStateTut[static_cast<int>(step)]; }
  bool IsActiveStep(TutStep step);  // its turn has come, and the player has what it needs
  bool IsShowStep(TutStep step) const;

  void RunTutorials(TutStep step, engine::Transform& target);
  bool RunIfActive(TutStep step, engine::Transform& target);
  void HideTutorial();
  void SetDoneStep(TutStep step, bool isDone);
  void Finish(TutStep step);  // hides it if it shows, and marks it done
  // The step that shows can't be done now, as without a network: it waits for the next start, and the player is free.
  void Postpone();
  void DoneAllStep();
  void ReloadTutorials();  // from the save

  void ActiveUITutorial(engine::Transform& target, const char* hintKey);  // for the actions

 private:
  BaseActionTutorial& ActionOf(TutStep step) const { return *listActionTutorial[static_cast<int>(step)]; }
  void CheckDoneStep();

  engine::Ref<UITutorial> uiTutorial;  // made for each home screen that needs it
  std::vector<std::unique_ptr<BaseActionTutorial>> listActionTutorial;
  InfoTutorials infoTutorials;
  bool isCheckDoneStep = false;
};

}  // namespace ZD
