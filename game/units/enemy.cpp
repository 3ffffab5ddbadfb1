#include "game/units/enemy.h"

#include "engine/ai/behaviour_tree.h"
#include "engine/core/box_format.h"
#include "engine/core/log.h"
#include "engine/time/routine.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/units/base_mover.h"
#include "game/units/battle_targets.h"

namespace ZD {

using engine::Vec2;
using engine::Vec3;

static const engine::Registered<Enemy> registered;
static const engine::Registered<StaticEnemy> registeredStatic;
static const engine::Registered<ConditionalEnemy> registeredConditional;

void Enemy::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("stats", stats)("Skills", Skills)("Mover", Mover)("BehaviourTreeOwner", BehaviourTreeOwner);
  f("Transformer", Transformer);
  f("RotateSpeed", RotateSpeed)("DetectRange", DetectRange)("AttackRange", AttackRange)("ChaseRange", ChaseRange);
  f("HoldRegionRadius", HoldRegionRadius)("StartPosition", StartPosition)("patrolType", patrolType);
  f("PatrolBox", PatrolBox)("PatrolPath", PatrolPath)("IsClosedPath", IsClosedPath);
  f("InGroup", InGroup)("AutoReady", AutoReady)("canScanInMapCampagin", canScanInMapCampagin);
  f("OnStart", OnStart)("OnDie", OnDie)("OnHpChanged", OnHpChanged)("OnNeutral", OnNeutral);
  f("Ready", &Enemy::Ready)("Neutral", &Enemy::Neutral)("Idle", &Enemy::Idle);
}

// --- Its lives

void Enemy::OnCreated() {
  if (!Transformer) Transformer = object;
}

void Enemy::OnTaken(const engine::Component& original) {
  GameUnit::OnTaken(original);
  const auto& model = static_cast<const Enemy&>(original);
  const auto* modelMind =
      model.BehaviourTreeOwner ? model.BehaviourTreeOwner.Get() : model.Get<engine::BehaviourTree>();
  if (modelMind && Mind()) Mind()->SetEnabled(modelMind->IsEnabled());
  AutoReady = model.AutoReady;
  if (!Target && BattleTargets::Current().Vehicle)
    Target = BattleTargets::Current().Vehicle->object;  // its last is gone
  needInitStats = true;
  IsMoving = IsRotating = Hit = false;
}

void Enemy::OnEnabled() {
  if (!IsInitialize) Init();
  Level = SkillLevel = 0;
  IsAlert = IsAttacking = false;
  wasInGroup = InGroup;
  OnStart.Raise();
  died = false;
  needInitStats = true;
  Attacked = false;
}

void Enemy::OnStarted() {
  if (!Target) Run(TargetVehicle());
  if (!positionsSaved) SavePositionsData();
}

void Enemy::OnDisabled() {
  GameUnit::OnDisabled();
  IsReady = InGroup = false;
  engine::KillTweens(object);
  StopRoutines();
  // What was added in this life ends with it.
  OnStart.Clear();
  OnDie.Clear();
  OnHpChanged.Clear();
  OnNeutral.Clear();
}

void Enemy::Init() {
  GameUnit::Init();
  FoundTarget = false;
  for (const auto& skill : Skills) skill->CanPlay = true;
  if (stats && needInitStats) InitWithStats(*stats);
  if (Target) Run(TargetVehicle());
  CheckPayload();
  SetupPositions();
  IsInitialize = true;
}

void Enemy::InitWithStats(const EnemyStats& record) {
  const GameMultiplier& multiplier = GameMultiplier::GetInstance();
  Damage = record.Damage * multiplier.Damage;
  if (record.Skills.size() == Skills.size())
    for (size_t i = 0; i < Skills.size(); ++i) Skills[i]->SetStats(record.Skills[i], multiplier);
  else
    engine::LogOnce(engine::ELog::Warning,
                    object.Path() + ": " + stats.Path() + " needs one row in Skills for each skill");
  MoveSpeed = record.MoveSpeed * multiplier.MoveSpeed;
  SetHP(record.HP * multiplier.HP);
  SetCurrentHp(record.HP * multiplier.HP);
  needInitStats = false;
  OnInitStats.Raise(*this);
}

void Enemy::InitWithFactors(const StatFactors& factors) {
  if (!stats) return;
  EnemyStats own;
  stats->CopyTo(own);
  own.HP *= factors.HP;
  own.MoveSpeed *= factors.MoveSpeed;
  for (SkillStats& skill : own.Skills) skill.BulletDamage *= factors.BulletDamage;
  InitWithStats(own);
}

