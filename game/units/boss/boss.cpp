#include "game/units/boss/boss.h"

#include <algorithm>

#include "engine/ai/behaviour_tree.h"
#include "engine/core/log.h"
#include "engine/time/timer.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/base_mover.h"
#include "game/units/messages.h"

namespace ZD {

static const engine::Registered<Boss> registered;

void Boss::Fields(engine::FieldList& f) {
  DynamicEnemy::Fields(f);
  f.Required("bossStats", bossStats)("Attackers", Attackers)("bossMultiPower", bossMultiPower);
  f("AttackIndex", AttackIndex)("KillZone", KillZone)("OnHpBossChanged", OnHpBossChanged);
}

void Boss::Init() {
  if (IsInitialize) return;
  IsInitialize = true;
  unitAttribute = UnitStats();
  SetupPositions();
  if (!bossStats) return;  // the content's check has said so
  if (Attackers.size() == bossStats->Parts.size()) {
    for (size_t i = 0; i < Attackers.size(); ++i) {
      Attackers[i].Init(bossStats->Parts[i]);
      for (const auto& part : Attackers[i].Parts) AddPartHp(*part);
    }
  } else {
    engine::LogError(object.Path() + ": its table has " + std::to_string(bossStats->Parts.size()) + " parts for " +
                     std::to_string(Attackers.size()) + " groups");
  }
  if (bossMultiPower) bossMultiPower->Sort();
  MoveSpeed = bossStats->MoveSpeed;
  Damage = bossStats->Damage;
  if (KillZone) KillZone->damage = Damage * GameMultiplier::GetInstance().Damage;
  for (const auto& child : Brood()) child->Init();  // the bar shows their hit points from the start
  OnInitStats.Raise(*this);
}

void Boss::AddPartHp(BossPart& part) {
  countedParts.emplace_back(part);
  bossHp += part.HP();
  bossCurrentHp += part.CurrentHp();
  part.OnChangeHP.Add(this, &Boss::OnBossPartHpChanged);
}

void Boss::LeaveOut(BossPart& part) {
  std::erase_if(countedParts, [&part](const auto& counted) { return counted.Get() == &part; });
  bossHp -= part.HP();
  bossCurrentHp -= part.CurrentHp();
}

void Boss::ExpectPartHp(float hp) {
  hpToCome += hp;
  bossHp += hp;
  bossCurrentHp += hp;
}

void Boss::AddExpectedPartHp(BossPart& part) {
  ExpectPartHp(-std::min(hpToCome, part.HP()));
  AddPartHp(part);
}

void Boss::OnStarted() {
  DynamicEnemy::OnStarted();
  if (AutoActive)
    GoActive();
  else
    GoDisable();
  Phase = 0;
  for (BossAttacker& group : Attackers) {
    group.OnDie.Add(this, &Boss::CountFallenGroup);
    if (IsGuarded(group)) group.Cover();
  }
  if (Mover) Mover->OnDone.Add(this, [this](GameUnit&) { MoveDone = true; });
  if (GameUnit* target = Target ? Target->Get<GameUnit>() : nullptr) target->OnUnitDie.Add(this, &Boss::OnTargetDie);
  OnStart.Raise();
}

bool Boss::IsGuarded(const BossAttacker& group) const {
  return std::ranges::count(Attackers, false, &BossAttacker::CanAttack) < group.HittableAfterCount ||
         std::ranges::any_of(group.HittableAfter, [this](int guard) { return Attackers.at(guard).CanAttack(); });
}

void Boss::CountFallenGroup() {
  for (BossAttacker& group : Attackers)
    if (!IsGuarded(group)) group.Uncover();
  SetPartDied(PartDied() + 1);
}

void Boss::OnBossPartHpChanged(float /*hp*/, GameUnit& /*unit*/) {
  bossCurrentHp = hpToCome;
  for (const auto& part : countedParts)
    if (part) bossCurrentHp += part->CurrentHp();
  BossMultiPower();
  OnHpBossChanged.Raise();
}

void Boss::BossMultiPower() {
  if (!bossMultiPower || bossHp <= 0) return;
  const auto& steps = bossMultiPower->remainingHPList;
  for (size_t i = 0; i < steps.size() && steps[i].RemainingHP > HpShare(); ++i) powerStep = static_cast<int>(i);
  if (powerStep < 0) return;
  const std::vector<PowerItem>& powers = steps[powerStep].attacker;
  for (size_t i = 0; i < Attackers.size() && i < powers.size(); ++i)
    if (Attackers[i].CanAttack()) Attackers[i].PowerUp(powers[i]);
}

void Boss::Die() {
  if (died) return;
  died = true;
  OnDie.Raise();
  ExcuteEventOnDie();
  Messages::UnitDie.Send(*this);
}

void Boss::Pause() {
  DynamicEnemy::Pause();
  Idle();
}

void Boss::Idle() {
  if (Mover) Mover->Stop();
  IsMoving = false;
  MoveDone = true;
}

void Boss::MoveTo(const engine::Vec3& position) {
  MoveDone = false;
  Mover->Go(position);
}

void Boss::GoActive(float delay) {
  DynamicEnemy::GoActive(delay);
  if (delay > 0) engine::After(delay, {this, [this] { ActivateParts(true); }});
}

void Boss::GoDisable(float delay) {
  DynamicEnemy::GoDisable(delay);
  if (delay > 0) engine::After(delay, {this, [this] { ActivateParts(false); }});
}

void Boss::ActivateParts(bool on) {
  for (BossAttacker& attacker : Attackers) {
    attacker.Active(on);
    attacker.SetCanHit(on);
  }
}

}  // namespace ZD
