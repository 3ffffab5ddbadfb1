// Armed once, it fires by itself whenever the target stands in a box around it: its groups of guns in turn.
#pragma once

#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

class DetectWeaponSkill : public CommonWeaponSkill {
 public:
  struct MultiGunsFireOder {
    std::vector<engine::Ref<Weapon>> weapons;
    float waitTime = 1;  // before they fire
    void Fields(engine::FieldList& f);
  };
  engine::Vec2 bottomLeft, topRight;         // of the box, from the skill
  std::vector<MultiGunsFireOder> fireOders;  // none: all weapons together

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnTaken(const engine::Component& original) override;

 protected:
  virtual float Pause() const;  // from one volley to the next
  virtual void Fire();
  bool actived = false;  // it watches

 private:
  bool IsDetected() const;
  float tAttack = 0;  // since the last volley
  size_t id = 0;      // who fires next
};

}  // namespace ZD
