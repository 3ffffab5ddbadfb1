/*
 * Shows a dialog with a title, a text and one or two buttons, and keeps the game manager's
 * IsShowDialog in step with it. ShowDialog opens the window and adds a copied button for each
 * choice; their clicks lead to ClosePanel or Confirm, which run the matching action and hide the
 * dialog.
 */
#include "game/ui/dialog/dialog_behaviour.h"

#include "engine/core/by_enum.h"
#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"

namespace ZD {

// It has a canvas of its own, for scenes without windows.
static const engine::Registered<DialogBehaviour> registered;

static constexpr engine::ByEnum<TypeButtonPopup, const char*> BUTTONS({"Kit/Button", "Kit/RedButton",
                                                                       "Kit/YellowButton", "Kit/GreenButton",
                                                                       "Kit/GreyButton", "Kit/PurpleButton"});

void DialogBehaviour::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("txtTitle", txtTitle)("txtContetnt", txtContetnt)("buttons", buttons);
}

void DialogBehaviour::Show() {
  UIBase::Show();
  GameManager::Instance->IsShowDialog = true;
}

void DialogBehaviour::Hide() {
  UIBase::Hide();
  GameManager::Instance->IsShowDialog = false;
}

// Also with its scene, where nobody has closed it.
void DialogBehaviour::OnDisabled() {
  // A dialog that is already closing cleared the flag in Hide. Clearing it again here could wipe
  // the flag of another one opened since. The manager may be gone when a scene ends.
  if (CurrentState() < States::Closing && GameManager::Instance) GameManager::Instance->IsShowDialog = false;
  UIBase::OnDisabled();
}

// The last one found that isn't closing or closed, or null if there is none.
DialogBehaviour* DialogBehaviour::Top() {
  DialogBehaviour* top = nullptr;
  for (DialogBehaviour* dialog : engine::World::Current().FindAll<DialogBehaviour>())
    if (dialog->CurrentState() < States::Closing) top = dialog;
  return top;
}

void DialogBehaviour::ShowDialog(std::string_view title, std::string_view text, Choice close, Action action) {
  Show();
  txtTitle->SetText(title);
  txtContetnt->SetText(text);
  closeAction = std::move(action);
  AddButton(close, &DialogBehaviour::ClosePanel);
}

// Builds on the dialog with one button, so the close button is added first and the confirm button
// after it.
void DialogBehaviour::ShowDialog(std::string_view title, std::string_view text, Choice close, Action onClose,
                                 Choice confirm, Action onConfirm) {
  ShowDialog(title, text, close, std::move(onClose));
  confirmAction = std::move(onConfirm);
  AddButton(confirm, &DialogBehaviour::Confirm);
}

void DialogBehaviour::AddButton(Choice choice, void (DialogBehaviour::*run)()) {
  engine::World& world = engine::World::Current();
  engine::Object& copy = world.Copy(*world.Template(BUTTONS[choice.type]), buttons.Get());
  engine::Button& button = copy.Need<engine::Button>();
  button.SetText(choice.text);
  button.OnClick.Add(this, run);
}

void DialogBehaviour::ClosePanel() {
  // A further tap during the closing animation doesn't run the action again.
  if (CurrentState() == States::Closing) return;
  // Runs while this dialog still counts as open, unlike the action in Confirm.
  if (closeAction) closeAction();
  Hide();
}

// Closed first: what it does may open another one.
void DialogBehaviour::Confirm() {
  if (CurrentState() == States::Closing) return;
  Hide();
  if (confirmAction) confirmAction();
}

}  // namespace ZD
