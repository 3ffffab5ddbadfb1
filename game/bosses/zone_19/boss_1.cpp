#include "game/bosses/zone_19/boss_1.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/render/drawable.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/battle/effects/combo_fx.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/base_mover.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/enemy/ai/skills/drop_paratrooper_skill.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

static const engine::Registered<Boss1> registered;

constexpr float LONGEST_MOVE = 12, BOMB_SPEED = 5;

void Boss1::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("Anim", Anim)("Attack1_L_Icon", Attack1_L_Icon)("Attack1_M_Icon", Attack1_M_Icon)("Attack1_R_Icon", Attack1_R_Icon);
  f("Attack2_Icon", Attack2_Icon)("Attack4_Icon_1", Attack4_Icon_1)("Attack4_Icon_2", Attack4_Icon_2);
  f("Attack5Position", Attack5Position)("Phase2MoveSpeedMul", Phase2MoveSpeedMul)("aiming", aiming);
  f("paratrooperSkills", paratrooperSkills)("dropBombSkill", dropBombSkill)("attack6Interval", attack6Interval);
  f("attack6Distance", attack6Distance)("maxAttack6Distance", maxAttack6Distance);
  f("attack6TargetOffset", attack6TargetOffset)("SmokePrefab", SmokePrefab)("SmokeSortingOrder", SmokeSortingOrder);
  f("SmokePos", SmokePos)("DiePosition", DiePosition);
}

void Boss1::OnStarted() {
  home = transform.Position();
  TimedBoss::OnStarted();
  dropBombSkill->Init({"Bombs", Damage, BOMB_SPEED}, GameMultiplier::GetInstance());
  Run(PostInit());
}

static void Show(const engine::Ref<engine::Object>& icon, bool show) {
  if (icon) icon->SetActive(show);
}
void Boss1::ShowChargeIcons(bool show) {
  Show(Attack4_Icon_1, show);
  Show(Attack4_Icon_2, show);
}

engine::Routine Boss1::PostInit() {
  aiming->Deactivate();
  for (int group : {ATTACK_4, ATTACK_5}) Attackers.at(group).Show(false);
  ShowChargeIcons(false);
  co_await engine::Seconds(1);
  for (BossAttacker& group : Attackers) group.Active(false);
}

void Boss1::SetPartDied(int count) {
  TimedBoss::SetPartDied(count);
  if (count == static_cast<int>(Attackers.size())) {
    Stop();
    Die();
  } else if (count == 3) {
    aiming->Deactivate();
    Mover->SetMoveSpeed(Mover->MoveSpeed() * Phase2MoveSpeedMul);
    Phase = 1;
    Anim->Trigger("Transform");
    for (const auto& icon : {Attack1_L_Icon, Attack1_M_Icon, Attack1_R_Icon, Attack2_Icon}) Show(icon, false);
    for (int group : {ATTACK_4, ATTACK_5}) Attackers.at(group).Show(true);
    ShowChargeIcons(true);
  }
}

// --- Attacks

std::vector<TimedBoss::Choice> Boss1::Choices() const {
  if (Phase == 0) return {{0, {ATTACK_1}}, {1, {ATTACK_2}}, {2, {ATTACK_3}}};
  return {{3, {ATTACK_4}}, {BOMB_RUN, {}}};
}

void Boss1::Begin(int attack, Answer done) {
  switch (attack) {
    case 0:
    case 1:
      Run(FireGroup(attack, done));
      break;
    case 2:
      Run(FirePulses(done));
      break;
    case 3:
      Run(Charge(done));
      break;
    case BOMB_RUN:
      Run(DropBombs(done));
      break;
  }
}

// Before each volley: who was told to stop says no more, and a fallen group ends its attack.
bool Boss1::MayGoOn(int group, const Answer& done) {
  if (IsAttacking && CanAttack(group)) return true;
  aiming->Deactivate();
  if (IsAttacking) End(done);
  return false;
}

engine::Routine Boss1::FireGroup(int group, Answer done) {
  BossAttacker& guns = Attackers.at(group);
  IsAttacking = true;
  guns.Active(true);
  aiming->Active();
  co_await engine::Seconds(1);
  for (int i = 0; i < guns.Loops; ++i) {
    if (!MayGoOn(group, done)) co_return;
    guns.Attack();
    co_await engine::Seconds(guns.Rate);
  }
  guns.Active(false);
  co_await engine::Seconds(guns.Rest);
  aiming->Deactivate();
  End(done);
}

