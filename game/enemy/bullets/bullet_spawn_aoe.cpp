/*
 * Lights a fire through GroundFire at its own position, moved by Offset. While enabled it listens
 * to the bullet's OnDestroyUE, and OnBulletEnded picks the damage for the fire; Explosion lights
 * one on demand, needs no bullet and takes its own damage.
 */
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/enemy/zones/ground_fire.h"

namespace ZD {

// Beside a bullet: the ground burns where that has ended.
class BulletSpawnAOE : public engine::Component {
 public:
  void Explosion() { Light(OwnDamage()); }
  void SetDamage(float value) { DamageFire = value; }

  void Fields(engine::FieldList& f) override {
    fire.BulletFields(f);
    f("EffectPrefab", EffectPrefab)("Offset", Offset)("useIndividualDame", useIndividualDame);
    f("DamageFire", DamageFire)("bullet", bullet);
    f("Explosion", &BulletSpawnAOE::Explosion)("SetDamage", &BulletSpawnAOE::SetDamage);
  }
  // A bullet set in the fields wins over the one on the same object. OnDisabled takes the listener
  // off again, so enabling it anew doesn't make one end light two fires.
  void OnEnabled() override {
    if (!bullet) bullet = Get<Bullet>();
    if (bullet) bullet->OnDestroyUE.Add(this, &BulletSpawnAOE::OnBulletEnded);
  }
  void OnDisabled() override {
    if (bullet) bullet->OnDestroyUE.Remove(this, &BulletSpawnAOE::OnBulletEnded);
  }

 private:
  void OnBulletEnded() { Light(useIndividualDame ? OwnDamage() : bullet->damage); }
  // A DamageFire of 100 at a multiplier of 1.5 gives 150.
  float OwnDamage() const { return DamageFire * GameMultiplier::GetInstance().Damage; }
  void Light(float damage) const { fire.Light(EffectPrefab, engine::Vec2(transform.Position()) + Offset, damage); }

  engine::Ref<AOEEffectBoss4> EffectPrefab;
  engine::Vec2 Offset;  // in the world
  GroundFire fire;
  bool useIndividualDame = false;  // else it hurts as the bullet does
  float DamageFire = 100;
  engine::Ref<Bullet> bullet;
};

static const engine::Registered<BulletSpawnAOE> registered;

}  // namespace ZD
