// Captain DNA, and whether the player has all that merging two captains into a new one takes.
#pragma once

#include "game/profile/inventory/counted.h"
#include "game/profile/profile_part.h"

namespace ZD {

enum class EMergeState { LacksCaptains, LacksResources, Ready };

class MergeCaptainController : public ProfilePart {
 public:
  static int QuantityADN() { return GetResourceADN().Quantity(); }
  static ADNCaptainResource& GetResourceADN();  // to show it, and follow its changes
  static void AddADN(int count);                // a negative one spends

  // By the recipe of that captain. Without one it needs nothing, and lacks its captains.
  static int QuantityADNNeed(ECaptain captain);
  static int QuantityPieceNeed(ECaptain captain);  // pieces of soul
  static EMergeState CheckRequire2Captain(ECaptain captain);
  static bool CheckRequireCaptain(ECaptain captain) { return CheckRequire2Captain(captain) == EMergeState::Ready; }

  void Load() override;

 private:
  ADNCaptainResource ADNCapResource;
};

}  // namespace ZD
