/*
 * Fills the two picture tabs of the profile popup and sends the player's choice to the server.
 * InitInfo makes a cell for each table row, DefaulSelect then picks the worn one, and a click goes
 * through OnChange, which updates the preview and the description. Save passes an unlocked choice
 * to RequestChange. What is worn changes only in the callback for the answer, so a failed request
 * leaves it as it was.
 */
#include "game/garage/profile/avatar_tabs.h"

#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/data/items/avatars.h"
#include "game/garage/profile/avatar_info.h"
#include "game/garage/profile/avatar_quest_controller.h"
#include "game/garage/profile/frame_info.h"
#include "game/garage/profile/messages.h"
#include "game/online/client/login_request.h"
#include "game/online/pembrin_io.h"
#include "game/online/waiting_canvas_network.h"
#include "game/profile/player.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

static const engine::Registered<AvatartItem> registeredItem;
static const engine::Registered<TabAvatar> registeredAvatars;
static const engine::Registered<TabFrame> registeredFrames;

namespace {

// The answer counts whenever it comes, also with the popup closed.
void RequestChange(const std::string& id, bool isAvatar) {
  constexpr float TIMEOUT = 15;
  Player* player = Player::Instance.Get();
  // The request carries avatar and frame together, so the half that was not chosen is filled in
  // with what is worn. Choosing f3 while wearing a2 sends "a2|f3".
  const std::string pair =
      isAvatar ? id + "|" + FrameInfo::Current().CurrentFrame() : AvatarInfo::Current().currentAvatar + "|" + id;
  auto wear = [id, isAvatar](const MessageResponse&) {
    isAvatar ? AvatarInfo::Current().SelectAvartar(id) : FrameInfo::Current().SelectFrame(id);
    ToastManager::ShowKey("lb_change_frame_success");
    WaitingCanvasNetwork::Hide();
    Messages::Avatar_Frame.Send();
  };
  auto fail = [](const PembrinError&) {
    ToastManager::ShowKey("lb_check_network");
    WaitingCanvasNetwork::Hide();
  };
  // Running out of time only shows a message. The request is not cancelled here, and a late answer
  // still changes what is worn. The callbacks are tied to the player and not to a tab.
  WaitingCanvasNetwork::Show(TIMEOUT, {player, [] { ToastManager::ShowKey("lb_check_network"); }});
  PembrinIO::SendMessage(SetAvatarRequest{pair}, {player, wear}, {player, fail});
}

}  // namespace

// --- A cell

void AvatartItem::Fields(engine::FieldList& f) {
  f("AvatarImage", AvatarImage)("FrameImage", FrameImage);
  f("objChoose", objChoose)("objUnlockObj", objUnlockObj)("objNew", objNew);
}

// Reads the unlocked and new states once. A cell does not follow later changes unless it is set up
// again.
void AvatartItem::Init(const std::string& newId, bool isAvatar) {
  id = newId;
  object.SetName(id);
  isUnlock = isAvatar ? AvatarQuestController::Current().IsUnlockAvatar(id) : FrameInfo::Current().IsUnlock(id);
  isNew = isAvatar ? AvatarQuestController::Current().IsAvatarNew(id) : FrameInfo::Current().IsNew(id);
  AvatarImage->SetEnabled(isAvatar);
  if (isAvatar) AvatarImage->picture = Helper::GetAvatarLocalNew(id);
  FrameImage->picture = Helper::GetFrameLocalNew(isAvatar ? "" : id);
  AvatarImage->color = FrameImage->color = isUnlock ? engine::Color() : engine::Color{0.7f, 0.72f, 0.8f, 1};
  objUnlockObj->SetActive(!isUnlock);
  objNew->Set(isUnlock && isNew);
}

void AvatartItem::Select() {
  objChoose->SetActive(true);
  // A locked cell has no mark to clear, as the dot shows only on an unlocked one.
  if (!isUnlock || !isNew) return;
  objNew->Set(false);
  // Init enables this image for avatars only, so it tells here which of the two kinds the cell
  // shows.
  if (AvatarImage->IsEnabled())
    AvatarQuestController::Current().UnSelectNewAvatar(id);
  else
    FrameInfo::Current().SetNew(id, false);
  Messages::EVENT_NOTI_AVATAR_FRAME.Send();
}

// --- A tab

void PictureTab::Fields(engine::FieldList& f) { f("img", img)("parent", parent); }

void PictureTab::InitInfo(engine::Object& itemTemplate) {
  // Generic, because the two tables have rows of different types that share SpriteData.
  auto makeCells = [&](const auto& rows) {
    for (const SpriteData& row : rows) {
      AvatartItem& item = object.world.Copy(itemTemplate, parent.Get()).Need<AvatartItem>();
      item.Init(row.ID, isAvatar);
      item.object.Need<engine::Button>().OnClick.Add(this, [this, &item] { OnChange(item); });
      listItems.push_back(item);
    }
  };
  isAvatar ? makeCells(Tables::dataAvatarInfo->items) : makeCells(Tables::dataFrame->items);
}

// Needs InitInfo first: if the worn id has no cell the first cell is taken, and at() throws when
// there are no cells.
void PictureTab::DefaulSelect() {
  const std::string worn = isAvatar ? AvatarInfo::Current().currentAvatar : FrameInfo::Current().CurrentFrame();
  const auto found = std::ranges::find_if(listItems, [&](const auto& item) { return item->Id() == worn; });
  OnChange(found == listItems.end() ? *listItems.at(0) : **found);
}

void PictureTab::OnChange(AvatartItem& item) {
  // The old cell is cleared before the new one is marked, so a click on the chosen cell leaves it
  // marked.
  if (ItemSeleceted) ItemSeleceted->UnSelect();
  ItemSeleceted = item;
  item.Select();
  const std::string& id = item.Id();
  img->picture = isAvatar ? Helper::GetAvatarLocalNew(id) : Helper::GetFrameLocalNew(id);
  auto describe = [&](const auto& row) { return item.IsUnlock() ? row.Name() : row.Desc(); };
  OnDescription.Raise(isAvatar ? describe(*Tables::dataAvatarInfo->GetInfo(id))
                               : describe(*Tables::dataFrame->GetInfo(id)));
}

// Needs a choice to have been made. True means that the request was sent, not that the server has
// accepted it.
bool PictureTab::Save() {
  if (ItemSeleceted->IsUnlock())
    RequestChange(ItemSeleceted->Id(), isAvatar);
  else
    ToastManager::ShowKey(isAvatar ? "avatar_is_locked" : "frame_is_locked");
  return ItemSeleceted->IsUnlock();
}

}  // namespace ZD