engine::Routine Boss1::FirePulses(Answer done) {
  BossAttacker& guns = Attackers.at(ATTACK_3);
  IsAttacking = true;
  aiming->Active();
  co_await engine::Seconds(1);
  for (int i = 0; i < guns.Loops; ++i) {
    if (!MayGoOn(ATTACK_3, done)) co_return;
    guns.Active(true);
    guns.Warning(true);
    guns.Attack();
    co_await engine::Seconds(guns.Rate / 2);
    guns.Active(false);
    guns.Warning(false);
    co_await engine::Seconds(guns.Rate / 2);
  }
  co_await engine::Seconds(guns.Rest);
  aiming->Deactivate();
  End(done);
}

// From above it flies at the vehicle; then two guns take turns.
engine::Routine Boss1::Charge(Answer done) {
  MoveTo(home + Attack5Position + engine::Vec2(0, 2) + engine::RandomInCircle() * 5);
  co_await engine::Until([this] { return MoveDone; });

  BossAttacker& guns = Attackers.at(ATTACK_4);
  guns.Show(true);
  ShowChargeIcons(true);
  const engine::Ref<DropParatrooperSkill> jump = Utils::Random(paratrooperSkills);
  const engine::Vec3 way = Target->transform.Position() - transform.Position();
  const float distance = std::min(way.Length(), LONGEST_MOVE);
  MoveTo(transform.Position() + way.Normalized() * distance);
  jump->Play();
  co_await engine::Seconds(distance / Mover->MoveSpeed());

  IsAlert = IsAttacking = true;
  guns.Active(true);
  for (int turn = 0; turn < 6; ++turn) {
    BossPart& gun = *guns.Parts.at(turn % 2);
    for (int i = 0; i < guns.Loops; ++i) {
      if (!gun.CanAttack()) {
        jump->Stop();
        co_return End(done);
      }
      gun.Attack();
      co_await engine::Seconds(guns.Rate);
    }
    co_await engine::Seconds(1);
  }
  IsAlert = IsAttacking = false;
  guns.Active(false);
  co_await engine::Seconds(guns.Rest);
  if (done) done();
}

engine::Routine Boss1::DropBombs(Answer done) {
  attack6TargetOffset.z = 0;
  IsAttacking = true;
  for (int run = 0; run < 2; ++run) {
    const engine::Vec3 way = Target->transform.Position() + attack6TargetOffset - transform.Position();
    const float length = std::min(way.Length() + attack6Distance, LONGEST_MOVE);
    MoveTo(length > maxAttack6Distance ? home + Attack5Position : transform.Position() + way.Normalized() * length);
    while (!MoveDone && !died) {
      dropBombSkill->Play();
      co_await engine::Seconds(attack6Interval);
    }
    dropBombSkill->Stop();
  }
  co_await engine::Seconds(1);
  if (done) done();
}

// --- Its end: it smokes, drifts away and sinks

void Boss1::Die() {
  if (falls) return;
  falls = true;
  comboFx->PlayAnimationEffects();
  GoDisable();
  StopRoutines();
  Anim->Trigger("Dead");
  Run(Fall());
}

engine::Routine Boss1::Fall() {
  co_await engine::Seconds(0.5f);
  std::vector<engine::LifeRef<engine::Object>> smokes;
  for (const engine::Vec2& place : SmokePos) {
    engine::Object& smoke = Utils::Spawn(*SmokePrefab, transform.ToWorld(place), 0, &object);
    if (auto* drawn = smoke.Get<engine::Drawable>()) drawn->sorting = {"Enemy_Flying", SmokeSortingOrder};
    smokes.emplace_back(smoke);
    co_await engine::NextFrame();
  }
  co_await engine::Seconds(0.5f);

  Mover->SetMoveSpeed(Mover->MoveSpeed() / 2);
  const engine::Vec2 aside = engine::RandomInCircle().Normalized() * static_cast<float>(engine::RandomInt(0, 6));
  const engine::Vec3 end = home + DiePosition + aside;
  engine::ScaleTo(transform, 0.8f, (end - transform.Position()).Length() / Mover->MoveSpeed());
  MoveTo(end);
  co_await engine::Until([this] { return MoveDone; });
  for (const auto& smoke : smokes)
    if (smoke) smoke->SetActive(false);
  Mover->SetEnabled(false);
  Boss::Die();
  Anim->object.SetActive(false);
}

}  // namespace ZD
