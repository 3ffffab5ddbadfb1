// The exchange's tab: the boss with its chests, tickets and turns, over the list of what can be had.
#include <algorithm>

#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/core/game_manager.h"
#include "game/data/rewards/package.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/messages.h"
#include "game/events/season/ui/element_exchange_rewards.h"
#include "game/events/season/ui/event_window.h"
#include "game/events/season/ui/season_windows.h"
#include "game/garage/collections/encyclopedia/infor_enemy_area_view.h"
#include "game/garage/collections/encyclopedia/infor_enemy_config.h"
#include "game/modes/boss/event_boss_fight.h"
#include "game/online/context.h"
#include "game/rewards/widgets/milestone_chest.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/affordable.h"
#include "game/ui/widgets/unit_portrait.h"

namespace ZD {
namespace {

using engine::Translate;

EventBoss& TheBoss() { return Season().boss; }
// The cast avoids whole-number division, the inner limit avoids dividing by zero, and the outer
// one stops at a full bar. With a maximum of 40, 10 kills give 0.25 and 50 kills give 1. The bar
// and the chests both use this scale, so the bar reaches a chest exactly when its kill count is
// met.
float ShareOfKills(int kills) {
  return std::min(1.f, static_cast<float>(kills) / std::max(1, EventBoss::MaxKillBoss()));
}

// Returns the first boss page whose zone and level both match the current fight, or null when none
// does.
const InforBase* PageOfTheBoss() {
  const EventBossFight& fight = EventBossFight::Current();
  for (const InforBase* page : Tables::dataInforEnemy->GetData(EInforTypeChoice::BOSS))
    if (page->ZoneAppear == fight.ZoneConfig && page->LevelAppear == fight.LevelConfig) return page;
  return nullptr;
}

class MineStoneKillBoss : public engine::Component {
 public:
  // Also serves as the refresh after a claim. The quest is kept by address, so it must outlive
  // this component; it comes from the edition's own list.
  void InitData(const DataEventQuestBoss& quest) {
    questBossData = &quest;
    Package first;
    // The chest shows the first reward alone. at(0) throws on an empty list, so every quest given
    // here needs at least one reward.
    first.Add(quest.GetAllRewards().at(0));
    MilestoneChest& chest = object.Need<MilestoneChest>();
    chest.Show(quest.quantityBossKill, TheBoss().StateOfQuest(quest.idQuest), first);
    chest.StandAt(ShareOfKills(quest.quantityBossKill));
  }

  void Fields(engine::FieldList& f) override { f("ClaimClick", &MineStoneKillBoss::ClaimClick); }

 private:
  void ClaimClick() {
    if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
    Utils::ShowRewardBasePackage(TheBoss().ReceiveQuestKillBoss(questBossData->idQuest));
    // Reads the quest's state again, so that the chest shows the result of the claim.
    InitData(*questBossData);
  }

  const DataEventQuestBoss* questBossData = nullptr;
};

class FrameExchange : public EventFrame {
 public:
  void LoadData() override {
    // The exchange returns the old value, so the list, the watch and the subscriptions are set up
    // on the first call only. Repeating them would add the rows and listeners again; the refresh
    // after the block runs on each call.
    if (!std::exchange(isLoaded, true)) {
      ElementExchangeRewards::FillList(*parentContent, *elementExchangePrefabs);
      // The play button follows the event, not the exchange, which can still be open after the
      // event has ended.
      btnPlay->Need<Affordable>().Watch([] { return Season().IsOpen(); });
      Messages::RECEIVED_TICKET_EVENT_BOSS.Listen(this, &FrameExchange::LoadDataMineStone);
      Messages::EVENT_LOAD_DATA_SUCCESS.Listen(this, &FrameExchange::LoadDataMineStone);
    }
    LoadDataMineStone();
  }

  void Fields(engine::FieldList& f) override {
    using Self = FrameExchange;
    f("elementExchangePrefabs", elementExchangePrefabs)("parentContent", parentContent)("lstMineStone", lstMineStone);
    f("progressBar", progressBar)("txtTurnPlay", txtTurnPlay)("txtTicket", txtTicket)("txtLog", txtLog);
    f("txtQuantityBossKill", txtQuantityBossKill)("btnPlay", btnPlay)("btnXam", btnXam)("portrait", portrait);
    f("ShowInfor", &Self::ShowInfor)("PlayKillBoss", &Self::PlayKillBoss);
    f("OpenPopupMiniShop", &Self::OpenPopupMiniShop);
    // HackLog is bound straight to LoadDataMineStone, so it only redraws the tab, with the
    // multipliers in txtLog.
    f("HackBoss", &Self::HackBoss)("HackResetDay", &Self::HackResetDay)("HackLog", &Self::LoadDataMineStone);
  }

