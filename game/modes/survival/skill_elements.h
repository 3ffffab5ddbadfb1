// Two ways to show a skill in the arena.
#pragma once

#include <functional>

#include "engine/core/asset.h"
#include "engine/core/component.h"

namespace engine {
class Button;
class Image;
class Picture;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

enum class IDSkill;

// A button with a picture, and a ring that drains.
class IconElementUI : public engine::Component {
 public:
  void SetIcon(const engine::Asset<engine::Picture>& picture);
  void InitTimeCounter(float seconds);
  // What a tap does, in place of what it did before.
  void SetEvent(std::function<void()> action);
  void SetSkill(IDSkill skill, std::function<void(IDSkill)> action);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Ref<engine::Image> icon, fillTimerImg;
  engine::Ref<engine::Button> buttonSelect;
};

// A marker in the world.
class IconMapElement : public engine::Component {
 public:
  void Init(IDSkill skill);
  IDSkill Skill() const { return cachedSkill; }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::SpriteRenderer> sprite;
  IDSkill cachedSkill{};
};

}  // namespace ZD
