// Video ads: rewarded ones and those between battles.
#pragma once

#include <memory>
#include <string>

#include "engine/core/answer.h"
#include "engine/core/event.h"

namespace engine {

class World;

enum class EAd { Interstitial, Rewarded };

// What a shown ad has earned.
struct AdRevenue {
  EAd kind = EAd::Rewarded;
  std::string country, network, unit, placement;
  double dollars = 0;
};

class Ads {
 public:
  static std::unique_ptr<Ads> MakeLocal(World& world);
  virtual ~Ads() = default;

  // Asks the player to agree to ads where the law wants it. The answer is an error, or empty.
  virtual void AskConsent(Reply<const std::string&> reply) = 0;
  virtual void Start(const std::string& userId) = 0;  // raises Started
  virtual void Load(EAd kind) = 0;                    // raises Loaded or LoadFailed
  virtual bool IsReady(EAd kind) const = 0;
  // Raises Shown or ShowFailed, and later Closed.
  virtual void Show(EAd kind, const std::string& placement) = 0;

  Event<> Started;
  Event<EAd> Loaded, LoadFailed, Shown, ShowFailed, Clicked;
  Event<> Rewarded;  // before Closed; an ad closed early has none
  Event<EAd> Closed;
  Event<const AdRevenue&> Paid;
};

}  // namespace engine
