// What the battle asks of its camera.
#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/time/timer.h"

namespace engine {
class Camera;
class CameraFollow;
class PolygonCollider;
}  // namespace engine

namespace ZD {

class CameraShake;
class Map;

class CamController : public engine::Component {
 public:
  engine::Ref<engine::Camera> camera;
  engine::Ref<engine::CameraFollow> follow;
  engine::Ref<CameraShake> camShake;
  engine::Camera& MainCam() const { return *camera; }

  void InitCamera(engine::Object& target, Map& map);
  void UpdateFollow(engine::Object& target);
  void ActiveCamBattleBoss();  // stays in the boss's arena from now on
  void Confine(const engine::PolygonCollider* shape);
  void Shake();
  void Shake(float time, float amplitude);
  void ChangeSize(float size);

  void Fields(engine::FieldList& f) override;
};

// One shake at a time; pausing the game ends it.
class CameraShake : public engine::Component {
 public:
  engine::Ref<engine::CameraFollow> follow;
  float intersity_small = 2, intersity_timer = 0.2f;  // strength and seconds of the plain shake

  void ShakeCamera();
  void ShakeCamera(float time, float amplitude);  // fades out

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override { Stop(); }

 private:
  void Stop();
  engine::Timer ending;
};

}  // namespace ZD
