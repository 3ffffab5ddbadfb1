// A desktop has no ad network: in an ad's place stands a screen that counts down and can be closed early.
#pragma once

#include "engine/core/object.h"
#include "engine/device/ads.h"

namespace engine {

class LocalAds : public Ads {
 public:
  explicit LocalAds(World& world);

  void AskConsent(Reply<const std::string&> reply) override;
  void Start(const std::string& userId) override;
  void Load(EAd kind) override;
  bool IsReady(EAd kind) const override { return ready[static_cast<int>(kind)]; }
  void Show(EAd kind, const std::string& placement) override;

 private:
  void Open(EAd kind);
  void Count();
  void Close();

  World& world;
  Answers& answers;
  bool ready[2] = {};
  Ref<Object> screen;  // while an ad is shown
  EAd shown = EAd::Rewarded;
  float left = 0;  // seconds until it has been watched
};

}  // namespace engine
