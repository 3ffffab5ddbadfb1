// Sprays oil from its tubes, and then sets the water alight along each spray, in rows that grow wider.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/zones/ground_fire.h"

namespace engine {
class ParticleSystem;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class AOEEffectBoss4;

// Where the oil of one tube goes.
class OilTubeController : public engine::Component {
 public:
  engine::Vec2 circleDir;  // in the world
  float circleDistance = 0, randomCircleRadius = 0;

  engine::Vec2 GetPos() const;  // the middle of that circle

  void Fields(engine::FieldList& f) override;
};

class Boss13OilController : public BaseSkillAction {
 public:
  std::vector<engine::Ref<OilTubeController>> oilTubes;  // the first says how many rows all have
  std::vector<engine::Ref<engine::SpriteRenderer>> oilPrefabs;
  std::vector<engine::Ref<engine::ParticleSystem>> oilPartical;
  float dropDelay = 0, dropTime = 0;  // before the spray and of it; a blob wells up and drifts as long
  float minRate = 0, maxRate = 0;     // seconds between blobs

  engine::Ref<engine::Object> fxExplose;  // at each tube, as the oil is lit
  engine::Asset<engine::Sound> sfxExplose;
  float scaleFx = 0;

  float stepTime = 0, unitRadius = 0;  // between rows: seconds, and units
  engine::Ref<AOEEffectBoss4> FirePrefab;
  GroundFire fire;
  float DamageFireMulti = 1;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;  // unless it is at it
  void Stop() override;  // the oil fades; what burns goes out in its time
  std::vector<engine::Vec2> Row(const OilTubeController& tube, int step) const;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 private:
  engine::Routine IEDrop();
  void Drop(const OilTubeController& tube);
  void PlayFx();
  engine::Routine Burn();
  void SpawnFire(engine::Vec2 position);
  void ShowSpray(bool show);
  void FadeOil();

  int stepNumb = 0;
  std::vector<engine::LifeRef<engine::SpriteRenderer>> oilList;
  engine::RoutineHandle run;
};

}  // namespace ZD
