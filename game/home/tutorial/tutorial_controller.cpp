/*
 * Keeps the progress of the guided steps in the save and runs the one whose turn has come.
 * RunIfActive asks IsActiveStep, which first marks what the player has already learned, then runs
 * the action, which comes back through ActiveUITutorial to point at the control. Finish marks a
 * step done for good, while Postpone sets it aside without touching the save. ReloadTutorials
 * starts all of this afresh.
 */
#include "game/home/tutorial/tutorial_controller.h"

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "game/core/saved.h"
#include "game/data/config/remote_config.h"
#include "game/data/config/start_options.h"
#include "game/home/tutorial/tutorial_actions.h"
#include "game/home/tutorial/ui_tutorial.h"
#include "game/home/ui_home_manager.h"
#include "game/ui/openers.h"

namespace ZD {

// Of adds the step's number to the key: step 0 is saved as TUTORIALS0.
static const Saved<int> STEP_DONE("TUTORIALS");
static const Saved<bool> ALL_DONE("TUTORIALS_ALL");

static const Binding waiting{Openers::IsShowTutorials, [] { return TutorialController::Current().IsWaiting(); }};
static const Binding covering{Openers::IsGuideCovering, [] { return TutorialController::Current().IsShowTutorials(); }};

void InfoTutorials::Load() {
  for (int step = 0; step < TUTORIAL_STEPS; ++step) listStateTut[step] = STEP_DONE.Of(step).Get() == 1;
}

void InfoTutorials::SetDoneStep(TutStep step, bool isDone) {
  const int index = static_cast<int>(step);
  // An unchanged step isn't written again, so marking a step done twice costs nothing.
  if (listStateTut[index] == isDone) return;
  listStateTut[index] = isDone;
  STEP_DONE.Of(index).Set(isDone);
}

TutorialController::TutorialController(engine::World&) : listActionTutorial(MakeTutorialActions()) {
  ReloadTutorials();
}
// Defined here because the header only declares BaseActionTutorial, and unique_ptr needs the whole
// type to delete it.
TutorialController::~TutorialController() = default;
TutorialController& TutorialController::Current() { return engine::World::Current().Part<TutorialController>(); }

void TutorialController::ReloadTutorials() {
  HideTutorial();
  infoTutorials.Load();
  for (const auto& action : listActionTutorial) action->Init(*this);
  // Any one of the three ends the guidance, whatever the single steps say.
  IsDoneAllTutorials = !StartOptions::Current().teaches || ALL_DONE.Get() ||
                       !PembrinRemoteConfig::GetBoolConfig("isShowTutorials", true);
  isCheckDoneStep = false;
}

// Nobody is shown what they have found by themselves.
void TutorialController::CheckDoneStep() {
  // Goes through the steps regardless of their order. A tank at level 2 marks UPGRADE_TANK done
  // even if no talent has been upgraded yet.
  isCheckDoneStep = true;
  for (const auto& action : listActionTutorial)
    if (!IsDoneStep(action->Step) && action->IsLearned()) SetDoneStep(action->Step, true);
}

bool TutorialController::IsActiveStep(TutStep step) {
  // Must come before IsActive, which reads the marks that it sets. It runs once after each reload.
  if (!isCheckDoneStep) CheckDoneStep();
  return ActionOf(step).IsActive();
}

bool TutorialController::IsShowTutorials() const { return uiTutorial && uiTutorial->IsCovering(); }
bool TutorialController::IsWaiting() const { return uiTutorial && uiTutorial->object.IsActive(); }
bool TutorialController::IsShowStep(TutStep step) const { return ActionOf(step).IsShow(); }

// A broken step must never block the home screen again.
void TutorialController::RunTutorials(TutStep step, engine::Transform& target) {
  try {
    ActionOf(step).Run(target);
  } catch (const std::exception& error) {
    engine::LogError(std::string("the guided steps end here: ") + error.what());
    // The marks go into the save, so the failing step isn't tried again after a restart either.
    DoneAllStep();
    HideTutorial();
  }
}

bool TutorialController::RunIfActive(TutStep step, engine::Transform& target) {
  if (!IsActiveStep(step)) return false;
  RunTutorials(step, target);
  return true;
}

void TutorialController::ActiveUITutorial(engine::Transform& target, const char* hintKey) {
  if (!uiTutorial) uiTutorial = UITutorial::Make();
  uiTutorial->ActiveTutorial(target, hintKey);
}

void TutorialController::HideTutorial() {
  if (!uiTutorial || !uiTutorial->object.IsActive()) return;
  uiTutorial->HideCircleTutorial();
  // There is no Instance outside the home screen.
  if (UIHomeManager::Instance) UIHomeManager::Instance->ActiveSrollMain(true);
}

void TutorialController::SetDoneStep(TutStep step, bool isDone) {
  infoTutorials.SetDoneStep(step, isDone);
  ActionOf(step).Done();
}

void TutorialController::Finish(TutStep step) {
  // Has to be asked before SetDoneStep, which clears the mark that the step shows. Finishing some
  // other step leaves the guide where it is.
  if (IsShowStep(step)) HideTutorial();
  // Read again at the next ReloadTutorials; until then the marks of the single steps count.
  if (step == TutStep::FUSE_EQUIPMENT) ALL_DONE.Set(true);  // the last one
  SetDoneStep(step, true);
}

void TutorialController::Postpone() {
  HideTutorial();
  // Hiding leaves IsShow as it was, so the step is still found here. As it isn't marked done, the
  // later steps wait with it.
  for (const auto& action : listActionTutorial)
    if (action->IsShow()) action->Postpone();
}

void TutorialController::DoneAllStep() {
  for (const auto& action : listActionTutorial) SetDoneStep(action->Step, true);
}

}  // namespace ZD
