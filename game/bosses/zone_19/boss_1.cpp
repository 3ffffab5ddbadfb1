/*
 * Flies a boss through two phases that share one value, Phase. While it is 0, Choices offers the
 * three gun groups and Perform fires them with the aiming switched on; the fall of the third group
 * sets it to 1, and from then on Perform either charges or drops bombs. Flights are measured from
 * home, which is stored at the start, and from wherever the target is when a move begins. Attacks
 * are routines that wait between steps, so they look at the target again after a wait. Dying ends
 * in the base class's Die.
 */
#include "game/bosses/zone_19/boss_1.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/render/drawable.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/enemy/ai/skills/drop_paratrooper_skill.h"
#include "game/units/aiming/aiming_controller.h"
#include "game/units/base_mover.h"
#include "game/units/strikes/slowdown.h"

namespace ZD {

static const engine::Registered<Boss1> registered;

// LONGEST_MOVE caps the charge as well as the bomb run, however far off the vehicle is.
constexpr float LONGEST_MOVE = 12, BOMB_SPEED = 5, LEAD_IN = 1;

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
  // Every later point is an offset from here, so it must be stored before the boss first moves.
  home = transform.Position();
  TimedBoss::OnStarted();
  dropBombSkill->SetStats({"Bombs", Damage, BOMB_SPEED}, GameMultiplier::GetInstance());
  Run(PostInit());
}

// An icon that isn't set is passed over, so a prefab may lack some of them.
static void Show(const engine::Ref<engine::Object>& icon, bool show) {
  if (icon) icon->SetActive(show);
}
void Boss1::ShowChargeIcons(bool show) {
  Show(Attack4_Icon_1, show);
  Show(Attack4_Icon_2, show);
}

engine::Routine Boss1::PostInit() {
  aiming->Deactivate();
  ShowChargeIcons(false);
  co_await engine::Seconds(1);
  for (BossAttacker& group : Attackers) group.Active(false);
}

void Boss1::OnGroupFell(int count) {
  // The first two falls change nothing here; only the third ends the phase.
  if (count != 3) return;
  // Perform switches the aiming off only after its volley, so a group that falls in the middle of
  // one needs this.
  aiming->Deactivate();
  Slowdown::SetOwnSpeed(*Mover, Slowdown::OwnSpeed(*Mover) * Phase2MoveSpeedMul);
  Phase = 1;
  Anim->Trigger("Transform");
  for (const auto& icon : {Attack1_L_Icon, Attack1_M_Icon, Attack1_R_Icon, Attack2_Icon}) Show(icon, false);
  ShowChargeIcons(true);
}

// --- Attacks

std::vector<TimedBoss::Choice> Boss1::Choices() const {
  if (Phase == 0) return {{0, {ATTACK_1}}, {1, {ATTACK_2}}, {2, {ATTACK_3}}};
  // The bomb run lists no group because it fires none; its number only tells Perform which routine
  // to start.
  return {{3, {ATTACK_4}}, {BOMB_RUN, {}}};
}

engine::Routine Boss1::Perform(int attack) {
  if (Phase > 0) {
    co_await (attack == BOMB_RUN ? DropBombs() : Charge());
    co_return;
  }
  aiming->Active();
  if (attack == ATTACK_3) {
    // FirePulses is given no lead-in, so the wait that FireGroup takes as an argument is made
    // here.
    co_await engine::Seconds(LEAD_IN);
    co_await FirePulses(attack, {.stoppable = true});
  } else {
    co_await FireGroup(attack, LEAD_IN, {.stoppable = true});
  }
  aiming->Deactivate();
}

