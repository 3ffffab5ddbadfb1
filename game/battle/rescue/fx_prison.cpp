/*
 * Spawns a person at the crate, lets them run out and wait, and counts a rescue when the vehicle
 * comes near. Control goes from ActiveHuman through the arrival callback to Wait, and from there
 * through the distance callback to Rescue. Rescue switches the object off, and OnDisabled clears
 * away the person and the waiting state.
 */
#include "game/battle/rescue/fx_prison.h"

#include "engine/audio/sound_source.h"
#include "engine/language/language.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/rescue/human.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<FxPrison> registered;

void FxPrison::Fields(engine::FieldList& f) {
  f("distanceWithPlayer", distanceWithPlayer)("moveSpeededHuman", moveSpeededHuman)("rangeAudioHelp", rangeAudioHelp);
  f("startPosition", startPosition)("endPosition", endPosition)("prefHuman", prefHuman);
  f("objectLabelHelp", objectLabelHelp)("soundHelp", soundHelp)("soundHelperSuccess", soundHelperSuccess);
  f("parking", parking)("isActived", isActived)("OnCompleted", OnCompleted)("ActiveHuman", &FxPrison::ActiveHuman);
}

void FxPrison::OnEnabled() {
  if (isActived) ActiveHuman();
  isActived = true;
}

void FxPrison::OnDisabled() {
  // The person would outlive the crate otherwise. This serves both a finished rescue and a crate
  // that is lost during the run.
  if (human) human->Despawn();
  human = nullptr;
  isActiveHuman = isHeard = false;
}

void FxPrison::ActiveHuman() {
  // OnEnabled and the entry in Fields both lead here, so a second call must not spawn another
  // person while one is out.
  if (human) return;
  human = Utils::Spawn(*prefHuman, transform.ToWorld(startPosition));
  human->moveSpeed = moveSpeededHuman;
  human->Move(transform.ToWorld(endPosition), [this] { Wait(); });
}

void FxPrison::Wait() {
  isActiveHuman = true;
  objectLabelHelp->SetActive(true);
  if (BattleTargets::Current().Vehicle)
    human->NearesTarget(BattleTargets::Current().Vehicle->object, distanceWithPlayer, [this] { Rescue(); });
  OnCompleted.Raise();
}

void FxPrison::Rescue() {
  SoundManager::PlaySondPrisonerThanks(soundHelperSuccess);
  CountRescue();
  // Disarmed before it is switched off: the next time it is switched on only arms it, and
  // HoldsSomebody is false until then.
  isActived = false;
  objectLabelHelp->SetActive(false);
  if (parking) parking->SetActive(false);
  object.SetActive(false);
}

void FxPrison::CountRescue() {
  if (!BattleRewards_Campaign::Instance) return;
  BattleRewards_Campaign::Instance->UpdatePrisionHelper(1);
  if (GameplayManager::Instance) GameplayManager::Instance->Tell(engine::Translate("battle_aboard"));
}

void FxPrison::OnFrame() {
  if (!isActiveHuman || !human || !BattleTargets::Current().Vehicle) return;
  const Vec2 way = Vec2(BattleTargets::Current().Vehicle->transform.Position()) - Vec2(human->transform.Position());
  const bool isNear = way.Length() <= rangeAudioHelp;
  // Acts only when the border is crossed. With a range of 5, going from 5.2 to 4.9 starts the
  // calls, 4.8 changes nothing, and 5.1 stops them.
  if (isNear == isHeard) return;
  isHeard = isNear;
  isNear ? soundHelp->Play() : soundHelp->Stop();
}

}  // namespace ZD
