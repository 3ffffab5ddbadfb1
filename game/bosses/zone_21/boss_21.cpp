/*
 * A swimmer in a team repeats the one attack its controller has given it, until phase 3 or
 * isMiniBoss lets it choose for itself. The controller counts the deaths and moves the survivors
 * on a phase with the first two. Whether an attack ends or is cut off, Stand brings back the
 * upright look.
 */
#include "game/bosses/zone_21/boss_21.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"

namespace ZD {

static const engine::Registered<Boss21> registered;
static const engine::Registered<Boss21Controller> registeredController;

constexpr int FIRST_SURVIVOR = 4, OTHER_SURVIVORS = 5;  // their groups

void Boss21::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f.Required("bossAnim", bossAnim).Required("legWave", legWave).Required("trailSlide", trailSlide);
  f("isMiniBoss", isMiniBoss)("blockLayer", blockLayer)("GoNextPhase", &Boss21::GoNextPhase);
}

std::vector<int> Boss21::PossibleAttacks() const {
  return ChoosesFreely() ? phase3AttackSkillIndex : std::vector{AttackIndex};
}

engine::Routine Boss21::PlaySkill() {
  co_await SkillBoss::PlaySkill();
  Stand();
}

void Boss21::Stand() {
  bossAnim->Play("BossIdle");
  // A trigger still pending would otherwise fire later, in the middle of another attack.
  bossAnim->ResetTrigger("Idle");
  transform.SetAngle(0);
  legWave->SetActive(true);
  trailSlide->SetActive(false);
}

void Boss21::GoNextPhase() {
  // The attack under way is broken off only on reaching phase 3, where the free choice begins.
  if (++currentPhase == 3) Stop();
}

void Boss21::Stop() {
  SkillBoss::Stop();
  Stand();
  // A dive switches it off, and a swimmer stopped under water would stay out of reach of hits.
  if (HitCollider2D) HitCollider2D->SetEnabled(true);
}

engine::Vec2 Boss21::ShortOfWalls(engine::Vec2 from, engine::Vec2 to, float pullBack) const {
  const engine::Hit wall = engine::CastLine(from, to, blockLayer);
  if (!wall) return to;
  // From 0 towards 10 with a wall at 6 and pullBack 1, the place is 5. With the wall at 0.5 it is
  // -0.5, behind the start, and is taken only if no wall lies on that way back.
  const engine::Vec2 place = wall.point - (to - from).Normalized() * pullBack;
  const bool backsIntoWall = wall.distance < pullBack && engine::CastLine(from, place, blockLayer);
  return backsIntoWall ? from : place;  // in a corner, or it would leave the arena
}

// --- The team

void Boss21Controller::Fields(engine::FieldList& f) {
  f("bosses", bosses)("ActiveBoss", &Boss21Controller::ActiveBoss);
}

// It listens from the start: in boss mode the map wakes them, and no gate does.
void Boss21Controller::OnStarted() {
  SetUpAttackID();
  for (const auto& boss : bosses) boss->OnUnitDie.Add(this, &Boss21Controller::BossDie);
}

void Boss21Controller::SetUpAttackID() {
  int group = 0;
  for (const auto& boss : bosses) boss->AttackIndex = ++group;
}

void Boss21Controller::ActiveBoss() {
  for (const auto& boss : bosses)
    if (boss && !boss->HasFallen()) boss->GoActive();
}

void Boss21Controller::BossDie() {
  if (++bossDie > 2) return;
  int group = FIRST_SURVIVOR;
  for (const auto& boss : bosses) {
    if (!boss || !boss->object.IsActiveInScene() || boss->HasFallen()) continue;
    boss->GoNextPhase();
    // In a team of three, attacks 1 to 3 give way to 4 for the first survivor in the list and 5
    // for the other. After the second death no new one is given.
    if (bossDie == 1) boss->AttackIndex = std::exchange(group, OTHER_SURVIVORS);
  }
}

}  // namespace ZD
