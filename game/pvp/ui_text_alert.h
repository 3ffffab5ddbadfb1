// One line over a battle that waits for its room.
#pragma once

#include <string>

#include "engine/core/answer.h"
#include "engine/time/timer.h"
#include "game/core/singleton.h"

namespace engine {
class Label;
}

namespace ZD {

class UITextAlert : public SingletonUI<UITextAlert> {
 public:
  static constexpr const char* PATH = "UITextAlert";

  // Without a time-out above 0 it stays until Hide. A second call replaces the first.
  void Show(const std::string& text, float timeout = -1, engine::Reply<> timeoutAction = {});
  void Hide();
  bool IsShow() const { return isShow; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { object.SetActive(isShow); }

 private:
  engine::Ref<engine::Label> _txtContent;
  engine::Timer timeOutDisposable;
  bool isShow = false;
};

}  // namespace ZD
