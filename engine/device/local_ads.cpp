#include "engine/device/local_ads.h"

#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace engine {

namespace {
constexpr double WATCH_SECONDS = 5;
}

std::unique_ptr<Ads> Ads::MakeLocal(World& world) { return std::make_unique<LocalAds>(world); }

LocalAds::LocalAds(World& world) : answers(world.Part<Answers>()) {
  world.At(EPhase::Input, [this] { Count(); });
}

// Nothing is sent, so there is nothing to agree to.
void LocalAds::AskConsent(Reply<const std::string&> reply) {
  answers.Post([reply] { reply(""); });
}

void LocalAds::Start(const std::string&) {
  answers.Post([this] { Started.Raise(); });
}

void LocalAds::Load(EAd kind) {
  answers.Post([this, kind] {
    ready[static_cast<int>(kind)] = true;
    Loaded.Raise(kind);
  });
}

void LocalAds::Show(EAd kind, const std::string& placement) {
  bool possible = IsReady(kind) && !onScreen;
  if (possible) {
    ready[static_cast<int>(kind)] = false;
    onScreen = {kind, placement, WATCH_SECONDS};
  }
  answers.Post([this, kind, possible] { (possible ? Shown : ShowFailed).Raise(kind); });
}

void LocalAds::Count() {
  if (!onScreen || onScreen->seconds <= 0) return;
  onScreen->seconds -= Clock::Current().RealDelta();
  if (onScreen->seconds > 0) return;
  onScreen->seconds = 0;
  if (onScreen->kind == EAd::Rewarded) Rewarded.Raise();
  if (!hasScreen) Close();
}

void LocalAds::Close() {
  if (!onScreen) return;
  EAd kind = onScreen->kind;
  onScreen.reset();
  answers.Post([this, kind] { Closed.Raise(kind); });
}

}  // namespace engine
