// Class Outing: an airship brings soldiers, lets them out one by one, and fetches them when their time is up.
#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/battle/pickups/rewards_in_game.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/editor_point_setup.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/allies/ally_soldier.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

using engine::Vec2;

// The carrier. Between it and their spots the soldiers are only figures that walk.
class SpawnerAllySoldier : public engine::Component {
 public:
  // An entry can turn empty while the soldiers are on duty, so the empty ones are taken out before
  // the pick-up.
  std::vector<engine::LifeRef<AllySoldier>> lstAlly;  // those who have reached their spots

  void InitData(int quantity, float damage, float interval) {
    quantitySoldier = quantity;
    dmgSoldier = damage;
    timeIntervalSpawner = interval;
  }

  // The last one is still on his way when it is done.
  engine::Routine Spawner() {
    // A walk lasts 0.4 s longer than the pause between two soldiers, so the walks overlap. With an
    // interval of 1 s they set out at 0, 1.1 and 2.2 s and walk 1.5 s each. Once no living vehicle
    // is left, nobody else is let out.
    for (int i = 0; i < quantitySoldier && Skills::LivingVehicle(); ++i) {
      Run(LetOut(Vec2(spawnerPos->transform.Position()) + engine::RandomInCircle(0.2f)));
      co_await engine::Seconds(timeIntervalSpawner + 0.1f);
    }
    co_await engine::NextFrame();
  }

  // Only a figure walks back; the caller removes the real soldier. The random time keeps figures
  // that start shortly after each other from all arriving in the same rhythm.
  void FakePickUp(Vec2 from) {
    Run(Walk(from, posStart->transform.Position(), engine::RandomFloat(TimeFake, TimeFake + 1), curvePickup, BOARDING));
  }
  bool IsAnybodyWalking() const { return walking > 0; }

  void Fields(engine::FieldList& f) override {
    f.Required("allySoldierPrefabs", allySoldierPrefabs).Required("allySoldierPrefabsWater", allySoldierPrefabsWater);
    f.Required("fakeAnim", fakeAnim).Required("fakeAnimWater", fakeAnimWater);
    f.Required("spawnerPos", spawnerPos).Required("posStart", posStart);
    f("curveMove", curveMove)("curvePickup", curvePickup)("TimeFake", TimeFake);
  }

 private:
  static constexpr float LEAVING = -1, BOARDING = 1.5f;  // the "Direction" of a figure

  // The figure's walk is awaited first, and only then does a real soldier appear on the same spot.
  // He joins the list last, with his target and damage already set.
  engine::Routine LetOut(Vec2 spot) {
    co_await Walk(posStart->transform.Position(), spot, timeIntervalSpawner + 0.5f, curveMove, LEAVING);
    AllySoldier& soldier =
        Utils::Spawn(*(PickupRange::IsOnWater() ? allySoldierPrefabsWater : allySoldierPrefabs), spot);
    // The walk took time, so the vehicle is looked up now and may be missing; the soldier then
    // gets no target from here.
    if (BaseTank* vehicle = Skills::Vehicle()) soldier.SetTarget(vehicle->object);
    soldier.InitData(dmgSoldier);
    lstAlly.emplace_back(soldier);
  }

  // Used both for leaving and for boarding. The count of walkers goes up before the wait and down
  // after it, and IsAnybodyWalking rests on that pair.
  engine::Routine Walk(Vec2 from, Vec2 to, float seconds, engine::Curve ease, float direction) {
    const engine::LifeRef<engine::Animator> figure =
        Utils::Spawn(*(PickupRange::IsOnWater() ? fakeAnimWater : fakeAnim), from, engine::AngleOf(to - from) - 90);
    figure->Trigger("Run");
    figure->Set("Direction", direction);
    ++walking;
    co_await engine::MoveTo(figure->transform, to, seconds).Ease(ease);
    --walking;
    // The figure may have gone during the walk. The count has already been lowered by then, so a
    // lost figure doesn't hold up those who wait for it.
    if (figure) Utils::Despawn(figure->object);
  }

  engine::Ref<AllySoldier> allySoldierPrefabs, allySoldierPrefabsWater;
  engine::Ref<engine::Animator> fakeAnim, fakeAnimWater;
  engine::Ref<engine::Object> posStart, spawnerPos;  // its door, and where they take up their duty
  engine::Curve curveMove, curvePickup;
  float TimeFake = 2.1f;  // the way back takes so long, or up to a second more
  int quantitySoldier = 0, walking = 0;
  float dmgSoldier = 0, timeIntervalSpawner = 0;
};

