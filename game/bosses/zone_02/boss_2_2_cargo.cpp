// What the bus leaves on the street: turrets with their paratroopers, and barrels.
#include <cmath>

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/bosses/zone_02/boss_2_2.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/screen_edges.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/kinds/para_trooper.h"

namespace ZD {

// --- Turrets

// The bus drives on; the attack lasts as long as the turret.
engine::Routine Boss2_2::SetDownTurret() {
  // Waits here and not just within Move, or the mount would appear on a bus still driving its last
  // crossing.
  co_await engine::Until([this] { return !isActive; });
  Attack3Transform->SetActive(true);
  co_await Move(MoveSpeed);
  co_await Reach(engine::RandomFloat(Attack3_DeltaMin, Attack3_DeltaMax));
  Attack3Transform->SetActive(false);
  // Runs on its own, so that the bus leaves after a second while this routine stays until
  // OnTurretDie clears part3.
  Run(DriveOnSoon());
  if (!part3) CreateAttack3();
  co_await engine::Until([this] { return !part3; });
}

engine::Routine Boss2_2::DriveOnSoon() {
  co_await engine::Seconds(1);
  ResumeMoving();
}

void Boss2_2::CreateAttack3() {
  ++attack3Count;
  part3 = object.world.Copy(BossPart3Prefab->object, Attack3Transform->Parent()->transform.Position()).Need<BossPart>();
  part3->Owner = this;
  part3->Skill->ChangeOwner(this);
  part3->AttackTrigger = "Attack_3_1";
  part3->Stats.HP = Attack3_HP;
  part3->Stats.BulletDamage = Attack3_BulletDamage;
  part3->Stats.BulletSpeed = Attack3_BulletSpeed;
  part3->Init();
  part3->OnUnitDie.Add(this, &Boss2_2::OnTurretDie);
  AddExpectedPartHp(*part3);
  // The handle is kept for OnTurretDie: WorkTurret loops without end and uses part3 unchecked, so
  // it must stop when the turret falls.
  attack3Coroutine = Run(WorkTurret());
}

void Boss2_2::OnTurretDie(GameUnit& turret) {
  attack3Coroutine.Stop();
  turret.object.DestroyAfter(1);
  part3 = nullptr;
  // With a maximum of 3, the third turret is the last: its fall begins the second phase and is
  // added to the parts that have died. After an earlier one the mount returns at once only if no
  // crossing is under way; otherwise the next SetDownTurret shows it.
  const bool wasLast = attack3Count >= Attack3_Max;
  Attack3Transform->SetActive(!wasLast && !isActive);
  if (!wasLast) return;
  Phase = PHASE_2;
  SetPartDied(PartDied() + 1);
}

engine::Routine Boss2_2::WorkTurret() {
  while (true) {
    co_await FireSeries(0);
    co_await FireSeries(Attack3_1_Rotation_Speed);
    part3->Anim->Trigger("Idle");
    co_await engine::Seconds(1);
    co_await FireSeries(-Attack3_1_Rotation_Speed);
    part3->Anim->Trigger("Idle");
    if (attack3_2_MaxUnitOnMapCount >= Attack3_2_MaxUnitOnMap) continue;
    co_await engine::Seconds(1);
    // A routine of its own, whose handle is watched: stopping this loop when the turret falls then
    // leaves the drop running, and the soldiers still come down.
    const engine::RoutineHandle drop = Run(DropParatroopers(part3));
    co_await engine::Until([drop] { return drop.IsDone(); });
  }
}

// The turn takes twice as long as the shots.
engine::Routine Boss2_2::FireSeries(float degrees) {
  // At 10 shots 0.15 seconds apart the shots last 1.5 seconds and the turn 3, so 180 degrees pass
  // at 60 a second, 9 between two shots. The turn isn't awaited and outlasts the firing.
  if (degrees != 0)
    engine::TurnBy(part3->Transformer->transform, degrees, 2 * Attack3_Loops * Attack3_Rate)
        .Ease(engine::EEase::Linear);
  for (int shot = 0; static_cast<float>(shot) < Attack3_Loops; ++shot) {
    part3->Attack();
    co_await engine::Seconds(Attack3_Rate);
  }
}

// The turret shoots them into the sky, and a little later they come down, also if it has fallen since.
engine::Routine Boss2_2::DropParatroopers(engine::Ref<BossPart> turret) {
  // A fallen turret's object remains for another second, so the reference alone doesn't tell
  // whether it stands.
  const auto stands = [turret] { return turret && turret->IsAlive(); };
  turret->Anim->Trigger("Attack_3_2_Open");
  co_await engine::Seconds(1);
  if (!stands()) co_return;
  for (int i = 0; i < Attack3_Unit_Num && stands(); ++i) {
    turret->Anim->Trigger("Attack_3_2");
    co_await engine::Seconds(0.2f);
  }
  co_await engine::Seconds(1.5f);
  // The limit is tested for each trooper, as Count raises the number: with 5 alive and a limit of
  // 6, one of three comes down.
  for (int i = 0; i < Attack3_Unit_Num && attack3_2_MaxUnitOnMapCount < Attack3_2_MaxUnitOnMap; ++i) {
    const engine::Vec3 place = Utils::RandomPlace(Attack3_2_Box) + Attack3_2_StartOffset;
    ParaTrooper& trooper = Utils::Spawn(*Attack3_2_UnitPrefab, place);
    Count(trooper);
    trooper.Go(place, Attack3_2_Height, [self = engine::Ref<Boss2_2>(this)](ParaTrooper& landed) {
      if (self) self->Land(landed);
    });
    co_await engine::Seconds(0.1f);
  }
  if (stands()) turret->Anim->Trigger("Attack_3_2_Close");
}

// The soldier, if it brings one, counts in its place.
void Boss2_2::Land(ParaTrooper& trooper) {
  // Taken off the count first, handler included, so that the trooper's own death can't lower it
  // again: 4 becomes 3, and 4 again with the soldier.
  OnUnitDieHandler(trooper);
  const auto* carried = dynamic_cast<Enemy*>(trooper.Unit.Get());
  if (!carried || HasFallen()) return;
  Enemy& soldier = Utils::Spawn(*carried, trooper.transform.Position());
  soldier.patrolType = PatrolType::RandomInBox;
  soldier.HoldRegionRadius = HoldRegionRadius;
  soldier.PatrolBox = PatrolBox;
  soldier.Target = Target;
  Count(soldier);
}

void Boss2_2::Count(GameUnit& soldier) {
  ++attack3_2_MaxUnitOnMapCount;
  soldier.OnUnitDie.Add(this, &Boss2_2::OnUnitDieHandler);
}

void Boss2_2::OnUnitDieHandler(GameUnit& soldier) {
  soldier.OnUnitDie.Remove(this, &Boss2_2::OnUnitDieHandler);
  --attack3_2_MaxUnitOnMapCount;
}

// --- Barrels

// One for each column of the screen that the door passes, however long a frame is, but for a gap within.
engine::Routine Boss2_2::RollBarrels() {
  co_await Move(1.6f * MoveSpeed);
  const auto columnOf = [this](float x) { return static_cast<int>(std::nearbyint(x / Attack4_Space)); };
  // Edges at -3.4 and 3.4 with a space of 1 give the columns -3 to 3, seven in all. Attack4_Space
  // divides, so it must not be 0.
  const int lowest = columnOf(Utils::ScreenLeftEdge()), highest = columnOf(Utils::ScreenRightEdge());
  const int gap = engine::RandomInt(lowest + 1, highest);
  Anim->Trigger("OpenDoor");
  co_await engine::Seconds(0.15f);
  for (int i = 0; i <= highest - lowest; ++i) {
    const int column = MoveRightToLeft ? highest - i : lowest + i;
    const float x = Attack4_Space * static_cast<float>(column);
    // Both distances count from the bus, so this asks whether the door has reached the column.
    // Heading left with the bus at 0 and the door at 2, column 2 is due (-2 <= -2) and column 1 is
    // not (-1).
    co_await engine::Until(
        [this, x] { return !isActive || WayTo(x) <= WayTo(Attack4Transform->transform.Position().x); });
    if (column != gap) DropBarrel(x);
  }
  Anim->Trigger("CloseDoor");
  co_await engine::Seconds(1);
}

static engine::Routine Roll(GameUnit* barrel, float line) {
  engine::Transform& place = barrel->transform;
  // Quick out of the door, then slow: from y 3 to a line at -3, the first unit takes a sixth of a
  // second and the other five 2.5 seconds.
  co_await engine::MoveYTo(place, place.Position().y - 1, engine::AtSpeed(6)).Ease(engine::EEase::Linear);
  co_await engine::MoveYTo(place, line, engine::AtSpeed(2)).Ease(engine::EEase::Linear);
  barrel->Die();
}

void Boss2_2::DropBarrel(float x) {
  GameUnit& barrel = Utils::Spawn(*Attack4_Barel_Prefab, {x, Attack4Transform->transform.Position().y});
  barrel.Run(Roll(&barrel, Attack4ExplosionLine));
}

}  // namespace ZD
