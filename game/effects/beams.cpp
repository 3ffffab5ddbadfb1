/*
 * Draws two kinds of beam, both renewed every frame. The growing one casts a ray along its up
 * direction, ends at the first hit unless it pierces, and fits its line, head and box collider to
 * the length found; that length plus speed is kept in currentTip. The other makes its line and end
 * pieces in OnStarted and then stretches them between two anchors, scrolling the texture as time
 * passes.
 */
#include "game/effects/beams.h"

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/line.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "game/core/utils/screen_edges.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<Lightning> registeredLightning;
static const engine::Registered<VarlokBeam> registeredBeam;

// --- A beam that grows

void BaseLazerBehaviour::Fields(engine::FieldList& f) {
  f("layermask", layermask)("offsetRange", offsetRange)("speed", speed)("isPiercing", isPiercing)("head", head);
}

void BaseLazerBehaviour::OnCreated() {
  collider = object.Need<engine::BoxCollider>();
  line = object.Need<engine::LineRenderer>();
  // Keeps the configured value, so that SetPiercing(false) takes back a piercing given later but
  // not one the beam was set up with.
  piercingSetup = isPiercing;
}

void BaseLazerBehaviour::SetPiercing(bool on) { isPiercing = on || piercingSetup; }

void BaseLazerBehaviour::SetSkinSprites(const engine::Asset<engine::Picture>& picture) {
  head->Need<engine::SpriteRenderer>().picture = picture;
}

void BaseLazerBehaviour::SetSkinMaterialsLazer(const engine::Asset<engine::Picture>& picture) {
  line->picture = picture;
}

// One that doesn't point upwards never meets the top of the view: it may cross the whole view.
float BaseLazerBehaviour::MaxRange() const {
  const engine::Box view = Utils::ScreenBox();
  const float rise = transform.Up().y, across = view.Size().Length();
  // With the top 6 above the beam and a rise of 0.5 the range is 12. A rise of 0.1 would give 60,
  // which is cut to the view's diagonal, and a beam already above the top gets 0.
  return rise > 0 ? std::clamp((view.max.y - transform.Position().y) / rise, 0.0f, across) : across;
}

void BaseLazerBehaviour::OnFrame() {
  const Vec2 origin = transform.Position(), way = transform.Up();
  const float range = Range();
  // A piercing beam casts no ray; its empty hit counts as a miss, so it takes the full range and
  // its head stays hidden.
  const engine::Hit hit = isPiercing ? engine::Hit() : engine::CastRay(origin, way, range, layermask, &object);
  const float length = (hit ? hit.distance : range) + offsetRange;
  const Vec2 tip = hit ? hit.point + Vec2{0, offsetRange} : origin + way * length;
  line->points = {origin, tip};
  if (head) {
    head->transform.SetPosition(tip);
    head->SetActive(static_cast<bool>(hit));
  }
  UpdateObjectTexture(length);
  UpdateObjectBoxCollider(length);
  // Goes on from the length just drawn: a hit at 3 with offsetRange 0.2 and speed 0.5 gives 3.7,
  // so a blocked beam doesn't keep its former reach.
  currentTip = length + speed;
}

void BaseLazerBehaviour::UpdateObjectBoxCollider(float range) {
  collider->SetSize({collider->Size().x, range});
  // The offset is the middle of the box, so half the length lets it begin at the beam's origin: a
  // range of 6 with offset 3 covers 0 to 6.
  collider->SetOffset({collider->Offset().x, range / 2});
}

void Lightning::Fields(engine::FieldList& f) {
  BaseLazerBehaviour::Fields(f);
  f("PixelPerUnit", PixelPerUnit);
}

void Lightning::UpdateObjectTexture(float /*range*/) {
  // A picture 256 wide at 64 pixels per unit gives 4. The beam's length plays no part in it.
  if (line->picture) line->repeat = line->picture->Size().x / PixelPerUnit;
}

void Lightning::Resize(float width) { line->startWidth = line->endWidth = width; }

// --- A beam between anchors

void VarlokBeam::Fields(engine::FieldList& f) {
  f.Required("beamLineRendererPrefab", beamLineRendererPrefab);
  f.Required("beamStartPrefab", beamStartPrefab).Required("beamEndPrefab", beamEndPrefab);
  f("posStart", posStart)("posEnd", posEnd);
  f("textureScrollSpeed", textureScrollSpeed)("textureLengthScale", textureLengthScale);
}

// Its line hangs on it, so that none stays behind when it goes.
void VarlokBeam::OnStarted() {
  beamStart = object.world.Copy(*beamStartPrefab, posStart.Get());
  beamEnd = object.world.Copy(*beamEndPrefab, posEnd.Get());
  line = object.world.Copy(*beamLineRendererPrefab, &object).Need<engine::LineRenderer>();
}

void VarlokBeam::OnFrame() { ShootBeamInDir(posEnd->transform.Position(), posStart->transform.Position()); }

void VarlokBeam::ShootBeamInDir(Vec2 start, Vec2 end) {
  line->points = {start, end};
  line->repeat = textureLengthScale;
  // Uses the time passed, so the scrolling doesn't depend on the frame rate: 0.02 s at speed 5 and
  // scale 2 moves it by 0.2.
  line->offset -= engine::DeltaTime() * textureScrollSpeed * textureLengthScale;
  beamStart->transform.SetPosition(start);
  // Each end piece is turned towards the other one.
  beamStart->transform.SetUp(end - start);
  beamEnd->transform.SetPosition(end);
  beamEnd->transform.SetUp(start - end);
}

}  // namespace ZD
