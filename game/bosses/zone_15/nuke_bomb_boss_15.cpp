/*
 * Fades a sprite back and forth ever faster for a set time, then steers the bomb after its owner's
 * target in every late frame. The two fades keep each other going: when one ends it starts the
 * other, for as long as the warning lasts, and both read their length from tFade, which IEWarning
 * shortens meanwhile.
 */
#include "game/bosses/zone_15/nuke_bomb_boss_15.h"

#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/units/boss/boss_part.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<NukeBombBoss15> registered;

using engine::DeltaTime;

void NukeBombBoss15::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("part", part)("warningTime", warningTime).Required("nukeRenderer", nukeRenderer);
  f("startFadeTime", startFadeTime)("fadeTimeDecreaseSpeed", fadeTimeDecreaseSpeed)("minFadeTime", minFadeTime);
  f.Required("fxArmed", fxArmed);
  chase.Fields(f);
}

void NukeBombBoss15::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  chase.currentAngularSpeed = chase.currentBulletSpeed = 0;
  BaseSkillAction::Init(stats, multiplier);
}

engine::Routine NukeBombBoss15::IEWarning() {
  warning = true;
  tFade = startFadeTime;
  FadeRed();
  for (float t = 0; t < warningTime; t += DeltaTime()) {
    co_await engine::NextFrame();
    // With the defaults a fade shrinks from 3 seconds to 0.5 in about 8.3 seconds, and the last
    // 1.7 of the 10 blink at that pace.
    if (tFade > minFadeTime) tFade -= fadeTimeDecreaseSpeed * DeltaTime();
  }
  warning = false;
  ActiveNuke();
}

void NukeBombBoss15::Fade(float alpha, void (NukeBombBoss15::*then)()) {
  const auto goOn = [this, then] {
    // Asked when the fade ends, not when it starts, so a warning that is over or was stopped
    // breaks the chain.
    if (warning && IsRunning()) (this->*then)();
  };
  engine::FadeTo(*nukeRenderer, alpha, tFade).OnComplete({this, goOn});
}

void NukeBombBoss15::ActiveNuke() {
  active = true;
  fxArmed->SetActive(true);
}

void NukeBombBoss15::OnLateFrame() {
  if (active) chase.Fly(transform, OwnerTarget());
}

// Contact is enough: active is not asked, so a touch during the warning strikes too.
void NukeBombBoss15::OnEnter(engine::Collider& other) {
  auto* vehicle = other.Get<BaseTank>();
  if (!vehicle) return;
  vehicle->TakeTrueStrike(Damage, Owner.Get());
  part->AddCurrentHp(-part->CurrentHp());  // the boss's bar must come to its end
  part->Die();
}

}  // namespace ZD
