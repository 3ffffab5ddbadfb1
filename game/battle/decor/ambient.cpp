#include "game/battle/decor/ambient.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/render/camera.h"
#include "engine/time/random.h"
#include "game/core/utils/angles.h"

namespace ZD {

static const engine::Registered<PlayAnimOnEnable> registeredPlay;
static const engine::Registered<HandleRandomFx> registeredFx;
static const engine::Registered<DecorRandomAnimation> registeredAnimation;
static const engine::Registered<FakePerspectiveTrunk> registeredTrunk;
static const engine::Registered<Octopus> registeredOctopus;
static const engine::Registered<RandomInArena> registeredPlaces;

static constexpr float NEAREST_STATUS = 5;

void PlayAnimOnEnable::Fields(engine::FieldList& f) { f.Required("Anim", Anim)("animNeedPlay", animNeedPlay); }
void PlayAnimOnEnable::OnEnabled() { Anim->Play(animNeedPlay); }

void HandleRandomFx::Fields(engine::FieldList& f) {
  f.Required("fx", fx)("minTimeDelay", minTimeDelay)("maxTimeDelay", maxTimeDelay);
  f("minTimeAlive", minTimeAlive)("maxTimeAlive", maxTimeAlive);
}

engine::Routine HandleRandomFx::ComeAndGo() {
  for (;;) {
    fx->SetActive(true);
    co_await engine::Seconds(engine::RandomFloat(minTimeAlive, maxTimeAlive));
    fx->SetActive(false);
    co_await engine::Seconds(engine::RandomFloat(minTimeDelay, maxTimeDelay));
  }
}

void DecorRandomAnimation::Fields(engine::FieldList& f) {
  f.Required("anim", anim)("idleTrigger", idleTrigger)("activeTrigger", activeTrigger);
  f("minTimeRandom", minTimeRandom)("maxTimeRandom", maxTimeRandom);
}

engine::Routine DecorRandomAnimation::RestAndStir() {
  for (;;) {
    anim->Trigger(idleTrigger);
    co_await engine::Seconds(engine::RandomFloat(minTimeRandom, maxTimeRandom));
    anim->Trigger(activeTrigger);
    anim->speed = engine::RandomFloat(0.5f, 2);
    co_await engine::Seconds(engine::RandomFloat(minTimeRandom, maxTimeRandom));
  }
}

void FakePerspectiveTrunk::Fields(engine::FieldList& f) {
  f.Required("anim", anim)("statusString", statusString)("maxDis", maxDis);
}

void FakePerspectiveTrunk::OnFrame() {
  const engine::Camera* camera = engine::Camera::Main();
  if (!camera) return;
  const engine::Vec2 way = camera->transform.Position() - transform.Position();
  transform.SetLocalAngle(Utils::Get2DAngle(way));
  const float nearness = way.SquaredLength() > 0 ? std::ceil(maxDis * maxDis / way.SquaredLength()) : 1;
  anim->Set(statusString, std::clamp(nearness, 1.0f, NEAREST_STATUS));
}

void Octopus::Fields(engine::FieldList& f) { f.Required("Anim", Anim); }

void RandomInArena::Fields(engine::FieldList& f) { f("pointRandom", pointRandom); }

void RandomInArena::OnStarted() {
  for (engine::Vec3& point : pointRandom) point += transform.Position();
}

}  // namespace ZD
