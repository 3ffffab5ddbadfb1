#include "game/units/set_pieces/trap_door.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"

namespace ZD {

static const engine::Registered<TrapDoorZ20> registered;

void TrapDoorZ20::Fields(engine::FieldList& f) {
  f("Door", Door)("Red", Red)("_Red", RedGlow)("Green", Green)("_Green", GreenGlow);
  f("Warning", Warning)("BlockDoor", BlockDoor)("timeFadeRed", timeFadeRed)("timeFadeGreen", timeFadeGreen);
  f("GoActive", &TrapDoorZ20::GoActive)("GoDisable", &TrapDoorZ20::GoDisable);
}

void TrapDoorZ20::GoActive() {
  unblocking.Stop();
  Warning->SetActive(true);
  Light(true, timeFadeGreen);
  Door->Play("Close");
  BlockDoor->SetActive(true);
}

void TrapDoorZ20::GoDisable() {
  Warning->SetActive(false);
  Light(false, timeFadeRed);
  Door->Play("Open");
  unblocking.Stop();
  unblocking = engine::After(1.3f, {this, [this] { BlockDoor->SetActive(false); }});
}

void TrapDoorZ20::Light(bool red, float seconds) {
  constexpr float GLOW = 150 / 255.0f;
  engine::FadeTo(*Red, red, seconds);
  engine::FadeTo(*RedGlow, red ? GLOW : 0, seconds);
  engine::FadeTo(*Green, !red, seconds);
  engine::FadeTo(*GreenGlow, red ? 0 : GLOW, seconds);
}

}  // namespace ZD
