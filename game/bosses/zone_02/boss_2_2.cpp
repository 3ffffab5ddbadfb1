/*
 * Drives the bus along its lanes and fires its guns. An attack calls Move, which begins Cross as a
 * routine of its own and returns while the bus is still under way; Reach then pauses the tween at
 * the wanted spot, and ResumeMoving lets it run on. isActive holds from the start of a crossing to
 * its end, pauses included, and the next Move waits for it to clear. So an attack that stops the
 * bus must resume it, or no later crossing could begin. Phase decides which attacks are offered
 * and how many roof guns fire.
 */
#include "game/bosses/zone_02/boss_2_2.h"

#include "engine/anim/animator.h"
#include "engine/core/box_format.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/kinds/para_trooper.h"
#include "game/enemy/zones/enemy_hit_player.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

static const engine::Registered<Boss2_2> registered;

void Boss2_2::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("Anim", Anim)("X1", X1)("X2", X2).Required("Lines", Lines)("MoveDelay", MoveDelay);
  f.Required("MoveWarningPrefab", MoveWarningPrefab)("MoveWarningOffsetX", MoveWarningOffsetX);
  f("MoveWarningOffsetY", MoveWarningOffsetY).Required("TrackMarkPrefab", TrackMarkPrefab);
  f("TrackMarkTransform1", TrackMarkTransform1)("TrackMarkTransform2", TrackMarkTransform2);
  f("HitPlayers", HitPlayers)("HitBodyDamage", HitBodyDamage)("HitBodyDamageInterval", HitBodyDamageInterval);
  f.Required("FxDiePrefab", FxDiePrefab)("FxDieTransform", FxDieTransform);

  f("Attack1_Loops", Attack1_Loops)("Attack1_Rest", Attack1_Rest)("Attack1_Transform", Attack1_Transform);

  f("Attack2Loops", Attack2Loops)("Attack2Delta_Min", Attack2Delta_Min)("Attack2Delta_Max", Attack2Delta_Max);
  f("Attack2_Gun_1", Attack2_Gun_1)("Attack2_Gun_2", Attack2_Gun_2)("Attack2_Gun_3", Attack2_Gun_3);
  f("Attack2_Gun_4", Attack2_Gun_4)("Attack2FXPrefab", Attack2FXPrefab);

  f.Required("BossPart3Prefab", BossPart3Prefab)("Attack3Transform", Attack3Transform)("Attack3_Max", Attack3_Max);
  f("Attack3_DeltaMin", Attack3_DeltaMin)("Attack3_DeltaMax", Attack3_DeltaMax)("Attack3_HP", Attack3_HP);
  f("Attack3_BulletSpeed", Attack3_BulletSpeed)("Attack3_BulletDamage", Attack3_BulletDamage);
  f("Attack3_1_Rotation_Speed", Attack3_1_Rotation_Speed)("Attack3_Rate", Attack3_Rate)("Attack3_Loops", Attack3_Loops);
  f("Attack3_Unit_Num", Attack3_Unit_Num).Required("Attack3_2_UnitPrefab", Attack3_2_UnitPrefab);
  f("Attack3_2_Height", Attack3_2_Height)("Attack3_2_StartOffset", Attack3_2_StartOffset);
  f("Attack3_2_Box", Attack3_2_Box)("Attack3_2_MaxUnitOnMap", Attack3_2_MaxUnitOnMap);

  f.Required("Attack4_Barel_Prefab", Attack4_Barel_Prefab)("Attack4_Space", Attack4_Space);
  f("Attack4Transform", Attack4Transform)("Attack4ExplosionLine", Attack4ExplosionLine);
}

// --- Its beginning and its end

void Boss2_2::Init() {
  if (IsInitialize) return;
  TimedBoss::Init();
  // The turrets don't exist yet, so their health is announced ahead: 3 of 10000 make 30000, times
  // the HP multiplier. The guard above keeps a second call from announcing it again.
  ExpectPartHp(static_cast<float>(Attack3_Max) * Attack3_HP * GameMultiplier::GetInstance().HP);
}

