/*
 * Runs the lightning from one fence node to the next as a single routine. AddNoteNext has to come
 * before ExcuteEffect, which does nothing without a node. The routine waits, shows the line and
 * then deals damage in ticks for as long as the next node is there; HideEffect ends it from any
 * stage and forgets the link.
 */
#include "game/enemy/bullets/lightning_connect_bullet.h"

#include <utility>

#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/bullets/lines/shock_line.h"

namespace ZD {

static const engine::Registered<LightningConnectBullet> registered;

constexpr float FIRST_TICK = 0.5f;  // seconds after the lightning shows

void LightningConnectBullet::Fields(engine::FieldList& f) {
  f.Required("prfFXLightning", prfFXLightning)("layerDealDamage", layerDealDamage)("radiusLine", radiusLine);
  f("damageDPS", damageDPS)("timeDPS", timeDPS)("electric", electric)("lifeTime", lifeTime);
}

void LightningConnectBullet::SetOwner(GameUnit* unit) { owner = unit; }

void LightningConnectBullet::OnEnabled() {
  engine::After(lifeTime, {this, [this] { Utils::Despawn(object); }});
}

void LightningConnectBullet::OnDisabled() {
  HideEffect();
  owner = nullptr;
}

void LightningConnectBullet::ExcuteEffect(float delay) {
  if (!gNodeNext) return;
  // Stopping the former routine first keeps two of them from ticking at once.
  sparking.Stop();
  sparking = Run(Spark(delay));
}

engine::Routine LightningConnectBullet::Spark(float delay) {
  co_await engine::Seconds(delay);
  // The next node may have gone during the wait, so it is checked again before its position is
  // read.
  if (!gNodeNext) co_return;
  const engine::Vec2 from = transform.Position(), to = gNodeNext->transform.Position();
  if (!fxLightning) fxLightning = Utils::Spawn(*prfFXLightning, (from + to) / 2).Need<LightningFXRaylight>();
  fxLightning->ShowLine(from, to);
  co_await engine::Seconds(FIRST_TICK);
  while (gNodeNext) {
    // The vector was measured when the line was shown. With a delay of 1 and timeDPS of 0.5,
    // shocks fall at 1.5, 2 and 2.5 seconds.
    Shock(to - from);
    co_await engine::Seconds(timeDPS);
  }
  HideEffect();
}

void LightningConnectBullet::Shock(engine::Vec2 line) {
  const engine::Vec2 from = transform.Position();
  if (ShockAlong(from, from + line, radiusLine, layerDealDamage, damageDPS, owner.Get())) engine::PlayOnce(electric);
}

void LightningConnectBullet::HideEffect() {
  sparking.Stop();
  // Emptying the reference before the line is hidden makes a later Spark spawn a new one.
  if (const auto line = std::exchange(fxLightning, nullptr)) line->HideLine();
  gNodeNext = nullptr;
}

}  // namespace ZD
