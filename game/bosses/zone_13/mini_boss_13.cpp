/*
 * Picks the galley's attacks, moves it through three phases as its health falls, and sends its
 * rowers overboard at the end. A change of health goes through OnBossPartHpChanged to ChangePhase,
 * which draws a new attack and stops the skills. Choose and GetIndex share AttackIndex, lastIndex
 * and served: before phase 3, a drawn attack is told from a played one by differing from
 * lastIndex. Dying starts the rowers, who then jump and swim by their own routines.
 */
#include "game/bosses/zone_13/mini_boss_13.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/effects/combo_fx.h"

namespace ZD {

static const engine::Registered<MiniBoss13> registered;
static const engine::Registered<MiniBoss13DiverJump> registeredRower;

constexpr int ATTACKS_A_GROUP = 2;
constexpr float DRIFT_TIME = 3, DRIFT_WAY = 5;  // of the wreck

MiniBoss13::MiniBoss13() {
  phase1AttackSkillIndex = {0, 1, 2};
  phase2AttackSkillIndex = {3, 4, 5};
  phase3AttackSkillIndex = {6};
  lastIndex = -1;
}

void MiniBoss13::Fields(engine::FieldList& f) {
  HpPhaseBoss::Fields(f);
  f.Required("anim", anim)("statusAnimString", statusAnimString)("changePhaseComboFx", changePhaseComboFx);
  f.Required("FireGunGO", FireGunGO).Required("canoGaneObjectAction", canoGaneObjectAction)("rowingMans", rowingMans);
}

// --- Phases

int MiniBoss13::PhaseByHp() const {
  // Phase 3 is tested first, because health that low meets the limit of phase 2 as well; one heavy
  // hit can thus skip a phase. Above both limits the phase stays as it is.
  if (BossCurrentHp() <= BossHp() * phase3HpConfig) return 3;
  return BossCurrentHp() <= BossHp() * phase2HpConfig ? 2 : currentPhase;
}

void MiniBoss13::OnBossPartHpChanged(float hp, GameUnit& unit) {
  HpPhaseBoss::OnBossPartHpChanged(hp, unit);
  if (PhaseByHp() != currentPhase) ChangePhase(PhaseByHp());
}

void MiniBoss13::ChangePhase(int phase) {
  if (changePhaseComboFx) changePhaseComboFx->PlayAnimationEffects();
  anim->Set(statusAnimString, static_cast<float>(phase));
  // Has to be set before GetIndex, which reads it to decide whether a drawn attack may stand.
  currentPhase = phase;
  if (phase == 3) GoPhase3();
  GetIndex();
  StopSkills();
}

void MiniBoss13::GoPhase3() {
  for (const auto& rower : rowingMans) rower->object.SetActive(true);
  FireGunGO->SetActive(false);
  const engine::Vec2 here = transform.Position();
  const engine::Vec2 away = Target ? (here - Target->transform.Position()).Normalized() : engine::Vec2{0, 1};
  engine::Transform& wreck = Utils::Spawn(*canoGaneObjectAction, here, transform.Angle()).transform;
  engine::MoveTo(wreck, here + away * DRIFT_WAY, DRIFT_TIME);
  engine::TurnBy(wreck, 720, DRIFT_TIME);
  engine::ScaleTo(wreck, 0.5f, DRIFT_TIME);
}

// --- Attacks

void MiniBoss13::GetIndex() {
  // In the last phase it draws in any case, because an attack still waiting was drawn for an
  // earlier one.
  if (currentPhase < 3 && AttackIndex >= 0 && AttackIndex != lastIndex) return;  // drawn, and not yet played
  const int played = lastIndex;
  AttackIndex = DrawAnother(PhaseSkills());
  // lastIndex goes back to the attack really played, so that the new one counts as waiting until
  // Choose hands it out.
  lastIndex = played;
}

// With nothing drawn yet the choice is 0. After two attacks served is 2 and the third choice
// draws, so phase 1 runs 0, 0, and then another of its skills twice.
int MiniBoss13::Choose() {
  if (AttackIndex < 0) {
    AttackIndex = 0;
  } else if (served >= ATTACKS_A_GROUP) {
    GetIndex();
    served = 0;
  }
  return lastIndex = AttackIndex;
}

engine::Routine MiniBoss13::PlaySkill() {
  co_await HpPhaseBoss::PlaySkill();
  ++served;
}

// --- Its end

void MiniBoss13::Stop() {
  for (BossAttacker& group : Attackers) group.SetCanHit(false);
  StopSkills();
  Idle();
}

engine::Routine MiniBoss13::Dying() {
  for (const auto& rower : rowingMans) {
    // Taken off the galley, so that they go on without it. They are still hidden if it falls
    // before phase 3, hence the next step.
    rower->object.SetParent(nullptr);
    rower->object.SetActive(true);
    rower->Play();
  }
  return HpPhaseBoss::Dying();
}

// --- Rowers

void MiniBoss13DiverJump::Fields(engine::FieldList& f) {
  f.Required("PatrolPath", PatrolPath)("jumpSpeedCurve", jumpSpeedCurve)("timeWait", timeWait)("timeJump", timeJump);
  f("divingMoveDir", divingMoveDir)("divingMoveSpeed", divingMoveSpeed).Required("Anim", Anim);
  f("idleStringTrigger", idleStringTrigger).Required("jumpStringTrigger", jumpStringTrigger);
}

void MiniBoss13DiverJump::Play() {
  if (transform.Right().x < 0) {
    // The mirroring takes the place of his rotation, which goes back to 0 below, so the path and
    // the dive have to be turned over in x as well.
    transform.SetLocalScale({-1, 1, 1});
    ReversePath();
  }
  transform.SetAngle(0);
  Run(Jump(GetPath()));
}

void MiniBoss13DiverJump::ReversePath() {
  divingMoveDir.x = -divingMoveDir.x;
  for (engine::Vec3& point : PatrolPath) point.x = -point.x;
}

engine::Waypoints MiniBoss13DiverJump::GetPath() const {
  std::vector<engine::Vec3> points = PatrolPath;
  for (engine::Vec3& point : points) point += transform.Position();
  return points;
}

engine::Routine MiniBoss13DiverJump::Jump(engine::Waypoints path) {
  Anim->Trigger(idleStringTrigger);
  co_await engine::Seconds(timeWait);
  Anim->Trigger(jumpStringTrigger);
  co_await engine::MoveAlong(transform, path, engine::EPath::CatmullRom, timeJump).Ease(jumpSpeedCurve);
  JumpDone();
}

void MiniBoss13DiverJump::JumpDone() {
  // From here the rotation shows his way, so the mirroring is undone before he is turned along the
  // dive.
  transform.SetLocalScale({1, 1, 1});
  transform.SetUp(divingMoveDir);
  moving = true;
}

void MiniBoss13DiverJump::OnLateFrame() {
  if (moving) transform.Move(divingMoveDir.Normalized() * (divingMoveSpeed * engine::DeltaTime()));
}

}  // namespace ZD
