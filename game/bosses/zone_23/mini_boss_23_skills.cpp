/*
 * Carries out the pods, roots and sapling, the last two as a relay over shared places. The roots
 * leave posLast just beyond their last spike, where the sapling comes up; while it lives, it
 * writes its own place into posToGo, where the next roots begin. Each of the two marks itself done
 * and then tells the boss that the other is due. The pods stand apart: they fire in turn without
 * end and never report.
 */
#include "game/bosses/zone_23/mini_boss_23_skills.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/bosses/zone_23/mini_boss_23.h"

namespace ZD {

static const engine::Registered<Skill1_Postion> registeredPods;
static const engine::Registered<Skill2_UnderGround> registeredRoots;
static const engine::Registered<Skill3_SpawnMiniTree> registeredSapling;

// --- Pods

void Skill1_Postion::Fields(engine::FieldList& f) {
  PlantSkill::Fields(f);
  f("shotPoints", shotPoints)("Anim", Anim).Required("postionboss23", postionboss23)("warningObj", warningObj);
  f("timeInterval", timeInterval)("radiusRandomDrop", radiusRandomDrop);
  way.Fields(f);
}

engine::Routine Skill1_Postion::IEAttack() {
  for (size_t pod = 0; !shotPoints.empty(); pod = (pod + 1) % shotPoints.size()) {
    // There may be fewer animators than pods; a pod without one still fires.
    if (pod < Anim.size()) Anim[pod]->Trigger("Attack");
    co_await engine::Seconds(0.5f);
    Bullet& shell = SpawnSkillBullet(*this, *postionboss23, shotPoints[pod]->transform.Position());
    // Chosen once, so shell and warning share the place, and the warning lasts as long as the
    // flight.
    const engine::Vec2 place = TargetPlace() + engine::RandomInCircle(radiusRandomDrop);
    way.Send(shell, place, Mark(warningObj, place, 1, way.Seconds()));
    co_await engine::Seconds(timeInterval);
  }
}

// --- Roots

static constexpr float FIRST_SPIKE = 1.6f, LONGEST_RAY = 9;

void Skill2_UnderGround::Fields(engine::FieldList& f) {
  PlantSkill::Fields(f);
  f("distaceSpawn", distaceSpawn)("intervalSpawn", intervalSpawn)("timeSpawn", timeSpawn)("numbAttack", numbAttack);
  f.Required("Anim", Anim).Required("GroundAttack", GroundAttack);
}

engine::Routine Skill2_UnderGround::IEAttack() {
  attackDone = false;
  Anim->Play("ReAttack");
  for (int leg = 0; leg < numbAttack; ++leg) co_await Leg();
  Anim->Trigger("Idle");
  ReportDone();
  attackDone = true;
  // Under any other owner the cast gives null and nothing follows the roots.
  if (auto* boss = dynamic_cast<MiniBoss23*>(Owner.Get())) boss->useSkill3 = true;
}

engine::Routine Skill2_UnderGround::Leg() {
  // Start and direction are fixed before the pause, so a leg runs straight to where the vehicle
  // was and can be sidestepped. The next leg starts from this one's last spike and aims anew.
  const engine::Vec2 start = posToGo, way = (TargetPlace() - start).Normalized();
  co_await engine::Seconds(0.2f);
  for (int piece = 0; piece < PiecesIn(timeSpawn); ++piece) {
    // Piece 0 comes up at the start itself. With 5 pieces 1 apart the last is 4 away, and posLast
    // lies at 4.5.
    posToGo = start + way * (distaceSpawn * static_cast<float>(piece));
    SpawnSkillBullet(*this, *GroundAttack, posToGo);
    co_await engine::Seconds(intervalSpawn);
  }
  posLast = posToGo + way * 0.5f;
}

engine::Routine Skill2_UnderGround::Rays(int count) {
  // Any turn of the whole star is possible, since the first ray falls anywhere within one gap: 3
  // rays stand 120 degrees apart, the first between 0 and 120. The count must not be 0;
  // RaysWhenShut starts at 3.
  const float turn = 360 / static_cast<float>(count), first = engine::RandomFloat(0, turn);
  // Needs a distaceSpawn above 0, or it would never reach the end. With 1 the rings lie at 1.6,
  // 2.6 and so on to 8.6, eight in all.
  for (float far = FIRST_SPIKE; far < LONGEST_RAY; far += distaceSpawn) {
    for (int ray = 0; ray < count; ++ray)
      SpawnSkillBullet(*this, *GroundAttack, Here() + engine::Direction(first + turn * static_cast<float>(ray)) * far);
    co_await engine::Seconds(intervalSpawn);
  }
}

// --- The sapling

void Skill3_SpawnMiniTree::Fields(engine::FieldList& f) {
  PlantSkill::Fields(f);
  f.Required("miniTree", miniTree)("timeMiniTreeAlive", timeMiniTreeAlive)("offsetSpawn", offsetSpawn);
  f.Required("skill2", skill2);
}

engine::Routine Skill3_SpawnMiniTree::IEAttack() {
  attackDone = false;
  if (!skill2->attackDone) co_return;
  treemini = Utils::Spawn(*miniTree, skill2->posLast + offsetSpawn);
  treemini->Damage = Damage;
  Run(FollowTree());
  // The full time passes even if the sapling is shot down early, so the roots don't come back any
  // sooner.
  co_await engine::Seconds(timeMiniTreeAlive);
  Stop();
  attackDone = true;
  if (auto* boss = dynamic_cast<MiniBoss23*>(Owner.Get())) boss->useSkill2 = true;
  ReportDone();
}

// It may be shot down early, and the pool then forgets its place.
engine::Routine Skill3_SpawnMiniTree::FollowTree() {
  while (treemini) {
    // Takes the offset off again that was added at the spawn. Once the sapling is gone, the last
    // place written stays for the next roots.
    skill2->posToGo = engine::Vec2(treemini->transform.Position()) - offsetSpawn;
    co_await engine::NextFrame();
  }
}

void Skill3_SpawnMiniTree::Stop() {
  if (treemini) treemini->Die();
}

}  // namespace ZD