// The carrier's nose is on its left. It comes mirrored from the left, and returns from the right.
class CaptainSkillSupportGroup : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    Run(Outing());
  }

  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("spawner", spawner).Required("pathIn", pathIn).Required("pathOut", pathOut)("speedMove", speedMove);
    f("curveIn", curveIn)("curveOut", curveOut)("curvePickup", curvePickup);
  }

 protected:
  void Init() override {
    spawner->InitData(Count("QuantitySoldier"), Attack(), Number("TimeInterval"));
    timeExist = Number("TimeExist");
    // Mirrored, so that the nose points right for the flight in; PickUp turns it back.
    spawner->transform.SetLocalScale({-1, 1, 1});
  }

 private:
  // The steps follow strictly on each other, and the object lives until the last of them. If no
  // soldier is left after their time, the carrier doesn't come back.
  engine::Routine Outing() {
    co_await FlyAlong(*pathIn, curveIn);
    co_await spawner->Spawner();
    co_await FlyAlong(*pathOut, curveOut);
    // Spawner returns while the last figure is still on its way, so its walk has to end before the
    // list is looked at.
    co_await engine::Until([this] { return !spawner->IsAnybodyWalking(); });
    if (!spawner->lstAlly.empty()) co_await engine::Seconds(timeExist);
    // Soldiers who are gone leave empty references behind. They must go before front() is used as
    // the meeting point.
    std::erase_if(spawner->lstAlly, [](const auto& soldier) { return !soldier; });
    if (!spawner->lstAlly.empty()) co_await PickUp(spawner->lstAlly.front()->transform.Position());
    object.Destroy();
  }

  engine::Routine PickUp(Vec2 meeting) {
    transform.SetPosition({transform.Position().x, meeting.y});
    // Twenty units left of the meeting point: for a meeting at x = 3 it is x = -17. The height is
    // taken now, because the flight to the meeting changes it.
    const Vec2 away{meeting.x - 20, spawner->transform.Position().y};
    spawner->transform.SetLocalScale({1, 1, 1});
    co_await Gather(meeting);
    co_await FlyTo(meeting, speedMove);
    for (const auto& soldier : spawner->lstAlly) {
      // The figure needs the soldier's position, so it starts before he is despawned.
      spawner->FakePickUp(soldier->transform.Position());
      soldier->Despawn();
      co_await engine::Seconds(0.3);
    }
    // The loop pauses only 0.3 s after each soldier, far less than a walk takes by default, so the
    // carrier must wait here for the last ones.
    co_await engine::Until([this] { return !spawner->IsAnybodyWalking(); });
    co_await FlyTo(away, speedMove / 2);
  }

  // Around the first of them.
  engine::Routine Gather(Vec2 meeting) {
    engine::Tween last;
    // The first soldier stands still, as he marks the meeting point; the others march to random
    // spots within half a unit of it. Only the march started last is awaited.
    for (size_t i = 0; i < spawner->lstAlly.size(); ++i) {
      AllySoldier& soldier = *spawner->lstAlly[i];
      soldier.StopAll();
      if (i > 0) last = soldier.MarchTo(meeting + engine::RandomInCircle(0.5f), 2);
    }
    co_await last;
  }

  // The speed is fixed, not the duration, so a longer path takes longer.
  engine::Tween FlyAlong(const EditorPointSetup& path, const engine::Curve& ease) {
    return engine::MoveAlong(spawner->transform, path.GetPath(), engine::EPath::Straight, engine::AtSpeed(speedMove))
        .Ease(ease);
  }
  engine::Tween FlyTo(Vec2 place, float speed) {
    return engine::MoveTo(spawner->transform, place, engine::AtSpeed(speed)).Ease(curvePickup);
  }

  engine::Ref<SpawnerAllySoldier> spawner;
  engine::Ref<EditorPointSetup> pathIn, pathOut;
  float speedMove = 5;
  engine::Curve curveIn, curveOut, curvePickup;
  float timeExist = 0;  // from when the carrier is gone
};

static const engine::Registered<SpawnerAllySoldier> registeredCarrier;
static const engine::Registered<CaptainSkillSupportGroup> registered;

}  // namespace ZD
