/*
 * Drives the small displays of a match: the bar of both scores, the markers on the way, the
 * countdown at the gate, the banner at the end and the icon beside points. Each is a registered
 * component whose Fields ties names to members, and it shows what its caller passes in. The
 * markers alone are moved in OnFrame, toward goals that are kept apart from their current heights.
 */
#include "game/pvp/match/battle/hud_parts.h"

#include <algorithm>
#include <cmath>

#include "engine/anim/skeleton.h"
#include "engine/render/text.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/core/utils/amount_text.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/home/vehicle_preview.h"
#include "game/pvp/match/player_cards.h"
#include "game/pvp/match/pvp_manager.h"

namespace ZD {

static const engine::Registered<ScoreBarPVP> registeredBar;
static const engine::Registered<MapProgressPVP> registeredProgress;
static const engine::Registered<UITimeDestroyGatePVP> registeredGate;
static const engine::Registered<ShowTextDescEndPVP> registeredBanner;
static const engine::Registered<DisplayTextPointPVP> registeredPoints;

// --- Scores

void ScoreBarPVP::Fields(engine::FieldList& f) {
  f("lbCurrentScore", lbCurrentScore)("lbOpponentsScore", lbOpponentsScore);
  f("currentScoreBar", currentScoreBar)("opponentsScoreBar", opponentsScoreBar);
}

// Splits the bar by shares: 30 against 10 gives widths of 0.75 and 0.25. The sum is made in
// floats, so two large scores can't overflow an int. With no points yet the bar is halved, which
// also avoids a division by zero, and the texts stay as they are.
void ScoreBarPVP::UpdateScore(int own, int opponent) {
  const float both = static_cast<float>(own) + static_cast<float>(opponent);
  const float share = both < 1 ? 0.5f : std::clamp(static_cast<float>(own) / both, 0.0f, 1.0f);
  currentScoreBar->transform.SetLocalScale({share, 1, 1});
  opponentsScoreBar->transform.SetLocalScale({1 - share, 1, 1});
  if (both < 1) return;
  lbCurrentScore->SetText(AmountText(own));
  lbOpponentsScore->SetText(AmountText(opponent));
}

// --- The way

void MapProgressPVP::Fields(engine::FieldList& f) {
  f("currentTank", currentTank)("opponentsRank", opponentsRank)("maxLengthMap", maxLengthMap);
  f("ownVehicle", ownVehicle)("opponentVehicle", opponentVehicle);
}

// The map is taken once, so this must run after the map exists and again for another one. Until
// then HeightOf gives 0.
void MapProgressPVP::Init() { map = MapCreator::Instance->currentMap; }

void MapProgressPVP::LoadSpineTankPlayer() {
  const ReadyPVPMessage& card = PVPManager::Instance().DataPlayer;
  ShowVehicleOf(*ownVehicle, {.WeaponID = card.WeaponID}, VehicleOf(card));
}

void MapProgressPVP::LoadSpineTankOpponents() {
  // The opponent is shown in a JEEP whatever they drive; only the weapon is theirs. The player's
  // own vehicle comes from the card.
  ShowVehicleOf(*opponentVehicle, {.WeaponID = PVPManager::Instance().DataOtherPlayer.WeaponID}, EVehicleId::JEEP);
}

// The part of the way to the condition, at most all of it, on a scale of maxLengthMap: a quarter
// of the way on a length of 400 is 100.
float MapProgressPVP::HeightOf(float y) const {
  if (!map || map->conditionals.empty()) return 0;
  return std::min(map->GetPercentDistancePlayerToCondition(y), 1.0f) * maxLengthMap;
}

void MapProgressPVP::OnFrame() {
  // 50 units a second in real time, so a slowed or paused game doesn't hold the markers back.
  const float step = 50 * engine::RealDeltaTime();
  for (auto [marker, goal] : {std::pair(currentTank.Get(), ownGoal), {opponentsRank.Get(), opponentGoal}})
    if (const float height = marker->Height(); height != goal)
      marker->SetHeight(std::clamp(goal, height - step, height + step));
}

// --- The gate

void UITimeDestroyGatePVP::Fields(engine::FieldList& f) {
  f("colorWin", colorWin)("colorLose", colorLose)("lbTimeCoolDown", lbTimeCoolDown)("textDesc", textDesc);
  f("imageIconFillBar", imageIconFillBar);
}

void UITimeDestroyGatePVP::Active(bool wasFirst, float seconds) {
  // Set before the colour and SetTextTiming, which both choose by it.
  isMemberWin = wasFirst;
  object.SetActive(true);
  imageIconFillBar->color = isMemberWin ? colorWin : colorLose;
  // The bar empties by itself, but the number doesn't count down here: SetTextTiming has to be
  // called for each new second.
  FillTo(*imageIconFillBar, 0, seconds).Ease(engine::EEase::Linear).InRealTime();
  SetTextTiming(static_cast<int>(std::nearbyint(seconds)));
}

void UITimeDestroyGatePVP::SetTextTiming(int seconds) {
  // A late call with a negative rest shows 0.
  seconds = std::max(seconds, 0);
  lbTimeCoolDown->SetText(std::to_string(seconds));
  textDesc->SetKey(isMemberWin ? "lb_desc_destroygate_win" : "lb_desc_destroygate_lose", seconds);
}

// --- The end

void ShowTextDescEndPVP::Fields(engine::FieldList& f) {
  f("canvasGroup", canvasGroup)("skeletonGraphic", skeletonGraphic)("textDesc", textDesc);
}

void ShowTextDescEndPVP::Active(const std::string& text) {
  textDesc->SetText(text);
  canvasGroup->alpha = 0;
  object.SetActive(true);
  // Keeps the group hidden until an animation has completed. The handler is added before Play so
  // as not to miss that; completions of the repeated Wave merely set the same alpha again.
  skeletonGraphic->Completed.Add(this, [this](int, const std::string&) { canvasGroup->alpha = 1; });
  skeletonGraphic->Play("Unroll");
  skeletonGraphic->Queue("Wave", true);
}

// --- Points

void DisplayTextPointPVP::Fields(engine::FieldList& f) {
  f("tmpText", tmpText)("iconPivot", iconPivot)("isLeft", isLeft)("offset", offset);
}

// Puts the icon beside the text: with a width of 80 and an offset of 10 it sits at 50, or at -50
// on the left. It measures the current text, so it has to be called again after each change of it.
void DisplayTextPointPVP::ForceUpdate() {
  const float x = tmpText->Size().x / 2 + offset;
  iconPivot->transform.SetLocalPosition({isLeft ? -x : x, iconPivot->transform.LocalPosition().y, 0});
}

}  // namespace ZD
