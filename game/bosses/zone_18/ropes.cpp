/*
 * Lets down ropes, sends riders along them and turns the riders into soldiers where they land. The
 * gun spawns a thrown rope at each point; its end flies out, strikes, starts the spawner, waits
 * and is hauled in. A rope tied to the map only starts its spawner when PlaySpawner is called. The
 * spawner runs waves, and each rider carries its own copy of the way, so slides go on
 * independently of the rope. Soldiers are counted as they land, and that count limits later
 * riders.
 */
#include "game/bosses/zone_18/ropes.h"

#include "engine/anim/animator.h"
#include "engine/render/line.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/zones/mark.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<JumpScriptControl> registeredRider;
static const engine::Registered<Miniboss18SpawnerEnemy> registeredSpawner;
static const engine::Registered<RopeStartEndControl> registeredThrown;
static const engine::Registered<RopeDefaultEnemyKnife> registeredFixed;
static const engine::Registered<Miniboss18Skill4Spawner> registeredGun;

// --- Riders

void JumpScriptControl::Fields(engine::FieldList& f) { f.Required("Anim", Anim); }
void JumpScriptControl::PlayAnimSlideLeftRight(bool checkRight) { Anim->Play(checkRight ? "SlideRight" : "SlideLeft"); }
void JumpScriptControl::PlayAnimJump(bool checkRight) { Anim->Play(checkRight ? "JumpRight" : "JumpLeft"); }

void Miniboss18SpawnerEnemy::Fields(engine::FieldList& f) {
  f("Prefab", Prefab).Required("PrefabDuDay", PrefabDuDay).Required("ParentTran", ParentTran);
  f("NumEnemiesOn1Way", NumEnemiesOn1Way)("TimeBetween", TimeBetween)("TotalAllEnemy", TotalAllEnemy);
  f("powerUnit", powerUnit)("animationCurve", animationCurve)("PrefabSetupEnemy", PrefabSetupEnemy);
  f("SpawnerCrep", &Miniboss18SpawnerEnemy::SpawnerCrep)("DespawnEnemy", &Miniboss18SpawnerEnemy::DespawnEnemy);
}

// The limit in TotalAllEnemy therefore counts afresh each time the spawner is enabled.
void Miniboss18SpawnerEnemy::OnEnabled() { SumEnemy = waves = 0; }

void Miniboss18SpawnerEnemy::Setup(int numEnemies, float timeBetween) {
  NumEnemiesOn1Way = numEnemies;
  TimeBetween = timeBetween;
}

void Miniboss18SpawnerEnemy::DespawnEnemy() {
  if (PrefabSetupEnemy) PrefabSetupEnemy->Despawn();
}

void Miniboss18SpawnerEnemy::Play(Vec2 start, Vec2 end, Vec2 targetJump, bool checkRight, GameUnit* owner) {
  // The cast gives null for no owner and also for one that is not an Enemy; Land then treats both
  // alike.
  way = {start, end, targetJump, checkRight, dynamic_cast<Enemy*>(owner)};
  // Done before the wave starts, so that the despawn of the rope does not take the spawner with
  // it.
  object.SetParent(nullptr);
  SpawnerCrep();
}

engine::Routine Miniboss18SpawnerEnemy::Wave() {
  ++waves;
  // SumEnemy holds those who have landed; riders still on the rope are not in it yet.
  for (int i = 0; i < NumEnemiesOn1Way && SumEnemy < TotalAllEnemy; ++i) {
    JumpScriptControl& rider = Utils::Spawn(*PrefabDuDay, way.StartPos);
    rider.Run(Ride(this, rider, way));
    co_await engine::Seconds(TimeBetween);
  }
  // Waves can overlap, so only the last to end puts the spawner back under its parent. Riders may
  // still be sliding then.
  if (--waves == 0 && ParentTran) object.SetParent(ParentTran.Get());
}

