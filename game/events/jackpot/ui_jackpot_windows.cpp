/*
 * Holds the two windows that the slot machine opens: a shop for chips and a board of past winners.
 * The shop takes its prices and quantities from the jackpot table, while the controller keeps the
 * count of cash purchases and makes them. The board receives its winners ready made, copies one
 * row for each, and the row fills itself from its entry and remembers the user id for a later look
 * at that player.
 */
#include "game/events/jackpot/ui_jackpot_windows.h"

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/time/date.h"
#include "engine/time/format.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/data/items/avatars.h"
#include "game/data/items/item_texts.h"
#include "game/events/jackpot/jackpot_controller.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/online/player_text.h"
#include "game/profile/user_info.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Ref;

// --- Chips

static const RegisteredWindow<UIShopChipJP> registeredShop{"UI/02 UIJackpot/UIShopChipJP"};

// PurchaseByCash is reached through the name given here, not by a call from this class.
void UIShopChipJP::Fields(engine::FieldList& f) {
  TokenShop::Fields(f);
  f("PurchaseByCash", &UIShopChipJP::PurchaseByCash);
}

// Everything is filled in before UIBase::Show, so the window does not appear with empty prices.
void UIShopChipJP::Show() {
  const DataRewardJackpot& table = *Tables::dataRewardJackpot;
  ShowCashPrice(table.CashBuyChip);
  cash.ShowQuantity(table.NumChip_Cash);
  money1.ShowQuantity(table.NumChip_Pack1);
  money2.ShowQuantity(table.NumChip_Pack2);
  money1.Product().Sell(table.IDPack1);
  money2.Product().Sell(table.IDPack2);
  UpdateCashOffer();
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &UIShopChipJP::UpdateCashOffer);  // it begins anew each day
  UIBase::Show();
}

// Reads the count afresh on each call, so it can serve the opening, the timer and a purchase
// alike.
void UIShopChipJP::UpdateCashOffer() {
  cash.ShowLimit(JackpotController::CountChipByCash(), JackpotController::MAX_COUNT_BUY_CHIP_BY_CASH);
}

void UIShopChipJP::PurchaseByCash() {
  // The outcome of the purchase is not looked at, because the line below redraws the offer from
  // the controller's count whether or not anything was bought.
  if (HasCashOrOfferMiniShop(Tables::dataRewardJackpot->CashBuyChip)) JackpotController::BuyChipsByCash();
  UpdateCashOffer();
}

// --- Winners

class ItemLeaderBoardJP : public engine::Component {
 public:
  void InitInfo(const InfoElementLeaderBoardJackpot& entry);

  void Fields(engine::FieldList& f) override;

 private:
  void ShowRank(int rank);
  void ShowUserInfo() { OtherUserInfoContext::Current().GetOtherUserInfo(_userId); }

  Ref<engine::Image> _avatar, _frame, _iconRank;
  Ref<engine::Label> _txtRank, _txtNameUser, _txtCash, _txtDateTime;
  Ref<engine::Object> _gBGMe;
  std::vector<Symbol> sprRank;
  // Needs at least as many colours as sprRank has pictures, since ShowRank looks up both with the
  // same index and at() throws beyond the end.
  std::vector<engine::Color> ColorRankTop;
  engine::Color ColorRankNormal;
  std::string _userId;
};

// Fills the board without a server: five ranks with scores from 4470 down to 1550 in steps of 730,
// and a name of more than 15 characters to show how names are shortened.
static void Sample() {
  DataLeaderBoardJackpot winners;
  for (int rank = 1; rank <= 5; ++rank)
    winners.TopUser.push_back({rank, 5200 - rank * 730, "", {"Postmistress Adelheid", "", 1'772'625'600'000}});
  Open<UILeaderBoardJackpot>(winners);
}

static const engine::Registered<ItemLeaderBoardJP> registeredRow;
static const RegisteredWindow<UILeaderBoardJackpot> registeredBoard{"UI/02 UIJackpot/UILeaderBoardJP",
                                                                    {.sample = Sample}};

void ItemLeaderBoardJP::Fields(engine::FieldList& f) {
  f("_avatar", _avatar)("_frame", _frame)("_iconRank", _iconRank)("_txtRank", _txtRank)("_txtNameUser", _txtNameUser);
  f("_txtCash", _txtCash)("_txtDateTime", _txtDateTime)("_gBGMe", _gBGMe)("sprRank", sprRank);
  f("ColorRankTop", ColorRankTop)("ColorRankNormal", ColorRankNormal)("ShowUserInfo", &ItemLeaderBoardJP::ShowUserInfo);
}

void ItemLeaderBoardJP::InitInfo(const InfoElementLeaderBoardJackpot& entry) {
  const PlayerDataJackpot& card = entry.PlayerData;
  _userId = entry.UserId;
  // Marks the row that belongs to the player of this device.
  _gBGMe->SetActive(_userId == UserInfo::GetUserId());
  ShowRank(entry.RankNumber);
  _txtCash->SetText(std::to_string(entry.Score));
  _txtNameUser->SetText(Helper::AddDotToTextLength(PlayerText::Name(card.DisplayName), 15));
  // One avatar value yields both the picture and the frame around it.
  _avatar->picture = Helper::GetAvatarLocal(card.Avatar);
  _frame->picture = Helper::GetFrameLocal(card.Avatar);
  // RewardAt is in milliseconds and FromUnix takes seconds. Only the part of the text before the
  // first space is shown; if there is no space, find gives npos and the whole text stays.
  const std::string moment = engine::DateText(engine::Date::FromUnix(card.RewardAt / 1000));
  _txtDateTime->SetText(engine::Format("({0})", moment.substr(0, moment.find(' '))));
}

void ItemLeaderBoardJP::ShowRank(int rank) {
  // The number of pictures decides how many ranks count as top. With three of them, rank 3 uses
  // index 2, while rank 4, and also 0 or less, gets its number as text and the normal colour.
  const bool isTop = rank >= 1 && rank <= std::ssize(sprRank);
  _iconRank->object.SetActive(isTop);
  if (isTop) _iconRank->picture = sprRank[rank - 1];
  _txtRank->SetText(isTop ? "" : std::to_string(rank));
  _txtCash->color = isTop ? ColorRankTop.at(rank - 1) : ColorRankNormal;
}

void UILeaderBoardJackpot::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("_prefabItemLeaderBoardJP", _prefabItemLeaderBoardJP)("_parentContentRanking", _parentContentRanking);
  f("nobody", nobody);
}

void UILeaderBoardJackpot::Show(const DataLeaderBoardJackpot& winners) {
  // Rows are only added, never removed, so a call expects a board whose list is still empty.
  for (const auto& entry : winners.TopUser)
    object.world.Copy(*_prefabItemLeaderBoardJP, _parentContentRanking.Get()).Need<ItemLeaderBoardJP>().InitInfo(entry);
  nobody->SetActive(winners.TopUser.empty());
  UIBase::Show();
}

}  // namespace ZD
