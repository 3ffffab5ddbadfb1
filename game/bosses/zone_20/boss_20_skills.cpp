/*
 * Runs four boss attacks as timed routines: a sweeping beam, rounds of lightning, volleys of
 * rockets, and a plain sequence of weapons. Each Play starts a routine that spaces its steps with
 * waits, and lightning and rockets start a further routine for each shot so that shots can
 * overlap. The beam shares attacking between its routine and OnLateFrame, which draws the line and
 * drops burning patches while it is set. Where a bolt or rocket will land is fixed before its mark
 * is shown, so mark and strike agree.
 */
#include "game/bosses/zone_20/boss_20_skills.h"

#include "engine/render/line.h"
#include "engine/time/random.h"
#include "game/bosses/zone_20/fading_fires.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/angles.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/mark.h"
#include "game/units/aiming/aiming_controller.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Boss20LazerSkill> registeredLaser;
static const engine::Registered<Boss20ShockStrike> registeredStrike;
static const engine::Registered<Boss20SkyRocket> registeredRockets;
static const engine::Registered<Boss20WeaponSkill> registeredWeapons;

// --- The laser

void Boss20LazerSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("line", line).Required("aimingController", aimingController)("aiminngSpeed", aiminngSpeed);
  f.Required("FirePos", FirePos).Required("StartPos", StartPos).Required("EndPos", EndPos)("startDelay", startDelay);
  f("timeAttack", timeAttack)("minMaxDistance", minMaxDistance)("minMaxAngle", minMaxAngle);
  f("firePosPrefabs", firePosPrefabs)("spawnDelay", spawnDelay)("fireInterval", fireInterval);
  f("fireDamageTime", fireDamageTime)("fireFadeTime", fireFadeTime);
}

void Boss20LazerSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  PerformanceSkill::Init(stats, multiplier);
  aimingController->RotationSpeed = aiminngSpeed;
  mul = 1;
}

void Boss20LazerSkill::Play() {
  Stop();
  Run(IEAttack());
}

// Play calls this first, so a second Play starts afresh. The tween has to be killed apart from the
// routine, or it would go on moving EndPos.
void Boss20LazerSkill::Stop() {
  StopRoutines();
  sweep.Kill();
  attacking = false;
  line->SetEnabled(false);
}

// mul turns over only after a full sweep; a Stop halfway keeps the side for next time. Without a
// target it reports done right after startDelay, so that whoever waits for it is not held up.
engine::Routine Boss20LazerSkill::IEAttack() {
  co_await engine::Seconds(startDelay);
  if (OwnerTarget()) {
    Sweep(OwnerTarget()->transform.Position());
    attacking = true;
    co_await engine::Seconds(timeAttack);
    attacking = false;
    mul = -mul;
  }
  ReportDone();
}

// Aims once, at where the target stands now. With mul at 1, a target 10 away and the defaults of 3
// and 30, the beam's end starts 7 away and 30 degrees to one side, passes through the target's
// place, and finishes 13 away and 30 degrees to the other.
void Boss20LazerSkill::Sweep(engine::Vec3 target) {
  const engine::Vec3 way = target - FirePos->transform.Position(), start = StartPos->transform.Position();
  const float angle = Utils::Get2DAngle(way), aside = mul * minMaxAngle, distance = way.Length() - mul * minMaxDistance;
  // EndPos is placed first, since the path below names only the target and the end.
  EndPos->transform.SetPosition(Utils::GetPositionFromAngle(start, angle - aside, distance));
  const engine::Vec3 end = Utils::GetPositionFromAngle(start, angle + aside, distance + 2 * minMaxDistance);
  sweep = MoveAlong(EndPos->transform, {target, end}, engine::EPath::CatmullRom, timeAttack);
}

void Boss20LazerSkill::OnLateFrame() {
  line->SetEnabled(attacking);
  if (!attacking) return;
  const engine::Vec2 end = EndPos->transform.Position();
  // Up points away from the beam's end. The turn comes before StartPos is read from the muzzle,
  // which may turn with the gun.
  aimingController->Transformer->transform.SetUp(engine::Vec2(FirePos->transform.Position()) - end);
  StartPos->transform.SetPosition(FirePos->transform.Position());
  line->points = {StartPos->transform.Position(), end};
  // One patch at most in a frame, and time beyond spawnDelay is dropped. What had gathered when a
  // sweep ended counts towards the next one.
  deltaTime += engine::DeltaTime();
  if (deltaTime < spawnDelay) return;
  deltaTime = 0;
  SpawnFire();
}

void Boss20LazerSkill::SpawnFire() {
  if (firePosPrefabs.empty()) return;
  Boss20FirePos& patch = Utils::Spawn(*Utils::Random(firePosPrefabs), EndPos->transform.Position());
  patch.owner = Owner;
  patch.fireDamage = Damage;
  patch.fireHitInterval = fireInterval;
  patch.timeDealDamage = fireDamageTime;
  patch.timeFade = fireFadeTime;
  patch.Go();
}

// --- The lightning

void Boss20ShockStrike::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  bolts.Fields(f);
  f.Required("channelingFx", channelingFx)("warningObj", warningObj)("chanelingTime", chanelingTime);
  f("gunPos", gunPos)("layout1Id", layout1Id)("layout2Id", layout2Id)("layout3Id", layout3Id);
  f("dirNumb", dirNumb)("hitInterval", hitInterval)("waveInterval", waveInterval);
  f("minDistance", minDistance)("maxDistance", maxDistance);
}

