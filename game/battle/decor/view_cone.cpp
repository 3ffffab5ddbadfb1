/*
 * Finds the objects in a cone of view and builds a mesh of the same cone. FOWMesh takes radius,
 * angle, direction and obstacles from its CheckAimForward, but casts its own rays and doesn't use
 * the list of what is seen. RotateForMouse turns its object to the pointer.
 */
#include "game/battle/decor/view_cone.h"

#include <algorithm>

#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/camera.h"
#include "engine/render/mesh.h"
#include "engine/time/clock.h"

namespace ZD {

static const engine::Registered<CheckAimForward> registeredView;
static const engine::Registered<FOWMesh> registeredMesh;
static const engine::Registered<RotateForMouse> registeredMouse;

using engine::Vec2;

static constexpr float MOST_STEPS = 1440;

void CheckAimForward::Fields(engine::FieldList& f) {
  f("ViewRadius", ViewRadius)("ViewAngle", ViewAngle)("obstacleMask", obstacleMask);
}

void CheckAimForward::FindVisiblePlayer() {
  visiblePlayer.clear();
  const Vec2 eye = transform.Position();
  for (engine::Collider* near : engine::InCircle(eye, ViewRadius)) {
    const Vec2 place = near->transform.Position();
    // Half the opening lies to either side: with 120 degrees, a place 59 degrees off is ahead and
    // one at 60 is not.
    const bool isAhead =
        std::abs(engine::AngleBetween(transform.Angle(), engine::AngleOf(place - eye))) < ViewAngle / 2;
    if (isAhead && !engine::CastLine(eye, place, obstacleMask)) visiblePlayer.emplace_back(near->object);
  }
}

Vec2 CheckAimForward::DirFromAngle(float degrees, bool isGlobal) const {
  return engine::Direction(isGlobal ? degrees : degrees + transform.Angle());
}

void FOWMesh::Fields(engine::FieldList& f) { f.Required("fow", fow)("meshRes", meshRes); }

// It fades toward the end of its reach.
void FOWMesh::MakeMesh() {
  auto& mesh = object.Need<engine::MeshRenderer>();
  // At least one step, because the loop divides by it. 120 degrees at one ray a degree make 120
  // steps, so 121 rays from -60 to 60.
  const float stepCount = std::clamp(std::nearbyint(fow->ViewAngle * meshRes), 1.0f, MOST_STEPS);
  mesh.points.assign(1, {});
  mesh.triangles.clear();
  for (uint16_t i = 0; i <= stepCount; ++i) {
    const Vec2 direction = fow->DirFromAngle(fow->ViewAngle * (i / stepCount - 0.5f), false);
    const engine::Hit hit = engine::CastRay(fow->transform.Position(), direction, fow->ViewRadius, fow->obstacleMask);
    const float reach = hit ? hit.distance : fow->ViewRadius;
    const Vec2 end = transform.ToLocal(transform.Position() + direction * reach);
    // A ray stopped at 2 of 5 gets an alpha of 0.6, and one that meets nothing gets 0.
    mesh.points.push_back({.at = end, .onPicture = {}, .color = {1, 1, 1, 1 - reach / fow->ViewRadius}});
    // Point 0 is the tip and ray i is point i + 1, so this joins the tip, the ray before and this
    // ray.
    if (i > 0) mesh.triangles.insert(mesh.triangles.end(), {0, i, static_cast<uint16_t>(i + 1)});
  }
}

void RotateForMouse::OnFrame() {
  const engine::Camera* viewCamera = engine::Camera::Main();
  if (!viewCamera) return;
  const Vec2 mousePos = viewCamera->ScreenToWorld(engine::Pointers::Current().Position()) - Vec2(transform.Position());
  // A frame of a millisecond or longer turns it all the way.
  const float share = std::min(engine::DeltaTime() * 1000, 1.0f);
  transform.Turn(engine::AngleBetween(transform.Angle(), engine::AngleOf(mousePos)) * share);
}

}  // namespace ZD
