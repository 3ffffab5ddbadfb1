// Moves a thing of the map along a curve through its points, looking ahead.
#pragma once

#include <vector>

#include "engine/core/event.h"
#include "engine/core/object.h"
#include "engine/time/curve.h"

namespace ZD {

class SnowBallCarring;

class SimplePathMove : public engine::Component {
 public:
  engine::Event<> OnStart, OnMoveDone;
  float averageSpeed = 2;

  virtual void SetPathToMove(std::vector<engine::Vec3> points) { pathToMove = std::move(points); }  // in the world
  virtual void Go();
  virtual void Stop();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 protected:
  std::vector<engine::Vec3> pathToMove;
  engine::Curve moveCurve;
  float timeMove = 0;  // of the way that it is on
};

// It grows as it rolls, and rolls once in each activation.
class SnowBallMoving : public SimplePathMove {
 public:
  engine::Ref<SnowBallCarring> snowBallCarring;  // its own; another one that touches it bursts both

  void Go() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Ref<engine::Object> IconObj;
  float startScale = 0.5f, endScale = 1.5f;
  bool actived = false;
};

}  // namespace ZD
