// Snow Wall and Entry Refused: while a shield stands nothing hurts the vehicle, and enemy bullets wear the shield down.
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/set_boom.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/summon.h"

namespace ZD {

using engine::Vec2;

// The shield itself. It hangs on its skill, and goes along with that.
class SkillDamageShieldHP : public GameUnit {
 public:
  // From here until OnDisabled the vehicle cannot be hurt. Setting the owner also lets OnFrame
  // begin to draw the bar, which divides by the maximum set just before.
  void InitOnwer(BaseTank& vehicle, float hp) {
    Init();
    unitAttribute.MaxHp.SetValueCount(hp);
    unitAttribute.CurrentHp.SetValueCount(hp);
    owner = vehicle;
    owner->SetImmortaling(true);
  }

  // DieShield is raised while the shield is still there, so listeners run before it is taken away.
  void Die() override {
    GameUnit::Die();
    DieShield.Raise();
    Despawn();
  }

  void Fields(engine::FieldList& f) override {
    GameUnit::Fields(f);
    f("fxTakeDmg", fxTakeDmg).Required("fullbar", fullbar)("DieShield", DieShield);
  }
  // Keeps the size of the untouched bar. OnFrame scales from this and not from the current size,
  // or the bar would shrink further with every frame.
  void OnCreated() override { fullSize = fullbar->Size(); }
  void OnFrame() override {
    // A bar 4 wide with 200 of 800 hit points left becomes 1 wide; its height stays.
    if (owner) fullbar->SetSize({fullSize.x * CurrentHp() / HP(), fullSize.y});
  }
  // Only the spark is made here; this method takes no hit points off.
  void OnEnter(engine::Collider& other) override {
    if (other.Get<EnemyBullet>()) SpawnFx(other.transform.Position());
  }
  // Immortality ends here and not in Die, so that a shield whose time has run out gives it back as
  // well as one that was shot down.
  void OnDisabled() override {
    GameUnit::OnDisabled();
    if (owner) owner->SetImmortaling(false);
  }

 private:
  void SpawnFx(Vec2 bullet) const {
    const Vec2 here = transform.Position();
    // The spark sits on the side the bullet came from, between 1.1 and 1.5 away from the middle.
    ShowBlast(fxTakeDmg, here + (bullet - here).Normalized() * (engine::RandomFloat(0.6f, 1) + 0.5f));
  }

  engine::Ref<BaseEffect> fxTakeDmg;
  engine::Ref<engine::SpriteRenderer> fullbar;
  engine::Event<> DieShield;
  engine::Ref<BaseTank> owner;
  Vec2 fullSize;
};

// Holds the shield and its looks together. It can run by itself through Excute, with a time limit
// and blinking, or be used by another skill through Init(float), which starts no timer.
class CaptainSkillDamageShield : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    Run(StartSkill());
  }
  // For another skill: the shield stands until it breaks or that skill ends.
  void Init(float damageHP) { ShieldHP->InitOnwer(*Skills::Vehicle(), damageHP); }
  void BreakSheild() { FXShieldBreak->SetActive(true); }

  void OnFrame() override { FollowOrEnd(); }
  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("ShieldHP", ShieldHP).Required("FXShieldHP", FXShieldHP).Required("FXShieldBreak", FXShieldBreak);
    f("BreakSheild", &CaptainSkillDamageShield::BreakSheild);
  }

 protected:
  // Reads this skill's own numbers, then hands the attack value to the other Init as the shield's
  // hit points.
  void Init() override {
    timeExits = Number("TimeExist");
    Init(Attack());
  }

 private:
  // With timeExits 10 the blinking starts at 8 s. Six switches of 2/15 s and nine of 0.08 s take
  // 1.52 s, so the break shows at about 9.5 s and the shield goes 0.1 s later.
  engine::Routine StartSkill() {
    constexpr int BLINKS = 15, SLOW_BLINKS = 6;
    co_await engine::Seconds(timeExits - 2);
    // The shield's look can vanish during any of the waits, so it is checked again after each one.
    for (int i = 0; i < BLINKS && FXShieldHP; ++i) {
      co_await engine::Seconds(i < SLOW_BLINKS ? 2.0 / 15 : 0.08);
      if (FXShieldHP) FXShieldHP->SetActive(!FXShieldHP->IsActive());
    }
    // Fifteen switches are an odd number and would leave a visible look hidden, so it is turned on
    // again before the break.
    if (FXShieldHP) FXShieldHP->SetActive(true);
    BreakSheild();
    co_await engine::Seconds(0.1);
    // A shield that was shot down earlier is already gone; only one still standing is destroyed.
    if (ShieldHP) ShieldHP->object.Destroy();
    object.DestroyAfter(5);
  }

  engine::Ref<SkillDamageShieldHP> ShieldHP;
  engine::Ref<engine::Object> FXShieldHP, FXShieldBreak;
  float timeExits = 0;
};