engine::Routine Boss20ShockStrike::IEAttack() {
  for (const std::vector<int>* round : {&layout1Id, &layout2Id, &layout3Id}) {
    for (const int id : *round) {
      // An id with no gun strikes nothing but still takes its hitInterval, so it works as a pause
      // in a layout.
      if (id >= 0 && id < std::ssize(gunPos)) Run(Shot(id));
      co_await engine::Seconds(hitInterval);
    }
    co_await engine::Seconds(waveInterval);
  }
}

// The id picks both gun and sector. With dirNumb 8 a sector is 45 degrees, so id 2 strikes between
// 67.5 and 112.5; 7 gives 51, cut from 51.4; and 0 or less sends every bolt along +x.
engine::Routine Boss20ShockStrike::Shot(int id) {
  const int sector = dirNumb > 0 ? 360 / dirNumb : 0;  // whole degrees
  const float angle = static_cast<float>(sector) * (static_cast<float>(id) + engine::RandomFloat(-0.5f, 0.5f));
  const engine::Vec2 start = gunPos[id]->transform.Position();
  const engine::Vec2 end = start + engine::Direction(angle) * engine::RandomFloat(minDistance, maxDistance);
  Utils::Spawn(*channelingFx, start);
  const Mark mark(warningObj, end, bolts.hitRadius, chanelingTime);
  co_await engine::Seconds(chanelingTime);
  bolts.Shot(start, end, Damage, Owner.Get());
}

// --- The rockets

void Boss20SkyRocket::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("rocketPrefabs", rocketPrefabs).Required("warningObj", warningObj);
  f.Required("fxFlyDown", fxFlyDown)("scaleFx", scaleFx)("gunPos", gunPos);
  f.Required("rocketInGun", rocketInGun)("waveNumb", waveNumb);
  f("timeReturnRocket", timeReturnRocket)("waveInterval", waveInterval);
  f("bulletFlyghtHight", bulletFlyghtHight)("bulletFlyTimeUp", bulletFlyTimeUp);
  f("bulletFlyTimeDown", bulletFlyTimeDown)("randomAngle", randomAngle);
  f("randomRadius", randomRadius)("exploseDelay", exploseDelay)("damageRadius", damageRadius);
}

engine::Routine Boss20SkyRocket::IEShotToSky() {
  for (int wave = 0; wave < waveNumb; ++wave) {
    rocketInGun->SetActive(false);
    ShotToSky();
    co_await engine::Seconds(timeReturnRocket);
    rocketInGun->SetActive(true);
    co_await engine::Seconds(waveInterval);
  }
}

void Boss20SkyRocket::ShotToSky() {
  if (!OwnerTarget()) return;
  const engine::Vec2 target = OwnerTarget()->transform.Position();
  for (const auto& gun : gunPos)
    Run(ShotBullet(gun->transform.Position(), target + engine::RandomInCircle(randomRadius)));
}

float Boss20SkyRocket::Upward() const { return 90 + engine::RandomFloat(-randomAngle / 2, randomAngle / 2); }

// The rocket looks along +x. It and its mark go with this routine, whatever ends that.
engine::Routine Boss20SkyRocket::ShotBullet(engine::Vec2 startPos, engine::Vec2 endPos) {
  Mark rocket(rocketPrefabs, startPos);
  engine::Transform& body = rocket.Get()->transform;
  body.SetAngle(Upward());
  co_await MoveTo(body, startPos + body.Right() * bulletFlyghtHight, bulletFlyTimeUp).Ease(engine::EEase::Linear);
  // The rocket may have gone during the climb, and then there is no mark, no burst and no damage.
  if (!rocket) co_return;
  const Mark mark(warningObj, endPos, damageRadius, bulletFlyTimeDown + exploseDelay);
  // Turned to face down first, since its place above the mark is found by backing off along its
  // nose: at exactly -90 degrees and a height of 15 it starts 15 straight above endPos.
  body.SetAngle(Upward() - 180);
  body.SetPosition(endPos - body.Right() * bulletFlyghtHight);
  co_await MoveTo(body, endPos, bulletFlyTimeDown).Ease(engine::EEase::Linear);
  // The body vanishes on landing, but the damage waits exploseDelay more. The mark was given both
  // times, 1.5 + 0.5 = 2 seconds by default, to last until then.
  rocket.Hide();
  Utils::Spawn(*fxFlyDown, endPos).transform.SetScale(scaleFx);
  co_await engine::Seconds(exploseDelay);
  HurtVehicleWithin(endPos, damageRadius, Damage, Owner.Get());
}

// --- The guns

void Boss20WeaponSkill::Fields(engine::FieldList& f) {
  WeaponSkill::Fields(f);
  f("startDelay", startDelay)("endDelay", endDelay)("WaveNumb", WaveNumb);
  f("attackInterval", attackInterval)("waveInterval", waveInterval);
}

void Boss20WeaponSkill::Play() {
  StopRoutines();
  Run(IEAttack());
}

void Boss20WeaponSkill::Stop() {
  StopRoutines();
  // A Stop during startDelay would otherwise leave the warning on.
  Warning(false);
  WeaponSkill::Stop();
}

// With the defaults and two weapons this takes 2 + 3 * (2 * 0.3 + 1) + 2 = 8.8 seconds until
// ReportDone.
engine::Routine Boss20WeaponSkill::IEAttack() {
  Warning(true);
  co_await engine::Seconds(startDelay);
  Warning(false);
  for (int wave = 0; wave < WaveNumb; ++wave) {
    for (const auto& weapon : Weapons) {
      weapon->Shot();
      co_await engine::Seconds(attackInterval);
    }
    co_await engine::Seconds(waveInterval);
  }
  co_await engine::Seconds(endDelay);
  ReportDone();
}

}  // namespace ZD
