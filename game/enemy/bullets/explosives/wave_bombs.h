// Bombs that burst once and then send out waves: rings of smaller bursts, each further out and turned a little, so that
// they draw spiral arms. Each burst is marked a wave ahead.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/zones/ground_fire.h"

namespace engine {
class Animator;
}

namespace ZD {

struct BombWaves {
  float bombExploseRadius = 2;
  int waveCount = 5;  // the first is at the bomb itself
  float waveDistance = 1, waveCooldown = 1, waveExploseRadius = 1;
  float rotateCap = 0;  // degrees from one to the next
};

class WaveBomb : public EnemyBullet {
 public:
  engine::LayerMask Layers;  // whom it hurts
  engine::Ref<engine::Object> fxExplosion, fxWaveExplose, waveMark;
  float scaleFXExplose = 1, scaleFXWave = 1;
  engine::Vec2 fxExplosionOffset;
  engine::Asset<engine::Sound> soundExplosion, soundWaveExplosion;
  engine::Ref<engine::Object> Icon;  // gone with the burst

  virtual void Explose();

  void Hit(GameUnit& unit) override { Bullet::Hit(unit); }  // whoever it is
  void Fields(engine::FieldList& f) override;

 protected:
  void Arm(const BombWaves& given, std::vector<float> directions, GameUnit* owner);
  static std::vector<float> EvenDirections(int count, float offset = 0);  // whole degrees apart
  virtual int FirstWave() const { return 0; }
  virtual float FirstWaveDelay() const = 0;
  virtual void Blast() { HurtAround(transform.Position(), waves.bombExploseRadius); }
  virtual void Strike(int wave, engine::Vec2 place);
  BombWaves waves;
  bool explosed = false;

 private:
  engine::Routine WaveExplose();
  engine::Vec2 BurstPlace(int wave, float direction) const;
  void Burst(const engine::Ref<engine::Object>& effect, float scale, engine::Vec2 place) const;
  void HurtAround(engine::Vec2 place, float radius);
  std::vector<float> dir;
};

// Lies and counts down, unless somebody drives over it.
class FireWorkBombMiniBoss12 : public WaveBomb {
 public:
  engine::Ref<engine::Animator> anim;  // "Status": 1 once it has burst

  void Init(float countDownTime, const BombWaves& given, GameUnit* owner);
  void Explose() override;

  void ImpactGameUnit(GameUnit& /*unit*/) override { Explose(); }
  void Fields(engine::FieldList& f) override;

 private:
  float FirstWaveDelay() const override { return 0; }
  engine::Routine DropToGround(float countDownTime);
};

// Is carried until its carrier says, and then stays behind.
class GoreBomb : public WaveBomb {
 public:
  engine::Ref<engine::Object> fxDestroyed;
  float scaleFXDestroyed = 1;

  void Init(const BombWaves& given, int waveDirNumb, float waveDirOffset, GameUnit* owner);
  void Explose() override;

  void Fields(engine::FieldList& f) override;

 private:
  float FirstWaveDelay() const override { return waves.waveCooldown; }
};

// Ends where it lands or strikes. Its waves are rings of burning ground, and there is none at the arrow itself.
class Boss12FireArrowBullet : public WaveBomb {
 public:
  engine::Ref<AOEEffectBoss4> FirePrefab;

  // The fires of its last ring burn for `lastRingTime`.
  void Init(int dirNumb, BombWaves given, const GroundFire& kind, float damageOfFire, float lastRingTime,
            GameUnit* owner);

  void ImpactGameUnit(GameUnit& unit) override;
  void ImpactObstacle(engine::Collider& obstacle) override;
  void Fields(engine::FieldList& f) override;

 private:
  int FirstWave() const override { return 1; }
  float FirstWaveDelay() const override { return 0; }
  void Blast() override { Halt(); }
  void Strike(int wave, engine::Vec2 place) override;

  GroundFire fire;
  float fireDmg = 0, fireTimeFinal = 0;
};

}  // namespace ZD
