/*
 * Gathers a squad from a config, pins each member so that its mind no longer steers it, and
 * marches them together. TeamMove sends out the members' own movers, and arrivals, deaths or the
 * time limit lead to OnTeamMoveDone. When the last member dies, the squad raises OnAllTeamDie and
 * despawns itself; ClearLineUp lets the living go instead.
 */
#include "game/enemy/formations/boss18_line_up.h"

#include <algorithm>

#include "engine/ai/behaviour_tree.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/skills/line_up_skill.h"
#include "game/units/static_mover.h"

namespace ZD {

static const engine::Registered<Boss18EnemyLineUp> registered;
static const engine::Registered<Boss18SpawnLineupConfig> registeredConfig;

void Boss18SpawnLineupConfig::PointSetting::Fields(engine::FieldList& f) {
  f("enemyPrefabs", enemyPrefabs)("pointPos", pointPos)("typeInLine", typeInLine);
}

void Boss18SpawnLineupConfig::Fields(engine::FieldList& f) { f("pointSettings", pointSettings); }

void Boss18EnemyLineUp::Fields(engine::FieldList& f) {
  f("timeMoveMax", timeMoveMax)("OnTeamMoveDone", OnTeamMoveDone)("OnAllTeamDie", OnAllTeamDie);
}

void Boss18EnemyLineUp::SetLineUp(const Boss18SpawnLineupConfig& config) {
  members.clear();
  for (const auto& point : config.pointSettings) {
    const Enemy& kind = *point.enemyPrefabs;
    AddEnemy(bossSKill ? bossSKill->GetEnemy(kind)
                       : Utils::Spawn(kind.object, transform.Position() + point.pointPos).Need<DynamicEnemy>(),
             point.pointPos);
  }
}

// Its mind begins anew, for a task that waits must let go of the mover that it knew.
template <class Change>
static void ChangeMover(Enemy& enemy, Change change) {
  engine::BehaviourTree* mind = enemy.Mind();
  if (mind) mind->Stop();
  change();
  if (mind) mind->Begin();
}

void Boss18EnemyLineUp::AddEnemy(DynamicEnemy& enemy, const engine::Vec3& offset) {
  StaticMover* pin = nullptr;
  ChangeMover(enemy, [&] { pin = &StaticMover::Pin(enemy); });
  // The saved mover is the enemy's own, displaced by the pin; the squad marches him by it and
  // hears of his arrival from it.
  members.push_back({enemy, pin->Saved(), pin, offset});
  pin->Saved()->OnDone.Add(this, &Boss18EnemyLineUp::OnMemberMoveDone);
  enemy.OnUnitDie.Add(this, &Boss18EnemyLineUp::OnMemberDie);
}

void Boss18EnemyLineUp::TeamMove(const engine::Vec3& center) {
  // The counters are set before the first Go, since a member may report at once.
  totalMember = static_cast<int>(members.size());
  currenActionDone = 0;
  timeLimit.Stop();
  timeLimit = engine::After(timeMoveMax, {this, [this] { TeamMoveDone(); }});
  // Walks a copy, because a death during the loop erases from members.
  for (const Member& member : std::vector(members)) member.mover->Go(center + member.offset);
}

void Boss18EnemyLineUp::OnMemberMoveDone() {
  // With four members, the first three reports return here and the fourth closes the move.
  if (++currenActionDone < totalMember) return;
  timeLimit.Stop();
  TeamMoveDone();
}

void Boss18EnemyLineUp::OnMemberDie(GameUnit& unit) {
  const auto member = std::ranges::find_if(members, [&](const Member& one) { return one.enemy.Get() == &unit; });
  if (member == members.end()) return;
  Forget(*member);
  members.erase(member);
  // Read before the move is reported done, as a listener may change the list. The death counts as
  // a report, so the others don't wait for the fallen.
  const bool wasLast = members.empty();
  OnMemberMoveDone();
  if (!wasLast) return;
  OnAllTeamDie.Raise();
  Utils::Despawn(object);
}

void Boss18EnemyLineUp::Forget(const Member& member) {
  member.enemy->OnUnitDie.Remove(this, &Boss18EnemyLineUp::OnMemberDie);
  member.mover->OnDone.Remove(this, &Boss18EnemyLineUp::OnMemberMoveDone);
}

void Boss18EnemyLineUp::ClearLineUp() {
  // The list is emptied first, so nothing called from the loop finds a member that is being let
  // go.
  for (const Member& member : std::exchange(members, {})) {
    if (!member.enemy) continue;
    Forget(member);
    ChangeMover(*member.enemy, [&] { member.pin->SetDynamic(); });
    if (bossSKill) bossSKill->AddFree(*member.enemy);
  }
}

}  // namespace ZD
