/*
 * Shows one chat line and works out the height it needs. HeightOf and Init both rely on
 * BubbleSize, so the room reserved for a text agrees with the bubble drawn. The translation and
 * the choice to show it are kept in the shared ChatLine, not in the view, and changing them ends
 * with the log being asked to resize.
 */
#include "game/online/chat/chat_message.h"

#include <cmath>

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/items/avatars.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/online/chat/chat_log.h"
#include "game/online/chat/chat_manager.h"
#include "game/online/chat/chat_stickers.h"
#include "game/online/chat/data_emoji.h"
#include "game/online/player_text.h"
#include "game/services/run_translate.h"
#include "game/ui/loading/waiting_canvas.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<ChatMessage> registered;

constexpr float BESIDE_BUBBLE = 160;  // for the face, and the button that translates
constexpr float HEAD = 48;            // the gap between two senders, and the name

void ChatMessage::Fields(engine::FieldList& f) {
  f("head", head)("imgAvatar", imgAvatar)("imgBorderAvatar", imgBorderAvatar)("txtName", txtName);
  f("nMess", nMess)("txtMess", txtMess)("stickerRoom", stickerRoom)("chatSticker", chatSticker);
  f("Translate", &ChatMessage::Translate)("OnClickAvatar", &ChatMessage::OnClickAvatar);
}

// Lays the text out apart from the label, so lines that are not on screen can be measured. With a
// width of 600 and a rim of 20, the text gets 600 - 160 - 20 - 1 = 419; the 1 leaves room for
// rounding up. An empty text still gets the height of one letter size.
Vec2 ChatMessage::BubbleSize(const ChatLine& measured, float width) const {
  const Vec2 rim = txtMess->object.Need<engine::Rect>().ExtraSize() * -1;
  const Vec2 text =
      engine::TextLayout(measured.ShownText(), txtMess->style, width - BESIDE_BUBBLE - rim.x - 1, false).Size();
  return Vec2{std::ceil(text.x), std::max(text.y, txtMess->style.size)} + rim;
}

float ChatMessage::HeightOf(const ChatLine& measured, float width) const {
  const float body =
      measured.dataChat.type == ChatType::STICKER ? stickerRoom->ExtraSize().y : BubbleSize(measured, width).y;
  return body + (measured.continueChat ? 0 : HEAD);
}

void ChatMessage::Init(std::shared_ptr<ChatLine> shown, ChatLog& owner) {
  line = std::move(shown);
  log = owner;
  const DataChat& said = line->dataChat;
  head->SetActive(!line->continueChat);
  txtName->SetText(said.name);
  imgAvatar->picture = Helper::GetAvatarLocal(said.avatar);
  imgBorderAvatar->picture = Helper::GetFrameLocal(said.avatar);

  nMess->object.SetActive(said.type == ChatType::MESSAGE);
  stickerRoom->object.SetActive(said.type == ChatType::STICKER);
  // Both bodies are placed, whichever is shown, since the view may have held a line of the other
  // kind or with a head.
  for (engine::Rect* body : {nMess.Get(), stickerRoom.Get()})
    body->SetPosition({body->Position().x, line->continueChat ? 0 : -HEAD});
  if (said.type == ChatType::STICKER) return chatSticker->Init(said.msg);
  const bool isRightToLeft = Tables::dataEmoji->IsAnyCharacterRightToLeft(line->ShownText());
  txtMess->align = isRightToLeft ? engine::EAlign::Right : engine::EAlign::Left;
  txtMess->SetText(line->ShownText());
  nMess->SetSize(BubbleSize(*line, owner.object.Need<engine::Rect>().Width()));
  const float spare = txtMess->GetRect().Width() - txtMess->Layout().Size().x;  // a word can go down a line
  // Wrapped text can be narrower than its label. If the label is 300 wide and the text 270.6, the
  // bubble loses 29, not 30, so the text still fits without wrapping anew.
  nMess->SetWidth(nMess->Width() - std::floor(spare));
}

// The view may show another line by the time of the answer.
void ChatMessage::Translate() {
  auto show = [line = line, log = log](bool isTranslate) {
    line->isTranslate = isTranslate;
    // The old height belonged to the other text.
    line->height = 0;
    log->ResizeMsg();
  };
  // Going back to the original needs no request.
  if (line->isTranslate) return show(false);
  WaitingCanvas::Instance()->Show(5);
  auto take = [line = line, show](const Translation& translation) {
    WaitingCanvas::Instance()->Hide();
    line->translation = PlayerText::Line(translation.value_or(""), 4 * PlayerText::LINE_LETTERS);
    // Without a translation the flag stays false and the original remains on show.
    show(translation.has_value());
  };
  RunTranslate("auto", GameManager::Instance->GetKeyLanguage(), line->dataChat.msg, {log.Get(), take});
}

void ChatMessage::OnClickAvatar() {
  // Only a line inside the chat panel has the option bubble; elsewhere the profile opens directly.
  if (auto* panel = object.GetInParents<ChatManager>())
    panel->ShowOption(line->dataChat.id, imgAvatar->transform.Position());
  else
    ShowInfor();
}

void ChatMessage::ShowInfor() { OtherUserInfoContext::Current().GetOtherUserInfo(line->dataChat.id); }

}  // namespace ZD
