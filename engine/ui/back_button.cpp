/*
 * Hears of keys only between OnEnabled and OnDisabled. When Back went down, it takes all keys
 * first and then clicks the Button on the same object.
 */
#include "engine/ui/back_button.h"

#include "engine/core/object.h"
#include "engine/input/keys.h"
#include "engine/ui/button.h"

namespace engine {

static const Registered<BackButton> registered;

void BackButton::OnEnabled() { Keys::Current().Came.Add(this, &BackButton::TakeKeys); }
void BackButton::OnDisabled() { Keys::Current().Came.Remove(this, &BackButton::TakeKeys); }

void BackButton::TakeKeys() {
  if (!Keys::Current().WentDown(EKey::Back)) return;
  Keys::Current().TakeAll();
  object.Need<Button>().Click();
}

}  // namespace engine