 private:
  void LoadDataMineStone() {
    const DataEventGenerality& edition = GetDataEventGenerality();
    const EventBoss& boss = TheBoss();
    // The layout holds a fixed set of chests and the edition decides how many are used. With 5
    // chests and 3 quests, indexes 0 to 2 are filled and 3 and 4 are hidden. The bound is tested
    // again before InitData because the quest list may be the shorter one.
    for (size_t i = 0; i < lstMineStone.size(); ++i) {
      lstMineStone[i]->object.SetActive(i < edition.lstQuestBossKill.size());
      if (i < edition.lstQuestBossKill.size()) lstMineStone[i]->InitData(edition.lstQuestBossKill[i]);
    }
    ShowPortrait(*portrait, PageOfTheBoss());
    progressBar->SetValue(ShareOfKills(boss.CurrentKillBoss()));
    txtQuantityBossKill->SetText(engine::NumberText(boss.CurrentKillBoss()));
    txtTurnPlay->SetKey("lb_time_play_remain_today", boss.QuantityTurnToDayCurrent());
    txtTicket->SetText(engine::Format("{0}/{1}", boss.QuantityTicketCurrent(), edition.TicketEventBoss));
    txtLog->SetText(engine::Format("ATK: {0:0.#} HP: {1:0.#}", boss.DamageMultiplier(), boss.HPMultiplier()));
    // Only the turns left today decide which of the two buttons is seen; tickets are checked on
    // the press. The grey button is derived from this one, so the order of the two lines matters.
    btnPlay->SetActive(boss.QuantityTurnToDayCurrent() > 0);
    btnXam->SetActive(!btnPlay->IsActive());
  }

  void ShowInfor() { ShowInfoContentMini(Translate("lb_desc_event_killboss")); }
  void OpenPopupMiniShop() { ShowUIPackBossEvent(); }

  // The checks run from the outside in: connection, ticket, event still open, and last the attempt
  // to enter the fight. Each failure returns before the game mode is touched, so a refused press
  // leaves the current mode as it was.
  void PlayKillBoss() {
    if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
    // A player without a ticket is asked first, and a yes leads to the ticket popup, which makes
    // its own check that the event is open.
    if (TheBoss().QuantityTicketCurrent() <= 0)
      return void(AskPlayer(Translate("notify_not_ticket"), ShowUIPackBossEvent));
    if (!Season().IsOpen()) return ShowNotify(Translate("lb_noti_finish_event"));
    // IsFading is tested first, so PlayModeEventBoss is not even called while the screen is
    // fading, for instance on a second quick press. If it returns false, no battle starts.
    if (GameManager::Instance->IsFading() || !TheBoss().PlayModeEventBoss()) return;
    // The mode has to be in place before PlayBattle is called.
    GameManager::Instance->CurrentModeGameplay = EModeGamePlay::EVENT_BOSS;
    GameManager::Instance->PlayBattle();
  }

  // The kills are added for testers only; for anyone else this, like HackResetDay, merely redraws
  // the tab.
  void HackBoss() {
    if (GameManager::IsTesterVarlok()) TheBoss().KillBoss(4);
    LoadDataMineStone();
  }
  void HackResetDay() {
    if (GameManager::IsTesterVarlok()) TheBoss().ResetDay();
    LoadDataMineStone();
  }

  bool isLoaded = false;
  engine::Ref<ElementExchangeRewards> elementExchangePrefabs;
  engine::Ref<engine::Object> parentContent, btnPlay, btnXam;  // the last is grey: no turn is left
  std::vector<engine::Ref<MineStoneKillBoss>> lstMineStone;
  engine::Ref<UnitPortrait> portrait;
  engine::Ref<engine::Slider> progressBar;
  engine::Ref<engine::Label> txtTurnPlay, txtTicket, txtQuantityBossKill, txtLog;
};

const engine::Registered<MineStoneKillBoss> registeredChest;
const engine::Registered<FrameExchange> registered;

}  // namespace
}  // namespace ZD
