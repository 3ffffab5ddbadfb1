// The guided steps: when each may run, and what it says.
#pragma once

#include "game/home/tutorial/tutorial_controller.h"

namespace ZD {

class BaseActionTutorial {
 public:
  BaseActionTutorial(TutStep step, const char* hintKey) : Step(step), hintKey(hintKey) {}
  virtual ~BaseActionTutorial() = default;

  const TutStep Step;

  void Init(TutorialController& owner);
  bool IsActive() const;
  virtual bool IsLearned() const { return false; }  // the save shows that the player has done this before
  void Run(engine::Transform& target);
  void Done() { isShow = false; }
  void Postpone() { isPostponed = true; }
  bool IsShow() const { return isShow; }

 private:
  virtual bool CanBeDone() const { return true; }

  const char* const hintKey;
  TutorialController* controller = nullptr;
  bool isShow = false, isPostponed = false;
};

std::vector<std::unique_ptr<BaseActionTutorial>> MakeTutorialActions();  // in the order of their steps

}  // namespace ZD
