#include "game/modes/campaign/cam_effect_battle.h"

#include "engine/core/object.h"
#include "engine/render/camera.h"
#include "game/battle/gameplay_manager.h"
#include "game/modes/campaign/gameplay_mode_campaign.h"

namespace ZD {

static const engine::Registered<CamEffectBattle> registered;

void CamEffectBattle::Fields(engine::FieldList& f) {
  f("camera", camera)("percentZoomSize", percentZoomSize)("durationZoom", durationZoom);
  f("animationCurveZoom", animationCurveZoom);
}

void CamEffectBattle::OnStarted() {
  if (GameplayManager::Instance) GameplayManager::Instance->OnStartBattle.Add(this, &CamEffectBattle::WatchBoss);
}

void CamEffectBattle::WatchBoss() {
  auto* campaign = GameplayManager::Instance->Get<GameplayMode_Campaign>();
  if (campaign && GameplayMode::IsBossLevel()) campaign->EventKillBoss.Add(this, &CamEffectBattle::Zoom);
}

void CamEffectBattle::Zoom() {
  GameplayManager::Instance->CamShake();
  const float size = camera->Size();
  zoom.Kill();
  zoom = engine::Vary(this, size, size * (1 - percentZoomSize / 100), durationZoom,
                      [this](float now) { camera->SetSize(now); })
             .Ease(animationCurveZoom)
             .Loop(2, engine::ELoop::BackAndForth)
             .OnComplete({this, [this, size] { camera->SetSize(size); }});
}

}  // namespace ZD
