/*
 * Shows a shot with two rocket sprites that take turns: one flies off while the other is hidden,
 * then the other slides up as the next load. Load puts both back in their places, at the start and
 * between the two moves.
 */
#include "game/enemy/kinds/tower_9.h"

#include "engine/render/particles.h"
#include "engine/time/tween.h"

namespace ZD {

static const engine::Registered<Tower9> registered;

constexpr float OUT_OF_SIGHT = 13, STEP_TIME = 0.25f;

void Tower9::Fields(engine::FieldList& f) {
  f.Required("RocketSprite1", RocketSprite1);
  f.Required("RocketSprite2", RocketSprite2);
  f.Required("RocketFx", RocketFx);
  f("ready", ready)("hidden", hidden)("Attack", &Tower9::Attack);
}

engine::Routine Tower9::FireAndReload() {
  RocketSprite2->SetActive(false);
  RocketSprite1->SetActive(true);
  RocketFx->object.SetActive(true);
  RocketFx->Play();
  co_await engine::MoveLocalYTo(RocketSprite1->transform, OUT_OF_SIGHT, STEP_TIME);
  Load(hidden);
  // Not awaited, as nothing follows it.
  engine::MoveLocalYTo(RocketSprite2->transform, ready.y, STEP_TIME);
}

void Tower9::Load(const engine::Vec3& place) {
  RocketFx->object.SetActive(false);
  RocketSprite1->SetActive(false);
  // The flown rocket returns while it is invisible, so the next shot starts from the ready place
  // again.
  RocketSprite1->transform.SetLocalPosition(ready);
  RocketSprite2->transform.SetLocalPosition(place);
  RocketSprite2->SetActive(true);
}

}  // namespace ZD