// From above it flies at the vehicle; then two guns take turns.
engine::Routine Boss1::Charge() {
  // The start is a random point within 5 of a centre that lies 2 above Attack5Position, counted
  // from home.
  co_await GoTo(home + Attack5Position + engine::Vec2(0, 2) + engine::RandomInCircle() * 5);
  // The target may have gone during the flight, and the lines below read its position.
  if (!Target) co_return;

  BossAttacker& guns = Attackers.at(ATTACK_4);
  guns.Show(true);
  ShowChargeIcons(true);
  const engine::Ref<DropParatrooperSkill> jump = Utils::Random(paratrooperSkills);
  const engine::Vec3 way = Target->transform.Position() - transform.Position();
  const float distance = std::min(way.Length(), LONGEST_MOVE);
  MoveTo(transform.Position() + way.Normalized() * distance);
  jump->Play();
  // MoveTo doesn't wait, so the time is worked out: 12 units at speed 6 give 2 seconds, in which
  // the paratroopers jump. The guns open fire after that.
  co_await engine::Seconds(distance / Mover->MoveSpeed());

  IsAlert = true;
  guns.Active(true);
  for (int turn = 0; turn < 6; ++turn) {
    // Six turns give parts 0, 1, 0, 1, 0, 1, three turns each. The group needs at least two parts,
    // since at() throws beyond the end.
    BossPart& gun = *guns.Parts.at(turn % 2);
    for (int i = 0; i < guns.Loops; ++i) {
      if (!gun.CanAttack()) {
        jump->Stop();
        co_return;
      }
      gun.Attack();
      co_await engine::Seconds(guns.Rate);
    }
    co_await engine::Seconds(1);
  }
  IsAlert = false;
  guns.Active(false);
  co_await Rest(ATTACK_4);
}

engine::Routine Boss1::DropBombs() {
  attack6TargetOffset.z = 0;
  for (int run = 0; run < 2 && Target; ++run) {
    const engine::Vec3 way = Target->transform.Position() + attack6TargetOffset - transform.Position();
    // The run goes past the vehicle: from 1 away it is 1 + 10 = 11 long with the default, while
    // from 5 away 15 is cut to 12.
    const float length = std::min(way.Length() + attack6Distance, LONGEST_MOVE);
    MoveTo(length > maxAttack6Distance ? home + Attack5Position : transform.Position() + way.Normalized() * length);
    // Bombs fall for as long as the move lasts: at 0.2 seconds apart, a flight of 2 seconds drops
    // about ten.
    while (!MoveDone) {
      dropBombSkill->Play();
      co_await engine::Seconds(attack6Interval);
    }
    dropBombSkill->Stop();
  }
  co_await engine::Seconds(1);
}

// --- Its end: it smokes, drifts away and sinks

engine::Routine Boss1::Dying() {
  for (const auto& jump : paratrooperSkills) jump->Stop();
  PlayBursts();
  Anim->Trigger("Dead");
  co_await engine::Seconds(0.5f);
  std::vector<engine::LifeRef<engine::Object>> smokes;
  for (const engine::Vec2& place : SmokePos) {
    // The places are given on the body, so they are turned into world points; as a child the smoke
    // then travels with the wreck.
    engine::Object& smoke = Utils::Spawn(*SmokePrefab, transform.ToWorld(place), 0, &object);
    if (auto* drawn = smoke.Get<engine::Drawable>()) drawn->sorting = {"Enemy_Flying", SmokeSortingOrder};
    smokes.emplace_back(smoke);
    // One smoke a frame spreads the cost of spawning them.
    co_await engine::NextFrame();
  }
  co_await engine::Seconds(0.5f);

  // Halved before the next lines use it, so the shrinking lasts as long as the slower flight: 12
  // units at speed 3 take 4 seconds for both.
  Mover->SetMoveSpeed(Mover->MoveSpeed() / 2);
  const engine::Vec2 aside = engine::RandomInCircle().Normalized() * static_cast<float>(engine::RandomInt(0, 6));
  const engine::Vec3 end = InPicture(home + DiePosition + aside);
  engine::ScaleTo(transform, 0.8f, (end - transform.Position()).Length() / Mover->MoveSpeed());
  KeepInView(end, 5);
  co_await GoTo(end);
  // The smokes are children of this object, so they are handed back before it goes. One that has
  // already ended reads as none.
  for (const auto& smoke : smokes) Utils::Despawn(smoke.Get());
  Mover->SetEnabled(false);
  BlowUp();
  Utils::Spawn(*object.world.Template("Effects/Scorch"), transform.Position()).transform.SetLocalScale({3, 3, 1});
  // The base version is named because this class's own Die calls FallApart, which belongs to the
  // start of the end.
  Boss::Die();
  Anim->object.SetActive(false);
}

}  // namespace ZD
