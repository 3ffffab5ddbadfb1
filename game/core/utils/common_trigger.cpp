/*
 * Enabling raises On_Enable before OnEnabled returns, or from a routine once OnEnableDelay has
 * passed if that is above 0; disabling raises On_Disable at once.
 */
#include "game/core/utils/common_trigger.h"

#include "engine/time/routine.h"

namespace ZD {

static const engine::Registered<CommonTrigger> registered;

void CommonTrigger::OnEnabled() {
  if (OnEnableDelay > 0)
    Run(RaiseLater());
  else
    On_Enable.Raise();
}

void CommonTrigger::Fields(engine::FieldList& f) {
  f("OnEnableDelay", OnEnableDelay)("On_Enable", On_Enable)("On_Disable", On_Disable);
}

engine::Routine CommonTrigger::RaiseLater() {
  co_await engine::Seconds(OnEnableDelay);
  On_Enable.Raise();
}

}  // namespace ZD