void Boss2_2::OnStarted() {
  TimedBoss::OnStarted();
  // OpenGuns takes a visible gun as the sign that its pair is open, so all four must start hidden.
  for (const auto& gun : {Attack2_Gun_1, Attack2_Gun_2, Attack2_Gun_3, Attack2_Gun_4}) gun->SetActive(false);
  for (const auto& contact : HitPlayers) {
    contact->Target = Target;
    contact->StayHitInterval = HitBodyDamageInterval;
    contact->OnHitEvent.Add(this, &Boss2_2::HitBody);
    contact->OnStayEvent.Add(this, &Boss2_2::HitBody);
  }
  moveWarning = object.world.Copy(*MoveWarningPrefab, transform.Position());
  moveWarning->SetActive(false);
  trackMark = object.world.Copy(*TrackMarkPrefab, transform.Position(), 90);
  trackMark->transform.SetLocalScale({2, 2, 1});
  ShowTrackMark(false);
  SetUp();
}

// Shifts the template's values into the world in place, so it may run only once: a second call
// would shift them again. With the screen's right edge at 9, an X2 of 5 becomes 14. The position
// is read first, because the last line moves the bus to the start of the first lane.
void Boss2_2::SetUp() {
  const engine::Vec2 here = transform.Position();
  for (float& lane : Lines) lane += here.y;
  Attack4ExplosionLine += here.y;
  Attack3_2_Box = {Attack3_2_Box.min + here, Attack3_2_Box.max + here};
  X1 += Utils::ScreenLeftEdge();
  X2 += Utils::ScreenRightEdge();
  transform.SetPosition({X2, Lines.at(0)});
}

void Boss2_2::HitBody(Enemy* /*owner*/, engine::Collider& touched) {
  if (GameUnit* unit = GameUnit::Of(touched))
    unit->TakeDamage(HitBodyDamage * GameMultiplier::GetInstance().Damage, true);
}

engine::Routine Boss2_2::Dying() {
  moveWarning->Destroy();
  trackMark->Destroy();
  moveTweener.Kill();
  engine::Object& end = object.world.Copy(*FxDiePrefab, FxDieTransform->transform.Position());
  end.transform.SetLocalScale({MoveRightToLeft ? 1.0f : -1.0f, 1, 1});
  ReallyDie();
  co_return;
}

// --- Choosing

bool Boss2_2::TakeRequest() { return !std::exchange(attacked, true); }

std::vector<TimedBoss::Choice> Boss2_2::Choices() const {
  std::vector<Choice> choices{{FRONT_GUNS, {FRONT_GUNS}}};
  const auto& roof = Attackers.at(ROOF_GUNS).Parts;
  // In the first phase the roof guns are offered only while both front ones live, since just these
  // two fire then. Later the group is offered regardless, and barrels take the turret's place.
  if (Phase != PHASE_1 || (roof.at(0)->IsAlive() && roof.at(1)->IsAlive())) choices.push_back({ROOF_GUNS, {ROOF_GUNS}});
  if (Phase != PHASE_1)
    choices.push_back({BARRELS, {}});
  else if (attack3Count < Attack3_Max)
    choices.push_back({TURRET, {}});
  return choices;
}

engine::Routine Boss2_2::Perform(int attack) {
  if (attack == BARRELS)
    for (int row = 0; row < 3; ++row) co_await RollBarrels();
  else
    co_await (attack == FRONT_GUNS ? FireFrontGuns() : attack == ROOF_GUNS ? FireRoofGuns() : SetDownTurret());
}

// --- The crossing

