// Air Mail and Crop Dusting: the captain's plane crosses the screen. The bombers that come with it stay behind, hover,
// and bomb the ground around them.
#include <optional>

#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/battle/props/timers.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/editor_point_setup.h"
#include "game/captains/skills/poisonous_sea.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"

namespace ZD {

using engine::Vec2;

struct BombingOrders {
  float timeBetweenBombMin = 0.5f, timeBetweenBombMax = 0.5f;
  float speedBomb = 3;  // of the fall; some are up to 2 faster
  float damage = 100, timeExits = 15, rangeRandom = 15;
  struct Poison {
    float damagePoison = 0, timePoison = 0;
  };
  std::optional<Poison> poison;  // each bomb leaves a cloud
};

class PlaneBomberMoveDropBomb : public engine::Component {
 public:
  void AttackPlane(const BombingOrders& given) {
    orders = given;
    object.SetParent(nullptr);
    Run(IEWaitForEnd(Run(DropBomb())));
  }

  void Fields(engine::FieldList& f) override {
    f.Required("bombBullet", bombBullet).Required("bombShadow", bombShadow);
    f("offsetBomb", offsetBomb)("curveEase", curveEase)("fxSmoke", fxSmoke)("timeIntervalPoison", timeIntervalPoison);
    explosion.ListIn(f);
  }

 private:
  engine::Routine DropBomb() {
    for (;;) {
      Run(ShotBullet(Vec2(transform.Position()) + engine::RandomInCircle(orders.rangeRandom)));
      co_await engine::Seconds(engine::RandomFloat(orders.timeBetweenBombMin, orders.timeBetweenBombMax));
    }
  }

  // While its last bombs fall it flies off.
  engine::Routine IEWaitForEnd(engine::RoutineHandle bombing) {
    constexpr float FAR_AWAY = 30;
    co_await engine::Seconds(orders.timeExits);
    bombing.Stop();
    co_await engine::MoveYTo(transform, transform.Position().y + FAR_AWAY, orders.timeExits / 2)
        .Ease(engine::EEase::InQuad);
    object.Destroy();
  }

  engine::Routine ShotBullet(Vec2 point) {
    const engine::LifeRef<engine::Object> bomb = Utils::Spawn(*bombBullet, point + Vec2(0, offsetBomb));
    const engine::LifeRef<engine::Object> shadow = Utils::Spawn(*bombShadow, point + Vec2(0, -0.2f));
    const float seconds = offsetBomb / engine::RandomFloat(orders.speedBomb, orders.speedBomb + 2);
    if (auto* safety = bomb->Get<SkillCheckExistTime>()) safety->SetupTime(seconds);
    co_await engine::MoveTo(bomb->transform, point, seconds).Ease(curveEase);
    if (bomb) TakeDmg(point);
    Utils::Despawn(bomb.Get());
    Utils::Despawn(shadow.Get());
  }

  void TakeDmg(Vec2 point) {
    if (const auto& poison = orders.poison; poison && fxSmoke)
      Utils::Spawn(*fxSmoke, point)
          .Setup({poison->damagePoison, timeIntervalPoison, poison->timePoison, poison->timePoison});
    explosion.Burst(point, orders.damage);
  }

  engine::Ref<engine::Object> bombBullet, bombShadow;
  float offsetBomb = 2;  // so far it falls
  engine::Curve curveEase;
  Skills::Explosion explosion{.radiusTakeDmg = 3};
  engine::Ref<PoisonousDetect> fxSmoke;
  float timeIntervalPoison = 1;
  BombingOrders orders;
};

// The planes of either skill.
struct Formation {
  engine::Ref<engine::Object> planeCap;
  engine::Ref<EditorPointSetup> getPath;
  std::vector<engine::Ref<PlaneBomberMoveDropBomb>> lstPlane;
  float timeDelay = 3;  // until the bombers break away
  BombingOrders orders;

  engine::Tween Fly(engine::Pace pace) const {
    return engine::MoveAlong(planeCap->transform, getPath->GetPath(), engine::EPath::CatmullRom, pace)
        .Ease(engine::EEase::Linear);
  }
  engine::Routine Attack() const {
    co_await engine::Seconds(timeDelay);
    for (const auto& bomber : lstPlane) bomber->AttackPlane(orders);
  }
  void ListIn(engine::FieldList& f) {
    f.Required("planeCap", planeCap).Required("getPath", getPath).Required("lstPlane", lstPlane);
  }
};

// Bombers that haven't broken away when the plane arrives go with it.
class CaptainSkillBomberPlane : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    Run(formation.Attack());
    formation.Fly(engine::AtSpeed(speedPlane)).OnComplete({this, [this] { object.Destroy(); }});
  }

  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    formation.ListIn(f);
  }

 protected:
  void Init() override {
    speedPlane = Number("SpeedPlane");
    formation.timeDelay = Number("TimeDelay");
    formation.orders = {.timeBetweenBombMin = Number("TimeInvervalMin"),
                        .timeBetweenBombMax = Number("TimeInvervalMax"),
                        .speedBomb = Number("SpeedBomb"),
                        .damage = Attack(),
                        .timeExits = Number("TimeExist"),
                        .rangeRandom = Number("RangeDrop")};
  }

 private:
  Formation formation;
  float speedPlane = 3;
};

// The planes of Crop Dusting. Their bombers break away on time, however short the flight.
class CaptainSkillBomberPlaneNew : public engine::Component {
 public:
  void Init(float damagePoison, float damageBombPlane, float seconds, float timePoison) {
    formation.orders.damage = damageBombPlane;
    formation.orders.poison = {damagePoison, timePoison};
    timePlane = seconds;
  }

  engine::Routine Excute() {
    const engine::Tween flight = formation.Fly(timePlane);
    co_await formation.Attack();
    co_await flight;
  }

  void Fields(engine::FieldList& f) override {
    formation.ListIn(f);
    BombingOrders& orders = formation.orders;
    f("timeBetweenBombMin", orders.timeBetweenBombMin)("timeBetweenBombMax", orders.timeBetweenBombMax);
    f("speedBomb", orders.speedBomb)("timeExits", orders.timeExits)("rangeRandom", orders.rangeRandom);
    f("timeDelay", formation.timeDelay);
  }

 private:
  Formation formation;
  float timePlane = 3;
};

class CaptainSkillPosionAirplane : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    Run(Pass());
  }

  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("plane", plane);
  }

 protected:
  void Init() override {
    plane->Init(SecondAttack(), FirstAttack(), Number("TimePlane"), static_cast<float>(Count("TimePoison")));
  }

 private:
  engine::Routine Pass() {
    co_await plane->Excute();
    object.Destroy();
  }

  engine::Ref<CaptainSkillBomberPlaneNew> plane;
};

static const engine::Registered<PlaneBomberMoveDropBomb> registeredBomber;
static const engine::Registered<CaptainSkillBomberPlane> registeredMail;
static const engine::Registered<CaptainSkillBomberPlaneNew> registeredDusters;
static const engine::Registered<CaptainSkillPosionAirplane> registeredDusting;

}  // namespace ZD
