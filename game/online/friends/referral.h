// Inviting others by a link that bears the player's id. The server credits who came by it; the game only tells what
// that is worth.
#pragma once

#include "game/data/rewards/base_package.h"
#include "game/data/tables/table.h"

namespace ZD {

struct DataFriendConfig {
  int PercentTrade = 0, ShareCoin = 0, ShareCash = 0;

  PackageList RewardClaim() const;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataFriendConfig> dataFriendShare;
}

bool AreReferralsPaid();   // only a server with an attribution service learns who came by a link
void ShareReferralLink();  // to the clipboard, and to the device's other applications

}  // namespace ZD
