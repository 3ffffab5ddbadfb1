// What a battle of the campaign pays, once and in one step, as soon as its end is settled: the missions that it has
// met, all that the vehicle has collected, and experience for a win. Its window opens after that, and only shows it.
// What a last boss drops takes a while to collect: only the missions, and so the won level, are paid as he falls.
#pragma once

#include <array>

#include "game/data/rewards/base_package.h"

namespace ZD {

struct ConfigMissionCampaign;

struct CampaignPayout {
  struct Mission {
    const ConfigMissionCampaign* config = nullptr;
    PackageList rewards;
    bool isDone = false;  // by this battle or an earlier one
  };

  int zone = 1, level = 1;  // where it was played: after a win the player stands before the next level
  std::array<Mission, 3> missions;
  PackageList missionRewards;  // of all missions: what was given now, and none in the places of the others
  PackageList rewards;         // the experience first
  int newLevels = 0;           // that the player has gained by it

  static CampaignPayout Unpaid();
  static CampaignPayout OfMissions();  // gives and saves only those
  // Gives and saves what is left of it; nothing in a battle that was paid already.
  static CampaignPayout Receive(bool isWin, CampaignPayout payout = Unpaid());

 private:
  void PayMissions();
  void ReceiveExp();
};

}  // namespace ZD
