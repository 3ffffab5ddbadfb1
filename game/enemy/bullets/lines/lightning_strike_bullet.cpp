/*
 * Draws an arm of lightning through a list of points. DrawLine spawns one bolt for each pair of
 * neighbouring points, and UpdateLinePos then stretches those bolts and the line renderer over new
 * points. A touch only hurts and plays its effect, so the arm stays until it is disabled.
 */
#include "game/enemy/bullets/lines/lightning_strike_bullet.h"

#include <utility>

#include "engine/render/line.h"
#include "game/core/pool/spawn.h"
#include "game/effects/lightning_fx_raylight.h"

namespace ZD {

static const engine::Registered<LightningStrikeBullet> registered;

void LightningStrikeBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("lightningRenderer", lightningRenderer).Required("prfFXLightning", prfFXLightning);
}

void LightningStrikeBullet::DrawLine(const std::vector<engine::Vec3>& points) {
  HideLines();
  for (size_t i = 1; i < points.size(); ++i) lightnings.emplace_back(Utils::Spawn(*prfFXLightning, points[i]));
  UpdateLinePos(points);
}

void LightningStrikeBullet::UpdateLinePos(const std::vector<engine::Vec3>& points) {
  lightningRenderer->points.assign(points.begin(), points.end());
  // Three points make two bolts. If a later call brings only two points, the first bolt moves and
  // the second stays as it was last shown.
  for (size_t i = 0; i + 1 < points.size() && i < lightnings.size(); ++i)
    if (lightnings[i]) lightnings[i]->ShowLine(points[i], points[i + 1]);
}

void LightningStrikeBullet::ImpactGameUnit(GameUnit& unit) {
  Hit(unit);
  PlayFx();
}

void LightningStrikeBullet::OnDisabled() {
  EnemyBullet::OnDisabled();
  HideLines();
}

void LightningStrikeBullet::HideLines() {
  for (const auto& line : std::exchange(lightnings, {}))
    if (line) line->HideLine();
}

}  // namespace ZD
