#include "game/pvp/world_boss/boss/world_boss.h"

#include "engine/core/log.h"
#include "engine/time/random.h"
#include "engine/time/timer.h"
#include "game/pvp/world_boss/battle/map_world_boss.h"
#include "game/pvp/world_boss/battle/wb_room_controller.h"
#include "game/pvp/world_boss/boss/world_boss_hp_part.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"

namespace ZD {

static const engine::Registered<WorldBoss> registered;
static const engine::Registered<WorldBoss1> registeredFirst;

constexpr float HP_WITHOUT_MAP = 100'000'000;

// It has neither the table nor the groups of other bosses.
void WorldBoss::Fields(engine::FieldList& f) {
  DynamicEnemy::Fields(f);
  f.Required("worldBossStats", worldBossStats)("AttackPart", AttackPart)("HpPart", HpPart);
  f("HpPartActiveTime", HpPartActiveTime)("HpPartCoolDownTime", HpPartCoolDownTime)("timeCheckHit", timeCheckHit);
  f("bossMultiPower", bossMultiPower)("OnHpBossChanged", OnHpBossChanged);
}

void WorldBoss::Init() {
  if (IsInitialize) return;
  Boss::Init();
  if (worldBossStats) InitAttackers();
  const MapWorldBoss* map = MapWorldBoss::Instance.Get();
  bossHp = map ? map->BossMaxHp() : HP_WITHOUT_MAP;
  bossCurrentHp = map ? map->BossCurrentHp() : HP_WITHOUT_MAP;
  for (const auto& part : HpPart) {
    part->Owner = this;
    part->Init();
    part->OnDirectionReact.Add(this, &WorldBoss::OnDirectionRect);
    part->OnSetCanNotHit.Add(this, &WorldBoss::OnPartCanNotHit);
  }
  if (WBRoomController* room = WorldBossController::CurrentRoom())
    room->OnChangeHP.Add(this, &WorldBoss::OnChangeHpServer);
  OnInitStats.Raise(*this);
}

void WorldBoss::InitAttackers() {
  MoveSpeed = worldBossStats->MoveSpeed;
  if (bossMultiPower) bossMultiPower->Sort();
  const auto& skills = worldBossStats->AttackSkills;
  if (skills.size() != AttackPart.size())
    return engine::LogError(object.Path() + ": its table needs one row in AttackSkills for each group");
  for (size_t i = 0; i < skills.size(); ++i) AttackPart[i].Init(skills[i]);
}

void WorldBoss::OnStarted() {
  Boss::OnStarted();
  OnStart.Raise();
}

void WorldBoss::OnDisabled() {
  Boss::OnDisabled();
  if (WBRoomController* room = WorldBossController::CurrentRoom()) room->OnChangeHP.RemoveAll(this);
}

void WorldBoss::OnChangeHpServer(float currentHp, float maxHp) {
  bossCurrentHp = currentHp;
  bossHp = maxHp;
  OnHpBossChanged.Raise();
}

void WorldBoss::TakeDamage(float value, bool needCalculateReduceDamage) {
  Boss::TakeDamage(value, needCalculateReduceDamage);
  if (MapWorldBoss::Instance) bossCurrentHp = MapWorldBoss::Instance->BossCurrentHp();
}

void WorldBoss::ActiveSupport() {
  for (const auto& part : HpPart) part->ActiveSupport();
}

void WorldBoss::DeactiveSupport() {
  for (const auto& part : HpPart) part->DeactiveSupport();
}

void WorldBoss::GoActive(float delay) {
  Boss::GoActive(delay);
  if (delay <= 0) return;
  engine::After(delay, {this, [this] {
                          for (WorldBossAttacker& group : AttackPart) group.Active(true);
                        }});
}

void WorldBoss::GoDisable(float delay) {
  Boss::GoDisable(delay);
  if (delay <= 0) return;
  engine::After(delay, {this, [this] {
                          for (WorldBossAttacker& group : AttackPart) {
                            group.Active(false);
                            group.SetCanHit(false);
                          }
                        }});
}

// --- The first one

void WorldBoss1::Fields(engine::FieldList& f) {
  WorldBoss::Fields(f);
  f.Required("RandomAttackPart", RandomAttackPart)("autoRunAttackPart", autoRunAttackPart);
  f("debugSkill", debugSkill)("testId", testId);
}

void WorldBoss1::Attack(std::function<void()> done, int /*level*/) { Run(IEAttack(std::move(done))); }

engine::Routine WorldBoss1::IEAttack(std::function<void()> done) {
  if (std::exchange(firtAttack, false))
    for (const int group : autoRunAttackPart) AttackPart.at(group).Attack();
  SelectSkill();
  SetAttackDone(false);
  AttackPart.at(AttackIndex).Attack();
  while (!AttackDone()) co_await engine::Seconds(1);
  done();
}

void WorldBoss1::SelectSkill() {
  if (debugSkill) {
    AttackIndex = testId;
    return;
  }
  std::vector<int> others = RandomAttackPart;
  std::erase(others, lastID);
  if (!others.empty()) lastID = others[engine::RandomInt(0, static_cast<int>(others.size()))];
  AttackIndex = lastID;
}

}  // namespace ZD
