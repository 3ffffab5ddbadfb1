// Captain DNA, which merging two captains into a new one costs.
// TODO(captains): with the recipes and the roster, add QuantityADNNeed, QuantityPieceNeed (0 without a recipe),
// CheckRequire2Captain (0 unless both captains of the recipe are owned at its levels and skill levels, whatever their
// ranks; 1 while pieces of soul or DNA fall short; else 2) and CheckRequireCaptain (that is 2).
#pragma once

#include "game/profile/inventory/counted.h"
#include "game/profile/profile_part.h"

namespace ZD {

class MergeCaptainController : public ProfilePart {
 public:
  static int QuantityADN() { return GetResourceADN().Quantity(); }
  static ADNCaptainResource& GetResourceADN();  // to show it, and follow its changes
  static void AddADN(int count);                // a negative one spends

  void Load() override;

 private:
  ADNCaptainResource ADNCapResource;
};

}  // namespace ZD
