/*
 * Shows the boss of the current zone while the game's time stands still. ShowData stops the time
 * and fills the window before it appears; Hide calls back whoever opened it and lets the time run
 * on.
 */
#include "game/modes/campaign/road/ui_conditional_quest.h"

#include <utility>

#include "engine/anim/skeleton.h"
#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/data/tables/zone_quests.h"
#include "game/profile/player.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { GetUI<UIConditionalQuest>()->ShowData(nullptr); }
static const RegisteredWindow<UIConditionalQuest> registered{"Campaign/BossQuest",
                                                             {.sample = Sample, .inBattle = true}};

void UIConditionalQuest::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("valueBossCount", valueBossCount)("skeletonGraphic", skeletonGraphic);
}

void UIConditionalQuest::ShowData(std::function<void()> onFinish) {
  onFinishCallback = std::move(onFinish);
  engine::SetTimeScale(0);
  ShowBoss(Player::Instance->CurrentZone);
  valueBossCount->SetText("0/1");
  UIBase::Show();
}

void UIConditionalQuest::ShowBoss(int zone) {
  // A zone without an entry keeps the figure that was there before.
  if (const auto* quest = Tables::dataZoneQuest->Find(zone)) {
    skeletonGraphic->Use(quest->skeletonBoss);
    skeletonGraphic->Play(quest->animationBossName, true);
  }
  using engine::Vec2;
  // Zones 4 and 5 have places of their own for the figure; the others share the last one.
  skeletonGraphic->object.Need<engine::Rect>().SetPosition(zone == 4   ? Vec2{-117, -40}
                                                           : zone == 5 ? Vec2{-123, -17}
                                                                       : Vec2{-153, -17});
}

void UIConditionalQuest::Hide() {
  // The member is emptied before the call, so a callback runs once even if it leads back here. It
  // still runs in stopped time, and a time scale that it sets is overwritten by the next line.
  if (const auto finish = std::exchange(onFinishCallback, nullptr)) finish();
  engine::SetTimeScale(1);
  UIBase::Hide();
}

}  // namespace ZD
