// A boss on an open field, and all that tests do to one. Every template of Bosses/ goes through it by itself
// (bosses_test.cpp); a boss's own test needs it only for that boss's own rules.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <utility>

#include "engine/physics/collider.h"
#include "engine/render/camera.h"
#include "engine/render/particles.h"
#include "game/bosses/boss_frame.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/test_leftovers.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/test_field.h"

namespace ZD {

struct TestBoss : TestField {
  static constexpr float FULL = 1'000'000;  // the vehicle's hit points
  static constexpr float PATIENCE = 90;     // seconds for anything to happen
  enum class EOrder { First, Last, Any };   // which of the parts that can be hit

  engine::Ref<BossFrame> boss;
  const engine::LifeRef<GameUnit> target = vehicle;  // a test may destroy it
  std::vector<engine::Ref<BossFrame>> offspring;
  int deaths = 0;
  float damageTaken = 0;

  TestBoss() : TestField(FULL) {
    world.Create("Camera", nullptr, {0, 2}).Add<engine::Camera>().SetSize(6.4f);
    vehicle.OnTakeDamage.Add(&vehicle, [this](float damage, GameUnit&) { damageTaken += damage; });
  }

  // It sleeps until GoActive, unless its template says otherwise.
  template <class Kind = BossFrame>
  Kind& Make(std::string_view path) {
    boss = world.Copy(*world.Template(path), {0, 4.5f}, world.Template(path)->transform.Angle()).Need<BossFrame>();
    boss->OnUnitDie.Add(&vehicle, [this](GameUnit&) { ++deaths; });
    offspring = boss->offspring;
    Wait(1);
    return dynamic_cast<Kind&>(*boss);
  }
  void Wait(float seconds) { world.Frames(static_cast<int>(seconds * 60)); }
  float Hurt() const { return target ? damageTaken : FULL; }  // so many hit points don't show fractions of a hit

  // Asks for an attack, its own choice below 0, and counts the answers.
  std::shared_ptr<int> Ask(int attack = -1) {
    auto answers = std::make_shared<int>(0);
    boss->Attack([answers] { ++*answers; }, attack);
    return answers;
  }
  // The same to its end, which must come, with one answer. Says how many seconds it took. What the boss has set
  // down is destroyed after a while, for the attack may last as long as that stands.
  float Perform(int attack = -1) {
    int frames = -1, threats = Threats();
    broughtForth = false;
    const engine::Vec3 from = boss->transform.Position();
    const float hurt = Hurt();
    const auto answers = Ask(attack);
    const auto isOver = [&] {
      if (++frames % 6 == 0) {
        const int before = std::exchange(threats, Threats());
        const bool hasCome = boss && (boss->transform.Position() - from).Length() > 1;
        broughtForth = broughtForth || threats > before || hasCome || Hurt() > hurt;
      }
      return *answers > 0;
    };
    if (!RunUntil(world, PATIENCE / 3, isOver)) {
      for (BossPart* part : SetDown()) part->TakeDamage(part->HP());
      EXPECT_TRUE(RunUntil(world, PATIENCE, isOver)) << "attack " << attack << " ends";
    }
    world.Frames(2);
    EXPECT_EQ(*answers, 1) << "attack " << attack;
    return static_cast<float>(frames) / 60;
  }

  // Shots, flames, hazards and soldiers in the world.
  int Threats() const {
    const std::vector<engine::ParticleSystem*> emitters = world.FindAll<engine::ParticleSystem>();
    const auto flames = std::ranges::count_if(
        emitters, [](const engine::ParticleSystem* emitter) { return emitter->loop && emitter->IsPlaying(); });
    return static_cast<int>(world.FindAll<Bullet>().size() + world.FindAll<HazardZone>().size() +
                            world.FindAll<BossKillZone>().size() + world.FindAll<Enemy>().size() + flames);
  }
  bool broughtForth = false;  // the last attack brought some, or the boss itself came or struck

