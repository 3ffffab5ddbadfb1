/*
 * Settles a finished campaign battle and shows what it brought. ShowPopupEndBattle_Campaign
 * records the outcome and has it paid at once; a frame later OpenEnd hands the payout to the
 * window, which displays it. Show fills in missions, news and advice, and the animation's
 * callbacks then reveal the mission rewards and add the cells of the battle's loot. The buttons
 * leave for home and say which page is to open there.
 */
#include "game/modes/campaign/ui_popup_end_battle_campaign.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/pickups/rewards_in_game.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/core/scene_switch.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/zone_info.h"
#include "game/events/season/config_drop_resources_event.h"
#include "game/garage/collections/museum/data_museum_config.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/modes/campaign/info_mission_campaign.h"
#include "game/modes/campaign/info_ui_reward_level_campaign.h"
#include "game/modes/campaign/road/zone_item_view.h"
#include "game/modes/campaign/triple_coins_offer.h"
#include "game/profile/inventory/equipment_change.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/services/ads/ads_manager.h"
#include "game/services/rate_controller.h"
#include "game/shop/page/ui_popup_mini_shop.h"
#include "game/ui/common/ui_level_up.h"
#include "game/ui/home_pages.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

// Gives the window something to show by itself: a relic, and a payout from the same Receive that a
// real win uses.
static void Sample() {
  BattleRewards_Campaign::Instance->AddMuseumReceiver(Tables::dataMuseum->dataItemMuseum.at(2));
  Open<UIPopupEndBattleCampaign>(true, CampaignPayout::Receive(true));
}
static const RegisteredWindow<UIPopupEndBattleCampaign> registered{"Battle/EndCampaign",
                                                                   {.sample = Sample, .inBattle = true}};

// By the next frame all that was paid is kept, whatever happens to the window.
static engine::Routine OpenEnd(bool isWin, CampaignPayout paid) {
  co_await engine::NextFrame();
  auto* window = Open<UIPopupEndBattleCampaign>(isWin, std::move(paid));
  // The back key is off by now, so without a window the player would have no way out of the
  // battle.
  if (!window) co_return UIGameplayManager::Instance->BackToHome();
  UIGameplayManager::StopTime(window);
  if (!isWin) Openers::OfferPackAfterDefeat();
}

void ShowPopupEndBattle_Campaign(bool isWin, std::optional<CampaignPayout> paid) {
  // A call without a payout stops here if the battle has been paid. One that brings its payout
  // goes on, since paying the battle was done before it came.
  if (!paid && BattleRewards_Campaign::Instance->isPaid) return;
  // Comes before the payout, so that what is brought in can still count.
  RewardsInGame::BringIn();
  GameplayManager::Instance->SetState(isWin ? GameState::Win : GameState::GameOver);
  // Counts losses in a row: a third one turns 2 into 3, and a win goes back to 0.
  UserInfo::SetCountLoseConstant(isWin ? 0 : UserInfo::GetCountLoseConstant() + 1);
  // Stays off until AnimationState_Complete turns it on again.
  UIGameplayManager::Instance->allowBackKey = false;
  // A payout that was brought along has only its missions left to pay. Either way paid holds a
  // value after this line, which the move below relies on.
  paid ? paid->PayMissions() : void(paid = CampaignPayout::Receive(isWin));
  CampaignPayout::GoOn(isWin);
  // Runs on the battle's UI because the window does not exist yet.
  UIGameplayManager::Instance->Run(OpenEnd(isWin, std::move(*paid)));
}

void UIPopupEndBattleCampaign::Fields(engine::FieldList& f) {
  EndPopup::Fields(f);
  f("missionQuest", missionQuest)("missionRewards", missionRewards)("buttonAds", buttonAds);
  f("getStronger", getStronger)("advice", advice)("adviceIcon", adviceIcon);
  f("news", news)("relicBonus", relicBonus)("feast", feast);
  f("panel", panel)("nextZone", nextZone)("ahead", ahead)("FollowAdvice", &UIPopupEndBattleCampaign::FollowAdvice);
}

static void ShowInter() {
  AdsManager::ShowInter([] { WaitingCanvas::Instance()->Hide(); }, "inter_end_game_next_level");
}

void UIPopupEndBattleCampaign::Show(bool won, CampaignPayout paid) {
  if (ABTestAdsController::Current().UserInTierAdsInter) ShowInter();
  // Has to come first: the methods below read the payout from the member.
  payout = std::move(paid);
  InitMissionInfo();
  SetRewardsMission();
  ShowRelic();
  ShowNews(won);
  // Has to follow ShowNews, because it looks at whether the news is on show.
  ShowAdvice(won);

  RateController& rating = RateController::Current();
  if (rating.CanOpenRatePopup(won, payout.level, payout.zone)) rating.ShowPopupRateWhenBackHomeUI();
  Present(won);
  if (IsZoneCleared()) CelebrateZone();
  const TutorialController& guide = TutorialController::Current();
  if (won && GameConfigManager::SHOW_TUT_EQUIP_EQUIPMENT() && !guide.IsDoneAllTutorials &&
      !guide.IsDoneStep(TutStep::EQUIP_EQUIPMENT))
    ShowOnlyHome();
}

