/*
 * Colours all drawables of an enemy in two independent ways, a cover that flashes over them and a
 * tint. Each way keeps its present colour and its own running fade. Setting a colour or starting a
 * fade first stops the earlier fade of that kind, and everything ends in ShowBlack or ShowTint,
 * which write to the renderers.
 */
#include "game/enemy/looks/color_flash.h"

#include <algorithm>

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/render/sprite.h"

namespace ZD {

using engine::Color;

static const engine::Registered<EnemyGetHitFlashEffect> registered;
static const engine::Registered<QuorrDamagePartBossFlash> registeredPart;

static constexpr float OVERRIDE_TIME = 0.5f;

void EnemyGetHitFlashEffect::Fields(engine::FieldList& f) {
  using Self = EnemyGetHitFlashEffect;
  f("flashCount", flashCount)("color2", color2)("interval", interval)("meshRenderer", meshRenderer);
  f("Flash", &Self::Flash)("SetBlackColor", &Self::SetBlackColor)("SetTintColor", &Self::SetTintColor);
  f("SetOverrideInitBlackColor", &Self::SetOverrideInitBlackColor)("ResetColor", &Self::ResetColor);
}

void EnemyGetHitFlashEffect::InitInfo() {
  // A list that was filled by hand is kept; otherwise the object's drawables are collected.
  if (!meshRenderer.empty()) return;
  std::vector<engine::Drawable*> all;
  object.Collect(all, true);
  meshRenderer.assign(all.begin(), all.end());
}

void EnemyGetHitFlashEffect::OnDisabled() {
  StopRoutines();
  StopChangeTintColor();
  // The override is dropped before the reset, so that it doesn't outlast this use of the object.
  initBlackColor = NO_BLACK;
  ResetBlackColor();
  if (tint != Color{}) ResetTintColor();
}

void EnemyGetHitFlashEffect::Flash() { Run(FlashRun()); }

engine::Routine EnemyGetHitFlashEffect::FlashRun() {
  // A negative count stands for the default and is replaced for good. Each flash takes two
  // intervals, so 2 flashes of 0.1 seconds last 0.4.
  if (flashCount < 0) flashCount = DefaultFlashCount;
  for (int i = 0; i < flashCount; ++i) {
    SetBlackColor(color2);
    co_await engine::Seconds(interval);
    ResetBlackColor();
    co_await engine::Seconds(interval);
  }
}

void EnemyGetHitFlashEffect::SetBlackColor(Color color) {
  // Otherwise a fade still running would paint over the new colour in its next step.
  StopChangeBlackColor();
  ShowBlack(color);
}

void EnemyGetHitFlashEffect::ChangeBlackColor(Color color, float duration) {
  StopChangeBlackColor();
  // It starts from the colour now shown, so a fade that cuts off another goes on without a jump.
  tweenChangeColor = engine::Vary(this, black, color, duration, [this](const Color& now) { ShowBlack(now); });
}

void EnemyGetHitFlashEffect::SetOverrideInitBlackColor(Color color) {
  initBlackColor = color;
  ChangeBlackColor(color, OVERRIDE_TIME);
}

void EnemyGetHitFlashEffect::SetTintColor(Color color) {
  StopChangeTintColor();
  ShowTint(color);
}

void EnemyGetHitFlashEffect::ChangeTintColor(Color color, float duration) {
  StopChangeTintColor();
  tweenChangeTintColor = engine::Vary(this, tint, color, duration, [this](const Color& now) { ShowTint(now); });
}

void EnemyGetHitFlashEffect::ResetColor() {
  ResetBlackColor();
  ResetTintColor();
}

void EnemyGetHitFlashEffect::ShowBlack(const Color& color) {
  black = color;
  const float strength = std::max({color.r, color.g, color.b});
  // The strongest channel becomes the opacity and the rest is scaled up to it: (0.5, 0.25, 0)
  // turns into (1, 0.5, 0) at 0.5. Black would divide by zero, so it gets a cover that can't be
  // seen.
  const Color cover =
      strength > 0 ? Color{color.r / strength, color.g / strength, color.b / strength, strength} : Color{1, 1, 1, 0};
  for (const auto& shown : meshRenderer) {
    if (auto* sprite = dynamic_cast<engine::SpriteRenderer*>(shown.Get())) sprite->cover = cover;
    // The weakest channel decides: (1, 1, 1) turns the figure white, while pure red leaves it
    // normal.
    if (auto* figure = dynamic_cast<engine::Skeleton*>(shown.Get()))  // which knows only all or nothing
      figure->look = std::min({color.r, color.g, color.b}) > 0.5f ? engine::ELook::White : engine::ELook::Normal;
  }
}

void EnemyGetHitFlashEffect::ShowTint(const Color& color) {
  tint = color;
  for (const auto& shown : meshRenderer)
    if (shown) shown->color = color;
}

}  // namespace ZD
