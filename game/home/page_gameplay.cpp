/*
 * Fills the battle page with the player's name, avatar, frame and level, and leads from the play
 * button to the map. Messages keep these parts up to date after OnStarted, while the level and its
 * bar are also refreshed each time the page comes to the front. The transforms of the play and
 * vehicle buttons are handed to the tutorial as its targets.
 */
#include "game/home/page_gameplay.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/data/items/avatars.h"
#include "game/garage/profile/messages.h"
#include "game/home/player_level.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/ui/openers.h"

namespace ZD {

static const RegisteredPage<PageGameplay> registered{HomePage::BATTLE, "Home/Battle"};

void PageGameplay::Fields(engine::FieldList& f) {
  f("txtName", txtName)("labelLevel", labelLevel)("imgSliderExp", imgSliderExp)("txtProgressExp", txtProgressExp);
  f("imgAvatar", imgAvatar)("imgFrame", imgFrame);
  f("gBtnPlay", gBtnPlay)("leftOfPlay", leftOfPlay)("PlayBattle", &PageGameplay::PlayBattle);
}

// Level and experience are not filled here: OnScrollPageShow does that, and the two messages cover
// changes in between.
void PageGameplay::OnStarted() {
  UpdateName();
  UpdateAvatarAndFrame();
  Messages::Avatar_Frame.Listen(this, &PageGameplay::UpdateAvatarAndFrame);
  Messages::LOAD_NAME_USER.Listen(this, &PageGameplay::UpdateName);
  Messages::Exp.Listen(this, &PageGameplay::UpdateAvatarInfo);
  Messages::LevelUp.Listen(this, &PageGameplay::UpdateAvatarInfo);
}

void PageGameplay::UpdateName() { txtName->SetText(Player::Instance->GetPlayerName()); }

void PageGameplay::UpdateAvatarInfo() { ShowPlayerLevel(*labelLevel, *imgSliderExp, *txtProgressExp); }

void PageGameplay::UpdateAvatarAndFrame() {
  imgAvatar->picture = Helper::GetAvatarLocal(Helper::ConvertAvatarToServer());
  imgFrame->picture = Helper::GetFrameLocal(Helper::ConvertAvatarToServer());
}

void PageGameplay::PlayBattle() {
  // The tutorial may be pointing at this very button, so it is hidden before the map opens.
  TutorialController::Current().HideTutorial();
  Openers::OpenUIProgresstionMap();
}

void PageGameplay::CheckTutorials() {
  TutorialController& guide = TutorialController::Current();
  guide.RunIfActive(TutStep::SELECTMAP_LEVEL_1, GetTranformBtnPlay());
  // The vehicle button is looked up by name and may be absent; its step is then passed over.
  if (engine::Transform* vehicle = GetTranformBtnVehicle()) guide.RunIfActive(TutStep::UPGRADE_TANK, *vehicle);
}

engine::Transform* PageGameplay::GetTranformBtnVehicle() const {
  engine::Object* button = leftOfPlay->Child("Vehicle");
  return button ? &button->transform : nullptr;
}

engine::Transform& PageGameplay::GetTranformBtnPlay() const { return gBtnPlay->transform; }

}  // namespace ZD
