/*
 * Throws a mine to a random spot in a ring around the weapon. Shot picks the spot, spawns the mine
 * and starts two things that share one duration: a tween that carries the mine over, and the Swell
 * routine that grows and shrinks it. The mine's collider is off during the flight; Swell, not the
 * tween, sets it down and calls Arrive.
 */
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "game/enemy/bullets/explosives/explode_delay_bullet.h"
#include "game/enemy/weapons/throws/throw_weapon.h"

namespace ZD {

// Lobs a mine to some free place around itself.
class ThrowMinesSkill : public ThrowWeapon {
 public:
  void Shot() override {
    const engine::Vec2 posRoot = engine::Vec2(transform.Position()) + rootOffset;
    engine::Vec2 place = RandomPointOnCircleEdge(posRoot);
    // CheckPosition is true for a blocked place, so this draws again until one is free. After 20
    // redraws the last draw is kept even if blocked, so crowded surroundings can't hang the loop.
    for (int i = 0; i < REDRAWS && CheckPosition(place); ++i) place = RandomPointOnCircleEdge(posRoot);
    const float time = bulletSpeed > 0 ? (place - posRoot).Length() / bulletSpeed : 0;

    auto& mine = Spawn<ExplodeDelayBullet>(transform.Position());
    mine.Setup(*this, MaxDistance, posRoot);
    SetDown(mine, false);
    MarkLanding(mine, place, time);
    engine::JumpTo(mine.transform, place, jumpPower, time).Ease(jumpEase);
    // Both parts add up to the flight time: with a share of 0.4 and a flight of 1 s, it grows for
    // 0.4 s and shrinks for 0.6 s.
    mine.Run(Swell(mine, peakScale, time2MaxScale * time, (1 - time2MaxScale) * time));
  }

  void Fields(engine::FieldList& f) override {
    ThrowWeapon::Fields(f);
    f("LayersIgnor", LayersIgnor)("jumpPower", jumpPower)("peakScale", peakScale)("radiusMin", radiusMin);
    f("radiusMax", radiusMax)("rootOffset", rootOffset)("jumpEase", jumpEase)("time2MaxScale", time2MaxScale);
  }

 private:
  static constexpr int REDRAWS = 20;

  engine::Vec2 RandomPointOnCircleEdge(engine::Vec2 center) const {
    const engine::Vec2 direction = engine::Direction(engine::RandomFloat(0, 360));
    return center + direction * engine::RandomFloat(radiusMin, radiusMax);
  }
  bool CheckPosition(engine::Vec2 place) const { return engine::AtPoint(place, LayersIgnor) != nullptr; }

  static void SetDown(Bullet& mine, bool isDown) {
    mine.collider->SetEnabled(isDown);
    mine.object.GetInChildren<engine::SpriteRenderer>()->sorting.layer =
        engine::SortingLayer(isDown ? "Obstacle" : "TopObstacle");
  }
  static engine::Routine Swell(engine::Ref<Bullet> mine, float peak, float rising, float falling) {
    co_await engine::ScaleTo(mine->transform, peak, rising);
    co_await engine::ScaleTo(mine->transform, 1, falling);
    SetDown(*mine, true);
    mine->Arrive();
  }

  engine::LayerMask LayersIgnor;  // where it had better not land
  float jumpPower = 1, peakScale = 1.2f;
  float radiusMin = 1.5f, radiusMax = 3.5f;
  engine::Vec2 rootOffset;
  engine::Curve jumpEase;
  float time2MaxScale = 0.4f;  // the share of the flight in which it grows
};

static const engine::Registered<ThrowMinesSkill> registered;

}  // namespace ZD
