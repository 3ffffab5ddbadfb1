// What changes in an enemy as it loses hit points, wired to its OnHpChanged. Lists run from the highest share down; one
// entry at most acts at each change.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/render/picture.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class BaseSkillAction;
class Enemy;

// For its behaviour tree.
class ChangeLevelAction : public engine::Component {
 public:
  engine::Ref<Enemy> Agent;  // the nearest above unless said, as below
  float HpPercentToChange = 0.5f;
  int ChangeTo = 1;

  void Play();
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
};

class ChangeSkillLevel : public engine::Component {
 public:
  engine::Ref<Enemy> Agent;
  int ChangeTo = 1;

  void Play();
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
};

class ChangeSpriteByHP : public engine::Component {
 public:
  struct ChangeSpriteByHPData {
    float HPToChange = 0;  // share of the full hit points
    engine::Asset<engine::Picture> ToSprite;
    engine::Event<> OnChanged;  // raised by ChangeSpriteByHP2
    void Fields(engine::FieldList& f);
  };
  engine::Ref<engine::SpriteRenderer> Renderer;
  std::vector<ChangeSpriteByHPData> Data;

  void OnHPChangedHandler(float currentHp, float hp);
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  virtual void OnStepTaken(const ChangeSpriteByHPData& /*step*/) {}

 private:
  size_t index = 0;
  engine::Asset<engine::Picture> whole;
};

class ChangeSpriteByHP2 : public ChangeSpriteByHP {
  void OnStepTaken(const ChangeSpriteByHPData& step) override { step.OnChanged.Raise(); }
};

class KillSkillByHP : public engine::Component {
 public:
  struct KillSkillData {
    float HP = 0;  // share of the full hit points
    engine::Ref<BaseSkillAction> Skill;
    void Fields(engine::FieldList& f);
  };
  engine::Ref<Enemy> Agent;
  std::vector<KillSkillData> KillSkill;

  void OnHPChangedHandler();
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;

 private:
  size_t skill = 0;
};

}  // namespace ZD
