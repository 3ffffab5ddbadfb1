// Widgets for skills: one that fires its skill at each press, an icon that fills, and an entry of a list.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/render/picture.h"
#include "engine/time/routine.h"
#include "game/data/ids/skill_ids.h"

namespace engine {
class Button;
class Image;
class Label;
}  // namespace engine

namespace ZD {

// A press puts the skill to work without counting it; then its picture fills while it cools down, in game time.
class UISkillItems : public engine::Component {
 public:
  void Init(IDSkill skill);
  std::optional<IDSkill> Type() const { return cachedSkill; }  // none while it is locked

  // Their actions run once, at the next press.
  void AddEvent(std::function<void()> action);         // from now on it cools for ten seconds
  void ResetCounterTut(std::function<void()> action);  // ready, and full
  void ResetCounter() { EndCooling(0); }               // ready, and empty

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void Press();
  void EndCooling(float fill);
  engine::Routine ActiveSkill(float seconds);

  engine::Ref<engine::Image> icons, iconsFill;
  engine::Asset<engine::Picture> spriteDefault;
  engine::Ref<engine::Button> buttonSelect;
  std::optional<IDSkill> cachedSkill;
  float cachedCounterTimer = 0;
  std::vector<std::function<void()>> atNextPress;
};

// Fills in game time, and is empty again after that.
class ImageIconFill : public engine::Component {
 public:
  void SetActive(float seconds);  // begins anew

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine ActiveFill(float seconds);
  engine::Ref<engine::Image> iconFill;
};

class ItemSkillView : public engine::Component {
 public:
  void Init(IDSkill skill, std::function<void(IDSkill)> select);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Ref<engine::Image> iconSkill;
  engine::Ref<engine::Label> skillName, skillDesc;
  engine::Ref<engine::Button> buttonSelect;
};

}  // namespace ZD
