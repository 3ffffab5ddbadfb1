/*
 * Runs a boss who fights out of a set of holes. Init works out their places, and the first
 * GoActive plays an entrance before the base class takes over. Each attack then hides him, brings
 * him up at another hole and plays one of four combinations. Show and Hide share one slide tween,
 * and lastPositionIndex carries the current hole from one move to the next. OnFrame keeps a sign
 * at the screen's edge while he is out of view.
 */
#include "game/bosses/zone_06/mini_boss_6.h"

#include "engine/anim/animator.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/screen_edges.h"
#include "game/enemy/bullets/explosives/bomb.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/zones/damage_over_time_effect.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;
using engine::Vec2;

static const engine::Registered<MiniBoss6> registered;

constexpr float SUNK = -1.3f, RISEN = -0.5f, SLIDE_TIME = 0.2f;
constexpr float INDICATOR_MARGIN = 0.4f;  // from the screen's edge, and its radius

void MiniBoss6::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f.Required("Anim", Anim).Required("Bot", Bot).Required("BotBody", BotBody).Required("HolePrefab", HolePrefab);
  f.Required("Throw_Front_Position", Throw_Front_Position).Required("Throw_Back_Position", Throw_Back_Position);
  f.Required("FxDiePrefab", FxDiePrefab).Required("FireEffectPrefabs", FireEffectPrefabs);
  f("SfxDieClip", SfxDieClip)("AttackGroupDelay", AttackGroupDelay)("FireDamage", FireDamage);
  f("NumPositions", NumPositions)("Positions", Positions)("X", X)("Y", Y)("CellSize", CellSize)("Offset", Offset);
  f("landingMark", landingMark);

  f.Required("Attack0_BombPrefab", Attack0_BombPrefab)("Attack0_Num", Attack0_Num)("Attack0_Rate", Attack0_Rate);
  f("Attack0_BombSpeed", Attack0_BombSpeed)("Attack0_RandomRadius", Attack0_RandomRadius);
  f("Attack0_BombDamage", Attack0_BombDamage);

  f.Required("Attack1_BombPrefab", Attack1_BombPrefab)("Attack1_BombSpeed", Attack1_BombSpeed);
  f.Required("Attack1_BombFragmentPrefab", Attack1_BombFragmentPrefab)("Attack1_Fire_Radius", Attack1_Fire_Radius);
  f("Attack1_StepAngle", Attack1_StepAngle)("Attack1_DeltaStepAngle", Attack1_DeltaStepAngle);
  f("Attack1_BombDamage", Attack1_BombDamage);

  f.Required("Attack2_BombPrefab", Attack2_BombPrefab).Required("planePrefab", planePrefab);
  f.Required("Attack2_PingMachinePrefab", Attack2_PingMachinePrefab);
  f("Attack2_WarningSignPrefab", Attack2_WarningSignPrefab)("Attack2_BombDamage", Attack2_BombDamage);
  f("Attack_2_PlaneMoveSpeed", Attack_2_PlaneMoveSpeed)("Attack_2_BombMoveSpeed", Attack_2_BombMoveSpeed);
  f("Attack_2_Height", Attack_2_Height)("Attack_2_BombTurns", Attack_2_BombTurns);
}

void MiniBoss6::Init() {
  if (IsInitialize) return;
  BossFrame::Init();
  Bot->SetActive(false);
  BotBody->OnUnitDie.Add(this, [this](GameUnit&) { FallApart(); });
  // A grid is made only when the template lists no places. The level's holes are drawn from that
  // list, so this order must stay.
  if (Positions.empty()) CreatePositions();
  GenLevelPositions();
  Run(DigHoles());
}

// --- His holes

void MiniBoss6::CreatePositions() {
  if (X < 1 || Y < 1) return;
  Positions.clear();
  // Places run row by row: with X = 3, number 5 is column 2 of row 1, which gives Offset plus (2,
  // 1) times CellSize.
  for (int i = 0; i < X * Y; ++i)
    Positions.push_back(Offset + Vec2{static_cast<float>(i % X), static_cast<float>(i / X)} * CellSize);
}

