// What is played in a battle. The numbers are sent and saved.
#pragma once

namespace ZD {

enum class EModeGamePlay { NONE, CAMPAIGN, SURVIVAL, ENLESS, MODE_BOSS, TUTORIAL, PVP, ESCORT, WORLD_BOSS, EVENT_BOSS };

bool IsMode(EModeGamePlay mode);  // whether that is played, or chosen for the next battle

}  // namespace ZD