// Static and run on the rider, so that he finishes his way without the spawner. Parameters are
// taken by value because the routine outlives the call, and a later Play must not change the way
// of riders already sent.
engine::Routine Miniboss18SpawnerEnemy::Ride(engine::Ref<Miniboss18SpawnerEnemy> spawner,
                                             engine::Ref<JumpScriptControl> rider, Way way) {
  constexpr float SLIDE_SPEED = 2, JUMP_TIME = 0.83f;
  // Copied before the first wait, after which the spawner may be gone.
  const engine::Curve ease = spawner->animationCurve;
  const float height = spawner->powerUnit;
  rider->PlayAnimSlideLeftRight(way.CheckRight);
  co_await engine::MoveTo(rider->transform, way.EndPos, engine::AtSpeed(SLIDE_SPEED)).Ease(ease);
  const Vec2 landing = way.TargetPos + engine::RandomInCircle();
  rider->PlayAnimJump(way.CheckRight);
  co_await engine::JumpTo(rider->transform, landing, height, JUMP_TIME).Ease(ease);
  // Without the spawner no soldier appears and the rider just vanishes.
  if (spawner) spawner->Land(landing, way.Owner.Get());
  Utils::Despawn(rider->object);
}

void Miniboss18SpawnerEnemy::Land(Vec2 place, const Enemy* owner) {
  // Counted even when there is no Prefab to spawn.
  ++SumEnemy;
  if (!Prefab) return;
  Enemy& soldier = Utils::Spawn(*Prefab, place);
  // Without an owner the soldier keeps the size of his box but has it centred on the landing: a
  // box of 4 by 2 at (10, 5) runs from (8, 4) to (12, 6).
  const Vec2 half = soldier.PatrolBox.Size() / 2;
  soldier.PatrolBox = owner ? owner->PatrolBox : engine::Box{place - half, place + half};
  if (!owner) soldier.StartPosition = place;
}

// --- Ropes

void TautRope::Fields(engine::FieldList& f) {
  f.Required("ThisRenderer", ThisRenderer).Required("StartPos", StartPos).Required("EndPos", EndPos);
  f("Mat1", Mat1)("Mat2", Mat2);
}

void TautRope::OnFrame() {
  const Vec2 way = EndPos->transform.Position() - StartPos->transform.Position();
  // Measured from straight down, so a hanging rope gives 0 and one leading left gives -90, which
  // picks Mat2. Straight up and straight down fall to Mat1. A rope without length counts as
  // hanging.
  const float fromDown = way == Vec2() ? 0 : engine::AngleBetween(-90, engine::AngleOf(way));
  ThisRenderer->points.assign({StartPos->transform.LocalPosition(), EndPos->transform.LocalPosition()});
  ThisRenderer->picture = fromDown > -179 && fromDown < 0 ? Mat2 : Mat1;
  EndPos->transform.SetLocalAngle(fromDown);
}

void RopeStartEndControl::Fields(engine::FieldList& f) {
  TautRope::Fields(f);
  f("animationCurve", animationCurve)("Layers", Layers)("FxOnMaxDistance", FxOnMaxDistance);
  f("StabWound", StabWound)("OffsetStab", OffsetStab)("landingMark", landingMark);
  f("OffsetRandom", OffsetRandom)("OffsetJump", OffsetJump).Required("Spawner", Spawner);
  f.Required("AnchorSprite", AnchorSprite);
  f("NormalSpriteAnchor", NormalSpriteAnchor)("DoneSpriteAnchor", DoneSpriteAnchor);
}

void RopeStartEndControl::OnEnabled() {
  // A thrown rope starts with no length. The call to OnFrame redraws it at once, so the line of an
  // earlier throw is not seen until the next frame.
  EndPos->transform.SetPosition(StartPos->transform.Position());
  AnchorSprite->picture = NormalSpriteAnchor;
  OnFrame();
}

void RopeStartEndControl::ShotToTarget(Vec2 Target, float Damage, float RadiusTakeDamage, GameUnit* owner,
                                       float ropeSpeed, float timeExist) {
  // All of these are stored before Fly starts, since it reads them on its way.
  Owner = owner;
  TimeExist = timeExist;
  speed = ropeSpeed;
  DamageTakeInEnd = Damage;
  Run(Fly(Target, RadiusTakeDamage));
}

float RopeStartEndControl::SecondsTo(Vec2 place) const {
  // Counted from where the end is now, so it has to be asked before the move begins.
  return FlightTime((place - EndPos->transform.Position()).Length(), speed);
}