// --- Missions

void UIPopupEndBattleCampaign::InitMissionInfo() {
  // Row i shows mission i. The payout must hold at least as many missions as there are rows, or
  // at() throws.
  for (size_t i = 0; i < missionQuest.size(); ++i) {
    missionQuest[i]->InitMission(*payout.missions.at(i).config);
    missionQuest[i]->ActiveMission(payout.missions[i].isDone);
  }
}

// Winning a zone's last level again is no clearing, as the first win's reward is not paid twice.
bool UIPopupEndBattleCampaign::IsZoneCleared() const {
  return payout.level == GameConfigManager::MAX_LEVEL_ZONE && IsFirstWin();
}

// A slot of missionRewards is null when its reward was not paid this time, so a filled first slot
// marks the first win.
bool UIPopupEndBattleCampaign::IsFirstWin() const {
  const PackageList& won = payout.missionRewards;
  return !won.empty() && won.front() && Player::Instance->CurrentMode == EModeCampaign::EASY;
}

// A piece to put on comes before anything else. Who has won hears of nothing else, and once the guide has shown how to
// put it on. A zone's end with news has no room for it.
void UIPopupEndBattleCampaign::ShowAdvice(bool hasWon) {
  const auto piece = BestToPutOn();
  const TutorialController& guide = TutorialController::Current();
  const bool isGuided = !guide.IsDoneAllTutorials && !guide.IsDoneStep(TutStep::EQUIP_EQUIPMENT);
  const bool hasNews = news->object.IsActive();
  // After a win there is a piece from here on; only a loss can reach the boosters and the coins
  // below.
  if (hasWon && (!piece || isGuided || (hasNews && IsZoneCleared()))) return;
  getStronger->SetActive(true);
  if (hasNews) GrowFor(*getStronger);
  if (piece) return advice->SetKey("battle_wear_stronger", piece->Name());
  // The number covers all four kinds, the picture is that of the last kind owned: 2 attack and 3
  // HP boosters give 5 and the HP icon.
  int boosters = 0;
  using enum EItem;
  for (EItem kind : {ATTACK_BOOSTER, ATK_SPEED_BOOSTER, HP_BOOSTER, EVASION_BOOSTER}) {
    const int owned = Player::Instance->GetQuantityItem(kind);
    if (owned > 0) adviceIcon->picture = Utils::GetIconItemIngame(kind);
    boosters += owned;
  }
  // Remembered for FollowAdvice, which then goes back to the level and not to the garage.
  advisesBoosters = boosters > 0;
  if (advisesBoosters) return advice->SetKey("battle_take_boosters", boosters);
  // The last resort; without an offer the label keeps the text it had.
  if (const auto offer = UIPopupMiniShop::ForVehicle())
    advice->SetKey("battle_buy_coins", offer->cash, AmountText(offer->coins));
}

// Adds to the present height, so it is meant to run once for each part: a panel of 600 and a part
// of 120 make 720.
void UIPopupEndBattleCampaign::GrowFor(const engine::Object& part) {
  panel->SetHeight(panel->Height() + part.Need<engine::Rect>().Height());
}

void UIPopupEndBattleCampaign::ShowRelic() {
  const auto* relic = BattleRewards_Campaign::Instance->itemMuseum;
  if (!relic) return;
  std::string bonuses = relic->StatsBuff();
  // Puts the bonuses, which come one to a line, into a single row. The loop ends because the
  // replacement holds no line break.
  for (size_t end; (end = bonuses.find('\n')) != std::string::npos;) bonuses.replace(end, 1, ", ");
  relicBonus->SetText(relic->Name() + ": " + bonuses);
}

void UIPopupEndBattleCampaign::CelebrateZone() {
  labelTitlePopup->SetKey("battle_zone_cleared", payout.zone);
  for (const auto& part : feast) part->SetActive(true);
  GrowFor(nextZone->object);
  // Zones count from 1 and table rows from 0: after zone 3 comes 4, read from row 3. After the
  // last zone next stays the same, which the comparison below uses to tell that nothing lies
  // ahead.
  const int next = std::min(payout.zone + 1, GameConfigManager::MAX_ZONE);
  nextZone->SetZoneInfo(Tables::zoneInfo->GetZoneInfo(next - 1));
  if (next == payout.zone) return ahead->SetKey("battle_last_zone");
  ahead->SetKey("battle_zone_ahead", engine::Translate(engine::Format("name_Zone_{0}", next)),
                engine::Translate(engine::Format("desc_Zone_{0}", next)));
}

