// Keeps a button of the home screen locked until a level of the campaign is won, where the server wants such locks.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Button;
}

namespace ZD {

struct LevelLock {
  int zone = 1, level = 1;

  bool IsCleared() const;
  bool IsLocked() const;
  void Tell() const;  // says which level opens it, and offers the way there
};

class UnlockButtonConfig : public engine::Component {
 public:
  void SetUnlock();
  void CommingSoon();  // says what clears it, also where nothing is locked

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { SetUnlock(); }

 private:
  engine::Ref<engine::Button> btnTarget;
  engine::Ref<engine::Object> iconUnlock;           // the lock
  engine::Ref<engine::Object> iconNoti;             // a dot
  engine::Ref<engine::Object> iconOff, iconNormal;  // what the dot hangs in while it is locked, and after
  LevelLock lock;
};

}  // namespace ZD
