// Rows and columns of nozzles in the floor, which a boss lights in patterns.
#include <string>

#include "engine/anim/animator.h"
#include "engine/audio/sound.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/boss/boss.h"

namespace ZD {

// One row or column. Its flames show at once, and hurt a moment later.
class Boss22GroundFlameElement : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Object>> ftfGun;  // the nozzles
  std::vector<engine::Ref<engine::Animator>> anim;
  std::string animBoolTrigger;
  engine::Ref<NewBossKillZone> killZone;
  engine::Ref<engine::Collider> colliderZone;

  void Init(GameUnit* owner, const engine::Object& flamePrefabs, float damage, float interval, float delay) {
    // Begins at the flames that exist already, so another Init gives no nozzle a second one: with
    // five nozzles and five flames the loop doesn't run. The values below are set again each time.
    for (size_t i = flameFx.size(); i < ftfGun.size(); ++i) {
      engine::Object& flame = object.world.Copy(flamePrefabs, ftfGun[i]->transform.Position(), 0, ftfGun[i].Get());
      // Zero relative to the nozzle, so the flame turns with it.
      flame.transform.SetLocalAngle(0);
      flameFx.emplace_back(flame.Need<engine::ParticleSystem>())->Stop();
    }
    timeDelay = delay;
    SetHurting(false);
    killZone->Owner = owner;
    killZone->damage = damage;
    killZone->HitInterval = interval;
  }
  // The kill zone is held off while the flames already show, and HurtLater switches it on together
  // with the collider, which Init and DeActive leave off.
  void Active() {
    killZone->SetEnabled(false);
    ShowFlames(true);
    Run(HurtLater());
  }
  void DeActive() {
    // Has to come first: a HurtLater still waiting would otherwise switch the zone on after the
    // flames have gone out.
    StopRoutines();
    SetHurting(false);
    ShowFlames(false);
  }

  void Fields(engine::FieldList& f) override {
    f("ftfGun", ftfGun)("anim", anim)("animBoolTrigger", animBoolTrigger);
    f.Required("killZone", killZone).Required("colliderZone", colliderZone);
  }

 private:
  void ShowFlames(bool show) {
    for (const auto& nozzle : anim) nozzle->Set(animBoolTrigger, show);
    for (const auto& flame : flameFx) show ? flame->Play() : flame->Stop();
  }
  void SetHurting(bool on) {
    colliderZone->SetEnabled(on);
    killZone->SetEnabled(on);
  }
  // Both parts go on together after timeDelay. If the element is put out sooner, this never gets
  // that far and the flames have hurt nobody.
  engine::Routine HurtLater() {
    co_await engine::Seconds(timeDelay);
    SetHurting(true);
  }

  std::vector<engine::Ref<engine::ParticleSystem>> flameFx;
  float timeDelay = 0;
};

// Which columns and rows burn together.
struct FlameGroundPartem {
  // Indices into verticalGroup and horizontalGroup, counted from 0. Light looks them up with at(),
  // so one beyond the end throws.
  std::vector<int> verticalId, horizontalId;
  void Fields(engine::FieldList& f) { f("verticalId", verticalId)("horizontalId", horizontalId); }
};

// Lights one of its patterns for each of `timeTurn` turns.
class Boss22GroundFlameController : public BaseSkillAction {
 public:
  engine::Ref<engine::Object> flamePrefabs;
  std::vector<engine::Ref<Boss22GroundFlameElement>> verticalGroup, horizontalGroup;
  std::vector<FlameGroundPartem> attackPartem;
  float timeTurn = 1, timeAttack = 2;
  float timeDelay = 1, interval = 0.5f;  // until the flames hurt, and between their hits
  engine::Asset<engine::Sound> gunSfx;   // as they catch

  // Gives the rows and columns the same damage, the stat times the multiplier: 10 with a
  // multiplier of 2 makes 20. It must run before the first Play, because it makes the flames and
  // sets the delay.
  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override {
    for (const auto* group : {&verticalGroup, &horizontalGroup})
      for (const auto& element : *group)
        element->Init(Owner.Get(), *flamePrefabs, multiplier.Damage * stats.BulletDamage, interval, timeDelay);
  }
  // Ends a loop that still runs, so two of them can't light patterns and report side by side.
  void Play() override {
    StopRoutines();
    Run(IEAttack());
  }
  // Puts out the whole floor, whichever pattern was lit; for an element that isn't burning this
  // changes nothing. It leaves the routine of the controller alone, which is why IEAttack can call
  // it between turns.
  void Stop() override {
    for (const auto* group : {&verticalGroup, &horizontalGroup})
      for (const auto& element : *group) element->DeActive();
  }
  // Cuts the attack short. It reports in place of IEAttack, and ending that routine keeps it from
  // lighting another turn or reporting a second time.
  void IEStop() {
    ReportDone();
    StopRoutines();
    Stop();
  }

  void Fields(engine::FieldList& f) override {
    BaseSkillAction::Fields(f);
    f.Required("flamePrefabs", flamePrefabs).Required("attackPartem", attackPartem);
    f("verticalGroup", verticalGroup)("horizontalGroup", horizontalGroup)("timeTurn", timeTurn);
    f("timeAttack", timeAttack)("timeDelay", timeDelay)("interval", interval)("gunSfx", gunSfx);
    f("IEStop", &Boss22GroundFlameController::IEStop);
  }

 private:
  static constexpr float BEFORE_TURN = 1;

  // With the defaults a turn takes 3 seconds: 1 of waiting and 2 of flames, which hurt in the last
  // 1. The count is a float, so a timeTurn of 2.5 gives three turns, and 0 reports at once.
  engine::Routine IEAttack() {
    for (float turn = 0; turn < timeTurn; ++turn) {
      co_await engine::Seconds(BEFORE_TURN);
      Light(Utils::Random(attackPartem));
      co_await engine::Seconds(timeAttack);
      Stop();
    }
    ReportDone();
  }
  void Light(const FlameGroundPartem& pattern) {
    // Checked after the wait, as the boss may have finished meanwhile. The turn then passes dark
    // but takes its full time. An owner that isn't a Boss skips this check.
    if (const auto* boss = dynamic_cast<const Boss*>(Owner.Get()); boss && boss->attackDone) return;
    engine::PlayOnce(gunSfx);
    for (const int column : pattern.verticalId) verticalGroup.at(column)->Active();
    for (const int row : pattern.horizontalId) horizontalGroup.at(row)->Active();
  }
};

static const engine::Registered<Boss22GroundFlameElement> registeredElement;
static const engine::Registered<Boss22GroundFlameController> registeredController;

}  // namespace ZD
