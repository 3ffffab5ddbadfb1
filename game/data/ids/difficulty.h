// The difficulties of the campaign. They index every table by difficulty, and are stored by number.
#pragma once

namespace ZD {

enum class EModeCampaign { EASY, NORMAL, HARD };

}  // namespace ZD
