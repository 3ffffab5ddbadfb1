// An attack of an enemy or of a boss's part: a component on its template. Behaviour trees and bosses begin, announce,
// stop and end it. One of its own overrides what it needs of Init, Play, Warning, Stop and Kill.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class Enemy;
class Weapon;
struct GameMultiplier;
struct SkillStats;

class BaseSkillAction : public engine::Component {
 public:
  engine::Ref<Enemy> Owner;           // the nearest above unless said
  bool CanPlay = true;                // until it is killed, in this life of its owner
  float TimeExecuteSkill = 0;         // how long who waits for it waits; 0 for one without a duration
  float Damage = 0, BulletSpeed = 0;  // in this battle

  virtual void ChangeOwner(Enemy* owner);
  // Takes its numbers from the enemy's table and the battle's multipliers. Comes again when they change.
  virtual void Init(const SkillStats& stats, const GameMultiplier& multiplier);
  virtual void Play() = 0;
  virtual void Warning(bool /*show*/) {}
  virtual void Stop() {}
  virtual void Kill() { CanPlay = false; }
  void SetStats(const SkillStats& stats, const GameMultiplier& multiplier) { Init(stats, multiplier); }

  engine::Object* OwnerTarget() const;  // none when the owner is gone, or its target gone or fallen
  void ReportDone();                    // to the boss that waits for the end of this attack, if the owner is one
  void Arm(Weapon& gun, const SkillStats& stats, const GameMultiplier& multiplier) const;  // with its owner and numbers

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
};

}  // namespace ZD
