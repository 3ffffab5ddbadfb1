// Registered Post: a volley of rockets leaves backwards, swings round, and then each finds an enemy on the screen.
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/seeking_bullet.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/screen_edges.h"
#include "game/units/game_unit.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

// The rocket flies in two phases, told apart by hunt.isOn. Until the delay is over it steers for a
// point ahead with its collider off; then it gets its collider, a target and a new speed.
class BulletSkillChase : public SeekingBullet {
 public:
  // Until it locks on it makes for some point ahead.
  void SetBullet(float speedToUnit) {
    const engine::Box view = Utils::ScreenBox();
    speedToTarget = speedToUnit;
    // Any x of the view will do, but y runs from the rocket's own height to the top edge, so the
    // point isn't below it.
    SetTargetPosition(
        {engine::RandomFloat(view.min.x, view.max.x), engine::RandomFloat(transform.Position().y, view.max.y)});
  }

  void Init(float damage, float speed) override {
    SeekingBullet::Init(damage, speed);
    EnableCollider(false);
    // SetBullet has been called by now; the speed it stored lies outside hunt and survives this
    // reset.
    hunt = {};
    Run(IEWaitForTimeDelay());
  }

  void OnFrame() override {
    if (!hunt.isOn) return MoveToTarget(minTurnSpeed);
    // It looks again only when a unit it had is lost. If none was found, it keeps to its random
    // point and doesn't search each frame.
    if (hunt.hasFound && !(hunt.cachedUnit && hunt.cachedUnit->IsAlive())) LoadTargetPosition();
    // Set anew each frame, so the rocket follows a moving unit. The icon's place is preferred
    // where there is one.
    if (const GameUnit* unit = hunt.cachedUnit.Get())
      SetTargetPosition((unit->Icon ? unit->Icon->transform : unit->transform).Position());
    MoveToTarget(maxTurnSpeed);
    EndIfThere();
  }

  void Fields(engine::FieldList& f) override {
    SeekingBullet::Fields(f);
    f("minTurnSpeed", minTurnSpeed)("maxTurnSpeed", maxTurnSpeed)("timeWaitActiveTarget", timeWaitActiveTarget);
    f("timeDelayValue", timeDelayValue)("curveChangeValue", curveChangeValue);
  }

 private:
  engine::Routine IEWaitForTimeDelay() {
    co_await engine::Seconds(timeWaitActiveTarget);
    hunt.isOn = true;
    EnableCollider(true);
    LoadTargetPosition();
    // The speed glides from its present value to speedToTarget over timeDelayValue seconds, while
    // OnFrame goes on steering.
    engine::Vary(this, MoveSpeed(), speedToTarget, timeDelayValue, [this](float speed) {
      SetSpeed(speed);
    }).Ease(curveChangeValue);
  }

  void LoadTargetPosition() {
    // The search centres on StartPosition() and not on where the rocket is now, also when it looks
    // for a replacement.
    hunt.cachedUnit = Skills::RandomFoeAround(StartPosition());
    // Kept apart from the reference, which by itself couldn't tell a lost unit from none found.
    hunt.hasFound = static_cast<bool>(hunt.cachedUnit);
    if (!hunt.hasFound) SetTargetPosition(Skills::RandomPointInView());
  }

  float minTurnSpeed = 2, maxTurnSpeed = 2;  // before and after it locks on
  float timeWaitActiveTarget = 0;
  float speedToTarget = 0, timeDelayValue = 0;  // its speed from then on, and the seconds to reach that
  engine::Curve curveChangeValue;
  struct Hunt {
    bool isOn = false, hasFound = false;
    engine::LifeRef<GameUnit> cachedUnit;
  };
  Hunt hunt;
};

class SkillChase : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    Run(IEShootBullet());
  }

  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f("angleBetweenBullet", angleBetweenBullet).Required("bulletSkillChase", bulletSkillChase);
  }

 protected:
  void Init() override {
    bulletSpeed = Number("BulletSpeed");
    numRocket = Count("NumRocket");
    speedBulletTarget = Number("BulletSpeedTarget");
    damage = Attack();
  }

 private:
  // One a frame. The second half goes on widening the fan where the first has stopped, on the other side.
  engine::Routine IEShootBullet() {
    constexpr float DOWN_RIGHT = -135, DOWN_LEFT = -225;
    for (int i = 0; i < numRocket; ++i) {
      // The whole-number division gives an odd rocket to the second half: of 7, three go one way
      // and four the other. With 10 degrees between rockets the two middles are -140 and -230.
      const float middle = (i < numRocket / 2 ? DOWN_RIGHT : DOWN_LEFT) - angleBetweenBullet / 2;
      GetBaseBullet(BaseWeapon::Fan{middle, angleBetweenBullet}.AngleOf(i));
      co_await engine::NextFrame();
    }
    // Reached only after the last rocket, as the routine needs this object while it spawns them.
    object.DestroyAfter(0.5f);
  }

  void GetBaseBullet(float angle) {
    BulletSkillChase& rocket = Utils::Spawn(*bulletSkillChase, transform.Position(), angle);
    // This comes before Init, which starts the routine that will use the speed stored here.
    rocket.SetBullet(speedBulletTarget);
    rocket.Init(damage, bulletSpeed);
  }

  float angleBetweenBullet = 0;
  engine::Ref<BulletSkillChase> bulletSkillChase;
  float bulletSpeed = 0, speedBulletTarget = 0, damage = 0;
  int numRocket = 0;
};

static const engine::Registered<BulletSkillChase> registeredRocket;
static const engine::Registered<SkillChase> registered;

}  // namespace ZD
