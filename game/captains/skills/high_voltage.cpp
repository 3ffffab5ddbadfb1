// Live Wire: the vehicle lays electric fields, which hurt and slow whoever is in them.
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/particles.h"
#include "engine/time/tween.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/units/enemy.h"
#include "game/units/strikes/fx_skeleton_show.h"
#include "game/units/strikes/slowdown.h"
#include "game/units/target_choice.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/summon.h"

namespace ZD {

// One field, made for a radius of 1. Its burnt-out pin stays on the map.
class BulletSkillVoltageElectric : public engine::Component {
 public:
  // Each field keeps its own copy, so a field already laid is not touched by later changes in the
  // skill.
  struct Current {
    float radiusTakeDmg = 5, timeExits = 0, damage = 0, timeInterval = 0, timeDelayElectric = 0, percentSlow = 0;
    engine::LayerMask layer;
  };

  void InitInfo(const Current& given) {
    current = given;
    // The scale equals the radius, so the collider that slows grows along with the circle that
    // Attack searches for units to hurt.
    transform.SetScale(current.radiusTakeDmg);
    Run(Live());
  }

  void OnEnter(engine::Collider& other) override {
    Enemy* enemy = MovingEnemy(other);
    // An enemy that is already slow is neither slowed further nor listed here. Only the field that
    // slowed it may give its speed back.
    if (!enemy || InstallSlowSpeedEnemy::Of(*enemy).IsSlow()) return;
    InstallSlowSpeedEnemy::Of(*enemy).InstallSlow(current.percentSlow);
    slowed.emplace_back(*enemy);
  }

  void OnExit(engine::Collider& other) override {
    Enemy* enemy = MovingEnemy(other);
    // Erasing tells whether this field had slowed the enemy; the speed is reset only if an entry
    // was really removed.
    if (enemy && std::erase_if(slowed, [&](const auto& one) { return one.Get() == enemy; }))
      InstallSlowSpeedEnemy::Of(*enemy).ResetSpeed();
  }

  void Fields(engine::FieldList& f) override {
    f.Required("FxElectric", FxElectric).Required("Collider", Collider)("skeletonElectric", skeletonElectric);
    f.Required("iconPin", iconPin).Required("iconPinEnd", iconPinEnd);
    f("waitEnd", waitEnd)("fxElectricFaded", fxElectricFaded)("fxExplode", fxExplode)("offsetFx", offsetFx);
  }

 private:
  // Gives null for whatever is no enemy and for an enemy without a Mover, as there is no movement
  // to slow.
  static Enemy* MovingEnemy(const engine::Collider& collider) {
    Enemy* enemy = AsEnemy(GameUnit::Of(collider));
    return enemy && enemy->Mover ? enemy : nullptr;
  }

  // With a delay of 1, a timeExits of 3 and a waitEnd of 0.5, the current comes on at 1 second,
  // the hits stop at 4, the glow has shrunk by 4.5 and the blast shows at 4.55.
  engine::Routine Live() {
    FxElectric->SetActive(false);
    // Off until the delay is over, so that nobody is slowed by a field which does not yet burn.
    Collider->SetEnabled(false);
    co_await engine::Seconds(current.timeDelayElectric);
    FxElectric->SetActive(true);
    Collider->SetEnabled(true);
    engine::RoutineHandle attack = Run(Attack());
    co_await engine::Seconds(current.timeExits);
    // Attack never returns by itself, so it has to be stopped before the burning out begins.
    attack.Stop();
    co_await BurnOut();
  }

  // The first hit falls as soon as the current is on. With a timeInterval of 0.75 and a timeExits
  // of 2, hits come at 0, 0.75 and 1.5 seconds. Who is hurt comes from a fresh search each time,
  // not from the list of the slowed.
  engine::Routine Attack() {
    for (;;) {
      for (engine::Collider* near : engine::InCircle(transform.Position(), current.radiusTakeDmg, current.layer))
        Shock(*near);
      co_await engine::Seconds(current.timeInterval);
    }
  }

  // Damage goes to whatever unit may be attacked; the skeleton shows only on human enemies that
  // can move. Its prefab is optional, hence the last test.
  void Shock(const engine::Collider& struck) const {
    if (GameUnit* unit = GameUnit::Of(struck); Helper::CanAttackUnit(unit)) unit->TakeDamage(current.damage, true);
    if (const Enemy* enemy = MovingEnemy(struck); enemy && enemy->unitType == EEnemyType::Human && skeletonElectric)
      Utils::Spawn(*skeletonElectric, enemy->transform.Position()).TimeExist = 0.2f;
  }

  engine::Routine BurnOut() {
    // These fades are not awaited. They run beside the shrinking below and are over in half its
    // time.
    for (const auto& sparks : fxElectricFaded) engine::FadeTo(*sparks, 0, waitEnd / 2).Ease(engine::EEase::Linear);
    co_await engine::ScaleTo(FxElectric->transform, 0.1f, waitEnd).Ease(engine::EEase::Linear);
    FxElectric->SetActive(false);
    co_await engine::Seconds(waitEnd * 0.1f);
    ShowBlast(fxExplode, transform.Position(), offsetFx);
    iconPin->SetActive(false);
    iconPinEnd->SetActive(true);
    // The collider stays on through the burning out, so the slowing lasts 1.1 times waitEnd longer
    // than the damage.
    Collider->SetEnabled(false);
  }

  engine::Ref<engine::Object> FxElectric, iconPin, iconPinEnd;
  engine::Ref<engine::Collider> Collider;  // in which it slows
  engine::Ref<FxSkeletonShow> skeletonElectric;
  float waitEnd = 0.5f;  // to fade
  std::vector<engine::Ref<engine::ParticleSystem>> fxElectricFaded;
  engine::Ref<BaseEffect> fxExplode;
  engine::Vec3 offsetFx{1, 1, 1};
  Current current;
  // Lets OnExit tell its own slowed enemies from those of other fields.
  std::vector<engine::LifeRef<Enemy>> slowed;  // by this one
};

class CaptainSkillHighVoltageElectric : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    Run(SpawnElectricBullet());
  }

  void OnFrame() override { FollowOrEnd(); }
  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("prefBullet", prefBullet).Required("layer", current.layer);
  }

 protected:
  void Init() override {
    current.timeExits = Number("TimeExist");
    current.timeInterval = Number("TimeInverval");
    current.radiusTakeDmg = Number("RadiusTakeDmg");
    current.timeDelayElectric = Number("TimeDelayElectric");
    current.percentSlow = Number("PercentSlow");
    current.damage = Attack();
    timeSpawn = Number("TimeSpawn");
    quantityElectric = Count("QuantityElectric");
  }

 private:
  // Place is read anew for each field, so they lie along the way of this object. A quantity of 3
  // with a timeSpawn of 2 lays them at 0, 2 and 4 seconds, and the skill ends at 6.
  engine::Routine SpawnElectricBullet() {
    for (int i = 0; i < quantityElectric; ++i) {
      object.world.Copy(prefBullet->object, transform.Position()).Need<BulletSkillVoltageElectric>().InitInfo(current);
      co_await engine::Seconds(timeSpawn);
    }
    object.Destroy();
  }

  engine::Ref<BulletSkillVoltageElectric> prefBullet;
  // Filled once by Init and handed to every field of this cast.
  BulletSkillVoltageElectric::Current current;
  float timeSpawn = 0;
  int quantityElectric = 0;
};

static const engine::Registered<BulletSkillVoltageElectric> registeredField;
static const engine::Registered<CaptainSkillHighVoltageElectric> registered;

}  // namespace ZD
