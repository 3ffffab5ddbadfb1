#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/text_input.h"
#include "engine/ui/touch.h"

namespace engine {

// On the cover behind a window: a tap there is one on the window's cross. A window without a cross waits for its
// answer, where something is written the tap only ends that, and a cover with a button of its own has its own answer.
class TapBeside : public Component, public TouchReceiver {
 public:
  bool TakesTaps() const override {
    return Cross() && !object.Get<Button>() && !object.Parent()->GetInChildren<TextInput>();
  }
  void OnTap(const Touch& touch) override {
    constexpr float STILL = 0.2f;  // units: who scrolls at the window's edge stays
    if ((touch.position - touch.start).Length() < STILL) Cross()->Click();
  }

 private:
  Button* Cross() const {
    const Object* cross = object.Parent()->Child("Panel/Close");
    return cross && cross->IsActive() ? cross->Get<Button>() : nullptr;
  }
};

static const Registered<TapBeside> registered;

}  // namespace engine
