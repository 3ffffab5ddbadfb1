// Do Not Touch: for a while the vehicle throws rings of thorns.
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/skill_tools.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/slowing_bullets.h"

namespace ZD {

class CaptainSkillSpikeWorlds : public BaseActiveSkill {
 public:
  // Init has to run first, because the duration and the interval are read from the fields as
  // ShootFor is called.
  void Excute() override {
    Init();
    ShootFor(timeExits, attackSpeed, [this] { ShootBullet(); });
  }

  void OnFrame() override { Follow(); }
  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("prefBullet", prefBullet)("OnShot", OnShot);
  }

 protected:
  void Init() override {
    timeExits = Number("TimeExits");
    attackSpeed = Number("AttackSpeed");
    // These go in by position, so their order must stay that of the ring's own fields.
    ring = {Count("NumberBullet"), Attack(), Number("BulletSpeed"), Number("MaxDistance")};
  }

 private:
  // The centre is the vehicle's place at the moment of the throw, so a moving vehicle leaves its
  // rings behind. The ring itself is set up once in Init and used for every throw.
  void ShootBullet() {
    ring.Throw(*prefBullet, Skills::Vehicle()->transform.Position());
    OnShot.Raise();
  }

  engine::Ref<BulletSpikeWorld> prefBullet;
  engine::Event<> OnShot;
  float timeExits = 0, attackSpeed = 0;
  Skills::Ring ring;
};

static const engine::Registered<CaptainSkillSpikeWorlds> registered;

}  // namespace ZD