// Barrels come from the first lane, to and fro; anything else from another lane than last time.
engine::Routine Boss2_2::Move(float speed) {
  co_await engine::Until([this] { return !isActive; });
  if (AttackIndex == BARRELS) {
    lineIndex = 0;
    MoveRightToLeft = !MoveRightToLeft;
  } else {
    // Lane and direction are tied here: lanes 0 and 2 lead to the left, lane 1 to the right.
    // Barrels keep to lane 0 and flip the direction instead, so their rows alternate.
    lineIndex = Utils::AnotherIndex(lineIndex, static_cast<int>(Lines.size()));
    MoveRightToLeft = lineIndex % 2 == 0;
  }
  Run(MoveRightToLeft ? Cross(speed, X2, X1) : Cross(speed, X1, X2));
}

engine::Routine Boss2_2::Cross(float speed, float from, float to) {
  // Set before anything is awaited: Reach follows right after Move and would end at once if it
  // found no crossing under way.
  isActive = true;
  attacked = false;
  transform.SetPosition({from, Lines.at(lineIndex)});
  // Has to come before ShowWarning, which copies this scale to mirror the sign like the bus.
  transform.SetLocalScale({MoveRightToLeft ? 1.0f : -1.0f, 1, 1});
  ShowTrackMark(true);
  // The sign stays for as long as the way from X2 to the screen's edge takes at this speed: 5
  // units at speed 2 give 2.5 seconds. The same figure serves both directions.
  Run(ShowWarning((X2 - Utils::ScreenRightEdge()) / speed));
  co_await engine::Seconds(MoveDelay);
  Animate("Move");
  moveTweener = engine::MoveXTo(transform, to, engine::AtSpeed(speed)).Ease(engine::EEase::Linear);
  co_await moveTweener;
  isActive = false;
  Animate("Idle");
  ShowTrackMark(false);
}

// It faces the way that the bus will go.
engine::Routine Boss2_2::ShowWarning(float seconds) {
  const float x =
      MoveRightToLeft ? Utils::ScreenRightEdge() - MoveWarningOffsetX : Utils::ScreenLeftEdge() + MoveWarningOffsetX;
  moveWarning->transform.SetPosition({x, Lines.at(lineIndex) + MoveWarningOffsetY});
  moveWarning->transform.SetLocalScale(transform.LocalScale());
  moveWarning->SetActive(true);
  co_await engine::Seconds(seconds);
  moveWarning->SetActive(false);
}

// Measured along the drive: heading left from 3, the point 0 is 3 ahead; from -1 the result is -1,
// as it has been passed.
float Boss2_2::WayTo(float x) const { return (x - transform.Position().x) * (MoveRightToLeft ? -1.0f : 1.0f); }

// To within a frame's travel, and stops there.
engine::Routine Boss2_2::Reach(float beyondMiddle) {
  // A positive beyondMiddle stops past the middle, a negative one before it: with 2 the wait ends
  // when the middle lies about 2 behind. The test of isActive ends it too if the crossing is over
  // first.
  co_await engine::Until(
      [=, this] { return !isActive || WayTo((X1 + X2) / 2) + beyondMiddle < engine::DeltaTime() * MoveSpeed; });
  StopMoving();
}

void Boss2_2::StopMoving() {
  if (moveTweener.IsDone()) return;
  Animate("Idle");
  moveTweener.Pause();
}

void Boss2_2::ResumeMoving() {
  if (moveTweener.IsDone()) return;
  Animate("Move");
  moveTweener.Resume();
}

void Boss2_2::Animate(const char* trigger) {
  Anim->Trigger(trigger);
  if (Phase == PHASE_1) Attack3Transform->Need<engine::Animator>().Trigger(trigger);
}

void Boss2_2::ShowTrackMark(bool show) {
  if (show) trackMark->transform.SetAngle(MoveRightToLeft ? -90 : 90);
  for (engine::Object* track : trackMark->Children())
    if (auto* marks = track->Get<engine::ParticleSystem>()) show ? marks->Play() : marks->Stop();
}