void Enemy::TakeDamage(float value, bool /*needCalculateReduceDamage*/) {
  GameUnit::TakeDamage(value, true);
  Attacked = true;
  OnHpChanged.Raise(CurrentHp(), HP());
}

void Enemy::AddCurrentHp(float addHp) {
  GameUnit::AddCurrentHp(addHp);
  OnHpChanged.Raise(CurrentHp(), HP());
}

void Enemy::Die() {
  if (died) return;
  died = true;
  IsInitialize = false;  // its next life has fresh stats
  GameUnit::Die();
  OnDie.Raise();
  Despawn();
}

void Enemy::Despawn(float /*delay*/) { Utils::Despawn(object); }

// --- Whom it goes for

engine::Routine Enemy::TargetVehicle() {
  co_await engine::Until([] { return static_cast<bool>(BattleTargets::Current().Vehicle); });
  Target = BattleTargets::Current().Vehicle->object;
}

void Enemy::CheckPayload() {
  const BattleTargets& targets = BattleTargets::Current();
  if (FoundTarget || !targets.Payload) return;
  auto distance = [this](const engine::Ref<GameUnit>& unit) {
    Vec2 way = unit->transform.Position() - transform.Position();
    return way.x * way.x + 4 * way.y * way.y;  // ahead and behind count double
  };
  bool toPayload = !targets.Vehicle || distance(targets.Payload) < distance(targets.Vehicle);
  Target = (toPayload ? targets.Payload : targets.Vehicle)->object;
}

// --- Skills

void Enemy::Attack() {
  IsAttacking = true;
  Skills.at(SkillLevel)->Play();
}

void Enemy::Attack(int skill) {
  IsAttacking = true;
  if (skill >= 0) SkillLevel = skill;
  Skills.at(SkillLevel)->Play();
}

void Enemy::AttackWarning(int skill, bool show) { Skills.at(skill)->Warning(show); }

void Enemy::StopAttack(int skill) {
  IsAttacking = false;
  if (skill >= 0 && skill < static_cast<int>(Skills.size())) Skills[skill]->Stop();
}

float Enemy::GetTimeExecuteSkill(int skill) const {
  bool isOne = skill >= 0 && skill < static_cast<int>(Skills.size());
  return isOne ? std::max(0.0f, Skills[skill]->TimeExecuteSkill) : 0;
}

bool Enemy::IsSkillAvailable(int index) const {
  return index >= 0 && index < static_cast<int>(Skills.size()) && Skills[index]->CanPlay;
}

void Enemy::Neutral() {
  OnNeutral.Raise();
  if (!Skills.empty()) AttackWarning(false);
}

// --- Its mind

engine::BehaviourTree* Enemy::Mind() {
  if (!BehaviourTreeOwner) BehaviourTreeOwner = Get<engine::BehaviourTree>();
  return BehaviourTreeOwner.Get();
}

void Enemy::SwitchMind(bool on, float delay) {
  auto apply = [this, on] {
    if (engine::BehaviourTree* mind = Mind()) mind->SetEnabled(on);
  };
  if (delay > 0)
    engine::After(delay, {this, apply});  // also while it is switched off
  else
    apply();
}

void Enemy::Pause() {
  if (engine::BehaviourTree* mind = Mind()) mind->SetEnabled(false);
  IsPausing = true;
  engine::PauseTweens(object);
  if (Mover) Mover->Pause();
}

void Enemy::Resume() {
  if (engine::BehaviourTree* mind = Mind()) mind->SetEnabled(true);
  IsPausing = false;
  engine::ResumeTweens(object);
  if (Mover) Mover->Resume();
}

// --- Its places

void Enemy::LeftGroup() {
  wasInGroup = InGroup;
  InGroup = false;
}

void Enemy::SavePositionsData() {
  authored = {StartPosition, PatrolBox, PatrolPath};
  positionsSaved = true;
}

void Enemy::SetupPositions() {
  if (!positionsSaved) SavePositionsData();
  const Vec3& here = transform.Position();
  StartPosition = authored.start + here;
  PatrolBox = {authored.box.min + here, authored.box.max + here};
  PatrolPath = authored.path;
  for (Vec3& point : PatrolPath) point += here;
}

void Enemy::ResetPatrolBox() {
  Vec2 half = PatrolBox.Size() / 2;
  PatrolBox = {-half, half};
}

// --- Static ones

void StaticEnemy::Despawn(float delay) {
  if (DestroyWhenDie)
    Enemy::Despawn(delay);
  else
    object.SetActive(false);
}

void StaticEnemy::Fields(engine::FieldList& f) {
  Enemy::Fields(f);
  f("DestroyWhenDie", DestroyWhenDie);
}

}  // namespace ZD
