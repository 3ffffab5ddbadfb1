/*
 * Stages what the chest windows have in common. Begin resets the window and drops the chest; the
 * skeleton's event then sets the title and calls OnLidOpen, where the derived class takes over
 * with Play, WaitForTap, MakeCells and FadeChest as its building blocks. Its steps are routines
 * held in running, one at a time, and taps stay off until a step asks for them.
 */
#include "game/shop/chests/chest_popup.h"

#include "engine/anim/skeleton.h"
#include "engine/core/world.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/group.h"
#include "engine/ui/label.h"
#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "engine/ui/tap_series.h"
#include "game/core/sound/sound_manager.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/widgets/children.h"

namespace ZD {

constexpr const char *animChestDrop = "Open1", *animChestShake = "Open2", *animChestOpenStand = "Open4";
constexpr const char* animChestDisappear = "Disappear";

void ChestPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("skelGraphic", skelGraphic)("eventOpen", eventOpen)("txtTitle", txtTitle)("objectTapToOpen", objectTapToOpen);
  f("btnSkip", btnSkip)("txtOpenMoreMoreChest", txtOpenMoreMoreChest)("fxOpenBox", fxOpenBox)("buttons", buttons);
  f("scrollRect", scrollRect)("cell", cell)("rays", rays);
}

void ChestPopup::OnCreated() {
  skelGraphic->Called.Add(this, &ChestPopup::OnChestEvent);
  objectTapToOpen->Need<engine::Button>().OnClick.Add(this, &ChestPopup::Next);
  btnSkip->Need<engine::Button>().OnClick.Add(this, &ChestPopup::Skip);
}

// Its last button lies over the home screen's tabs: they answer at once, but not to a double click on it.
void ChestPopup::Hide() {
  UIBase::Hide();
  engine::Group::On(object).takesTouches = false;
}

void ChestPopup::Begin(ChestContents opened, const std::string& skin) {
  contents = std::move(opened);
  // Another chest may begin while the window is still open, so the lines below undo whatever the
  // last one left.
  if (CurrentState() == States::Closed) UIBase::Show();
  // Stopped before the cells are cleared, or the old step could go on adding to the new scene.
  running.Stop();
  StopTaps();
  ClearCells();
  txtTitle->SetText("");
  for (engine::Object* part : {&*txtOpenMoreMoreChest, &*fxOpenBox, &*rays, &ButtonClose()->object})
    part->SetActive(false);

  // FadeChest may still be fading the skeleton or have left it at alpha 0; either would hide the
  // new chest.
  engine::KillTweens(*skelGraphic);
  skelGraphic->SetSkin(skin);
  skelGraphic->SetAlpha(1);
  skelGraphic->StopAll();
  skelGraphic->Play(animChestDrop);
  skelGraphic->Queue(animChestShake);
  skelGraphic->Queue(animChestOpenStand, true);
  SoundManager::PlaySoundFx("sounds/shop/chest_drops");
}

void ChestPopup::OnChestEvent(int, const std::string& name) {
  if (name != eventOpen) return;
  txtTitle->SetKey(Chests::Config(contents.chest).PackageName);
  OnLidOpen();
}

void ChestPopup::Play(engine::Routine step) {
  StopTaps();
  running.Stop();
  running = Run(std::move(step));
}

void ChestPopup::WaitForTap(bool canSkip) {
  objectTapToOpen->SetActive(true);
  btnSkip->SetActive(canSkip);
}

void ChestPopup::StopTaps() {
  objectTapToOpen->SetActive(false);
  btnSkip->SetActive(false);
}

void ChestPopup::Burst() {
  SoundManager::PlaySoundFx(SoundData::sound_OpenChest);
  // Switched off first so that the effect starts anew: activating an object that is active already
  // changes nothing.
  fxOpenBox->SetActive(false);
  fxOpenBox->SetActive(true);
  engine::PunchScale(skelGraphic->transform, 0.12f, 0.3).InRealTime();
}

// As large as the room lets them be, in up to four columns.
void ChestPopup::Arrange(engine::Grid& grid, int count, float room) {
  constexpr float WIDTH = 620, LARGEST = 280, SMALLEST = 132;
  // Rounds up: 10 cells in 3 columns need (10 + 2) / 3 = 4 rows.
  const auto rows = [count](int columns) { return static_cast<float>((count + columns - 1) / columns); };
  float size = 0;
  for (int columns = 1; columns <= 4; ++columns) {
    const float fits = std::min({LARGEST, WIDTH / columns - grid.spacing.x, room / rows(columns) - grid.spacing.y});
    // Take 10 cells, a room of 930 and a spacing of 20: one to four columns allow about 73, 166,
    // 187 and 135, so three win. A tie keeps the fewer columns, which leaves a single cell in one.
    if (fits > size) size = fits, grid.columns = columns;
  }
  // Too many cells for the room stay readable at the smallest size, and their rows run past it
  // inside the scroll.
  if (size < SMALLEST) size = SMALLEST, grid.columns = 4;
  grid.cell = {size, size};
  // Centres the rows in the room. When they are taller than it the half is negative, and the
  // bottom padding serves at the top as well.
  grid.padding.top = std::max(grid.padding.bottom, (room - rows(grid.columns) * (size + grid.spacing.y)) / 2);
}

std::vector<UIResourceItem*> ChestPopup::MakeCells(int count, bool isOverChest) {
  engine::Grid& grid = scrollRect->Content().object.Need<engine::Grid>();
  // No cells are laid out as one, since zero rows would be divided by.
  Arrange(grid, std::max(count, 1), isOverChest ? 580 : 930);

  std::vector<UIResourceItem*> cells;
  // Keeps the last start under 0.4 s however many there are: 5 cells follow each other by 0.06 s,
  // 10 by about 0.036 s.
  const double step = std::min(0.06, 0.4 / (count + 1));
  for (int i = 0; i < count; ++i) {
    engine::Object& made = object.world.Copy(cell->object, &grid.object);
    made.transform.SetScale(0);
    engine::ScaleTo(made.transform, 1, 0.3f).Ease(engine::EEase::OutBack).Delay(step * i).InRealTime();
    cells.push_back(&made.Need<UIResourceItem>());
  }
  return cells;
}

void ChestPopup::ClearCells() {
  const engine::Object& holder = scrollRect->Content().object;
  DestroyChildren(holder);
  // A grid scrolled down before would otherwise hide the first cells of the next.
  scrollRect->SetOffset({});
}

void ChestPopup::FadeChest() {
  fxOpenBox->SetActive(false);
  rays->SetActive(true);
  skelGraphic->Play(animChestDisappear);
  engine::FadeTo(*skelGraphic, 0, 0.3f).InRealTime();
  SoundManager::PlaySoundFx(SoundData::sound_ClaimReward);
}

static bool HandRests(double seconds) { return engine::TapSeries::Current().Pause() > seconds; }

// Who still taps in a hurry would close it unseen.
engine::Routine ChestPopup::AllowClosing() {
  co_await engine::Until([] { return HandRests(0.8); });
  ButtonClose()->object.SetActive(true);
}

// Who taps from one find to the next would buy another.
engine::Routine ChestPopup::OfferMore(ChestButtons::Order order) {
  co_await engine::Until([] { return HandRests(1); });
  txtOpenMoreMoreChest->SetActive(true);
  // The order came by value and so lives in the routine through the wait, whatever becomes of the
  // caller's own.
  buttons->Offer(std::move(order));
}

}  // namespace ZD