// A shield that tosses rings of bombs, also after it has broken.
class CaptainSkillExplosiveShield : public BaseActiveSkill {
 public:
  // The tossing starts first because StartSkill needs its handle to stop it when the time is up.
  void Excute() override {
    Init();
    SkillShield->Init(damageShield);
    Run(StartSkill(Run(StartSetup())));
  }

  void OnFrame() override { FollowOrEnd(); }
  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("SkillShield", SkillShield).Required("prefBullet", prefBullet)("sizeDir", sizeDir);
    // These parts of the charge come from the template, while Init fills in the fuse and the
    // damage from the skill's numbers.
    f("radius", charge.radius)("countBullet", charge.counterBullet)("bulletFlySpeed", charge.flySpeed);
    f("bulletFlyMaxDistance", charge.flyMaxDistance)("animationCurve", toss.animationCurve)("OnToss", OnToss);
  }

 protected:
  void Init() override {
    timeIntervelBomb = Number("TimeIntervelBomb");
    quantityBomb = Count("QuantityBomb");
    timeSkill = Number("TimeSkill");
    charge.timeDelay = Number("TimeExistBomb");
    damageShield = FirstAttack();
    charge.damge = SecondAttack();
    // Bombs travel to their places at the same speed as their splinters fly later.
    toss.bulletSpeed = charge.flySpeed;
  }

 private:
  // Waits before the first ring, and has no end of its own: StartSkill stops it. With a
  // quantityBomb of 0 the inner loop is skipped, so StarAngle never divides by zero.
  engine::Routine StartSetup() {
    for (;;) {
      co_await engine::Seconds(timeIntervelBomb);
      for (int i = 0; i < quantityBomb; ++i) Toss(Skills::StarAngle(i, quantityBomb));
      OnToss.Raise();
    }
  }

  // The fuse is lit before the toss, so the flight counts against it. Five bombs leave at 90, 162,
  // 234, 306 and 378 degrees, each landing spot shifted a little at random.
  void Toss(float angle) {
    const Vec2 here = transform.Position();
    SetBoomBullet& bomb = Utils::Spawn(*prefBullet, here);
    bomb.Init(charge);
    toss.Move(bomb.transform, here, here + engine::Direction(90 + angle) * sizeDir + engine::RandomInCircle());
  }

  engine::Routine StartSkill(engine::RoutineHandle tossing) {
    co_await engine::Seconds(timeSkill);
    tossing.Stop();
    object.DestroyAfter(0.1f);
  }

  engine::Ref<CaptainSkillDamageShield> SkillShield;
  engine::Ref<SetBoomBullet> prefBullet;
  float sizeDir = 3;  // about so far it tosses
  Throw toss;
  engine::Event<> OnToss;
  SetBoomBullet::Charge charge;
  float damageShield = 1000, timeIntervelBomb = 0.25f, timeSkill = 12;
  int quantityBomb = 5;
};

static const engine::Registered<SkillDamageShieldHP> registeredUnit;
static const engine::Registered<CaptainSkillDamageShield> registeredPlain;
static const engine::Registered<CaptainSkillExplosiveShield> registeredExplosive;

}  // namespace ZD
