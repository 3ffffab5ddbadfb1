// A window that shows the kit's widgets at work, and how each of them is driven.
#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "game/data/ids/skill_ids.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/tool_tip_reward.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/widgets/button_common.h"
#include "game/ui/widgets/claim_button.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/widgets/preview_bar.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/widgets/progress_bar.h"
#include "game/ui/widgets/timer_label.h"
#include "game/ui/window.h"

namespace ZD {

class KitSample : public UIBase {
 public:
  void Show() override {
    tasks->Show(20, FillTask);
    rewards->Show(Package::FromText("{Gold:2500}{Cash:40}{Gas:10}{GoldenKey:1}"));
    // The end is worked out once, when the lambda is made, and only Now() is read anew. With the
    // clock 100 further on it gives 3600; with the sum inside the body it would stay at 3700.
    timer->Follow([end = Now() + 3700] { return end - Now(); });
    coins->SetPrice(EMoney::Coin, 0);
    cash->SetPrice(EMoney::Cash, 1200);
    dot->SetCount(2);
    skill->SetInfor(IDSkill::Multishot);
    icon->InitScroll(EScroll::Armor, 12);
    preview->SetRatio(0.25f);
    preview->UpdatePreviewPosition(0.5f);
    UIBase::Show();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    // Show uses all these widgets except chest, and Peek uses chest, so the layout has to provide
    // the whole set.
    f("tasks", tasks)("rewards", rewards)("timer", timer)("coins", coins)("cash", cash)("dot", dot)("skill", skill);
    f("icon", icon)("chest", chest)("preview", preview)("Peek", &KitSample::Peek);
  }

 private:
  static double Now() { return engine::Clock::Current().RealTime(); }

  // Fills one of the 20 rows from its index alone: index 0 asks for 5 letters and pays 100 coins,
  // index 19 asks for 100 and pays 2000. Being static, it needs nothing from the window.
  static void FillTask(engine::Object& row, int index) {
    // The state repeats every three rows and the flag given to the claim button every two, so the
    // first six rows show each pairing once.
    const auto state = static_cast<EClaimState>((index + 1) % 3);
    row.Child("Title")->Need<engine::Label>().SetText(engine::Format("Deliver {0} letters", 5 * (index + 1)));
    row.Child("Rewards")->Need<RewardRow>().Show({std::make_shared<CurrencyPackage>(EMoney::Coin, 100 * (index + 1))});
    // 100 is enough even for the last row, which needs 5 * 20. The 7 falls short from the second
    // row on, where 10 are needed.
    row.Child("Progress")->Need<ProgressBar>().SetProgress(state == EClaimState::Unavaiable ? 7 : 100, 5 * (index + 1));
    row.Child("Claim")->Need<ClaimButton>().SetState(state, index % 2 == 0);
  }

  void Peek() { ToolTipReward::Toggle(*chest, KeyPackage(EKey::GoldenKey, 1), true, false); }

  engine::Ref<engine::List> tasks;
  engine::Ref<RewardRow> rewards;
  engine::Ref<TimerLabel> timer;
  engine::Ref<PriceButton> coins, cash;
  engine::Ref<NotifyDot> dot;
  engine::Ref<ButtonCommon> skill;
  engine::Ref<IconEquipment> icon;
  engine::Ref<engine::Object> chest;
  engine::Ref<PreviewBar> preview;
};

static const RegisteredWindow<KitSample> registered{"Kit/SampleScreen"};

}  // namespace ZD