// Shows one piece of news at most, the first that fits: a captain, a vehicle, the opening of the
// captains, then a relic. A relic is reported here only after a win.
void UIPopupEndBattleCampaign::ShowNews(bool hasWon) {
  using namespace GameConfigManager;
  const auto* relic = BattleRewards_Campaign::Instance->itemMuseum;
  const PackageList& won = payout.missionRewards;
  const auto find = [&won](EPackage kind) {
    // Slots may be null, so each is tested before its kind is read.
    return std::ranges::find_if(won, [kind](const auto& reward) { return reward && reward->Kind() == kind; });
  };
  const auto joined = find(EPackage::Captain), vehicle = find(EPackage::Tank);
  constexpr int ZONE = ZONE_UNLOCK_FEATURE_CAPTAIN, LEVEL = LEVEL_UNLOCK_FEATURE_CAPTAIN;
  // A captain won before his feature opens gets a text that also names the zone and level that
  // open it.
  if (joined != won.end() && payout.zone < ZONE)
    news->SetKey("battle_first_captain", Utils::LookOf(**joined).name, ZONE, LEVEL);
  else if (joined != won.end())
    news->SetKey("battle_captain_joined", Utils::LookOf(**joined).name);
  else if (vehicle != won.end())
    news->SetKey("battle_vehicle_won", Utils::LookOf(**vehicle).name, engine::Translate("title_vehicles"));
  else if (IsFirstWin() && payout.zone == ZONE && payout.level == LEVEL)
    news->SetKey("battle_captains_open");
  else if (relic && hasWon)
    news->SetKey("battle_relic_found", relic->Name());
  else
    return;
  // Reached only when a text was set. ShowAdvice takes this active state as its sign that there is
  // news.
  news->object.SetActive(true);
}

// The rewards of all missions side by side. What was won just now gets its mark when it is revealed; what is still to
// be won is pale.
void UIPopupEndBattleCampaign::SetRewardsMission() {
  // Cells that no reward reaches stay hidden.
  for (const auto& cell : missionRewards) cell->object.SetActive(false);
  // Runs on across the missions and indexes both the cells and payout.missionRewards, so the two
  // must keep the same order. If the first mission has one reward and the second two, the last of
  // them is at 2.
  size_t next = 0;
  for (const CampaignPayout::Mission& mission : payout.missions) {
    for (const auto& reward : mission.rewards) {
      if (next >= missionRewards.size()) return;
      // The paid list may be shorter than the row; a missing slot means the same as a null one,
      // not won just now.
      const bool isNew = next < payout.missionRewards.size() && payout.missionRewards[next];
      InfoUIRewardLevelCampaign& cell = *missionRewards[next++];
      cell.SetInfo(*reward);
      // What an earlier win brought is marked at once, while a new reward waits for
      // ShowEarnedRewards.
      cell.SetClaimed(mission.isDone && !isNew);
      engine::Group::On(cell.object).alpha = mission.isDone ? 1 : 0.4f;
    }
  }
  for (const auto& reward : payout.missionRewards) {
    // The cast turns a null slot into null, so empty slots need no test of their own.
    const auto* scrolls = dynamic_cast<const ScrollPackage*>(reward.get());
    if (scrolls && scrolls->random && !scrolls->randomSameType) Run(OpenPopupRewardRandom(reward));
  }
}

// The shared pointer is taken by value so that the package outlives the wait.
engine::Routine UIPopupEndBattleCampaign::OpenPopupRewardRandom(std::shared_ptr<BasePackage> blueprints) {
  co_await engine::RealSeconds(2);
  Utils::GetUIReceiveBasePackage(blueprints.get());
}

// Fills as many cells as both lists allow. Unlike the payout's list, this one must not hold null.
void UIPopupEndBattleCampaign::SetInfoRewards(const PackageList& rewards) {
  for (size_t i = 0; i < rewards.size() && i < missionRewards.size(); ++i) missionRewards[i]->SetInfo(*rewards[i]);
}

// A win can come here twice, from AnimationState_Event and again from WaitForCompleteAnimation, so
// a cell may be told to reveal the same reward again.
void UIPopupEndBattleCampaign::ShowEarnedRewards() {
  for (size_t i = 0; i < payout.missionRewards.size() && i < missionRewards.size(); ++i)
    if (payout.missionRewards[i]) missionRewards[i]->ActiveRewardsCurrent(*payout.missionRewards[i]);
}

// --- After the banner

