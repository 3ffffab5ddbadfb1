// Pictures that run past: water, clouds, the land below.
#pragma once

#include "engine/core/object.h"

namespace engine {
class ParticleSystem;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

// Keeps the tiled sprite on its object running.
class AutoScrollUV : public engine::Component {
 public:
  engine::Vec2 scrollSpeed;  // pictures a second

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Ref<engine::SpriteRenderer> rend;
};

// One of several tiled layers, which run only in frames in which the first is told to.
class ScrollingBackground : public engine::Component {
 public:
  float m_speed = 0.1f;
  engine::Ref<ScrollingBackground> bgLayer2;  // the next one

  void UpdateBg();
  void DestroyAll();  // what the layers hang on

  void Fields(engine::FieldList& f) override;

 private:
  float y = 0;
};

// A picture larger than the screen: fenced in during a wave, and moved down between two.
class BackgroundGame : public engine::Component {
 public:
  void StartWave();
  void EndWave();
  bool CanMoveBackground() const;
  void MoveBackground(float distance, float speed);  // by that share of the distance, unless its edge would show

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void ShowGrounds(bool on);
  bool IsAboveBottom(float y) const { return y > bottomBound + 0.1f; }

  engine::Ref<engine::Object> backgroundGame, groundLeft, groundRight, groundBottom, groundTop;
  engine::Ref<engine::SpriteRenderer> spriteBackground;
  engine::Ref<engine::ParticleSystem> particle;
  float bottomBound = 0;
};

}  // namespace ZD