// With numbers that make no sense he keeps to the hole where he stands.
void MiniBoss6::GenLevelPositions() {
  const Vec2 here = transform.Position();
  // His own place is hole 0, so the list has an entry even after the errors below, and Enter can
  // rely on it.
  LevelPositions = {here};
  if (NumPositions > std::ssize(Positions)) return engine::LogError("NumPositions is bigger than Positions.Length");
  if (NumPositions < 1) return engine::LogError("NumPositions is invalid!");
  std::vector<Vec2> candidates = Positions;
  // Places are offsets from where he stands, and those too near would crowd hole 0. With a
  // CellSize of 2, lengths up to 1.9 go and a neighbour at 2 stays.
  std::erase_if(candidates, [this](Vec2 place) { return place.Length() <= CellSize - 0.1f; });
  Utils::Shuffle(candidates);
  // NumPositions counts his own hole: 5 means at most four more, or fewer if too few candidates
  // are left.
  for (const Vec2 place : candidates)
    if (std::ssize(LevelPositions) < NumPositions) LevelPositions.push_back(here + place);
}

Routine MiniBoss6::DigHoles() {
  co_await engine::NextFrame();
  for (const Vec2 place : LevelPositions) object.world.Copy(*HolePrefab, &object).transform.SetPosition(place);
}

void MiniBoss6::GoActive(float delay) {
  if (HasFallen()) return;
  if (hasEntered) return BossFrame::GoActive(delay);
  // Calls during the entrance are dropped, and the delay of the one that started it is passed on
  // at its end.
  if (entrance.IsDone()) entrance = Run(Enter(delay));
}

Routine MiniBoss6::Enter(float delay) {
  ComeUpAt(0);
  co_await Seconds(1);
  CreateIndicator();
  Anim->Trigger("Turn_Head");
  co_await Seconds(3);
  hasEntered = true;
  BossFrame::GoActive(delay);
}

Routine MiniBoss6::GoToNewPosition() {
  Hide();
  // Longer than SLIDE_TIME, so he is down and switched off before he is moved.
  co_await Seconds(0.3f);
  std::vector<int> others;
  for (int hole = 0; hole < std::ssize(LevelPositions); ++hole)
    if (hole != lastPositionIndex) others.push_back(hole);
  // Hole 0 is the answer when there is only one hole, and he comes up where he went down.
  ComeUpAt(others.empty() ? 0 : Utils::Random(others));
  co_await Seconds(1);
}

void MiniBoss6::ComeUpAt(int hole) {
  lastPositionIndex = hole;
  Bot->transform.SetPosition(LevelPositions.at(hole) + Vec2{0, 0.1f});
  Show();
}

void MiniBoss6::Show() {
  // A Hide still under way would switch the Bot off at its end, after he has come up again.
  slide.Kill();
  Bot->SetActive(true);
  Anim->transform.SetLocalPosition({0, SUNK, 0});
  slide = engine::MoveLocalYTo(Anim->transform, RISEN, SLIDE_TIME).Ease(engine::EEase::Linear);
  Anim->Trigger(IsTargetBehind() ? "Idle_Back" : "Idle_Front");
}

void MiniBoss6::Hide() {
  slide.Kill();
  Anim->transform.SetLocalPosition({0, RISEN, 0});
  slide = engine::MoveLocalYTo(Anim->transform, SUNK, SLIDE_TIME).Ease(engine::EEase::Linear);
  slide.OnComplete({this, [this] { Bot->SetActive(false); }});
}

Vec2 MiniBoss6::TargetPlace() const { return (Target ? *Target : *Bot).transform.Position(); }

// --- The sign at the screen's edge

void MiniBoss6::CreateIndicator() {
  botIndicator = Mark(Attack2_WarningSignPrefab, {}, INDICATOR_MARGIN);
  if (botIndicator) botIndicator.Get()->SetActive(false);
}