  static bool CanBeHit(const BossPart& part) { return part.IsAlive() && part.Collider && part.Collider->IsRunning(); }
  bool CanBeHit(int group) const { return CanBeHit(*boss->Attackers.at(group).Parts.at(0)); }
  std::vector<BossPart*> Hittable() const {
    std::vector<BossPart*> parts;
    for (const BossAttacker& group : boss->Attackers)
      for (const auto& part : group.Parts)
        if (part && CanBeHit(*part)) parts.push_back(part.Get());
    for (BossPart* part : SetDown()) parts.push_back(part);
    return parts;
  }
  // Its parts that stand by themselves and belong to no group, if they can be hit.
  std::vector<BossPart*> SetDown() const {
    std::vector<BossPart*> parts = world.FindAll<BossPart>();
    std::erase_if(parts, [this](BossPart* part) {
      const auto holds = [part](const BossAttacker& group) {
        return std::ranges::count(group.Parts, part, &engine::Ref<BossPart>::Get) > 0;
      };
      return !CanBeHit(*part) || part->Owner.Get() != boss.Get() || std::ranges::any_of(boss->Attackers, holds);
    });
    return parts;
  }
  void Fell(int group) {
    for (const auto& part : boss->Attackers.at(group).Parts) part->TakeDamage(part->HP());
  }
  bool HasFallen() const { return deaths > 0 || !boss || boss->HasFallen(); }

  // The same with the enemies that a boss without groups consists of.
  std::vector<GameUnit*> Targets() const {
    const std::vector<BossPart*> parts = Hittable();
    std::vector<GameUnit*> targets(parts.begin(), parts.end());
    if (!boss->Attackers.empty()) return targets;
    for (Enemy* enemy : world.FindAll<Enemy>())
      if (enemy->object.GetInParents<BossFrame>() && !enemy->Get<Boss>()) targets.push_back(enemy);
    return targets;
  }

  // Takes a third of a part's hit points, once one can be hit. A boss that sleeps is made to attack meanwhile.
  bool Strike(EOrder order, bool sleeps = false) {
    int frames = 0;
    const bool found = RunUntil(world, PATIENCE, [&] {
      if (HasFallen() || !Targets().empty()) return true;
      // A boss may stay shut while those whom it let out live.
      if (++frames >= 60 * 60 && frames % 60 == 0) FellBroughtForth();
      if (boss->Attackers.empty()) boss->GoActive();  // nothing of it shows before
      if (sleeps && !boss->IsAttacking) Ask();
      return false;
    });
    if (!found || HasFallen()) return found;
    const std::vector<GameUnit*> parts = Targets();
    GameUnit& part = *(order == EOrder::First  ? parts.front()
                       : order == EOrder::Last ? parts.back()
                                               : Utils::Random(parts));
    part.TakeDamage(part.HP() * 0.34f);
    return true;
  }
  // Wakes it and strikes until it falls, in the middle of whatever it does.
  void Defeat(EOrder order) {
    boss->GoActive();
    for (int strikes = 0; !HasFallen(); ++strikes) {
      ASSERT_LT(strikes, 500) << "it mends itself faster than it is hit";
      Wait(engine::RandomFloat(0.1f, 1.2f));
      ASSERT_TRUE(Strike(order)) << "there is always something to shoot at";
    }
  }

  void FellBroughtForth() {
    const std::vector<Enemy*> found = world.FindAll<Enemy>();
    for (const auto& enemy : std::vector<engine::LifeRef<Enemy>>(found.begin(), found.end()))
      if (enemy && enemy->IsAlive() && !enemy->Get<Boss>()) enemy->TakeDamage(enemy->HP());
  }
  // It tells of its death once. When those it has brought forth have fallen too, nothing of it stays or hurts.
  void ExpectCleanEnd() {
    // Some live on in those whom they let out.
    for (int stage = 0; stage < 3 && !RunUntil(world, 10, [this] { return deaths > 0; }); ++stage) FellBroughtForth();
    EXPECT_GT(deaths, 0) << "it dies";
    for (int second = 0; second < 40 && (second < 2 || !LeftBehind(world).empty()); ++second) {
      FellBroughtForth();
      for (const auto& child : offspring)
        if (child && !child->HasFallen()) child->Attackers[0].Parts[0]->TakeDamage(FULL);
      Wait(1);
    }
    vehicle.transform.SetPosition({0, -3});
    const float hurt = Hurt();
    Wait(5);
    EXPECT_EQ(LeftBehind(world), "");
    EXPECT_EQ(Hurt(), hurt) << "nothing of it fights on";
    EXPECT_EQ(deaths, 1);
  }
};

}  // namespace ZD
