/*
 * Drives a boss that alternates between two attack coroutines: walking about and firing volleys,
 * or running to a loaded truck for a box and throwing barrels. FindAttackIndex picks the next
 * attack from the last one and from what is left in the trucks, which OnStarted has gathered.
 * Damage to the body moves Phase on, and ThrowBarrels reads it to decide how many to throw. The
 * bubbles are switched along the way by the attacks, so each must put its own away before it ends.
 * The end comes through Die, which destroys the object.
 */
#include "game/bosses/zone_04/mini_boss_4.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/bosses/haste.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/kinds/carriers.h"
#include "game/enemy/zones/enemy_hit_player.h"
#include "game/enemy/zones/mark.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<MiniBoss4> registered;

constexpr float CARRY_RADIUS = 1.5f;
constexpr float LONGEST_THROW = 5;  // a barrel that has further to go flies faster

void MiniBoss4::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("Anim", Anim).Required("DamagableBody", DamagableBody).Required("GunIcon", GunIcon);
  f.Required("CloudChatIcon", CloudChatIcon).Required("AngryIcon", AngryIcon);
  f("DieFxPrefab", DieFxPrefab)("FxDiePrefab", FxDiePrefab)("HpPercentToPhase2", HpPercentToPhase2);
  f("Attack1_Min_Loops", Attack1_Min_Loops)("Attack1_Max_Loops", Attack1_Max_Loops);
  f.Required("Attack2_Position", Attack2_Position).Required("Barrel_Prefab", Barrel_Prefab);
  f("BarrelDamage", BarrelDamage)("BarrelSpeed", BarrelSpeed)("BarrelFlameDamage", BarrelFlameDamage);
  f("BarrelFlameTime", BarrelFlameTime)("landingMark", landingMark);
}

void MiniBoss4::Init() {
  // A second pass would add the handlers below again, and one touch could then hurt twice.
  if (IsInitialize) return;
  TimedBoss::Init();
  for (const auto& bubble : {GunIcon, CloudChatIcon, AngryIcon}) bubble->SetActive(false);
  gunAnim = GunIcon->Children().front()->Get<engine::Animator>();
  // Setting off on any walk puts the gun bubble away, so it can't stay up if a shooting pass was
  // left early.
  Mover->OnStart.Add(this, [this](GameUnit&) { GunIcon->SetActive(false); });
  DamagableBody->Target = Target;
  DamagableBody->OnHitEvent.Add(this, &MiniBoss4::Trample);
  DamagableBody->OnStayEvent.Add(this, &MiniBoss4::Trample);
}

void MiniBoss4::OnStarted() {
  TimedBoss::OnStarted();
  for (auto* truck : engine::World::Current().FindAll<TakableContainerUnit>()) Trucks.emplace_back(truck);
  Attackers.at(0).Parts.at(0)->OnHpChanged.Add(this, &MiniBoss4::OnBodyHurt);
}

// Hooked to both the first touch and the lasting one, so a unit is hurt at once and again for as
// long as it stays under him. The multiplier is read at each hit.
void MiniBoss4::Trample(Enemy* /*self*/, engine::Collider& touched) {
  GameUnit* unit = GameUnit::Of(touched);
  if (unit && unit->IsAlive()) unit->TakeDamage(Damage * GameMultiplier::GetInstance().Damage, true);
}

// Goes one way only: nothing here sets PHASE_1 again, even if his hit points rise. With 1000 full
// points and the default 0.5, the change comes at exactly 500 or below.
void MiniBoss4::OnBodyHurt(float hp, float fullHp) {
  if (hp <= HpPercentToPhase2 * fullHp) Phase = PHASE_2;
}

// Filters a copy, so Trucks keeps its emptied entries, and a truck that has been destroyed drops
// out as a null reference.
std::vector<engine::Ref<TakableContainerUnit>> MiniBoss4::LoadedTrucks() const {
  auto loaded = Trucks;
  std::erase_if(loaded, [](const auto& truck) { return !truck || truck->IsEmpty(); });
  return loaded;
}

std::vector<TimedBoss::Choice> MiniBoss4::Choices() const {
  if (CanAttack2()) return {{SHOOT, {}}, {THROW, {}}};
  return {{SHOOT, {}}};
}

// After anything but SHOOT comes SHOOT; after SHOOT comes THROW, if a truck is loaded. With a
// single box left the order is shoot, throw, shoot, shoot.
void MiniBoss4::FindAttackIndex() { AttackIndex = AttackIndex == SHOOT && CanAttack2() ? THROW : SHOOT; }

// --- Shooting

engine::Routine MiniBoss4::StrollAndShoot() {
  for (int passes = engine::RandomInt(Attack1_Min_Loops, Attack1_Max_Loops + 1); passes > 0; --passes) {
    co_await GoTo(Utils::RandomPlace(PatrolBox));
    GunIcon->SetActive(true);
    Anim->Trigger("Shot");
    IsAlert = true;
    co_await engine::Seconds(1);
    co_await Volleys(0, {.each = [this] { gunAnim->Trigger("Attack"); }});
    IsAlert = false;
    co_await Rest(0);
    GunIcon->SetActive(false);
    Anim->Trigger("Normal");
  }
}

// --- Throwing

