/*
 * Raises a batch of soldiers on random spots that pass several checks. Summon triggers the
 * animation, waits, has GetSpawnPos fill posToSpawn and calls SpawnGround for the spots.
 * currentEnemy and posSpawned keep account of the living: both grow with each soldier raised here
 * and shrink in OnEnemyDie, so the limit and the spacing of later calls depend on who has
 * survived.
 */
#include "game/enemy/ai/skills/captain_summoner_spawn_skill.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "game/battle/pickups/drop_resources_mode_campaign.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/effects/base_effect.h"
#include "game/enemy/formations/captain_summoner.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<CaptainSummonerSpawnSkill> registered;

void CaptainSummonerSpawnSkill::WaveData::Fields(engine::FieldList& f) {
  f.Required("Prefab", Prefab)("Scale", Scale)("StartRotation", StartRotation);
}

void CaptainSummonerSpawnSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("anim", anim)("animTrigger", animTrigger).Required("aimingController", aimingController);
  f("spawnAroundPlayer", spawnAroundPlayer)("maxEnemyInMap", maxEnemyInMap)("spawnNumb", spawnNumb);
  f("spawnMinDistance", spawnMinDistance)("spawnMaxDistance", spawnMaxDistance);
  f("distanceBetweenEnemy", distanceBetweenEnemy)("overlapCircleRadius", overlapCircleRadius);
  f("obstacleLayer", obstacleLayer)("bottomLeft", bottomLeft)("topRight", topRight);
  f("Data", Data)("sandExploseFx", sandExploseFx)("scaleFx", scaleFx);
}

void CaptainSummonerSpawnSkill::Play() {
  if (!Data.empty()) Run(Summon());
}

engine::Routine CaptainSummonerSpawnSkill::Summon() {
  aimingController->spawnDone = false;
  anim->Trigger(animTrigger);
  co_await engine::Seconds(aimingController->spawnTime);
  GetSpawnPos();
  // When the limit is already reached, GetSpawnPos returns early and leaves the old spots in
  // posToSpawn; the check against maxEnemyInMap keeps them from being used again.
  for (const Vec2 spot : posToSpawn)
    if (currentEnemy < maxEnemyInMap) posSpawned.emplace_back(&SpawnGround(Utils::Random(Data), spot), spot);
  aimingController->StartHide();
  // spawnDone goes up one frame after StartHide, not together with it.
  co_await engine::NextFrame();
  aimingController->spawnDone = true;
}

// --- Spots

Vec2 CaptainSummonerSpawnSkill::Centre() const {
  const engine::Object* target = spawnAroundPlayer ? OwnerTarget() : nullptr;
  return (target ? target->transform : transform).Position();
}

bool CaptainSummonerSpawnSkill::IsTouchingOther(Vec2 pos) const {
  const auto isNear = [&](Vec2 other) { return (other - pos).Length() < distanceBetweenEnemy; };
  // Three things keep their distance: the place where the captain was enabled, the spots drawn so
  // far, and the places where living soldiers rose, wherever those have walked since.
  return isNear(ownSpot) || std::ranges::any_of(posToSpawn, isNear) ||
         std::ranges::any_of(posSpawned, [&](const auto& risen) { return isNear(risen.second); });
}

bool CaptainSummonerSpawnSkill::isImpactCollider(Vec2 pos) const {
  return engine::FirstInCircle(pos, overlapCircleRadius, obstacleLayer);
}

// It draws spots until one is free, in a circle that grows as it fails. Once its patience is spent, each spot that is
// still wanted gets a single try.
void CaptainSummonerSpawnSkill::GetSpawnPos() {
  constexpr int PATIENCE = 301, FAILURES_PER_STEP = 31;
  constexpr float STEP = 0.5f;
  // With 18 of 20 alive and a spawnNumb of 5, only 2 spots are wanted.
  const int wanted = std::min(maxEnemyInMap - currentEnemy, spawnNumb);
  if (wanted < 1) return;
  std::vector<Vec2> found;
  int failures = 0;
  for (int i = 0; i < wanted; ++i) {
    // Failures add up over the whole call, not for each spot. With a spawnMaxDistance of 6 the
    // radius becomes 6.5 after the 32nd failure in a row, and is 10.5 when the patience of 301
    // runs out.
    int steps = failures / FAILURES_PER_STEP;
    do {
      const Vec2 spot = Centre() + engine::RandomInCircle(spawnMaxDistance + STEP * static_cast<float>(steps));
      if (IsInsideSpawnZone(spot) && IsInSummonSphere(spot) && !IsTouchingOther(spot) && !isImpactCollider(spot)) {
        found.push_back(spot);
        // Published at each find, so that IsTouchingOther keeps the next spot away from this one.
        // Until the first find, posToSpawn still holds the spots of the previous call.
        posToSpawn = found;
        break;
      }
      steps = failures++ / FAILURES_PER_STEP;
    } while (failures < PATIENCE);
  }
  // Needed for the case that nothing was found: it empties the list, so the spots of an earlier
  // call aren't used again.
  posToSpawn = found;
}

// --- Soldiers

Enemy& CaptainSummonerSpawnSkill::SpawnGround(const WaveData& data, Vec2 startPos) {
  constexpr Vec2 HALF_BEAT{2, 2};
  if (sandExploseFx) {
    AnimationEffect& sand = Utils::Spawn(*sandExploseFx, startPos);
    sand.transform.SetLocalScale({scaleFx, scaleFx, scaleFx});
    sand.Play(startPos);
  }
  Enemy& enemy = Utils::Spawn(*data.Prefab, startPos, data.StartRotation);
  enemy.OnUnitDie.Add(this, &CaptainSummonerSpawnSkill::OnEnemyDie);
  enemy.transform.SetLocalScale(data.Scale);
  enemy.patrolType = PatrolType::RandomInBox;
  // A square of 4 by 4 around the spot: from (1, 3) he patrols between (-1, 1) and (3, 5).
  enemy.PatrolBox = {startPos - HALF_BEAT, startPos + HALF_BEAT};
  enemy.HoldRegionRadius = 7;
  // Ready is called by hand below, after the patrol box and the target have been set.
  enemy.AutoReady = false;
  enemy.Target = Owner->Target;
  enemy.Ready();
  enemy.StartPosition = startPos;
  enemy.InitWithFactors();
  if (auto* drop = enemy.Get<DropResources_ModeCampaign>()) drop->SetEnabled(false);  // the map hasn't counted him
  ++currentEnemy;
  return enemy;
}

void CaptainSummonerSpawnSkill::OnEnemyDie(GameUnit& enemy) {
  std::erase_if(posSpawned, [&](const auto& risen) { return risen.first == &enemy; });
  enemy.object.GetOrAdd<DropResources_ModeCampaign>().SetEnabled(true);  // for his next life
  --currentEnemy;
  // The same object may be spawned again, and SpawnGround then adds the handler anew. Left in
  // place, it would count one death twice.
  enemy.OnUnitDie.Remove(this, &CaptainSummonerSpawnSkill::OnEnemyDie);
}

}  // namespace ZD
