/*
 * Enabling starts a routine that waits for Time and then despawns or destroys the object;
 * disabling stops it, so the next enabling waits the full Time again.
 */
#include "game/core/utils/auto_destroyer.h"

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<AutoDestroyer> registered;

void AutoDestroyer::OnEnabled() {
  if (Time > 0) Run(RemoveLater());
}

void AutoDestroyer::Fields(engine::FieldList& f) { f("UseDespawn", UseDespawn)("Time", Time); }

void AutoDestroyer::OnDisabled() { StopRoutines(); }

engine::Routine AutoDestroyer::RemoveLater() {
  co_await engine::Seconds(Time);
  if (UseDespawn)
    Utils::Despawn(object);
  else
    object.Destroy();
}

}  // namespace ZD
