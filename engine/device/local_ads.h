// A desktop has no ad network: in an ad's place stands a picture that counts down.
#pragma once

#include <optional>

#include "engine/device/ads.h"

namespace engine {

class LocalAds : public Ads {
 public:
  struct Placeholder {
    EAd kind;
    std::string placement;
    double seconds;  // until it has been watched
  };

  explicit LocalAds(World& world);

  void AskConsent(Reply<const std::string&> reply) override;
  void Start(const std::string& userId) override;
  void Load(EAd kind) override;
  bool IsReady(EAd kind) const override { return ready[static_cast<int>(kind)]; }
  void Show(EAd kind, const std::string& placement) override;

  // For the screen that draws it and sets hasScreen. Without one an ad closes once it has been watched.
  const std::optional<Placeholder>& OnScreen() const { return onScreen; }
  bool hasScreen = false;
  void Close();  // at any time; closed early it pays nothing

 private:
  void Count();

  Answers& answers;
  std::optional<Placeholder> onScreen;
  bool ready[2] = {};
};

}  // namespace engine
