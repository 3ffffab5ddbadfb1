/*
 * Turns one reel by sliding the whole column down and moving the cells that have passed below back
 * to the top. InitInfo notes the resting places; then each turn needs ResetInfo and InitReward
 * before Move, which counts its cells from the resting order.
 */
#include "game/events/jackpot/column_item_jackpot.h"

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static constexpr int CELLS_A_STEP = 3;

static const engine::Registered<ItemJackpot> registeredItem;
static const engine::Registered<ColumnItemJackpot> registered;

void ItemJackpot::Fields(engine::FieldList& f) { f("icon", icon); }
void ItemJackpot::SetImgReward(const Symbol& picture) { icon->picture = picture; }
Symbol ItemJackpot::GetImgReward() const { return icon->picture; }

void ColumnItemJackpot::Fields(engine::FieldList& f) { f("_items", _items); }

void ColumnItemJackpot::InitInfo(std::vector<Symbol> pictures) {
  symbols = std::move(pictures);
  isInited = false;
  posStart = transform.LocalPosition();
  for (const auto& item : _items) {
    item->InitInfo();
    item->SetImgReward(Utils::Random(symbols));
  }
}

// A turn ends with the last, the first and the second cell in the window, and begins with the last three.
void ColumnItemJackpot::InitReward(int idReward) {
  const int count = std::ssize(_items);
  if (std::exchange(isInited, true)) {
    // With seven cells, 4, 5 and 6 take the pictures of 6, 0 and 1, so the window looks unchanged
    // after the reset. Cell 6 is read before it is overwritten, and the result goes into cell 0
    // only after its old picture was copied.
    for (int i = 0; i < 3; ++i) _items.at(count - 3 + i)->SetImgReward(_items[(count - 1 + i) % count]->GetImgReward());
    for (int i = 1; i < count - 3; ++i) _items[i]->SetImgReward(Utils::Random(symbols));
  }
  _items.at(0)->SetImgReward(symbols.at(idReward >= 0 && idReward < std::ssize(symbols) ? idReward : 0));
}

void ColumnItemJackpot::ResetInfo() {
  transform.SetLocalPosition(posStart);
  for (const auto& item : _items) item->ResetInfo();
}

engine::Routine ColumnItemJackpot::Move(float delay, ReelPace pace) {
  for (int step = 1; step < pace.maxCountMove; ++step) {
    const bool isFirst = step == 1, isLast = step == pace.maxCountMove - 1;
    // A maxCountMove of 5 gives four steps: first, two middle ones, last. A single step counts as
    // the first.
    const float seconds = isFirst ? pace.timeMoveStart : isLast ? pace.timeMoveEnd : pace.timeMove;
    const engine::EEase ease = isFirst ? pace.easeStart : isLast ? pace.easeEnd : engine::EEase::Linear;
    const float height = -CELLS_A_STEP * pace.distanceMove * step;
    co_await engine::MoveLocalYTo(transform, height, seconds).Ease(ease).Delay(isFirst ? delay : 0);
    UpdatePositionItem(step, pace);
  }
}

// The three lowest cells go to the top.
void ColumnItemJackpot::UpdatePositionItem(int step, const ReelPace& pace) {
  const int count = std::ssize(_items);
  // Step 1 moves cells 6, 5 and 4, step 2 moves 3, 2 and 1, step 3 moves 0, 6 and 5.
  for (int moved = CELLS_A_STEP * (step - 1); moved < CELLS_A_STEP * step; ++moved)
    _items[count - 1 - moved % count]->transform.SetLocalPosition(
        {0, pace.posStart + pace.distanceMove * (moved + 1), 0});
}

}  // namespace ZD
