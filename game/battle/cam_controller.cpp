/*
 * Steers the battle's camera by setting the fields of a CameraFollow: whom it follows, the outline
 * it stays within and how it shakes. CamController passes shakes on to CameraShake, which works on
 * a follow of its own field. InitCamera has to come with a map and a vehicle before the picture
 * makes sense; a boss battle then swaps the outline.
 */
#include "game/battle/cam_controller.h"

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/camera.h"
#include "engine/render/camera_follow.h"
#include "engine/time/clock.h"
#include "engine/time/timer.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"

namespace ZD {

static const engine::Registered<CamController> registered;
static const engine::Registered<CameraShake> registeredShake;

void CamController::Fields(engine::FieldList& f) { f("camera", camera)("follow", follow)("camShake", camShake); }

void CamController::InitCamera(engine::Object& target, Map& map) {
  constexpr float HIT_POINTS = 1.8f;  // how far below the vehicle its hit points show, also at the map's lower end
  follow->roomBelow = HIT_POINTS;
  UpdateFollow(target);
  Confine(map.GetCollider(true));
  const engine::Vec3& place = target.transform.Position();
  // Jumps to the vehicle at once but keeps its own z.
  camera->transform.SetPosition({place.x, place.y, camera->transform.Position().z});
}

void CamController::UpdateFollow(engine::Object& target) { follow->target = target; }

// Replaces the former outline; with no shape the camera is left unconfined. The points are copied
// in world coordinates, so moving the collider later changes nothing until this is called again.
void CamController::Confine(const engine::PolygonCollider* shape) {
  follow->confiner.clear();
  if (!shape) return;
  for (engine::Vec2 point : shape->Points()) follow->confiner.push_back(shape->transform.ToWorld(point));
}

void CamController::ActiveCamBattleBoss() {
  Confine(MapCreator::Instance->currentMap->GetCollider(false));
  follow->confinesEdges = true;
  GameplayManager::Instance->PlayMusicFightBoss();
}

void CamController::Shake() { camShake->ShakeCamera(); }
void CamController::Shake(float time, float amplitude) { camShake->ShakeCamera(time, amplitude); }
void CamController::ChangeSize(float size) { camera->SetSize(size); }

// --- Shakes

static constexpr float STRENGTH = 0.04f;  // world units for a strength of 1
static constexpr float SWINGS = 14;       // a second

void CameraShake::Fields(engine::FieldList& f) {
  f("follow", follow)("intersity_small", intersity_small)("intersity_timer", intersity_timer);
}

// Each change of the time scale ends a shake, not only a pause.
void CameraShake::OnStarted() { engine::Clock::Current().ScaleChanged.Add(this, &CameraShake::Stop); }

void CameraShake::Stop() {
  // Stopped first, or the timer of an earlier shake would cut a later one short.
  ending.Stop();
  if (!follow) return;
  follow->amplitude = 0;
  follow->Shake(0, 0);
}

void CameraShake::ShakeCamera() {
  Stop();
  // With the defaults 2 * 0.04 = 0.08 world units, for 0.2 seconds, which is about three swings.
  follow->amplitude = intersity_small * STRENGTH;
  follow->frequency = SWINGS;
  ending = engine::After(intersity_timer, {this, [this] { Stop(); }});
}

// Needs no timer here, as the follow is given the duration; an amplitude of 5 becomes 0.2 world
// units.
void CameraShake::ShakeCamera(float time, float amplitude) {
  Stop();
  follow->Shake(time, amplitude * STRENGTH, SWINGS);
}

}  // namespace ZD
