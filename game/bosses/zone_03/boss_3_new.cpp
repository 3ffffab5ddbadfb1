/*
 * Turns each request into one vertical pass, a tween that is paused halfway for attacks and then
 * resumed. IEAttack waits for the pass before it, calls Move, and at the halt lets the base class
 * run attacks through Choices and Perform. moveTweener is the shared state: it tells whether the
 * craft is under way, halted or done, and so makes passes queue. Beside this, StartBehaviour
 * launches one KeepFiring for each counted corner gun and a KeepBombing, which the halt holds back
 * through useSkillBomb.
 */
#include "game/bosses/zone_03/boss_3_new.h"

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/screen_edges.h"
#include "game/enemy/ai/skills/spawn_diver_skill.h"

namespace ZD {

static const engine::Registered<Boss_3_new> registered;

constexpr float HATCH_TIME = 0.4f;

void Boss_3_new::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("MoveWarningPrefab", MoveWarningPrefab);
  f("Anim", Anim)("YTop", YTop)("YBot", YBot)("lineLeft", lineLeft)("lineRight", lineRight);
  f("leftLocalScale", leftLocalScale)("rightLocalScale", rightLocalScale)("parts", parts);
  f("counts", counts)("countSpeed", countSpeed)("distanceBetweenSkill", distanceBetweenSkill);
  f("house1", house1)("house2", house2)("MaxEnemiesAtOnce", MaxEnemiesAtOnce);
  f("StartBehaviour", &Boss_3_new::StartBehaviour);
}

// It waits out of sight, where its first pass begins.
void Boss_3_new::OnStarted() {
  TimedBoss::OnStarted();
  // The bombs can't be hit and so never fall, which is why one group is left out. With the five
  // groups 0 to 4 this gives 4.
  DeathCount = static_cast<int>(Attackers.size()) - 1;
  transform.SetPosition(StartPosition + engine::Vec3(lineLeft, YTop, 0));
}

void Boss_3_new::StartBehaviour() {
  // The copied warning doubles as the mark that the routines have started. TakeRequest comes
  // through here each time, and without this check every request would add another set of them.
  if (moveWarning) return;
  moveWarning = object.world.Copy(*MoveWarningPrefab);
  moveWarning->SetActive(false);
  // Count i belongs to corner part i, so there must be at least as many corner parts as counts.
  for (size_t i = 0; i < counts.size(); ++i) Run(KeepFiring(Attackers.at(CORNERS).Parts.at(i), counts[i]));
  Run(KeepBombing());
  Attackers.at(BOMBS).SetCanHit(false);
}

// No request is turned down, not even during a pass: IEAttack makes it wait its turn.
bool Boss_3_new::TakeRequest() {
  StartBehaviour();
  return true;
}

engine::Routine Boss_3_new::Dying() {
  // WarnOfPass hides the sign only when its wait is over, so a death in between has to do it.
  // There is no sign yet if the craft falls before it has started.
  if (moveWarning) moveWarning->SetActive(false);
  return TimedBoss::Dying();
}

// --- A pass

engine::Routine Boss_3_new::IEAttack(int level) {
  co_await engine::Until([this] { return moveTweener.IsDone(); });
  Move();
  // The second condition keeps the routine from waiting forever if the pass ends without a frame
  // near the middle.
  co_await engine::Until([this] { return IsAtHalt() || moveTweener.IsDone(); });
  StopMoving();
  for (int left = engine::RandomInt(1, 3); left > 0; --left) {
    IsAttacking = true;  // StopAttack ends one attack, not the halt
    co_await TimedBoss::IEAttack(level);
    co_await engine::Seconds(distanceBetweenSkill);
  }
  ResumeMoving();
  co_await engine::Until([this] { return moveTweener.IsDone(); });
}

void Boss_3_new::Move() {
  // The exchange hands back the old value and flips it, so passes alternate. The first goes down
  // at lineLeft, from YTop to YBot, the next up at lineRight.
  const bool down = std::exchange(isMoveLeft, !isMoveLeft);
  const float x = StartPosition.x + (down ? lineLeft : lineRight), angle = down ? 0 : 180;
  Run(WarnOfPass({x, down ? Utils::ScreenTopEdge() - 1 : Utils::ScreenBottomEdge() + 1}, angle));

  transform.SetAngle(0);
  transform.SetPosition({x, StartPosition.y + (down ? YTop : YBot), 0});
  transform.SetLocalScale(down ? leftLocalScale : rightLocalScale);
  // The craft itself keeps the angle 0. Only these parts are turned by half a circle on the way
  // up, while the scale sets the side it shows.
  for (const auto& part : parts) part->transform.SetLocalAngle(angle);
  Anim->Trigger("Move");
  moveTweener = engine::MoveYTo(transform, StartPosition.y + (down ? YBot : YTop), engine::AtSpeed(MoveSpeed))
                    .Ease(engine::EEase::Linear)
                    .OnComplete({this, [this] { Anim->Trigger("Idle"); }});
}

