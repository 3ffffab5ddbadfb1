// What the attacks of the swimmers share: their guns, and moves that keep within the walls.
#pragma once

#include <string>
#include <vector>

#include "game/enemy/ai/skills/scripted_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class Boss21;
class Boss21AnimDirectionController;
class Weapon;

class SwimmerSkill : public ScriptedSkill {
 public:
  std::vector<engine::Ref<Weapon>> Weapons;
  engine::Ref<engine::Animator> Anim;
  std::string AttackTrigger = "Attack4";
  float startDelay = 1, endDelay = 1;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Fields(engine::FieldList& f) override;

 protected:
  virtual engine::Routine IEAttack() = 0;  // the boss is told of its end
  void Relax() override;

  Boss21& Swimmer() const;
  engine::Vec2 Place() const;  // of the boss
  engine::Vec2 ToTarget() const { return engine::Vec2(TargetPosition()) - Place(); }
  // Of the eight ways from the target the first without a wall so near; the one toward the boss comes last.
  engine::Vec2 FreeWayFromTarget(float length) const;

  engine::Routine MoveAt(engine::Vec2 place, float speed);
  engine::Routine Swim(engine::Vec2 place, float speed);  // head first
  engine::Routine MoveAwayPlayer(float distance, float speed);
  void StepAhead(engine::Vec2 way, float speed);  // for a frame
  void TakeOff(Boss21AnimDirectionController& aim, engine::Vec2 place, float height, float seconds,
               const engine::Curve& ease);
  engine::Routine Landing();

  void FireWeapons(size_t most);
  void StopWeapons();

 private:
  engine::Routine Perform() final;
  void EndJump();

  engine::Tween jump;
  engine::Vec2 jumpStart;
  engine::Ref<Boss21AnimDirectionController> jumpAim;  // while it is in the air
};

// An effect at a size; none without a template.
void PlayScaled(const engine::Ref<engine::Object>& effect, engine::Vec2 place, float scale);

}  // namespace ZD
