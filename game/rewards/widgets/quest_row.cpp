/*
 * Fills a row of a quest list from a Look. Show sets all of the row's widgets on each call, so a
 * row can be used again for other data without a reset.
 */
#include "game/rewards/widgets/quest_row.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/widgets/claim_button.h"

namespace ZD {

static const engine::Registered<QuestRow> registered;

void QuestRow::Fields(engine::FieldList& f) {
  f("txtTitle", txtTitle)("txtProgress", txtProgress)("txtPoints", txtPoints)("bar", bar)("reward", reward);
  f("button", button)("points", points);
}

// The first but the quest's own points, which stand beside it.
static const PackageList::value_type& Shown(const QuestRow::Look& look) {
  const auto isReal = [](const auto& reward) { return reward->Kind() != EPackage::Point; };
  // Without points the search is skipped and the first reward is shown. With points 20 and rewards
  // of a Point and then another kind, the other one is shown; if all are Points, it is the first
  // after all. The list must not be empty, as at(0) throws then.
  const auto found = look.points > 0 ? std::ranges::find_if(look.rewards, isReal) : look.rewards.end();
  return found == look.rewards.end() ? look.rewards.at(0) : *found;
}

void QuestRow::Show(const Look& look) {
  txtTitle->SetMarkup(look.title);
  txtProgress->SetText(look.progress);
  bar->SetValue(look.share);
  reward->Show(PackageList{Shown(look)});
  button->SetState(look.state, look.canGo);
  points->SetActive(look.points > 0);
  txtPoints->SetText(engine::NumberText(look.points));
}

}  // namespace ZD
