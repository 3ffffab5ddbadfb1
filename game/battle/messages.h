// What a battle tells everybody.
#pragma once

#include "engine/core/bus.h"

namespace ZD {

enum class EMissionCampaign;
enum class IDSkill;

namespace Messages {
inline constexpr engine::Message<> Gameplay_Complete_Level{
    "Gameplay_Complete_Level"};  // the mode's goal is reached: the gate opens
inline constexpr engine::Message<EMissionCampaign> MissionCounted{"MissionCounted"};  // a prisoner, a house or a kill
inline constexpr engine::Message<> CoinsCollected{"CoinsCollected"};
inline constexpr engine::Message<IDSkill> SkillTaken{"SkillTaken"};            // by the vehicle
inline constexpr engine::Message<int> MatchPointsEarned{"MatchPointsEarned"};  // for what counts in a match
}  // namespace Messages

}  // namespace ZD
