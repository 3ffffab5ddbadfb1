/*
 * Lights one link of a net and shocks along it until the node goes. SetNextPoint has to follow
 * enabling, which empties the link, and precede ExcuteEffect, which starts nothing without it.
 * From there LinkAfter waits out the common delay, and Link adds the node's own by its index.
 */
#include "game/enemy/bullets/lines/lighting_connect_closed_bullet.h"

#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/effects/lighting_fx_fix.h"
#include "game/enemy/bullets/lines/shock_line.h"

namespace ZD {

static const engine::Registered<LightingConnectClosedBullet> registered;

constexpr float FIRST_LINK = 0.3f, NEXT_LINK = 0.1f, FIRST_TICK = 0.5f;  // seconds

void LightingConnectClosedBullet::Fields(engine::FieldList& f) {
  f.Required("prfFXLightning", prfFXLightning)("damageDPS", damageDPS)("timeDPS", timeDPS);
  f("radiusLine", radiusLine)("layerDealDamage", layerDealDamage);
  f("CheckCollider", CheckCollider)("layer", layer)("electric", electric)("lifeTime", lifeTime);
}

void LightingConnectClosedBullet::SetOwner(GameUnit* unit) { owner = unit; }

void LightingConnectClosedBullet::OnEnabled() {
  // A node that is used again would otherwise still point at its neighbour from the last net.
  SetEmptyNextPoint();
  engine::After(lifeTime, {this, [this] { HideLighting(); }});
}

void LightingConnectClosedBullet::OnDisabled() {
  if (const auto bolt = std::exchange(fxLightning, nullptr)) bolt->HideLine();
}

void LightingConnectClosedBullet::HideLighting() { Utils::Despawn(object); }

void LightingConnectClosedBullet::ExcuteEffect(float delay, int index) {
  Stt = index;
  if (NextPoint) Run(LinkAfter(delay));
}

engine::Routine LightingConnectClosedBullet::LinkAfter(float delay) {
  co_await engine::Seconds(delay);
  ShowLighting();
}

void LightingConnectClosedBullet::ShowLighting() {
  // A second call starts the wait anew instead of adding a second run of shocks.
  link.Stop();
  link = Run(Link());
}

// Reads NextPoint unchecked, so a caller has to make sure of it first, as Link does.
bool LightingConnectClosedBullet::RayCastCheckCollider() const {
  return !CastLine(transform.Position(), NextPoint->transform.Position(), layer);
}

engine::Routine LightingConnectClosedBullet::Link() {
  // Node 0 waits 0.3 seconds and node 3 waits 0.6, so the net closes link by link.
  co_await engine::Seconds(FIRST_LINK + NEXT_LINK * static_cast<float>(Stt));
  if (!NextPoint || (CheckCollider && !RayCastCheckCollider())) co_return;
  const engine::Vec2 from = transform.Position(), to = NextPoint->transform.Position();
  if (!fxLightning) fxLightning = Utils::Spawn(*prfFXLightning, from);
  fxLightning->ShowLine(from, to);
  co_await engine::Seconds(FIRST_TICK);
  // Has no end of its own and keeps to the two points saved above, even if a node moves or the
  // next one goes.
  for (;;) {
    if (ShockAlong(from, to, radiusLine, layerDealDamage, damageDPS, owner.Get())) engine::PlayOnce(electric);
    co_await engine::Seconds(timeDPS);
  }
}

}  // namespace ZD
