/*
 * Spreads oil from a set of tubes and then burns the ground in rows that move away from them. Init
 * has to come first, as it works out stepNumb, the number of rows that Burn and Row go by. Play
 * starts IEDrop, which sprays, drops blobs, sets off the explosion, burns the rows and fades the
 * oil. The blobs wait in oilList from Drop until FadeOil takes them, at the end of the run or on
 * Stop.
 */
#include "game/bosses/zone_13/boss_13_oil_controller.h"

#include <algorithm>
#include <utility>

#include "engine/render/particles.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/zones/aoe_effect.h"

namespace ZD {

static const engine::Registered<OilTubeController> registeredTube;
static const engine::Registered<Boss13OilController> registered;

using engine::Vec2;

constexpr float FADE_TIME = 1.5f;
constexpr float WIDENING = 1.5f;  // half of the last row, in radii of a tube's circle

void OilTubeController::Fields(engine::FieldList& f) {
  f("circleDir", circleDir)("circleDistance", circleDistance)("randomCircleRadius", randomCircleRadius);
}

// The direction is normalized, so the length of circleDir makes no difference; circleDistance
// alone sets how far away the circle is.
Vec2 OilTubeController::GetPos() const { return circleDir.Normalized() * circleDistance + transform.Position(); }

void Boss13OilController::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("oilTubes", oilTubes).Required("oilPrefabs", oilPrefabs)("oilPartical", oilPartical);
  f("dropDelay", dropDelay)("dropTime", dropTime)("minRate", minRate)("maxRate", maxRate);
  f("fxExplose", fxExplose)("sfxExplose", sfxExplose)("scaleFx", scaleFx);
  f("stepTime", stepTime).Required("unitRadius", unitRadius).Required("FirePrefab", FirePrefab);
  f("DamageFireMulti", DamageFireMulti);
  fire.Fields(f);
}

void Boss13OilController::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  BaseSkillAction::Init(stats, multiplier);
  stepNumb = 0;
  // A distance of 4, a radius of 1.5 and a unitRadius of 0.5 give (4 + 1) / 0.5 = 10 rows. The
  // first tube is measured for all of them. With no tubes or no unitRadius the number stays 0 and
  // nothing burns, which also keeps Row from dividing by zero.
  if (!oilTubes.empty() && unitRadius > 0)
    stepNumb =
        static_cast<int>((oilTubes[0]->circleDistance + oilTubes[0]->randomCircleRadius / WIDENING) / unitRadius);
  ShowSpray(false);
  for (const auto& spray : oilPartical) spray->duration = dropTime;
}

void Boss13OilController::Play() {
  // A call during a run changes nothing.
  if (run.IsDone()) run = Run(IEDrop());
}

void Boss13OilController::Stop() {
  run.Stop();
  // A stopped run does not reach its own FadeOil, so the spray and the blobs are cleared here.
  // Fires that are already lit are left alone.
  FadeOil();
}

engine::Routine Boss13OilController::IEDrop() {
  ShowSpray(true);
  co_await engine::Seconds(dropDelay);
  for (const float pause : Utils::PausesFor(dropTime, minRate, maxRate)) {
    for (const auto& tube : oilTubes) Drop(*tube);
    co_await engine::Seconds(pause);
  }
  PlayFx();
  co_await engine::Seconds(2 * stepTime);
  co_await Burn();
  FadeOil();
}

// --- Oil

void Boss13OilController::ShowSpray(bool show) {
  for (const auto& spray : oilPartical)
    if (spray) spray->object.SetActive(show);
}

void Boss13OilController::Drop(const OilTubeController& tube) {
  auto& blob = Utils::Spawn(*Utils::Random(oilPrefabs), engine::RandomInCircle(0.5f) + tube.transform.Position());
  oilList.emplace_back(blob);
  blob.color = engine::Color().WithAlpha(0);
  blob.transform.SetLocalScale({0, 0, 1});
  engine::FadeTo(blob, 1, dropDelay);
  const Vec2 place = tube.GetPos() + engine::RandomInCircle(tube.randomCircleRadius);
  // A blob moves in two stages: it fades in and grows to half size by the tube during dropDelay,
  // then slides to its place and grows to 1.5 during dropTime. The callback has its own copies of
  // place and time and does not need the controller.
  engine::ScaleTo(blob.transform, 0.5f, dropDelay).OnComplete([&blob, place, seconds = dropTime] {
    engine::ScaleTo(blob.transform, 1.5f, seconds);
    engine::MoveTo(blob.transform, place, seconds).Ease(engine::EEase::OutSine);
  });
}

void Boss13OilController::FadeOil() {
  ShowSpray(false);
  // The list is emptied before the fades begin, so a Stop after a finished run finds nothing to
  // fade or despawn a second time.
  for (const auto& blob : std::exchange(oilList, {}))
    if (blob) engine::FadeTo(*blob, 0, FADE_TIME).OnComplete([blob] { Utils::Despawn(blob->object); });
}

// --- Fire

void Boss13OilController::PlayFx() {
  for (const auto& tube : oilTubes)
    if (fxExplose) Utils::Spawn(*fxExplose, tube->transform.Position()).transform.SetLocalScale({scaleFx, scaleFx, 1});
  if (sfxExplose) SoundManager::PlaySoundFx(sfxExplose);
}

engine::Routine Boss13OilController::Burn() {
  // Shared by all tubes and rows, so that fires do not pile up where their areas overlap. With a
  // unitRadius of 0.6, a point closer than 0.5 to a lit one is left out.
  std::vector<Vec2> lit;
  for (int currentStep = 0; currentStep < stepNumb; ++currentStep) {
    for (const auto& tube : oilTubes)
      for (const Vec2 point : Row(*tube, currentStep))
        if (std::ranges::none_of(lit, [&](Vec2 other) { return (other - point).Length() < unitRadius / 1.2f; }))
          SpawnFire(lit.emplace_back(point));
    co_await engine::Seconds(stepTime);
  }
}

void Boss13OilController::SpawnFire(Vec2 position) { fire.Light(FirePrefab, position, Damage * DamageFireMulti); }

// From the middle outward.
std::vector<Vec2> Boss13OilController::Row(const OilTubeController& tube, int step) const {
  const Vec2 along = (tube.GetPos() - tube.transform.Position()).Normalized() * unitRadius;
  const Vec2 center = along * static_cast<float>(step) + tube.transform.Position(), across{-along.y, along.x};
  // The row widens with the step. With a radius of 1, 10 steps and a unitRadius of 0.5, step 4 has
  // a half width of 0.6 and so ceil(1.2 / 0.5) = 3 points. Step 0 has no width and still gets one.
  const float halfWidth = tube.randomCircleRadius * WIDENING * static_cast<float>(step) / static_cast<float>(stepNumb);
  const int count = std::max(static_cast<int>(std::ceil(2 * halfWidth / unitRadius)), 1);
  std::vector<Vec2> points;
  // An odd row has a point in the middle and an even one lies astride it. At a unitRadius of 0.5,
  // three points are at 0 and 0.5 to either side, and four are at 0.25 and 0.75. Adding pairs
  // after this meets the count exactly.
  if (count % 2) points.push_back(center);
  for (float aside = count % 2 ? 1 : 0.5f; std::ssize(points) < count; ++aside)
    points.insert(points.end(), {center + across * aside, center - across * aside});
  return points;
}

}  // namespace ZD
