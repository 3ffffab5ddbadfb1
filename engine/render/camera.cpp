#include "engine/render/camera.h"

#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/render/screen.h"

namespace engine {

static const Registered<Camera> registered;

namespace {

struct Cameras {
  explicit Cameras(World&) {}
  std::vector<Camera*> running;
};

// How much of the visible height the design area takes: 1, or less on a taller screen.
float DesignShare() { return Screen::Current().Aspect() * DESIGN_SIZE.y / DESIGN_SIZE.x; }

Affine View(Vec2 middle, float size) {
  Box view = Screen::Current().View();
  float scale = view.Size().y / (2 * size);
  return {{scale, 0}, {0, -scale}, view.Center() + Vec2{-middle.x, middle.y} * scale};
}

}  // namespace

Camera* Camera::Main() {
  if (!World::Exists()) return nullptr;
  const auto& running = World::Current().Part<Cameras>().running;
  return running.empty() ? nullptr : running.front();
}

void Camera::OnEnabled() { object.world.Part<Cameras>().running.push_back(this); }
void Camera::OnDisabled() { std::erase(object.world.Part<Cameras>().running, this); }

float Camera::Size() const { return designSize / DesignShare(); }
void Camera::SetSize(float halfHeight) {
  if (halfHeight > 0 && std::isfinite(halfHeight)) designSize = halfHeight * DesignShare();
}
float Camera::Aspect() const { return Screen::Current().Aspect(); }

Box Camera::View() const {
  Vec2 middle = transform.Position(), half{Size() * Aspect(), Size()};
  return {middle - half, middle + half};
}

Vec2 Camera::WorldToView(Vec2 world) const {
  Box seen = View();
  Vec2 from = world - seen.min, size = seen.Size();
  return {from.x / size.x, from.y / size.y};
}
Vec2 Camera::ScreenToWorld(Vec2 pixels) const { return engine::View(transform.Position(), Size()).Inverse()(pixels); }
Vec2 Camera::WorldToScreen(Vec2 world) const { return engine::View(transform.Position(), Size())(world); }

void Camera::Fields(FieldList& f) { f("size", designSize); }

Affine WorldToPixels(const Camera* camera) {
  if (!camera) return View({}, DESIGN_SIZE.y / UNITS_PER_WORLD_UNIT / 2 / DesignShare());
  return View(camera->transform.Position() + camera->shake, camera->Size());
}

}  // namespace engine
