/*
 * Keeps canvases over the camera's view and safe areas clear of the notches. A canvas adds itself
 * to Interface when created, and from then on Interface calls FollowCamera at the end of each
 * frame.
 */
#include "engine/ui/canvas.h"

#include "engine/core/object.h"
#include "engine/render/camera.h"
#include "engine/render/screen.h"
#include "engine/ui/interface.h"
#include "engine/ui/rect.h"
#include "engine/ui/touch.h"

namespace engine {

static const Registered<Canvas> registeredCanvas;
static const Registered<SafeArea> registeredSafeArea;

void Canvas::OnCreated() {
  rect = object.Need<Rect>();
  Interface::Current().Add(*this);
  ListenToTouches();
  FollowCamera();
}

// Where the screen is in the world, also while the camera shakes.
void Canvas::FollowCamera() {
  const Screen& screen = Screen::Current();
  // right.x is the world length of one pixel. At 0.005 and 2 pixels to a unit, the scale becomes
  // 0.01.
  Affine toWorld = WorldToPixels(Camera::Main()).Inverse();
  float scale = toWorld.right.x * screen.PixelsPerUnit();
  Vec2 center = toWorld(screen.View().Center());
  // Each value is written only when it differs, so a camera at rest changes nothing here.
  if (transform.LocalScale().x != scale) transform.SetLocalScale({scale, scale, 1});
  if (Vec2(transform.Position()) != center) transform.SetPosition({center, transform.Position().z});
  if (rect->Size() != screen.UnitsSize()) rect->SetSize(screen.UnitsSize());
}

void SafeArea::Fit() {
  const Screen& screen = Screen::Current();
  const Margins& notches = screen.Notches();
  // Notches are in pixels, margins in units: at 2 pixels to a unit, 88 pixels make 44.
  float units = 1 / screen.PixelsPerUnit();
  Margins margins{notches.left * units, notches.bottom * units, notches.right * units, notches.top * units};
  Rect& rect = object.Need<Rect>();
  if (rect.GetMargins() != margins) rect.SetMargins(margins);
}

Vec2 ScreenToWorld(Vec2 pixels) { return WorldToPixels(Camera::Main()).Inverse()(pixels); }
Vec2 WorldToScreen(Vec2 world) { return WorldToPixels(Camera::Main())(world); }

}  // namespace engine