void UIPopupEndBattleCampaign::AnimationState_Complete() {
  // The mission rewards and new levels follow a second later and only after a win; the battle's
  // loot is shown after a loss too.
  if (isWin) Run(WaitForCompleteAnimation(1));
  ShowRewardReceiveBattle();
  UIGameplayManager::Instance->allowBackKey = true;
}

engine::Routine UIPopupEndBattleCampaign::WaitForCompleteAnimation(float seconds) {
  co_await engine::RealSeconds(seconds);
  ShowEarnedRewards();
  // Without a new level the routine ends with the rewards.
  if (payout.newLevels <= 0) co_return;
  co_await engine::RealSeconds(2);  // what was won is seen first
  // Each level gained counts: two new levels show twice the cash and twice the gas. If either
  // amount is 0, the window stays away.
  const int cash = payout.newLevels * GameConfigManager::CASH_RECEIVE_NEW_LEVEL();
  const int gas = payout.newLevels * GameConfigManager::GAS_RECEIVE_NEW_LEVEL;
  if (cash > 0 && gas > 0) ShowUILevelUp(cash, gas);
}

// Experience, coins, titanium, equipment, blueprints, dog tags, medals, and then whatever else.
static auto PlaceInRow(const std::shared_ptr<BasePackage>& reward) {
  using enum EPackage;
  // The place in this list is the first sort key. A kind that is not in it gets 6, one past the
  // last, and so goes to the end. Within ResourceCaptain false sorts before true, which puts the
  // medals last.
  static constexpr EPackage ORDER[] = {Common, Currency, Titanium, Equipment, Scroll, ResourceCaptain};
  const auto* forCaptains = dynamic_cast<const ResourceCaptainPackage*>(reward.get());
  const bool isMedal = forCaptains && forCaptains->eResource == EResourceCaptain::Medal;
  return std::pair(std::ranges::find(ORDER, reward->Kind()) - ORDER, isMedal);
}

void UIPopupEndBattleCampaign::ShowRewardReceiveBattle() {
  PackageList rewards = BattleRewards_Campaign::Instance->GetPackagesEndBattle();
  // Added at the end, but the sort below moves it to the front group, as Common is first in the
  // order.
  if (payout.exp > 0) rewards.push_back(std::make_shared<CommonPackage>(ECommon::Exp, payout.exp));
  std::ranges::stable_sort(rewards, {}, PlaceInRow);
  // Only level 1 of zone 1 goes without the video's offer.
  const bool canShowButtonAds = payout.zone > 1 || payout.level > 1;
  float time = 0.3f;
  for (const auto& reward : rewards) {
    const auto* coins = dynamic_cast<const CurrencyPackage*>(reward.get());
    // No coins means no cell, and so no offer to triple them either.
    if (coins && coins->quantity <= 0) continue;
    // Only equipment and scrolls move the time on. Coins come at 0.3 and two pieces of equipment
    // after them at 0.31 and 0.32.
    if (reward->Kind() == EPackage::Equipment || reward->Kind() == EPackage::Scroll) time += 0.01f;
    UIResourceItem& cell = GrowCell(*reward, time, time);
    // The offer gets the cell itself, since the coins fly there and its number counts up.
    if (coins && canShowButtonAds) buttonAds->Offer(coins->quantity, cell);
  }
  // Null when the battle has no season's event, and then the row goes straight on to the relic.
  if (const auto& season = BattleRewards_Campaign::Instance->resourcesEvent) {
    for (EItemEventGenerality kind : CAMPAIGN_ITEMS) {
      const int found = season->GetTotalItemsReceive(kind);
      if (found <= 0) continue;
      time += 0.01f;
      GrowCell(EventGeneralityPackage(kind, found), time, time);
    }
  }
  if (const auto* relic = BattleRewards_Campaign::Instance->itemMuseum) GrowCell(time, time).Init(relic->Look());
}

// --- Leaving

void UIPopupEndBattleCampaign::NextLevel() { Leave(EUIReturnHome::PopupSelectMap); }
void UIPopupEndBattleCampaign::OpenMap() { Leave(EUIReturnHome::PopupProgressionMap); }

void UIPopupEndBattleCampaign::FollowAdvice() {
  if (advisesBoosters) return ReplayLevel();
  // A stronger piece and the offer of coins both lead to the equipment page, which is chosen
  // before the battle is left.
  GameManager::Instance->CurrentPageMainUI = HomePage::EQUIPMENT;
  Leave(EUIReturnHome::StrongerPiece);
}

// The position has gone on after a win: back to the level that was played.
void UIPopupEndBattleCampaign::ReplayLevel() {
  Player::Instance->SelectLevel(payout.level);
  Player::Instance->SelectZone(payout.zone);
  Leave(EUIReturnHome::PopupSelectMap);
}

}  // namespace ZD
