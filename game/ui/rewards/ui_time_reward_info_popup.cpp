#include "game/ui/rewards/ui_time_reward_info_popup.h"

#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UITimeRewardInfoPopup> registered{"UI/TimeRewardInfo"};

}  // namespace ZD
