/*
 * Throws things in an arc that land near the target or on it. Both weapons pick a landing place
 * and hand it to Lob, which marks it and starts the jump; time and height come from a separate
 * distance, held between 1 and LONGEST_WAY. One weapon sends a single bullet that ends its way on
 * landing. The other throws up to two nodes, links them, and delays their effect so that both
 * begin at the same moment.
 */
#include "game/enemy/weapons/throws/parabol_shot_weapon.h"

#include <algorithm>
#include <cstdlib>

#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/bullets/lightning_connect_bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<ParabolShotWeapon> registered;
static const engine::Registered<NParabolShotWeapon> registeredPair;

using engine::RandomFloat;
using engine::Vec2;

void LobWeapon::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f("LayersIgnor", LayersIgnor)("animationCurve", animationCurve)("powerUnit", powerUnit);
  f("OffSetX", OffSetX)("OffSetY", OffSetY)("OffSetDistanceTarget", OffSetDistanceTarget);
}

// At speed 2 a way of 3 takes 1.5 seconds, and one of 10 takes 4 / 2 = 2.
float LobWeapon::FlightTime(float way) const { return std::clamp(way, 1.0f, LONGEST_WAY) / bulletSpeed; }

engine::Tween LobWeapon::Lob(engine::Component& thrown, Vec2 landing, float way) const {
  MarkLanding(thrown, landing, FlightTime(way));
  const float height = std::clamp(way, 1.0f, LONGEST_WAY) * powerUnit;
  return engine::JumpTo(thrown.transform, landing, height, FlightTime(way)).Ease(animationCurve);
}

Vec2 LobWeapon::FreeOrTarget(Vec2 place) const {
  return engine::AtPoint(place, LayersIgnor) ? TargetPosition() : place;
}

void ParabolShotWeapon::Attack() {
  if (!OwnerTarget()) return;
  OnStartAttack.Raise(*this);
  const Vec2 here = transform.Position(), beyond = BeyondTarget(OffSetDistanceTarget);
  const Vec2 landing = FreeOrTarget(beyond + Vec2{RandomFloat(-OffSetX, OffSetX), RandomFloat(-OffSetY, OffSetY)});
  Bullet& bullet = SpawnBullet(here, transform.Angle());
  // The distance leaves out the random miss, so that changes neither time nor height.
  Lob(bullet, landing, (beyond - here).Length()).OnComplete({&bullet, [&bullet] { bullet.EndWay(); }});
  OnShot.Raise(bullet);
}

void NParabolShotWeapon::Fields(engine::FieldList& f) {
  LobWeapon::Fields(f);
  f.Required("posShot", posShot)("LayersDealDamage", LayersDealDamage)("Floor", Floor)("CellSize", CellSize);
}

void NParabolShotWeapon::Attack() {
  if (!OwnerTarget()) return;
  const std::vector<Vec2> landings = DrawLandings();
  LightningConnectBullet& first = ThrowNode(posShot.at(0)->transform.Position(), landings[0]);
  // DrawLandings gives at least one place. A lone node gets neither a link nor the damage layers.
  if (landings.size() < 2) return;
  first.AddNoteNext(&ThrowNode(posShot.at(1)->transform.Position(), landings[1]).object);
  first.SetLayerDealDamage(LayersDealDamage);
}

// The lightning waits for the longest flight that there can be.
LightningConnectBullet& NParabolShotWeapon::ThrowNode(Vec2 start, Vec2 landing) {
  auto& node = Utils::Spawn(*bulletTemplate, start).Need<LightningConnectBullet>();
  node.SetOwner(Owner.Get());
  node.SetDPS(damage);
  const float way = (landing - start).Length();
  // At speed 2 a node with a way of 3 waits 2 - 1.5 = 0.5 seconds after landing. The wait is
  // worked out at the throw, and the weapon is checked at the landing, since it may be gone by
  // then.
  auto land = [&node, thrower = engine::LifeRef<NParabolShotWeapon>(this),
               wait = FlightTime(LONGEST_WAY) - FlightTime(way)] {
    if (thrower) thrower->OnCompleteThrow();
    node.ExcuteEffect(wait);
  };
  Lob(node, landing, way).OnComplete({&node, land});
  return node;
}

std::vector<Vec2> NParabolShotWeapon::DrawLandings() const {
  const int side = engine::RandomInt(0, 4);
  // The sides are numbered so that 3 - side is the opposite one: 0 goes with 3, and 1 with 2.
  const Vec2 first = FreeOrTarget(DrawOnSide(side)), second = DrawOnSide(3 - side);
  if (IsClear(first, second)) return {first, second};
  std::vector<Vec2> ring;
  for (int y = -Floor; y <= Floor; ++y)
    for (int x = -Floor; x <= Floor; ++x) {
      const Vec2 cell = first + Vec2{static_cast<float>(x), static_cast<float>(y)} * CellSize;
      // Only the outermost cells count: with Floor 2 these are 16 of the 25, each 2 * 0.7 = 1.4
      // away along x or y.
      if (std::max(std::abs(x), std::abs(y)) == Floor && IsClear(first, cell)) ring.push_back(cell);
    }
  if (ring.empty()) return {first};
  return {first, ring[engine::RandomInt(0, static_cast<int>(ring.size()))]};
}

// Left, above, below, right.
Vec2 NParabolShotWeapon::DrawOnSide(int side) const {
  // At least a third of the way out, which keeps the two apart: with an offset of 2 each lies 0.67
  // to 2 to its own side of the centre.
  const float out = RandomFloat(1.0f / 3, 1) * (side % 2 ? 1.0f : -1.0f), along = RandomFloat(-1, 1);
  const Vec2 share = side == 0 || side == 3 ? Vec2{out, along} : Vec2{along, out};
  return BeyondTarget(OffSetDistanceTarget) + Vec2{share.x * OffSetX, share.y * OffSetY};
}

bool NParabolShotWeapon::IsClear(Vec2 from, Vec2 to) const {
  return !engine::AtPoint(to, LayersIgnor) && !engine::CastLine(from, to, LayersIgnor);
}

}  // namespace ZD
