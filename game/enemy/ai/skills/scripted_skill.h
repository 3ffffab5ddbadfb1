// A performance that is one routine, in which the enemy moves. It waits while its owner is paused, and whatever ends it
// halts the move, gives the mover its own speed back and calls Relax, once.
#pragma once

#include <optional>

#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace ZD {

class GameUnit;

class ScriptedSkill : public PerformanceSkill {
 public:
  void Play() override;  // begins anew when it is still at it; completes at once when it may not begin
  void Stop() override;  // without completing
  bool IsPlaying() const { return playing; }

  void OnDisabled() override { Stop(); }

 protected:
  virtual bool MayBegin() const { return true; }
  virtual engine::Routine Perform() = 0;
  virtual void Relax() {}

  // Steps of Perform.
  engine::Routine Wait(float seconds);
  engine::Routine Glide(engine::Vec3 place, float seconds, engine::Curve ease = engine::EEase::OutQuad);
  // The same with a look in each frame, which ends it by answering false.
  engine::Routine GlideWhile(engine::Vec3 place, float seconds, engine::Curve ease, std::function<bool()> goesOn);
  // By the owner's mover. It gives up when something holds it up for long.
  engine::Routine GoTo(engine::Vec3 place);
  virtual void Send(const engine::Vec3& place);
  void SetPace(float speed);  // of the mover, until ResetPace or the end
  void ResetPace();
  float OwnPace() const;
  void RunBeside(engine::Routine routine);  // until the end

  engine::Vec3 TargetPosition() const;  // its own without a living one
  float TargetDistance() const;

 private:
  engine::Routine PlayRun(int number);
  engine::Routine Unpaused();
  void End();
  void OnMoveDone(GameUnit& unit);

  engine::RoutineHandle script, beside;
  engine::Tween glide;
  std::optional<float> saveMoveSpeed;
  int plays = 0;
  bool playing = false, isUnderWay = false, wasHalted = false;
};

}  // namespace ZD