engine::Routine Boss_3_new::WarnOfPass(engine::Vec2 place, float angle) {
  moveWarning->transform.SetPosition(place);
  moveWarning->transform.SetAngle(angle);
  moveWarning->SetActive(true);
  // The time from YTop to the top edge of the screen. With a start at y 0, YTop 15, the edge at 5
  // and a speed of 5, that is 2 seconds.
  co_await engine::Seconds((StartPosition.y + YTop - Utils::ScreenTopEdge()) / MoveSpeed);
  moveWarning->SetActive(false);
}

bool Boss_3_new::IsAtHalt() const {
  const float middle = StartPosition.y + (YTop + YBot) / 2;
  // The tolerance is one frame's travel to either side: 0.1 at speed 6 and 60 frames a second. The
  // window is two steps wide, so the steady linear motion doesn't jump over it.
  return std::abs(transform.Position().y - middle) < engine::DeltaTime() * MoveSpeed;
}

void Boss_3_new::StopMoving() {
  useSkillBomb = false;
  Anim->Trigger("Idle");
  moveTweener.Pause();
}

void Boss_3_new::ResumeMoving() {
  Anim->Trigger("Move");
  moveTweener.Resume();
  useSkillBomb = true;
}

// --- The attacks of a halt

std::vector<TimedBoss::Choice> Boss_3_new::Choices() const {
  // Corner guns and bombs are left out, since they run by their own routines and must not be
  // picked for a halt.
  return {{DIVERS, {DIVERS}}, {HATCHES, {HATCHES}}, {CANNON, {CANNON}}};
}

engine::Routine Boss_3_new::Perform(int attack) {
  Attackers.at(attack).Active(true);
  return attack == DIVERS ? SendDivers() : attack == HATCHES ? FireFromHatch() : FireCannon();
}

bool Boss_3_new::HasRoomForDivers() const {
  return house1->CurrentNumUnits + house2->CurrentNumUnits < MaxEnemiesAtOnce;
}

engine::Routine Boss_3_new::SendDivers() {
  const Firing firing{.stoppable = true, .isEnough = [this] { return !HasRoomForDivers(); }};
  if (co_await Volleys(DIVERS, firing)) co_await Rest(DIVERS);
}

engine::Routine Boss_3_new::FireFromHatch() {
  const BossAttacker& hatches = Attackers.at(HATCHES);
  // A copy, so that leaving out the fallen hatches doesn't take them from the group.
  std::vector<engine::Ref<BossPart>> whole = hatches.Parts;
  std::erase_if(whole, [](const auto& part) { return !part->CanAttack(); });
  if (whole.empty()) co_return;
  const engine::Ref<BossPart> hatch = Utils::Random(whole);
  hatch->Anim->Trigger("Open");
  co_await engine::Seconds(HATCH_TIME);
  for (int i = 0; i < hatches.Loops; ++i) {
    if (!MayFire(HATCHES, {.stoppable = true})) co_return;
    // A hatch that falls during the series stops firing, but the loop keeps its length.
    if (hatch->CanAttack()) hatch->Attack();
    co_await engine::Seconds(hatches.Rate);
  }
  co_await Rest(HATCHES);
  hatch->Anim->Trigger("Close");
  co_await engine::Seconds(HATCH_TIME);
}

engine::Routine Boss_3_new::FireCannon() {
  if (co_await Volleys(CANNON, {.stoppable = true})) co_await Rest(CANNON);
}

// --- What goes on beside them

engine::Routine Boss_3_new::KeepFiring(engine::Ref<BossPart> gun, engine::Ref<engine::Object> count) {
  count->SetActive(false);
  while (gun->CanAttack()) {
    co_await engine::Seconds(engine::RandomInt(2, 5));
    count->SetActive(true);
    co_await WaitWhile(countSpeed, [gun] { return gun->CanAttack(); });
    count->SetActive(false);
    if (gun->CanAttack()) gun->Attack();
  }
}

// A halt puts off the next series, but doesn't end one.
engine::Routine Boss_3_new::KeepBombing() {
  co_await engine::Seconds(engine::RandomFloat(2.5f, 4));
  Attackers.at(BOMBS).Active(true);
  while (CanAttack(BOMBS)) {
    if (useSkillBomb && !co_await Volleys(BOMBS)) break;
    // Also reached when a halt skips the series. Without this wait the loop would spin without
    // ever giving up control.
    co_await Rest(BOMBS);
  }
  Attackers.at(BOMBS).Active(false);
}

}  // namespace ZD
