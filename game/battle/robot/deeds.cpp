/*
 * Records which enemies threatened the vehicle and from which side they came near, separately for
 * every life of a pooled object. Begin notes doer, time, side and visibility at the moment of the
 * deed, and the caller hands the result to CameNear or Threaten once it knows what came of it. The
 * three containers share the Doer key, which lets FallenByKind match the dead with those who were
 * felt.
 */
#include "game/battle/robot/deeds.h"

#include "engine/time/clock.h"
#include "game/battle/robot/robot_sight.h"
#include "game/core/utils/screen_edges.h"
#include "game/enemy/zones/danger_sign.h"
#include "game/units/messages.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

using engine::Vec2;

Deeds::Deeds(BaseTank& vehicle) : vehicle(vehicle) { Messages::UnitDie.Listen(this, &Deeds::OnUnitDie); }

static bool CanBeFelt(const GameUnit& unit) {
  using enum EEnemyType;
  return AsEnemy(&unit) && (unit.unitType == Human || unit.unitType == Ground || unit.unitType == Air);
}

// One who fell is himself until his pool sends him out again.
static Deeds::Doer DoerOf(const GameUnit& unit) {
  const engine::Life& life = *unit.GetLife();
  // With pooled at 2 while he lives, a return to the pool that makes it 3 and sets isFree still
  // gives 2.
  return {unit.object.Id(), life.pooled - life.isFree};
}

Deeds::Life& Deeds::Of(const GameUnit& unit) {
  const auto [life, isNew] = lives.try_emplace(DoerOf(unit));
  constexpr float FAR = 3;
  const Vec2 place = unit.HitCenter();
  // Filled in only at the first sight of this life, so met stays the place from which LookForBody
  // measures his way.
  if (isNew) life->second = {NameOf(unit), place, vehicle && (vehicle->transform.Position() - place).Length() > FAR};
  return life->second;
}

static ESide SideOf(Vec2 place, Vec2 vehicle) {
  const Vec2 way = place - vehicle;
  // A place at (-2, 1) from the vehicle is beside it, and (1, 2) is above. On an exact diagonal
  // the vertical side wins.
  if (std::abs(way.x) > std::abs(way.y)) return ESide::Beside;
  return way.y < 0 ? ESide::Behind : ESide::Above;
}

Deeds::Deed Deeds::Begin(const GameUnit& doer) const {
  // The empty Deed needs no check by callers: CameNear drops it for its default doer, and Threaten
  // because it is not in plain view.
  if (!vehicle || !AsEnemy(&doer) || doer.IsBoss() || doer.unitType == EEnemyType::Building) return {};
  const Vec2 place = doer.HitCenter();
  const bool isInView = Utils::IsPointInScreen(place);
  return {DoerOf(doer), static_cast<int>(engine::GameTime()),
          isInView ? SideOf(place, vehicle->transform.Position()) : ESide::Above, Utils::IsInPlainView(place)};
}

void Deeds::CameNear(const Deed& deed) {
  if (deed.doer == Doer()) return;
  constexpr size_t MOST = 3;
  // Each life adds at most three seconds to Sides. A further blow within a noted second changes
  // nothing, as emplace keeps the first side.
  if (auto& seconds = blows[deed.doer]; seconds.size() < MOST) seconds.emplace(deed.second, deed.side);
  Threaten(deed);
}

void Deeds::Threaten(const Deed& deed) {
  if (deed.isInPlainView) felt.insert(deed.doer);
}

// Who stood there all along while the vehicle drove up to him has not come near.
void Deeds::LookForBody(const GameUnit& foe) {
  constexpr float REACH = 1, LEAST_WAY = 0.5f;
  const Life& life = Of(foe);
  const bool hasCome = !life.metFarOff || (foe.HitCenter() - life.met).Length() > LEAST_WAY;
  if (hasCome && BodyOf(foe).DistanceTo(vehicle->transform.Position(), 0) < REACH) CameNear(Begin(foe));
}

void Deeds::LookForBodies(const std::vector<Threat>& inView) {
  if (!vehicle) return;
  for (const GameUnit* foe : FoesIn(Utils::ScreenBox()))
    if (CanBeFelt(*foe)) LookForBody(*foe);
  const Vec2 place = vehicle->transform.Position();
  for (const Threat& mark : inView) {
    // Touches are left to the look at bodies above. A mark threatens only while the vehicle stands
    // inside it, at distance 0.
    if (mark.isTouch || mark.DistanceTo(place, 0) > 0) continue;
    const auto* sign = mark.object->Get<DangerSign>();
    const engine::Object& owner = sign && sign->owner ? sign->owner->object : *mark.object;
    if (const auto* unit = owner.GetInParents<GameUnit>()) Threaten(Begin(*unit));
  }
}

void Deeds::OnUnitDie(GameUnit& unit) {
  if (!vehicle || !CanBeFelt(unit)) return;
  // A last look at his body, since he may have come near and died between two calls of
  // LookForBodies.
  LookForBody(unit);
  Of(unit).hasFallen = true;
}

std::map<std::string, Fallen> Deeds::FallenByKind() const {
  std::map<std::string, Fallen> kinds;
  for (const auto& [doer, life] : lives) {
    if (!life.hasFallen) continue;
    Fallen& kind = kinds[life.kind];
    ++kind.all;
    if (felt.contains(doer)) ++kind.felt;
  }
  return kinds;
}

std::array<float, 3> Deeds::Sides() const {
  std::array<float, 3> sides{};
  for (const auto& [doer, seconds] : blows)
    for (const auto& [second, side] : seconds) ++sides[static_cast<int>(side)];
  return sides;
}

}  // namespace ZD
