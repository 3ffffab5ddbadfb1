/*
 * Moves a part on two damped springs, one for its place and one for its angle. Changes in the
 * body's velocity and calls of Push feed the speed of the first, while the second chases the
 * parent's angle. Each frame works them out in world terms and then writes the result to the
 * transform.
 */
#include "game/vehicle/sway.h"

#include "engine/core/object.h"
#include "engine/physics/body.h"
#include "engine/time/clock.h"

namespace ZD {

static const engine::Registered<Sway> registered;

void Sway::Fields(engine::FieldList& f) {
  f("lean", lean)("stiffness", stiffness)("damping", damping);
  f("turnStiffness", turnStiffness)("turnDamping", turnDamping)("staysAside", staysAside);
}

void Sway::OnCreated() {
  // Taken once, before any swaying, so that OnEnabled can go back to the true place.
  rest = transform.LocalPosition();
  body = object.GetInParents<engine::Body>();
}

void Sway::OnEnabled() {
  transform.SetLocalPosition(rest);
  transform.SetLocalAngle(0);
  // Everything not named here becomes zero, so no swing from before is carried on. Starting at the
  // present angle avoids a turn on the first frame.
  life = {.angle = transform.Angle()};
}

void Sway::Push(engine::Vec2 by) { life.speed += by; }

void Sway::OnFrame() {
  auto& [offset, speed, bodySpeed, angle, turnSpeed] = life;
  if (body) {
    // An undamped spring swings out by speed / sqrt(stiffness), so this factor makes lean a
    // distance whatever the stiffness. A gain of 5 units a second gives 5 * 0.016 * 16.1, about
    // 1.3 units a second backwards, and at most 0.08 units of swing.
    speed -= (body->velocity - bodySpeed) * lean * std::sqrt(stiffness);
    bodySpeed = body->velocity;
  }
  const float wanted = object.Parent()->transform.Angle();
  // Stiff springs need short steps, however long the frame is.
  const int steps = static_cast<int>(engine::DeltaTime() / 0.008f) + 1;
  // A frame of 0.02 seconds makes 3 steps of about 0.0067. The added 1 keeps this from dividing by
  // zero in a very short frame.
  const float time = engine::DeltaTime() / static_cast<float>(steps);
  for (int i = 0; i < steps; ++i) {
    speed -= (offset * stiffness + speed * damping) * time;
    // Uses the speed just updated, which keeps a spring steadier than the old one would.
    offset += speed * time;
    turnSpeed += (engine::AngleBetween(angle, wanted) * turnStiffness - turnSpeed * turnDamping) * time;
    angle += turnSpeed * time;
  }
  angle = engine::Angle360(angle);

  const engine::Vec2 aside = staysAside ? offset + rest : offset;
  // The offset is in the world but the position is local, so the parent's turn is taken out. With
  // staysAside the rest is turned back as well, and so keeps its direction in the world.
  transform.SetLocalPosition((staysAside ? engine::Vec3() : rest) + engine::Vec3(engine::Rotated(aside, -wanted)));
  transform.SetAngle(angle);
}

}  // namespace ZD
