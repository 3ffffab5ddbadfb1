// The growth pack: two tracks that are bought once, each with a reward for every few levels of the player.
#pragma once

#include "engine/core/bus.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class EClaimState;

namespace Messages {
inline constexpr engine::Message<> EVENT_PURCHASE_SUCCESS_GROWNPACK{"EVENT_PURCHASE_SUCCESS_GROWNPACK"};
}

enum class EGrownTrack { Normal, Vip };

struct DataElementRewardGrownPackage {
  int Level = 0;
  Package reward, rewardVip;

  const Package& Of(EGrownTrack track) const { return track == EGrownTrack::Vip ? rewardVip : reward; }
  void Fields(engine::FieldList& f);
};

struct DataRewardGrownPackage {
  int totalCash = 0;  // that its text promises
  std::string IdPack, IdPackVip;
  std::vector<DataElementRewardGrownPackage> rewards;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataRewardGrownPackage> dataRewardGrownPackage;
}

// A row's id is its place in the table.
namespace GrownPackageController {

bool CanShow();  // the player has the level for the offer
bool IsClaimedAll();
inline bool CanShowButton() { return CanShow() && !IsClaimedAll(); }
bool ActiveNoti();  // a row is reached and not claimed in both tracks

bool IsPurchased(EGrownTrack track);
void SetPurchased(EGrownTrack track);
void ReportFrameQuest();  // either track earns a frame, also in a save from before there were any

EClaimState State(EGrownTrack track, int id);  // whether the track is bought or not
EClaimState StateAll(int id);
PackageList Claim(EGrownTrack track, int id);  // what it gave

}  // namespace GrownPackageController

}  // namespace ZD
