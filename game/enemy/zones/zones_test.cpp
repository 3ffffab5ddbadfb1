/*
 * Tests burning ground, kill zones, touches and marks in a world with a vehicle of 1000 hit
 * points. Cases lay copies of templates, run the world by frames, and check the hurt, the events
 * or the objects left. The expected numbers fit sixty frames to a second.
 */
#include <gtest/gtest.h>

#include "game/core/pool/spawn.h"
#include "game/enemy/test_leftovers.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/enemy/zones/enemy_hit_player.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/enemy/zones/mark.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct Zones : testing::Test, TestField {
  Zones() : TestField(1000) {}
  template <class Kind>
  Kind& Lay(const char* path, engine::Vec2 place = {}) {
    return world.Copy(*world.Template(path), place).Need<Kind>();
  }
  // Refills the vehicle after reading, so each call tells only the hurt since the one before, and
  // one case doesn't spoil the next.
  float TakeHurt() {
    const float hurt = 1000 - vehicle.CurrentHp();
    vehicle.SetCurrentHp(1000);
    return hurt;
  }
  // Looks at root objects only and matches any part of the name, so children aren't counted.
  int Count(std::string_view part) const {
    return static_cast<int>(std::ranges::count_if(
        world.Roots(), [&](const engine::Object* root) { return root->Name().find(part) != std::string::npos; }));
  }
};

TEST_F(Zones, BurningGroundTicksThreeTimesAndGoes) {
  for (const char* path : {"Zones/Fire", "Zones/BossFire", "Zones/Shock", "Zones/Flames"}) {
    SCOPED_TRACE(path);
    auto& zone = Lay<HazardZone>(path);
    zone.SetDamage(10);
    zone.Interval = 1;
    world.Frames(1);
    EXPECT_EQ(TakeHurt(), 10) << "at once";
    world.Frames(60);
    // The sum lets one check serve zones that show flames and zones that show bolts.
    EXPECT_GE(Count("Flame") + Count("Bolt"), 4);
    world.Frames(60 * 8);
    // Ten came at once, so two more ticks of 10 make the three. Eight seconds leave time for the
    // zone to go as well.
    EXPECT_EQ(TakeHurt(), 20);
    EXPECT_EQ(LeftBehind(world), "");
  }
}

TEST_F(Zones, FireSpreadsRingByRingAndLeavesItsMarksLast) {
  auto& zone = Lay<AOEEffect>("Zones/Fire", {3, 0});
  zone.Radius = 3;
  zone.Interval = 0.01f;
  zone.PlayerDamageRatio = 0.2f;
  world.Frames(1);
  EXPECT_EQ(TakeHurt(), 1) << "its first tick has the whole radius";
  world.Frames(6);
  EXPECT_EQ(TakeHurt(), 0) << "it hasn't spread that far";
  world.Frames(60);
  EXPECT_GT(TakeHurt(), 0);
  EXPECT_EQ(Count("Ash"), 0);
  // Counted while the zone still burns, because each flame should leave one ash. The second
  // Despawn must not add more.
  const int flames = Count("Flame");
  zone.Despawn();
  zone.Despawn();
  world.Frames(60);
  EXPECT_EQ(Count("Ash"), flames);
}

TEST_F(Zones, KillZonesHurtOnEntryOrWhoStays) {
  struct Case {
    const char *name, *path, *tag;
    bool stays;
    float hurt;
  };
  // Each case has 150 frames inside, or 2.5 seconds, which hold two intervals of 1 second. A hit
  // of 10 on entry and two for staying make 30; the zone that skips the entry comes to 20.
  const Case cases[] = {
      {"on entry and twice more", "Zones/KillZone", "Player", true, 30},
      {"on entry only", "Zones/KillZone", "Player", false, 10},
      {"only the player", "Zones/KillZone", "Untagged", true, 0},
      {"not on entry", "Zones/StayZone", "Player", true, 20},
      {"never", "Zones/StayZone", "Player", false, 0},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    vehicle.object.SetTag(c.tag);
    auto& zone = Lay<BossKillZone>(c.path);
    zone.EnableTriggerStay = c.stays;
    zone.HitInterval = 1;
    world.Frames(150);
    // The zone is moved away and time runs on, so a hit after leaving would show in the sum.
    zone.transform.SetPosition({9, 0});
    world.Frames(150);
    EXPECT_EQ(TakeHurt(), c.hurt);
  }
}

TEST_F(Zones, ABodyTellsOfItsTouches) {
  auto& body = Lay<EnemyHitPlayer>("Zones/Touch");
  std::string told;
  body.OnHitEvent.Add(&body, [&](Enemy*, engine::Collider&) { told += "hit "; });
  body.OnStayEvent.Add(&body, [&](Enemy*, engine::Collider&) { told += "stay "; });
  body.OnExitEvent.Add(&body, [&](Enemy*, engine::Collider&) { told += "exit"; });
  // Stays are told at intervals and not in each frame: these 150 frames bring just two.
  world.Frames(150);
  body.transform.SetPosition({9, 0});
  world.Frames(150);
  EXPECT_EQ(told, "hit stay stay exit");
}

// The mark is a local of the routine, so ending the routine destroys it.
engine::Routine Warn(engine::Ref<engine::Object> original) {
  const Mark mark(original, {}, 2, 3);
  co_await engine::Seconds(3);
}

TEST_F(Zones, MarksGoWithTheirRoutine) {
  for (const char* path : {"Marks/Circle", "Marks/Timed", "Marks/Cross", "Marks/Line", "Marks/Box", "Marks/Shadow"}) {
    vehicle.Run(Warn(world.Template(path)));
    // Thirty frames are far short of the three seconds, so the mark goes because StopRoutines ends
    // its routine, not because the wait ran out.
    world.Frames(30);
    EXPECT_NE(LeftBehind(world), "") << path;
    vehicle.StopRoutines();
    EXPECT_EQ(LeftBehind(world), "") << path;
  }
}

}  // namespace
}  // namespace ZD
