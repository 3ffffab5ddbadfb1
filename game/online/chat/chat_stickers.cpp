/*
 * Offers the stickers as buttons and plays the one that a message names. The panel makes one
 * button for each entry of ListEmoji; a click raises OnSticker with that entry's index, and
 * ChatSticker later turns the number in a message back into an entry. Reordering the list
 * therefore changes what a sent number shows.
 */
#include "game/online/chat/chat_stickers.h"

#include "engine/anim/skeleton.h"
#include "engine/ui/button.h"
#include "game/online/chat/data_emoji.h"

namespace ZD {

static const engine::Registered<ChatSticker> registeredSticker;
static const engine::Registered<ButtonSticker> registeredButton;
static const engine::Registered<ChatManagerSticker> registeredPanel;

// Each sticker's skeleton needs an animation with this very name.
static void Play(engine::Skeleton& figure, const ElementEmoji& sticker) {
  figure.Use(sticker.emoji);
  figure.plays = "animation";
  figure.Play(figure.plays, true);
}

void ChatSticker::Init(std::string_view msg) {
  // Text that is no number, such as "abc", becomes 0 here; a number outside the list becomes 0 in
  // GetEmoji.
  const ElementEmoji& sticker = Tables::dataEmoji->GetEmoji(engine::ParseInt(msg).value_or(0));
  engine::Rect& rect = object.Need<engine::Rect>();
  // The height is set, not added to, so showing one sticker after another doesn't make it drift.
  rect.SetPosition({rect.Position().x, sticker.offsetPivot.y});
  Play(object.Need<engine::Skeleton>(), sticker);
}

void ButtonSticker::Fields(engine::FieldList& f) { f("btnSticker", btnSticker)("iconSpine", iconSpine); }

void ButtonSticker::InitInfo(int idSticker) { Play(*iconSpine, Tables::dataEmoji->GetEmoji(idSticker)); }

void ChatManagerSticker::Fields(engine::FieldList& f) {
  f("button", button)("listSticker", listSticker)("OnSticker", OnSticker);
  f("ActivePanel", &ChatManagerSticker::ActivePanel);
}

void ChatManagerSticker::OnCreated() {
  for (int index = 0; index < std::ssize(Tables::dataEmoji->ListEmoji); ++index) {
    ButtonSticker& made = object.world.Copy(button->object, listSticker.Get()).Need<ButtonSticker>();
    made.object.SetName("Sticker" + std::to_string(index));
    // The index is captured by value, as the loop goes on to change it.
    made.btnSticker->OnClick.Add(this, [this, index] { SendSticker(index); });
    made.InitInfo(index);
  }
}

void ChatManagerSticker::ActivePanel(bool isActive) { object.SetActive(isActive); }
bool ChatManagerSticker::IsOpen() const { return object.IsActive(); }

void ChatManagerSticker::SendSticker(int index) {
  OnSticker.Raise(index);
  ActivePanel(false);
}

}  // namespace ZD
