// The story's last page: told once, between the victory over the last level and its result.
#pragma once

#include "engine/time/routine.h"
#include "game/modes/campaign/campaign_news.h"

namespace ZD {

engine::Routine TellStoryEnd(int zone, int level);  // of the level just won; lasts until the player has read it

struct StoryTold : CampaignNews<StoryTold> {
  using CampaignNews::CampaignNews;
};

}  // namespace ZD
