#include "game/bosses/zone_24/train_attack_weapon.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/bosses/boss_frame.h"
#include "game/bosses/zone_24/circus_acts.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

using engine::Vec3;

static const engine::Registered<TrainAttackWeapon> registered;

void TrainAttackWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("phase1", phase1)("tauLeft", tauLeft).Required("DauFake", DauFake).Required("ToaFake", ToaFake);
  f("offsetSpawnDauTau", offsetSpawnDauTau)("offsetSpawnToaTau", offsetSpawnToaTau);
  f.Required("Train", Train).Required("colliderPush", colliderPush).Required("ToaTau", ToaTau)("gheDay", gheDay);
  f("distanMovePhase2", distanMovePhase2)("animationCurve", animationCurve);
  f.Required("thungNo", thungNo).Required("shadow", shadow)("Warning", Warning)("offsetSpawn", offsetSpawn);
  f("distanThungNo", distanThungNo)("power", power)("duration", duration)("speedShadow", speedShadow);
  f("distacnceInGround", distacnceInGround)("speedInGround", speedInGround);
  f("CurveThunNo", CurveThunNo)("CurveDrop", CurveDrop);
}

void TrainAttackWeapon::OnStarted() {
  pointStart = Train->transform.Position();
  colliderPush->SetEnabled(false);
}

// The barrels go with the train.
void TrainAttackWeapon::OnDisabled() {
  Weapon::OnDisabled();
  StopRoutines();
  if (colliderPush) colliderPush->SetEnabled(false);
  for (const auto& barrel : std::exchange(listthung, {}))
    if (barrel) Utils::Despawn(barrel->object);
}

void TrainAttackWeapon::Attack() {
  attackDone = false;
  Train->transform.SetPosition(pointStart);
  if (phase1)
    SendCarriage();
  else
    Run(IEPhase2());
}

void TrainAttackWeapon::SendCarriage() {
  colliderPush->SetEnabled(true);
  Train->SetActive(false);
  if (std::exchange(spawnDauTau, false)) Utils::Spawn(*DauFake, pointStart + offsetSpawnDauTau);
  Utils::Spawn(*ToaFake, pointStart + offsetSpawnDauTau + offsetSpawnToaTau);
}

engine::Tween TrainAttackWeapon::RollDown(engine::Transform& moved, float distance) const {
  return engine::MoveTo(moved, moved.Position() - Vec3(0, distance), FlightTime(distance, bulletSpeed))
      .Ease(animationCurve);
}

engine::Routine TrainAttackWeapon::IEPhase2() {
  co_await engine::Seconds(2);
  Train->SetActive(true);
  co_await engine::NextFrame();
  Load();
  colliderPush->SetEnabled(true);
  co_await RollDown(Train->transform, distanMovePhase2);
  colliderPush->SetEnabled(false);
  co_await ShotThungNo();
  Run(OnDistance());
  co_await GOFinish();
}

void TrainAttackWeapon::Load() {
  listthung.clear();
  const int empty = engine::RandomInt(0, static_cast<int>(ToaTau.size()));
  for (int wagon = 0; wagon < std::ssize(ToaTau); ++wagon) {
    if (wagon == empty) continue;
    AOEUnit& barrel = Utils::Spawn(*thungNo, ToaTau[wagon]->transform.Position() + offsetSpawn);
    listthung.emplace_back(barrel);
    RollDown(barrel.transform, distanMovePhase2);
  }
}

engine::Routine TrainAttackWeapon::ShotThungNo() {
  std::vector<Mark> listWarning;
  for (const auto& barrel : listthung)
    if (barrel) listWarning.emplace_back(Warning, barrel->transform.Position() + Side() * 3);
  co_await engine::Seconds(2);
  for (const auto& thrower : gheDay) thrower->Trigger("Attack");
  co_await engine::Seconds(0.2f);
  for (const auto& barrel : listthung)
    if (barrel && !Owner->object.Need<BossFrame>().HasFallen()) Throw(*barrel);
  co_await engine::Seconds(1);
  for (const auto& barrel : listthung) {
    if (!barrel) continue;
    const Vec3 end = barrel->transform.Position() + Side() * distacnceInGround;
    engine::MoveTo(barrel->transform, end, FlightTime(distacnceInGround, speedInGround)).Ease(CurveDrop);
  }
}

void TrainAttackWeapon::Throw(AOEUnit& barrel) {
  const Vec3 from = barrel.transform.Position(), to = from + Side() * distanThungNo;
  engine::JumpTo(barrel.transform, to, power, duration).Ease(CurveThunNo);
  engine::Object& below = SlideShadow(*shadow, from + offsetSpawn, to, speedShadow, CurveThunNo);
  below.transform.SetScale(0.3f);
  engine::ScaleTo(below.transform, 0.7f, 3);
}

engine::Routine TrainAttackWeapon::OnDistance() {
  co_await engine::Seconds(2.5f);
  for (const auto& barrel : listthung)
    if (barrel && barrel->IsAlive()) barrel->Die();
}

engine::Routine TrainAttackWeapon::GOFinish() {
  co_await engine::Seconds(5);
  co_await RollDown(Train->transform, 15);
  spawnDauTau = attackDone = true;
  Owner->object.Need<Boss>().SetAttackDone(true);
}

}  // namespace ZD
