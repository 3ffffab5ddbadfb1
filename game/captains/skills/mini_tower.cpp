// Sentry Tower: a tower on a free spot beside the vehicle fires fans of bullets at the best target in its reach.
#include "engine/anim/skeleton.h"
#include "game/battle/gameplay_manager.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/box_skill_minitowner.h"
#include "game/captains/skills/skill_range.h"
#include "game/captains/skills/skill_tools.h"
#include "game/units/target_choice.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

// Fires `frontBullet` fans an attack, one close behind the other.
class MiniTownerCaptain : public BaseWeapon {
 public:
  void SetNumberWave(int count, float between) {
    numberWave = count;
    angleBetween = between;
  }
  void SetAttackRange(float distance) { attackRange = distance; }
  void Attack() override { Run(ShootRows()); }

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override {
    return Skills::Shoot(*prefBullet, place, angle, Damage(), BulletSpeed(), attackRange);
  }

 private:
  engine::Routine ShootRows() {
    const Fan fan{Fan::Centered(Angle, angleBetween, numberWave), angleBetween, numberWave};
    ShowShot();
    for (int row = 0; row < frontBullet; ++row) {
      ShootFan(fan, Damage(), false);
      co_await engine::Seconds(0.05);
    }
  }

  float attackRange = 0, angleBetween = 0;
  int numberWave = 1;
};

class SkillMiniTowner : public BaseActiveSkill {
 public:
  void Excute() override {
    const BoxSkillMinitowner* free = BoxSkillMinitowner::FirstFree(lstBox, size, layer);
    const engine::Vec2 spot = (free ? *free : *lstBox.at(0)).GetWordPosition();
    for (engine::Object* part : {&towerSkeleton->object, fxBornMinitowner.Get()}) {
      part->transform.SetPosition(spot);
      part->SetActive(true);
    }
    Init();
    Run(Live(Run(Fight())));
  }

  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f("size", size)("layer", layer).Required("lstBox", lstBox);
    f.Required("towerSkeleton", towerSkeleton).Required("boneRotate", boneRotate);
    f.Required("miniTownerRange", miniTownerRange).Required("weapon", weapon);
    f.Required("fxBornMinitowner", fxBornMinitowner).Required("fxBulletFail", fxBulletFail);
  }

 protected:
  void Init() override {
    timeLive = Number("TimeLive");
    attackDelay = 1 / Number("AttackSpeed");
    weapon->frontBullet = Count("ColPerRow");
    weapon->SetDamage(Attack());
    weapon->SetSpeed(Number("BulletSpeed"));
    weapon->SetNumberWave(Count("NuberWave"), Number("AngleBetween"));
    weapon->SetAttackRange(Number("AttackRange"));
    miniTownerRange->Init(Number("AttackRange"));
  }

 private:
  engine::Routine Fight() {
    co_await engine::NextFrame();
    for (;;) {
      co_await engine::Until([] { return GameplayManager::IsRunning(); });
      // It looks from where the vehicle stood when it was called.
      const GameUnit* target =
          Helper::GetNearestUnitPirority(miniTownerRange->Available(), transform, Skills::Vehicle()->RangeAttack());
      target ? ShootAt(*target) : Rest();
      fxBulletFail->SetActive(target != nullptr);
      co_await engine::Seconds(attackDelay);
    }
  }

  void ShootAt(const GameUnit& target) {
    weapon->Angle = engine::AngleOf(target.HitCenter() - towerSkeleton->PlaceOf(boneRotate).position) - 90;
    turn = weapon->Angle - 180;
    towerSkeleton->TurnBone(boneRotate, turn);
    Show("Action1", "Action2");
    weapon->Shot();
  }

  void Rest() {
    towerSkeleton->TurnBone(boneRotate, 0);
    Show("Idle", "Idle_2");
  }

  // The second set of clips is for a turret that its last shot left near its rest.
  void Show(const char* turned, const char* atRest) {
    const char* clip = engine::Radians(turn) <= -1.05f ? turned : atRest;
    if (towerSkeleton->Playing() != clip) towerSkeleton->Play(clip, true);
  }

  engine::Routine Live(engine::RoutineHandle fight) {
    co_await engine::Seconds(timeLive);
    fight.Stop();
    miniTownerRange->ActiveShot(false);
    fxBornMinitowner->SetActive(false);
    co_await engine::Seconds(0.1);
    fxBornMinitowner->SetActive(true);
    towerSkeleton->object.DestroyAfter(0.1f);
    object.DestroyAfter(1.5f);
  }

  float size = 1;  // of the square that must be free
  engine::LayerMask layer;
  std::vector<engine::Ref<BoxSkillMinitowner>> lstBox;
  engine::Ref<engine::Skeleton> towerSkeleton;
  std::string boneRotate;  // at rest it looks down
  engine::Ref<MiniTownerRange> miniTownerRange;
  engine::Ref<MiniTownerCaptain> weapon;
  engine::Ref<engine::Object> fxBornMinitowner;  // as it comes and goes
  engine::Ref<engine::Object> fxBulletFail;      // while it shoots
  float timeLive = 0, attackDelay = 0;
  float turn = 0;  // of the bone at the last shot
};

static const engine::Registered<MiniTownerCaptain> registeredGun;
static const engine::Registered<SkillMiniTowner> registered;

}  // namespace ZD
