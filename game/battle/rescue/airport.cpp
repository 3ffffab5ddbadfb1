/*
 * Lets freed people out of the vehicle near the pad, gathers them, sends them aboard and starts
 * the helicopter when the level's goal is met. OnLateFrame decides when a stop begins and runs
 * Unload, which takes one group through all its stages. The number of people aboard and the rescue
 * progress live in BattleRewards_Campaign; spawning and groupsOutside tie together groups whose
 * routines overlap.
 */
#include "game/battle/rescue/airport.h"

#include <algorithm>

#include "engine/language/language.h"
#include "engine/render/text.h"
#include "engine/time/clock.h"
#include "engine/time/format.h"
#include "engine/time/random.h"
#include "game/battle/messages.h"
#include "game/battle/rescue/human.h"
#include "game/battle/rescue/special_helicoper.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/mission_tables.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::RandomInCircle;
using engine::Vec2;

static const engine::Registered<Airport> registered;

void Airport::Fields(engine::FieldList& f) {
  f("humanInWave", humanInWave)("baseSpawnDelay", baseSpawnDelay)("timeWaitThank", timeWaitThank);
  f("moveSpeedPlayer", moveSpeedPlayer)("distanceWithPlayer", distanceWithPlayer)("helicoper", helicoper);
  f("prefHuman", prefHuman)("panelThank", panelThank)("labelQuantityPrisoner", labelQuantityPrisoner);
  f("soundFly", soundFly)("soundThanks", soundThanks);
}

void Airport::OnLateFrame() {
  if (!BattleRewards_Campaign::Instance || !BattleTargets::Current().Vehicle) return;
  ShowCount();
  if (spawning || BattleRewards_Campaign::Instance->TotalPrisioner() == 0) return;
  // Starts at 0, so the first stop needs no wait. Later the count goes on near or far from the
  // pad, but stands still while people get out or nobody is aboard.
  timeDelay -= engine::DeltaTime();
  const Vec2 way = Vec2(BattleTargets::Current().Vehicle->transform.Position()) - Vec2(transform.Position());
  if (timeDelay > 0 || way.Length() > distanceWithPlayer) return;
  timeDelay = baseSpawnDelay;
  Run(Unload());
}

// Its routines have ended.
void Airport::OnDisabled() {
  // A stopped Unload can't reset these itself. If spawning stayed true, no further stop would
  // begin, and a leftover in groupsOutside would keep the helicopter waiting for good.
  spawning = false;
  groupsOutside = 0;
}

// A wreck keeps whom it still carries.
engine::Routine Airport::Unload() {
  BattleRewards_Campaign& rewards = *BattleRewards_Campaign::Instance;
  Group group;
  spawning = true;
  ++groupsOutside;
  while (rewards.TotalPrisioner() > 0 && BattleTargets::Current().Vehicle->IsAlive()) {
    // With 7 aboard and humanInWave 5, five get out, and the other two 0.4 seconds later. The
    // number is fixed before the loop, because LetOut lowers TotalPrisioner with each person.
    for (int left = std::min(humanInWave, rewards.TotalPrisioner()); left > 0; --left) group.emplace_back(LetOut());
    co_await engine::Seconds(0.4);
  }
  // From here on OnLateFrame may start another Unload while this group is still walking. Each run
  // has its own group.
  spawning = false;

  // An entry that has become empty counts as standing still, so somebody who is gone can't hold up
  // the rest.
  auto isWalking = [](const auto& human) { return human && human->IsMoving(); };
  co_await engine::Until([&] { return std::ranges::none_of(group, isWalking); });
  co_await engine::Seconds(timeWaitThank);
  for (const auto& human : group)
    if (human) Board(*human);
  co_await engine::Until([&] { return std::ranges::none_of(group, isWalking); });
  // With two groups outside, the first to finish takes the count from 2 to 1 and ends here; the
  // second reaches 0 and looks at the goal. Progress alone wouldn't do, since it already includes
  // people who are still walking.
  if (--groupsOutside > 0) co_return;
  if (rewards.missionCampaignStatistics.GetProgress(EHouseMission::HousePrision) >=
      rewards.Wave().GetQuantityHouse(EHouseMission::HousePrision))
    FlyHome();
}

// Counts as rescued at once.
Human& Airport::LetOut() {
  BattleRewards_Campaign& rewards = *BattleRewards_Campaign::Instance;
  rewards.MinusPrisioner(1);
  rewards.missionCampaignStatistics.Add(EHouseMission::HousePrision, 1);
  Messages::MissionCounted.Send(EMissionCampaign::COMPLETE_CAMPAIGN_RESCUE_PRISONERS);
  Messages::MatchPointsEarned.Send(GameConfigManager::PVP_POINT_HELPER_PRISONER);

  const Vec2 vehicle = BattleTargets::Current().Vehicle->transform.Position(), pad = transform.Position();
  Human& human = Utils::Spawn(*prefHuman, vehicle + RandomInCircle(0.5f));
  human.moveSpeed = moveSpeedPlayer;
  // The spot is 2 units from the pad on the vehicle's side, then scattered. A pad at (0, 20) and a
  // vehicle at (0, 18.5) give (0, 18) before the scatter.
  human.Move(pad + (vehicle - pad).Normalized() * 2 + RandomInCircle());
  return human;
}

void Airport::Board(Human& human) {
  // Half to double the usual speed, so that the group doesn't arrive in step.
  human.moveSpeed = moveSpeedPlayer * engine::RandomFloat(0.5f, 2);
  human.Move(Vec2(transform.Position()) + RandomInCircle(0.75f), [&human] { human.Despawn(); });
}

void Airport::FlyHome() {
  // The helicopter switches its object off after the flight, so a group that boards later brings
  // neither thanks nor a second take-off.
  if (!helicoper->object.IsActiveInScene()) return;
  labelQuantityPrisoner->object.SetActive(false);
  panelThank->SetActive(true);
  if (auto* words = panelThank->Get<engine::WorldText>()) words->SetText(engine::Translate("rescue_thanks"));
  SoundManager::PlaySoundFx(soundFly);
  SoundManager::PlaySondPrisonerThanks(soundThanks);
  // Straight up to 10 units above the top edge of the screen. The panel stays until the flight is
  // over.
  helicoper->CatCanh({transform.Position().x, Utils::ScreenTopEdge() + 10}, nullptr,
                     [panel = panelThank] { panel->SetActive(false); });
}

void Airport::ShowCount() {
  const BattleRewards_Campaign& rewards = *BattleRewards_Campaign::Instance;
  const int rescued = rewards.missionCampaignStatistics.GetProgress(EHouseMission::HousePrision);
  // The text is built only when the number changes; -1 as the first value makes sure that 0 is
  // written too.
  if (rescued == shownCount) return;
  shownCount = rescued;
  labelQuantityPrisoner->SetText(
      engine::Format("{0}/{1}", rescued, rewards.Wave().GetQuantityHouse(EHouseMission::HousePrision)));
}

}  // namespace ZD
