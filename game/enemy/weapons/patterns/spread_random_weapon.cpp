/*
 * Draws clusters of bullets that differ in number, place, direction and speed, and fires them in
 * two ways. SpreadRandomWeapon fires a cluster straight from the gun. SplittingBulletWeapon fires
 * one bullet, waits in a routine, and puts a cluster in its place through BulletPieces. Both take
 * their pieces from BulletCluster::Draw, whose values are added to those of the weapon or the
 * broken bullet.
 */
#include "game/enemy/weapons/patterns/spread_random_weapon.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

static const engine::Registered<SpreadRandomWeapon> registered;
static const engine::Registered<SplittingBulletWeapon> registeredSplitting;

void BulletCluster::Fields(engine::FieldList& f) {
  f("SplitToNum", SplitToNum)("SplitRandomNum", SplitRandomNum)("SplitRandomNumMin", SplitRandomNumMin);
  f("SplitRandomNumMax", SplitRandomNumMax)("ChildBulletRandomRotation", ChildBulletRandomRotation);
  f("ChildBulletUnifyRotation", ChildBulletUnifyRotation)("ChildBulletRotationMin", ChildBulletRotationMin);
  f("ChildBulletRotationMax", ChildBulletRotationMax)("ChildBulletRandomSpeed", ChildBulletRandomSpeed);
  f("ChildBulletRandomSpeedMin", ChildBulletRandomSpeedMin)("ChildBulletRandomSpeedMax", ChildBulletRandomSpeedMax);
  f("ChildBulletRandomPosition", ChildBulletRandomPosition)("ChildBulletRandomRadius", ChildBulletRandomRadius);
  f("ChildBulletCanImpactObstacle", ChildBulletCanImpactObstacle);
}

std::vector<BulletCluster::Child> BulletCluster::Draw() const {
  const int more = SplitRandomNum ? engine::RandomInt(SplitRandomNumMin, SplitRandomNumMax + 1) : 0;
  // A negative draw can take more away than SplitToNum holds, hence the floor of 0. An empty
  // cluster skips the loop, so the step worked out from a count of 0 is not used.
  std::vector<Child> children(std::max(SplitToNum + more, 0));
  const auto count = static_cast<float>(children.size());
  const float width = ChildBulletRotationMax - ChildBulletRotationMin, step = width / count;
  // Places the even steps so that one child flies straight ahead. Over a width of 60, five
  // children turn by -24, -12, 0, 12 and 24, and four by -30, -15, 0 and 15. Just the width of the
  // range counts here, not where it lies.
  float even = (children.size() % 2 ? step - width : -width) / 2;
  for (Child& child : children) {
    if (ChildBulletRandomPosition) child.offset = engine::RandomInCircle(ChildBulletRandomRadius);
    // Chance wins over even steps when both are set, so an even fan needs
    // ChildBulletRandomRotation off.
    if (ChildBulletRandomRotation)
      child.turn = engine::RandomFloat(ChildBulletRotationMin, ChildBulletRotationMax);
    else if (ChildBulletUnifyRotation)
      child.turn = even;
    if (ChildBulletRandomSpeed) child.speed = engine::RandomFloat(ChildBulletRandomSpeedMin, ChildBulletRandomSpeedMax);
    even += step;
  }
  return children;
}

void BulletPieces::Fields(engine::FieldList& f) {
  cluster.Fields(f);
  f.Required("ChildBulletPrefab", ChildBulletPrefab)("ChildBulletMaxDistance", ChildBulletMaxDistance);
  f("ChildBulletDamageMultiplier", ChildBulletDamageMultiplier);
  f("ChildBulletSpeedMultiplier", ChildBulletSpeedMultiplier);
}

// Reads place, angle, speed, damage and weapon from the broken bullet, so it has to be called
// before that one is despawned. `turn` is added to the piece's own, to swing a whole cluster
// round.
Bullet& BulletPieces::Send(const Bullet& broken, const BulletCluster::Child& piece, float turn) const {
  const engine::Vec3 start = engine::Vec2(broken.transform.Position()) + piece.offset;
  Bullet& bullet = Utils::Spawn(*ChildBulletPrefab, start).Need<Bullet>();
  bullet.canImpactObstacle = cluster.ChildBulletCanImpactObstacle;
  bullet.Setup(*broken.weapon, ChildBulletMaxDistance, start);
  // The multiplier doesn't touch the piece's own part: a bullet at 6 with a multiplier of 0.5 and
  // a piece speed of 1 gives 4.
  const float speed = broken.bulletSpeed * ChildBulletSpeedMultiplier + piece.speed;
  BulletService::ShotBullet(bullet, broken.damage * ChildBulletDamageMultiplier,
                            broken.weapon->MakeFlight(speed, broken.transform.Angle() + piece.turn + turn));
  return bullet;
}

void SpreadRandomWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  cluster.Fields(f);
}

void SpreadRandomWeapon::Attack() {
  OnStartAttack.Raise(*this);
  for (const BulletCluster::Child& child : cluster.Draw()) {
    // The offset is added as it is, not turned with the weapon.
    Bullet& bullet = Fire(transform.Position() + child.offset, bulletSpeed + child.speed, Facing() + child.turn);
    bullet.canImpactObstacle = cluster.ChildBulletCanImpactObstacle;
  }
  OnEndAttack.Raise(*this);
}

void SplittingBulletWeapon::Fields(engine::FieldList& f) {
  SingleShotWeapon::Fields(f);
  pieces.Fields(f);
  f("TimeToSplit", TimeToSplit)("FxOnSplit", FxOnSplit);
  f("FxOnSplitOffset", FxOnSplitOffset)("FxOnSplitScale", FxOnSplitScale);
}

// It tells of an end twice: its skill may go on at once, and the split is over later.
void SplittingBulletWeapon::Attack() {
  OnEndAttack.Raise(*this);
  Run(SplitLater(Fire(transform.ToWorld(Offset), bulletSpeed, FiringAngle())));
}

// Takes a LifeRef because the bullet may be gone before TimeToSplit is over. Then nothing splits,
// but the end is still told.
engine::Routine SplittingBulletWeapon::SplitLater(engine::LifeRef<Bullet> parent) {
  co_await engine::Seconds(TimeToSplit);
  if (parent) Split(*parent);
  OnEndAttack.Raise(*this);
}

void SplittingBulletWeapon::Split(Bullet& parent) {
  const engine::Vec2 place = parent.transform.Position();
  if (FxOnSplit) Utils::Spawn(*FxOnSplit, place + FxOnSplitOffset).transform.SetLocalScale(FxOnSplitScale);
  // Send goes through BulletService and not through Fire, so OnShot is raised here for each piece.
  for (const BulletCluster::Child& piece : pieces.cluster.Draw()) OnShot.Raise(pieces.Send(parent, piece));
  // Last, since the effect and the pieces above are placed by the parent.
  Utils::Despawn(parent.object);
}

}  // namespace ZD
