/*
 * Shows one encyclopedia page in its widgets and opens the popup for its quest. SetView keeps the
 * page, clears its new mark through the controller and then draws. Draw also runs whenever the
 * controller raises SetClaimNoti, so a claim made elsewhere is reflected here. It tells three
 * cases apart: no page, a page that isn't seen yet, and a seen one.
 */
#include "game/garage/collections/encyclopedia/infor_enemy_area_view.h"

#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/utils/amount_text.h"
#include "game/garage/collections/encyclopedia/infor_enemy_controller.h"
#include "game/garage/collections/encyclopedia/ui_popup_infor_quest.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/widgets/unit_portrait.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static const engine::Registered<InforEnemyAreaView> registered;

static InforEnemyController& Book() { return InforEnemyController::Current(); }

void ShowPortrait(UnitPortrait& portrait, const InforBase* page, bool isSeen) {
  portrait.color = isSeen ? engine::Color() : engine::Color{0.04f, 0.06f, 0.12f, 1};
  // A picture wins over the figure, so the template is looked up only for a page without one. With
  // neither, the portrait is cleared and doesn't keep the page shown before.
  if (page && page->iconImage) return portrait.Show(page->iconImage);
  const engine::Object* figure = page ? portrait.object.world.Template(page->figure) : nullptr;
  figure ? portrait.Show(*figure) : portrait.Clear();
}

void InforEnemyAreaView::Fields(engine::FieldList& f) {
  f("TxtName", TxtName)("TxtZone", TxtZone)("Icon", Icon)("Desc", Desc)("Quest", Quest)("questButton", questButton);
  f("NotiIcon", NotiIcon)("ShowPopupInfor", &InforEnemyAreaView::ShowPopupInfor);
}

void InforEnemyAreaView::OnCreated() { Book().SetClaimNoti.Add(this, &InforEnemyAreaView::Draw); }

void InforEnemyAreaView::SetView(const InforBase* newPage) {
  page = newPage;
  if (page) Book().SetNoti(*page);
  Draw();
}

void InforEnemyAreaView::Draw() {
  const bool isSeen = page && Book().IsSeen(*page);
  const std::string closed = Translate(page ? "title_locked" : "lb_coming_soon");
  ShowPortrait(*Icon, page, isSeen);
  TxtName->SetText(isSeen ? page->Name() : page ? "???" : "");
  TxtZone->SetText(page ? page->Zone() : "");
  Desc->SetText(isSeen ? page->Desc() : closed);
  Desc->align = isSeen ? engine::EAlign::TopLeft : engine::EAlign::Center;
  Quest->SetMarkup(isSeen ? QuestLine() : closed);
  questButton->SetInteractable(HasQuest());
  bool isReady = false;
  // isSeen is false without a page, which keeps State from being called on null. This asks State
  // and not HasDot: at 50 kills of 50 this dot is on, while HasDot waits for the 51st.
  for (int step = 0; isSeen && step < INFOR_STEPS; ++step)
    isReady |= Book().State(*page, step) == EClaimState::Avaiable;
  NotiIcon->Set(isReady);
}

bool InforEnemyAreaView::HasQuest() const {
  // Ids are counted within each group, so OTHER has to be ruled out before the id is looked up
  // among the enemies.
  if (!page || !Book().IsSeen(*page) || page->group == EInforTypeChoice::OTHER) return false;
  return page->group == EInforTypeChoice::BOSS || Tables::dataInforEnemy->Enemy(page->id).HasQuest();
}

// Of the first step that isn't claimed.
std::string InforEnemyAreaView::QuestLine() const {
  if (!HasQuest()) return Translate("txt_none_quest");
  for (int step = 0; step < INFOR_STEPS; ++step) {
    if (Book().State(*page, step) == EClaimState::Claimed) continue;
    if (page->group == EInforTypeChoice::BOSS) return Translate("tit_mission_boss");
    // Kills are a running total and are cut to the goal: with goals 10, 20 and 30, the first step
    // claimed and 25 kills, the amounts are 20 and 20.
    const int kills = Book().EnemyQuest(page->id), goal = Tables::dataInforEnemy->Enemy(page->id).quest.at(step);
    return Translate("txt_kill_count_enemy") + " " + OwnedText(std::min(kills, goal), goal);
  }
  return "<color=#38D833>" + Translate("txt_done_all_mission") + "</color>";
}

void InforEnemyAreaView::ShowPopupInfor() {
  if (HasQuest()) Open<UIPopupInforQuest>(*page);
}

}  // namespace ZD