engine::Routine MiniBoss4::FetchAndThrow() {
  co_await engine::NextFrame();
  for (int passes = engine::RandomInt(2, 4); passes > 0; --passes) {
    Anim->Trigger("Angry");
    AngryIcon->SetActive(true);
    co_await Curse(1);
    co_await FetchBox();
    // Direction was set by FetchBox: standing at y 6 for a box at y 2 gives 4, hence the back
    // view. With no loaded truck it keeps its former value.
    Anim->Trigger(Direction > 0 ? "KeepBox_Back" : "KeepBox_Front");
    co_await engine::Seconds(0.5f);
    Anim->Trigger("KeepBox_Run");
    co_await GoTo(engine::Vec2(transform.Position()) + engine::RandomInCircle(CARRY_RADIUS));
    co_await ThrowBarrels();
    co_await engine::Seconds(1);
  }
  AngryIcon->SetActive(false);
  Anim->Trigger("Laugh");
  co_await engine::Seconds(1);
  Anim->Trigger("Normal");
}

engine::Routine MiniBoss4::Curse(float time) {
  CloudChatIcon->SetActive(true);
  co_await engine::Seconds(time);
  CloudChatIcon->SetActive(false);
}

// With all trucks empty he finds something to throw where he stands.
engine::Routine MiniBoss4::FetchBox() {
  co_await engine::NextFrame();
  const auto loaded = LoadedTrucks();
  if (loaded.empty()) co_return;
  const engine::Ref<TakableContainerUnit> truck = Utils::Random(loaded);
  const engine::Vec2 place = truck->GetTakenPositionRandom();
  // Must be taken before the walk, since afterwards he stands at the box and the difference is
  // about nothing.
  Direction = transform.Position().y - place.y;
  // Twice his own speed, held by a local so that it ends with this routine and he carries the box
  // at his usual pace.
  const Haste haste(*Mover, 2 * Slowdown::OwnSpeed(*Mover));
  co_await GoTo(place);
  // The truck may have gone during the walk, so the reference is tested again.
  if (truck) truck->Take();
}

// Waits for the first barrel to land, not for all. At least one is thrown, which matters because
// any_of is false for an empty list and the wait would never end.
engine::Routine MiniBoss4::ThrowBarrels() {
  std::vector<engine::LifeRef<AOEBomb>> barrels;
  for (int throws = Phase == PHASE_2 ? 3 : 1; throws > 0; --throws) {
    Anim->Trigger(TargetPlace().y > transform.Position().y ? "ThrowBox_Back" : "ThrowBox_Front");
    co_await engine::Seconds(Anim->StateLength());
    barrels.emplace_back(ThrowBarrel());
    if (Phase == PHASE_2) co_await engine::Seconds(0.2f);
  }
  // One that has burst on the vehicle in its flight counts as landed.
  const auto hasLanded = [](const auto& barrel) { return !barrel || !engine::HasTweens(barrel->object); };
  co_await engine::Until([&] { return std::ranges::any_of(barrels, hasLanded); });
}

AOEBomb& MiniBoss4::ThrowBarrel() {
  const engine::Vec2 hands = Attack2_Position->transform.Position(), place = TargetPlace();
  AOEBomb& barrel = Utils::Spawn(*Barrel_Prefab, hands);
  barrel.Damage = BarrelDamage * GameMultiplier::GetInstance().Damage;
  barrel.fire.DamageEffect = BarrelFlameDamage;
  barrel.fire.DamageEffectTime = BarrelFlameTime;
  barrel.SetLayerSortingGroup(Constant::SORTING_LAYER_TOP_OBSTACLE);

  // At the default speed of 3, a throw of 3 units takes 1 second, and one of 9 units counts as 5
  // and takes 1.67. The mark, the jump and the scaling all use this time, so they end together.
  const float flyTime = std::min((place - hands).Length(), LONGEST_THROW) / BarrelSpeed;
  Mark(landingMark, place, barrel.DamageRadius.back().Radius, flyTime).LeaveTo(barrel, flyTime);
  const auto burst = [&barrel] { barrel.Die(); };
  engine::JumpTo(barrel.transform, place, 1, flyTime).Ease(engine::EEase::InQuad).OnComplete({&barrel, burst});
  barrel.transform.SetScale(1);
  // Grows to 1.5 in the first half of the flight and shrinks back in the second, which looks like
  // an arc. It starts from the scale of 1 set just above.
  engine::ScaleTo(barrel.transform, 1.5f, flyTime / 2).Ease(engine::EEase::Linear).Loop(2, engine::ELoop::BackAndForth);
  return barrel;
}

// Asked anew for each barrel, so three in a row follow a moving target. With no target he throws 5
// units straight down.
engine::Vec2 MiniBoss4::TargetPlace() const {
  return Target ? engine::Vec2(Target->transform.Position())
                : engine::Vec2(transform.Position()) - engine::Vec2{0, LONGEST_THROW};
}

// --- His end

engine::Routine MiniBoss4::Dying() {
  Die();
  // Makes this function a coroutine; with no co_return it would have to return a Routine by
  // itself.
  co_return;
}

void MiniBoss4::Die() {
  // Keeps the effects from being spawned twice if death is reported again.
  if (died) return;
  TimedBoss::Die();
  if (DieFxPrefab) Utils::Spawn(*DieFxPrefab, transform.Position());
  if (FxDiePrefab) engine::World::Current().Copy(*FxDiePrefab, transform.Position());
  object.Destroy();
}

}  // namespace ZD
