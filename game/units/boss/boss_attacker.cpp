#include "game/units/boss/boss_attacker.h"

#include <utility>

namespace ZD {

void BossAttacker::Fields(engine::FieldList& f) {
  f("Rate", Rate)("Loops", Loops)("Rest", Rest)("Parts", Parts);
  f("HittableAfter", HittableAfter)("HittableAfterCount", HittableAfterCount);
  f("HiddenUntilHittable", HiddenUntilHittable)("OnDie", OnDie);
}

void BossAttacker::Init(const BossPartStats& stats) {
  ownLoops = Loops;
  ownRate = Rate;
  for (const auto& part : Parts) {
    part->OnUnitDie.Add(part.Get(), [this](GameUnit&) { CountDeath(); });
    part->Stats = stats;
    part->Init();
  }
}

void BossAttacker::CountDeath() {
  if (++partDied != static_cast<int>(Parts.size())) return;
  canAttack = false;
  OnDie.Raise(*this);
}

template <class Do>
void BossAttacker::ForEach(bool deadToo, Do run) {
  for (const auto& part : Parts)
    if (part && (deadToo || part->CanAttack())) run(*part);
}

void BossAttacker::Attack() {
  ForEach(false, [](BossPart& part) { part.Attack(); });
}
void BossAttacker::Warning(bool show) {
  ForEach(false, [show](BossPart& part) { part.Warning(show); });
}
void BossAttacker::Active(bool active) {
  ForEach(false, [active](BossPart& part) { part.Active(active); });
}
void BossAttacker::SetAttribute(float mulBulletSpeed, float mulBulletDamage) {
  ForEach(false, [=](BossPart& part) { part.SetAttribute(mulBulletSpeed, mulBulletDamage); });
}
void BossAttacker::SetCanHit(bool enable) {
  ForEach(!enable, [enable](BossPart& part) { part.SetCanHit(enable); });
}
void BossAttacker::Show(bool show) {
  ForEach(!show, [show](BossPart& part) { part.object.SetActive(show); });
}
void BossAttacker::StopSkills() {
  ForEach(true, [](BossPart& part) { part.StopSkill(); });
}

void BossAttacker::Cover() {
  isCovered = true;
  SetCanHit(false);
  if (HiddenUntilHittable) Show(false);
}

void BossAttacker::Uncover() {
  if (!std::exchange(isCovered, false)) return;
  SetCanHit(true);
  if (HiddenUntilHittable) Show(true);
}

void BossAttacker::PowerUp(const PowerItem& power) {
  Loops = ownLoops + power.IncreaseLoop;
  Rate = power.MulRate > 0 ? ownRate / power.MulRate : ownRate;
  SetAttribute(power.MulBulletSpeed, power.MulBulletDamage);
}

}  // namespace ZD
