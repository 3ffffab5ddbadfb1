// A desktop has no ad network. In an ad's place stands a picture that counts down.
#pragma once

#include <optional>

#include "engine/device/ads.h"

namespace engine {

class LocalAds : public Ads {
 public:
  struct Placeholder {
    EAd kind;
    std::string placement;
    double seconds;  // left until it has been watched
  };

  explicit LocalAds(World& world);

  void AskConsent(Reply<const std::string&> reply) override;
  void Start(const std::string& userId) override;
  void Load(EAd kind) override;
  bool IsReady(EAd kind) const override;
  void Show(EAd kind, const std::string& placement) override;

  // For the screen that draws it. Without one an ad closes by itself once it has been watched.
  const std::optional<Placeholder>& OnScreen() const { return onScreen; }
  void Close();  // the player may close early, and is not paid then
  bool hasScreen = false;

 private:
  void Count();

  World& world;
  std::optional<Placeholder> onScreen;
  bool ready[2] = {};
};

}  // namespace engine
