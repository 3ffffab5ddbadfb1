/*
 * Throws up to four linked nodes that form a closed net around a place. Throw shows the alert,
 * fixes the place, waits and calls ShotToPos, which gets corners from Get4Peak and spawns, links
 * and launches the nodes. Peak turns grid steps into an offset from the net's middle.
 */
#include "game/enemy/weapons/shocks/shock_ship_new.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/lines/lighting_connect_closed_bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<ShockShipNew> registered;

constexpr int MIDDLE = 3;                   // the line of the grid that has the gap on both sides
constexpr float SHORTEST = 1, LONGEST = 4;  // what a throw's length counts as

void ShockShipNew::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("offsetX", offsetX)("offsetY", offsetY)("QuantityPeak", QuantityPeak)("OffsetPlayer", OffsetPlayer);
  f("OffSetToShot", OffSetToShot)("posShot", posShot)("powerUnit", powerUnit)("animationCurve", animationCurve);
  f.Required("aniAlert", aniAlert)("WaitAnimToShot", WaitAnimToShot)("WaitDelay", WaitDelay);
  f("fxWaterFollow", fxWaterFollow)("OnCompleteThrow", OnCompleteThrow);
}

void ShockShipNew::OnEnabled() {
  aniAlert->object.SetActive(false);
  if (fxWaterFollow && !wake) wake = Utils::Spawn(*fxWaterFollow, transform.Position(), 0, &object);
}

engine::Routine ShockShipNew::Throw() {
  if (!OwnerTarget()) co_return;
  aniAlert->object.SetActive(true);
  aniAlert->Play("Alert");
  const engine::Vec2 target = OwnerTarget()->transform.Position();
  // Fixed before the wait, so a target that moves during the alert can get away. From (0, 0) with
  // the target at (0, 4), an OffSetToShot of 1 gives (0, 8), and 0 gives the target's own place.
  const engine::Vec2 middle = target + (target - engine::Vec2(transform.Position())) * OffSetToShot;
  co_await engine::Seconds(WaitAnimToShot);
  ShotToPos(middle);
  PlayFx();
  co_await engine::Seconds(WaitDelay);
  aniAlert->object.SetActive(false);
}

engine::Vec2 ShockShipNew::Peak(int i, int j) const {
  const auto along = [&](int step) {
    // Steps beyond the middle line shift one way and the others the opposite way, which opens the
    // gap; with i or j on the line, neither coordinate shifts. With QuantityPeak 3, OffsetPlayer
    // 0.2 and offsetX 3, step 2 gives (2/3 - 1 - 0.2) * 3 = -1.6, and step 4 gives 1.6, or 1 when
    // j is 3.
    const float shift = i == MIDDLE || j == MIDDLE ? 1 : step > MIDDLE ? 2 : 0;
    return static_cast<float>(step) / static_cast<float>(std::max(QuantityPeak, 2)) - 1 + (shift - 1) * OffsetPlayer;
  };
  return {offsetX * along(i), offsetY * along(j)};
}

std::array<engine::Vec2, 4> ShockShipNew::Get4Peak() const {
  const auto first = [] { return engine::RandomInt(0, MIDDLE + 1); };
  const auto low = [] { return engine::RandomInt(0, MIDDLE); };
  const auto high = [this] { return engine::RandomInt(MIDDLE + 1, 2 * QuantityPeak + 1); };
  return {Peak(first(), first()), Peak(high(), low()), Peak(high(), high()), Peak(low(), high())};
}

void ShockShipNew::ShotToPos(engine::Vec2 targetToTakeNet) {
  const std::array<engine::Vec2, 4> peaks = Get4Peak();
  std::vector<LightingConnectClosedBullet*> nodes;
  for (size_t i = 0; i < std::min(peaks.size(), posShot.size()); ++i)
    nodes.push_back(
        &Utils::Spawn(*bulletTemplate, posShot[i]->transform.Position()).Need<LightingConnectClosedBullet>());
  // A loop of its own, since the last node links to the first and all have to exist by then.
  for (int i = 0; i < std::ssize(nodes); ++i) {
    LightingConnectClosedBullet& node = *nodes[i];
    node.SetOwner(Owner.Get());
    node.SetDPS(damage);
    node.SetNextPoint(nodes[(i + 1) % nodes.size()]->object);
    const engine::Vec2 place = targetToTakeNet + peaks[i];
    // A throw of 0.5 counts as 1 and one of 10 as 4, for its height as well as its time.
    const float length = std::clamp((place - engine::Vec2(node.transform.Position())).Length(), SHORTEST, LONGEST);
    // A length of 1.5 leaves 2.5 of the longest throw as the wait after landing. The launcher may
    // be gone by then: the event depends on gun, the node's effect doesn't.
    const auto land = [&node, i, wait = FlightTime(LONGEST - length, bulletSpeed),
                       gun = engine::LifeRef<ShockShipNew>(this)] {
      if (gun) gun->OnCompleteThrow.Raise();
      node.ExcuteEffect(wait, i);
    };
    JumpTo(node.transform, place, length * powerUnit, FlightTime(length, bulletSpeed))
        .Ease(animationCurve)
        .OnComplete({&node, land});
  }
}

}  // namespace ZD
