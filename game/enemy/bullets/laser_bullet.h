// A beam that grows up the map from where it began, until something ends it.
#pragma once

#include "game/enemy/bullets/bullet.h"

namespace engine {
class LineRenderer;
}

namespace ZD {

class LaserBullet : public Bullet {
 public:
  engine::Ref<engine::LineRenderer> line;
  float speed = 5;  // of its tip

  void InitBullet(const engine::Vec3& start, float tipSpeed);

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnFar() override {}
  void OnDisabled() override;

 private:
  void InitHere() { InitBullet(transform.Position(), speed); }
  bool isStart = false;
};

}  // namespace ZD
