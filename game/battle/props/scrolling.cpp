/*
 * Moves pictures by shifting a sprite's texture offset or by moving the object itself. The offsets
 * are wrapped into one picture's length, and a layer passes each step on to the next. The large
 * background moves only on request: StartWave puts it back and fences it in, EndWave opens the
 * top, and callers ask CanMoveBackground before they use MoveBackground.
 */
#include "game/battle/props/scrolling.h"

#include <algorithm>
#include <cmath>

#include "engine/render/camera.h"
#include "engine/render/particles.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"

namespace ZD {

static const engine::Registered<AutoScrollUV> registered;
static const engine::Registered<ScrollingBackground> registeredLayer;
static const engine::Registered<BackgroundGame> registeredBackground;

// Rounds down, so backward scrolling wraps as well: -0.25 gives 0.75.
static float Fraction(float value) { return value - std::floor(value); }

void AutoScrollUV::Fields(engine::FieldList& f) { f("scrollSpeed", scrollSpeed); }

void AutoScrollUV::OnStarted() { rend = object.Need<engine::SpriteRenderer>(); }

void AutoScrollUV::OnFrame() {
  const engine::Vec2 offset = rend->offset + scrollSpeed * engine::DeltaTime();
  // A tiled picture looks the same one whole length further on, so the wrap does not show, and the
  // offset stays small enough to keep its precision.
  rend->offset = {Fraction(offset.x), Fraction(offset.y)};
}

// --- Layers

void ScrollingBackground::Fields(engine::FieldList& f) {
  f("m_speed", m_speed)("bgLayer2", bgLayer2);
  f("UpdateBg", &ScrollingBackground::UpdateBg)("Destroy", &ScrollingBackground::DestroyAll);
}

void ScrollingBackground::UpdateBg() {
  y = Fraction(y + engine::DeltaTime() * m_speed);
  object.Need<engine::SpriteRenderer>().offset = {0, y};
  // Each layer calls the next, so the chain must end in one without bgLayer2; a ring would never
  // return.
  if (bgLayer2) bgLayer2->UpdateBg();
}

void ScrollingBackground::DestroyAll() {
  if (object.Parent()) object.Parent()->Destroy();
}

// --- Between waves

void BackgroundGame::Fields(engine::FieldList& f) {
  f("backgroundGame", backgroundGame)("groundLeft", groundLeft)("groundRight", groundRight);
  f("groundBottom", groundBottom)("groundTop", groundTop)("spriteBackground", spriteBackground)("particle", particle);
  f("StartWave", &BackgroundGame::StartWave)("EndWave", &BackgroundGame::EndWave);
}

void BackgroundGame::OnStarted() {
  ShowGrounds(false);
  // The lowest centre at which the picture's upper edge still reaches the camera's Size. With Size
  // 5 and a height of 20 that is 5 - 10 = -5.
  if (const engine::Camera* camera = engine::Camera::Main())
    bottomBound = camera->Size() - spriteBackground->Bounds().Size().y / 2;
}

void BackgroundGame::ShowGrounds(bool on) {
  for (const auto& ground : {groundLeft, groundRight, groundBottom, groundTop}) ground->SetActive(on);
}

void BackgroundGame::StartWave() {
  backgroundGame->transform.SetPosition({});
  ShowGrounds(true);
  particle->object.SetActive(false);
}

void BackgroundGame::EndWave() {
  groundTop->SetActive(false);
  particle->object.SetActive(true);
  particle->Play();
}

bool BackgroundGame::CanMoveBackground() const {
  // The top ground doubles as the sign of a wave: StartWave shows it and EndWave hides it, while
  // the other three stay.
  return !groundTop->IsActive() && IsAboveBottom(transform.Position().y);
}

void BackgroundGame::MoveBackground(float distance, float speed) {
  const engine::Vec3 from = transform.Position();
  // The speed is a share, not a rate: distance 4 at 0.5 goes 2 down in one call. The same share
  // draws x towards 0.
  const engine::Vec3 to = engine::Lerp(from, engine::Vec3(0, from.y - distance), std::clamp(speed, 0.f, 1.f));
  // A step that would pass the bound is dropped whole, not shortened.
  if (IsAboveBottom(to.y)) transform.SetPosition(to);
}

}  // namespace ZD
