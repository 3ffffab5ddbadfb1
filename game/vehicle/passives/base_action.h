// A small behaviour that a host drives: the host installs it, updates it each frame and releases it.
#pragma once

#include <functional>

#include "engine/core/object.h"

namespace ZD {

class BaseAction : public engine::Component {
 public:
  std::function<void()> OnInstall;
  std::function<bool()> ConditionUpdate;  // always without one
  bool IsEnd = false;

  virtual void OnInit() { IsInitilized = true; }
  virtual void Install();
  void Install(engine::Object& towards);
  virtual void OnUpdate();
  virtual bool CanCheck() const;
  virtual void ResetAction() { IsEnd = false; }
  virtual void Release();  // destroys it

 protected:
  virtual void Excute() {}

  bool IsInitilized = false;
  engine::Ref<engine::Object> target;
};

}  // namespace ZD