// Where the way from inside a box to a place beyond it leaves the box.
static Vec2 WayOut(const engine::Box& box, Vec2 from, Vec2 to) {
  // The share of the way that one axis allows; the smaller of the two is the edge met first. In a
  // box from -2 to 2, going from (0, 0) to (4, 1) allows 0.5 along x and 1 along y, so the way
  // ends at (2, 0.5). An axis without movement gives 1 and avoids a division by zero.
  const auto share = [](float start, float end, float low, float high) {
    return end == start ? 1 : std::clamp((std::clamp(end, low, high) - start) / (end - start), 0.0f, 1.0f);
  };
  return engine::Lerp(from, to,
                      std::min(share(from.x, to.x, box.min.x, box.max.x), share(from.y, to.y, box.min.y, box.max.y)));
}

// It first shows once he has been seen.
void MiniBoss6::OnFrame() {
  if (!botIndicator) return;
  const engine::Box screen = Utils::ScreenBox();
  const Vec2 place = Bot->transform.Position(), margin{INDICATOR_MARGIN, INDICATOR_MARGIN};
  const bool isOnScreen = screen.Contains(place);
  wasOnScreen |= isOnScreen;
  const bool shows = wasOnScreen && !isOnScreen;
  // The box is drawn in by the margin on all sides, so the sign lies wholly on the screen.
  if (shows) botIndicator.MoveTo(WayOut({screen.min + margin, screen.max - margin}, TargetPlace(), place));
  botIndicator.Get()->SetActive(shows);
}

// --- His attacks

std::vector<int> MiniBoss6::PossibleAttacks() const {
  return {ATTACK_COMBO_1, ATTACK_COMBO_2, ATTACK_COMBO_3, ATTACK_COMBO_4};
}

void MiniBoss6::FindAttackIndex() {
  const int lot = engine::RandomInt(0, 100);
  // The limits are running sums: a lot of 45 is past 30 but below 50 and gives ATTACK_COMBO_2. The
  // last attack is not looked at, so repeats can happen.
  AttackIndex = lot < 30 ? ATTACK_COMBO_1 : lot < 50 ? ATTACK_COMBO_2 : lot < 60 ? ATTACK_COMBO_3 : ATTACK_COMBO_4;
}

Routine MiniBoss6::IEAttack(int level) {
  if (level < 0)
    FindAttackIndex();
  else
    AttackIndex = level;
  // The copy keeps the combination the same across all the waits below, whatever happens to
  // AttackIndex.
  const int combo = AttackIndex;
  co_await GoToNewPosition();
  // The first combination is ring and volley, the second air strike and volley, the third ring and
  // air strike, the fourth a volley alone.
  if (combo == ATTACK_COMBO_1 || combo == ATTACK_COMBO_3) co_await FireRing();
  if (combo == ATTACK_COMBO_2 || combo == ATTACK_COMBO_3) co_await AirStrike();
  if (combo != ATTACK_COMBO_3) co_await Volley();
  co_await Seconds(AttackGroupDelay);
}

// --- His end

Routine MiniBoss6::Dying() {
  slide.Kill();
  Bot->SetActive(false);
  botIndicator.Hide();
  pingMachines.clear();
  if (bomber) {
    Utils::Spawn(*object.world.Template("Blasts/Large"), bomber->transform.Position());
    // Its tweens are ended before it is given back, or they would go on moving a despawned object.
    engine::KillTweens(*bomber);
    Utils::Despawn(*bomber);
  }
  Die();
  // The blasts follow one another at 0.2 seconds, so five holes take one second.
  for (const Vec2 hole : LevelPositions) {
    co_await Seconds(0.2f);
    if (SfxDieClip) engine::PlayOnce(SfxDieClip);
    Utils::Spawn(*FxDiePrefab, hole);
  }
}

// Being disabled can come without Dying, so the sign and the ping machines are let go here as
// well.
void MiniBoss6::OnDisabled() {
  BossFrame::OnDisabled();
  botIndicator.Hide();
  pingMachines.clear();
}

}  // namespace ZD