void Boss2_2::OnLateFrame() {
  const auto& end = Attack3Transform->IsActive() ? TrackMarkTransform1 : TrackMarkTransform2;
  if (trackMark && end) trackMark->transform.SetPosition(end->transform.Position());
}

// --- Its guns

engine::Routine Boss2_2::FireFrontGuns() {
  co_await Move(MoveSpeed);
  co_await Reach(0);
  IsAttacking = true;  // a stop that came on its way is forgotten
  BossAttacker& guns = Attackers.at(FRONT_GUNS);
  guns.Active(true);
  int bursts = 0;
  for (; bursts < Attack1_Loops; ++bursts) {
    if (!co_await Volleys(FRONT_GUNS, {.stoppable = true})) break;
    co_await engine::Seconds(Attack1_Rest);
  }
  // A burst broken off leaves bursts below Attack1_Loops, so the rest is skipped: stopped in the
  // second of 2, it is 1. The mount is straightened and the bus drives on either way.
  if (bursts == Attack1_Loops) co_await Rest(FRONT_GUNS);
  guns.Active(false);
  Attack1_Transform->transform.SetLocalAngle(0);
  ResumeMoving();
}

engine::Routine Boss2_2::FireRoofGuns() {
  co_await Move(MoveSpeed);
  co_await Reach(engine::RandomFloat(Attack2Delta_Min, Attack2Delta_Max));
  co_await OpenRoof();
  BossAttacker& guns = Attackers.at(ROOF_GUNS);
  guns.Active(true);
  // Parts 0 and 1 are the pair that opens first. With 3 passes and, say, 2 shots a gun, they
  // charge up to 12 times, one after the other.
  const size_t firing = Phase == PHASE_1 ? 2 : guns.Parts.size();
  for (int pass = 0; pass < Attack2Loops; ++pass)
    for (size_t gun = 0; gun < firing; ++gun)
      for (int shot = 0; shot < guns.Loops; ++shot) co_await ChargeAndFire(guns.Parts.at(gun));
  guns.Active(false);
  co_await Rest(ROOF_GUNS);
  ResumeMoving();
  co_await engine::Until([this] { return !isActive; });
}

// Not only when they are to fire: there is always something to shoot at.
void Boss2_2::OnGroupFell(int /*count*/) { Run(OpenRoof()); }

// The front pair, and the rear one when the turrets are gone; each only once, whoever asks meanwhile.
engine::Routine Boss2_2::OpenRoof() {
  // The first caller holds isOpening through the whole animation, while the guns are still hidden.
  // Without it a second caller would find them hidden too and trigger the opening again; so it
  // waits, and then finds them open.
  co_await engine::Until([this] { return !isOpening; });
  isOpening = true;
  co_await OpenGuns("OpenGunFront", 1.733f, Attack2_Gun_1, Attack2_Gun_2);
  if (Phase != PHASE_1) co_await OpenGuns("OpenGunBack", 1.8f, Attack2_Gun_3, Attack2_Gun_4);
  isOpening = false;
}

engine::Routine Boss2_2::OpenGuns(const char* trigger, float seconds, engine::Ref<engine::Object> one,
                                  engine::Ref<engine::Object> other) {
  if (one->IsActive()) co_return;
  Anim->Trigger(trigger);
  co_await engine::Seconds(seconds);
  one->SetActive(true);
  other->SetActive(true);
}

engine::Routine Boss2_2::ChargeAndFire(engine::Ref<BossPart> gun) {
  if (!gun->CanAttack()) co_return;
  gun->IsAlert = true;
  gun->Warning(true);
  const Mark charge(Attack2FXPrefab, gun->transform.Position());
  co_await engine::Seconds(Attackers.at(ROOF_GUNS).Rate);
  // Asked again, since the gun may fall while it charges. Alert and warning are taken back in
  // either case.
  if (gun->CanAttack()) gun->Attack();
  gun->IsAlert = false;
  gun->Warning(false);
}

}  // namespace ZD
