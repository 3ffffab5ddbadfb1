/*
 * Sets a gun's angle, mirroring and sorting order afresh from the way to the unit's target, with
 * no turning speed. GunAiming has the shared steps, and the kinds choose among them by alertness,
 * walk and target. Soldiers on foot do so in OnFrame through Follow, the others in OnLateFrame,
 * and both only while CanAim holds. Without a target or in a pause the gun therefore stays as it
 * was last set, until someone calls Neutral.
 */
#include "game/units/aiming/gun_aiming.h"

#include "engine/anim/animator.h"
#include "engine/render/drawable.h"
#include "engine/time/timer.h"
#include "game/units/looks/sorting_order.h"

namespace ZD {

static const engine::Registered<SoldierGunAimingController> registered;
static const engine::Registered<EnemyKnifeNew> registeredKnife;
static const engine::Registered<NewSoldierGunAimingController> registeredNew;
static const engine::Registered<AimingNewStatic> registeredStatic;
static const engine::Registered<SoldierShotGunAimingController> registeredShotgun;
static const engine::Registered<HumanGunAimingController> registeredHuman;
static const engine::Registered<QuorrAimingSoldier> registeredQuorr;
static const engine::Registered<SoldierShotGunAimingControllerV3> registeredV3;

// From -180 to 180.
static float DirectionOf(engine::Vec2 way) { return engine::Degrees(std::atan2(way.y, way.x)); }
// Sets the world angle whose up axis has this direction: 90 gives 0, and 0 gives -90.
static void Point(engine::Object& what, float direction) { what.transform.SetAngle(direction - 90); }
// Has to hold before the way to the target is worked out, which reads unit and its Target
// unchecked.
static bool CanAim(const GameUnit* unit) { return unit && unit->Target && !unit->IsPausing; }

void GunAiming::Fields(engine::FieldList& f) {
  f("rootTransform", rootTransform)("gunRenderer", gunRenderer);
  f("GunSortingOrderFront", GunSortingOrderFront)("GunSortingOrderBack", GunSortingOrderBack);
  f("useEulerAngle", useEulerAngle)("neutralAngleFront", neutralAngleFront)("neutralAngleBack", neutralAngleBack);
  f("Neutral", &GunAiming::Neutral);
}

void GunAiming::OnCreated() {
  // The root comes first, because the renderer falls back to it.
  if (!rootTransform) rootTransform = object;
  if (!gunRenderer) gunRenderer = rootTransform;
}

void GunAiming::Aim(float direction, bool flips) {
  Point(*rootTransform, direction);
  // Needs a direction from -180 to 180: 91 and -91 both point left, but a 350 that points right
  // would be mirrored too. Exactly 90 is not mirrored.
  if (flips) Mirror(std::abs(direction) > 90);
}

void GunAiming::Mirror(bool on) {
  const engine::Vec3 scale = rootTransform->transform.LocalScale();
  // Compares with the present sign, so that repeated calls don't flip the gun back and forth; the
  // size is kept, 0.8 becoming -0.8.
  if (on != (scale.x < 0)) rootTransform->transform.SetLocalScale({-scale.x, scale.y, scale.z});
}

void GunAiming::OrderBy(float y) { SetSortingOrder(*gunRenderer, y > 0 ? GunSortingOrderBack : GunSortingOrderFront); }

void GunAiming::CarryBy(float y) {
  // A y of 0 tells no side, so the gun keeps the direction in which it was last carried.
  if (useEulerAngle && y != 0) Point(*rootTransform, y > 0 ? neutralAngleBack : neutralAngleFront);
}

void GunAiming::Rest(float y) {
  useEulerAngle ? CarryBy(y) : rootTransform->transform.SetLocalAngle(0);
  Mirror(false);
}

// With useEulerAngle the 0 leaves the direction alone and only undoes the mirroring; otherwise the
// gun also returns to local angle 0.
void GunAiming::Neutral() { Rest(0); }

// --- Soldiers on foot

void SoldierGunAimingController::Fields(engine::FieldList& f) {
  GunAiming::Fields(f);
  f("unit", unit)("gunAnimator", gunAnimator);
}

void SoldierGunAimingController::OnCreated() {
  GunAiming::OnCreated();
  if (!unit) unit = object.GetInParents<GroundEnemy>();
}

void SoldierGunAimingController::OnFrame() {
  if (CanAim(unit.Get())) Follow();
}

void SoldierGunAimingController::Follow() {
  // His walk decides the order even when he is alert; standing he goes by the target, and standing
  // without alert he keeps the order he had.
  if (unit->speed2 > 0)
    OrderBy(unit->deltaY);
  else if (unit->IsAlert)
    OrderBy(WayToTarget().y);
  CarryOrAim();
}

void SoldierGunAimingController::CarryOrAim() {
  if (!unit->IsAlert) return CarryBy(unit->deltaY);
  const float direction = DirectionOf(WayToTarget());
  // Body before gun: both get world angles, and a gun below the body would be carried off its aim
  // if the body turned after it.
  Point(*unit->Transformer, direction);
  Aim(direction);
}

void SoldierGunAimingController::Neutral() {
  // Also before the gun, since Rest may set a world angle that a later turn of the body would
  // change.
  TurnBodyBack();
  Rest(unit->deltaY);
}

// One who turns as a whole goes on looking where he walks.
void SoldierGunAimingController::TurnBodyBack() {
  if (unit->Transformer != &unit->object) unit->Transformer->transform.SetLocalAngle(0);
}

void NewSoldierGunAimingController::Follow() {
  // Runs in each frame without alert, so the gun stays hidden until the last line of this method
  // shows it again.
  if (!unit->IsAlert) return Neutral();
  OrderBy(WayToTarget().y);
  CarryOrAim();
  if (gunRenderer->drawable) gunRenderer->drawable->SetEnabled(true);
}

void NewSoldierGunAimingController::Neutral() {
  SoldierGunAimingController::Neutral();
  if (gunRenderer->drawable) gunRenderer->drawable->SetEnabled(false);
}

void AimingNewStatic::Follow() {
  const float y = WayToTarget().y;
  // A level target counts as "Front", just as it does for OrderBy.
  if (gunAnimator) gunAnimator->Trigger(y > 0 ? "Back" : "Front");
  OrderBy(y);
  CarryOrAim();
}

// --- With a shotgun

void SoldierShotGunAimingController::Fields(engine::FieldList& f) {
  using Self = SoldierShotGunAimingController;
  SoldierGunAimingController::Fields(f);
  f("enemyAnimator", enemyAnimator)("preAttactTrigger", preAttactTrigger)("normalTrigger", normalTrigger);
  f("gAlert", gAlert)("angleOffset", angleOffset)("isAutoFlip", isAutoFlip);
  f("isAutoFlipAimDirection", isAutoFlipAimDirection)("ShowAttackWarning", &Self::ShowAttackWarning);
  f("SetAnimAttackWarning", &Self::SetAnimAttackWarning)("SetAnimNormmal", &Self::SetAnimNormmal);
}

void SoldierShotGunAimingController::Follow() {
  if (gunAnimator && gunAnimator->object.IsActive()) gunAnimator->Set("Direction", unit->deltaY);
  if (const auto facing = unit->Facing(unit->IsAlert)) {
    OrderBy(facing->y);
    // The mirror by his walk stands only while he doesn't aim: with isAutoFlip on, the last line
    // sets it again in the same frame.
    if (isAutoFlipAimDirection) Mirror(!unit->IsAlert && facing->y > 0);
  }
  // A warning is enough to aim the gun; his body below still waits for the alert.
  if (!attactWarning && !unit->IsAlert) return;
  const float direction = DirectionOf(WayToTarget()) + angleOffset;
  if (unit->IsAlert && !unit->EnableRotation()) Point(*unit->Transformer, direction);
  Aim(direction, false);
  if (isAutoFlip) Mirror(std::abs(direction) > angleOffset + 90);
}

void SoldierShotGunAimingController::Neutral() {
  TurnBodyBack();
  // Goes to local angle 0 even with useEulerAngle, unlike Rest.
  rootTransform->transform.SetLocalAngle(0);
  if (!isAutoFlipAimDirection)
    Mirror(false);
  else if (const auto facing = unit->Facing(unit->IsAlert))
    Mirror(facing->y > 0);
}

void SoldierShotGunAimingController::ShowAttackWarning(bool show) {
  // Set before the check for gAlert, because Follow reads the flag whether or not there is a mark.
  attactWarning = show;
  if (!gAlert) return;
  if (!show) return gAlert->SetActive(false);
  // The mark is shown later, by the flag as it is then: if the warning is taken back in between,
  // the mark stays hidden. Hiding takes effect at once.
  engine::After(0, {this, [this] { gAlert->SetActive(attactWarning); }});
}

void SoldierShotGunAimingController::SetAnimAttackWarning() {
  if (enemyAnimator) enemyAnimator->Trigger(preAttactTrigger);
}

void SoldierShotGunAimingController::SetAnimNormmal() {
  if (enemyAnimator) enemyAnimator->Trigger(normalTrigger);
}

void SoldierShotGunAimingControllerV3::Fields(engine::FieldList& f) {
  // Both are required because, unlike the other kinds, this one looks up no unit of its own.
  f.Required("unit", unit).Required("gunAnimator", gunAnimator);
}

void SoldierShotGunAimingControllerV3::OnLateFrame() {
  // The way starts at this component's own object, not at the animator's, and needs no alert.
  if (CanAim(unit.Get())) gunAnimator->transform.SetUp(unit->Target->transform.Position() - transform.Position());
}

// --- On any unit

void HumanGunAimingController::Fields(engine::FieldList& f) {
  GunAiming::Fields(f);
  f("unit", unit)("CanFlip", CanFlip)("UseSortingOrder", UseSortingOrder);
}

void HumanGunAimingController::OnCreated() {
  GunAiming::OnCreated();
  if (!unit) unit = object.GetInParents<Enemy>();
}

void HumanGunAimingController::OnLateFrame() {
  // Tracked before the return, so that the motion stays up to date while he has no target and the
  // next order isn't judged by an old position.
  motion.Track(transform.Position());
  if (!CanAim(unit.Get())) return;
  const engine::Vec2 way = unit->Target->transform.Position() - motion.Position;
  if (UseSortingOrder && (motion.speed2 > 0 || unit->IsAlert)) OrderBy(motion.speed2 > 0 ? motion.deltaY : way.y);
  if (!unit->IsAlert) return;
  // The component's own object turns first, then the root below gets its world angle; if they are
  // the same, Aim alone does it.
  if (rootTransform != &object) Point(object, DirectionOf(way));
  Aim(DirectionOf(way), CanFlip);
}

void HumanGunAimingController::Neutral() {
  transform.SetLocalAngle(0);
  GunAiming::Neutral();
}

void QuorrAimingSoldier::Fields(engine::FieldList& f) {
  GunAiming::Fields(f);
  f("unit", unit);
}

void QuorrAimingSoldier::OnCreated() {
  GunAiming::OnCreated();
  if (!unit) unit = object.GetInParents<GameUnit>();
}

void QuorrAimingSoldier::OnLateFrame() {
  if (!CanAim(unit.Get())) return;
  const engine::Vec2 way = unit->Target->transform.Position() - transform.Position();
  OrderBy(way.y);
  Aim(DirectionOf(way));
}

void QuorrAimingSoldier::Neutral() {
  // Without a target the 0 keeps a carried gun in its direction.
  Rest(unit->Target ? unit->Target->transform.Position().y - transform.Position().y : 0);
}

}  // namespace ZD
