// The testers' short cuts through the campaign.
#pragma once

namespace ZD::CampaignCheats {

void NextWave();                       // the next level is done on all difficulties, and paid; not in a battle
int LevelsUntil(int zone, int level);  // how many of those lead there; 0 for a place that is passed or doesn't exist
void GotoLevel(int level);             // the running battle begins anew, on that level of its zone

}  // namespace ZD::CampaignCheats
