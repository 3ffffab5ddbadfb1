// A zigzag along its object's y axis. It grows point by point, then sheds its base until it is used up, and takes a new
// shape many times a second.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace engine {
class BoxCollider;
class LineRenderer;
}  // namespace engine

namespace ZD {

// Draws the points, and keeps a box over them.
class LineController : public engine::Component {
 public:
  engine::Ref<engine::LineRenderer> LineRender;
  engine::Ref<engine::BoxCollider> ColliderThis;  // a branch has none

  void SetLine(const std::vector<engine::Vec2>& points);
  void SetCollider(float center, float size);

  void Fields(engine::FieldList& f) override;
};

class RandomPointCollider2D : public engine::Component {
 public:
  int QuantityEdgeOfLighting = 10;             // points when it is grown
  float LengthLighting = 3, OffsetRandom = 1;  // its length, and up to so much more
  float WidthLighting = 0.4f;
  float SpeedShot = 180, fps = 30;  // steps and shapes a second; one of each in a frame at most
  engine::Ref<LineController> RenderFlash;
  // Its branches, with the point that each sits on, and its angle.
  std::vector<engine::Ref<RandomPointCollider2D>> ListRandomFlash;
  std::vector<int> PositionExtraFlash;
  std::vector<float> RotateForExtraFlash;
  bool ThisFirstFlash = false;  // the main bolt, which takes parentObj with it
  engine::Ref<engine::Object> parentObj;
  bool existThis = true;
  bool VaCham = false;  // it has struck a wall: the next frame takes three points off

  void RandomEdge();
  void raiseCount();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  struct Growth {
    int fullQuantity = 0, tempQuantity = 0;
    float fullLength = 0, tempLength = 0, offSetY = 0;  // its tip and its base
    bool isGrowing = true;
    float sinceShape = 0, sinceStep = 0;
  };
  Growth growth;
  float segment = 0;
  std::vector<engine::Vec2> RandomPoint;
  std::vector<float> PointY;
};

}  // namespace ZD