engine::Routine RopeStartEndControl::Fly(Vec2 target, float radius) {
  const Vec2 start = StartPos->transform.Position();
  Mark mark(landingMark, target, radius, SecondsTo(target));
  co_await engine::MoveTo(EndPos->transform, target, SecondsTo(target)).Ease(animationCurve);
  mark.Hide();
  Strike(target, radius);
  // With OffsetJump at 0.7, a rope from (0, 0) to (10, 0) is slid down to (7, 0). The jump then
  // goes to a point within OffsetRandom of that, and Ride scatters each landing a little more.
  const Vec2 slideEnd = engine::Lerp(start, target, OffsetJump);
  Spawner->Play(start, slideEnd, slideEnd + engine::RandomInCircle(OffsetRandom), target.x >= start.x, Owner.Get());
  // Only half of TimeExist is spent here: 5 gives 2.5 s before the rope is hauled in.
  co_await engine::Seconds(TimeExist / 2);
  AnchorSprite->picture = NormalSpriteAnchor;
  co_await engine::MoveTo(EndPos->transform, start, SecondsTo(start)).Ease(animationCurve);
  Utils::Despawn(object);
}

void RopeStartEndControl::Strike(Vec2 target, float radius) {
  AnchorSprite->picture = DoneSpriteAnchor;
  if (StabWound) Utils::Spawn(*StabWound, target + OffsetStab);
  if (FxOnMaxDistance) Utils::Spawn(*FxOnMaxDistance, target);
  // The effects appear in any case, but damage needs an owner who still exists when the rope
  // strikes.
  if (Owner) DamageInRings(target, {{.Radius = radius}}, DamageTakeInEnd, Layers, Owner.Get(), 0);
}

void RopeDefaultEnemyKnife::Fields(engine::FieldList& f) {
  TautRope::Fields(f);
  f.Required("JumpPos", JumpPos).Required("VetCam", VetCam).Required("spawner", spawner);
  f("NumEnemiesOn1Way", NumEnemiesOn1Way)("TimeBetween", TimeBetween)("CheckRight", CheckRight);
  f("PlaySpawner", &RopeDefaultEnemyKnife::PlaySpawner);
}

void RopeDefaultEnemyKnife::OnFrame() {
  TautRope::OnFrame();
  // Has to follow the base call, which turns the end of the rope.
  VetCam->transform.SetAngle(0);
}

void RopeDefaultEnemyKnife::PlaySpawner() {
  // Must come before Play, which starts the wave that reads these numbers. No owner is passed, so
  // the soldiers patrol around their landings.
  spawner->Setup(NumEnemiesOn1Way, TimeBetween);
  spawner->Play(StartPos->transform.Position(), EndPos->transform.Position(), JumpPos->transform.Position(),
                CheckRight);
}

// --- The gun

void Miniboss18Skill4Spawner::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  f.Require("HeadWeapon");
  f("PosRandom", PosRandom)("LoopShot", LoopShot)("TimeBetweenLoop", TimeBetweenLoop);
  f("OffsetShotAroundThis", OffsetShotAroundThis)("RandomOffset", RandomOffset);
  f("RadiusTakeDamage", RadiusTakeDamage)("TimeExist", TimeExist);
}

engine::Routine Miniboss18Skill4Spawner::Throws() {
  // Each point is used at most once: LoopShot 5 with three points throws three ropes.
  for (int i = 0; i < LoopShot && i < std::ssize(PosRandom); ++i) {
    if (TimeBetweenLoop != 0) co_await engine::Seconds(TimeBetweenLoop);
    const Vec2 from = PosRandom[i]->transform.Position();
    // The direction runs from HeadWeapon through the point, but the distance is laid off from the
    // gun itself. With both at (0, 0), a point at (0, 2) and an offset of 6, the target is (0, 6)
    // before the scatter.
    const Vec2 reach = (from - HeadWeapon->transform.Position()).Normalized() * OffsetShotAroundThis;
    const Vec2 target = reach + transform.Position() + engine::RandomInCircle(RandomOffset);
    // The bullet template has to carry a RopeStartEndControl.
    auto& rope = Utils::Spawn(*bulletTemplate, from).Need<RopeStartEndControl>();
    rope.ShotToTarget(target, damage, RadiusTakeDamage, Owner.Get(), bulletSpeed, TimeExist);
    PlayFxAt(from);
  }
}

}  // namespace ZD
