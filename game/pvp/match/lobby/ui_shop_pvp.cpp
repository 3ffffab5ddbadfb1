#include "game/pvp/match/lobby/ui_shop_pvp.h"

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/pvp/match/lobby/honor_shop.h"
#include "game/pvp/match/pvp_context.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

namespace HonorShop = DataExchangeShopPVP;

// --- The cells of an offer

class ItemExchangeShopPVP : public engine::Component {
 public:
  virtual void InitInfo(const BasePackage& reward, int /*quantity*/) {
    _item->Init(reward);
    _item->DisableTextDes();
  }
  void Fields(engine::FieldList& f) override { f("_item", _item)("_txtValue", _txtValue); }

 protected:
  engine::Ref<UIResourceItem> _item;
  engine::Ref<engine::Label> _txtValue;
};

class RewardExchangeShopPVP : public ItemExchangeShopPVP {
 public:
  void InitInfo(const BasePackage& reward, int quantity) override {
    ItemExchangeShopPVP::InitInfo(reward, quantity);
    _txtValue->SetText(engine::Format("x{0}", quantity));
  }
};

// A price, after what the player has of it.
class ResourceExchangeShopPVP : public ItemExchangeShopPVP {
 public:
  void InitInfo(const BasePackage& kind, int price) override {
    ItemExchangeShopPVP::InitInfo(kind, price);
    const int owned = Owned(kind);
    if (owned < 0) return _txtValue->SetText(AmountText(price));
    _txtValue->SetMarkup(OwnedText(owned, price));
  }

 private:
  static int Owned(const BasePackage& kind) {
    if (const auto* money = dynamic_cast<const CurrencyPackage*>(&kind))
      return money->type == EMoney::Coin ? Player::Instance->Coin() : Player::Instance->Cash();
    const auto* points = dynamic_cast<const PointPackage*>(&kind);
    return points && points->point == EPoint::PVP_HONOR_POINT ? PvpContext::Instance().GetHonorPoint() : -1;
  }
};

class UIElementShopPVP : public engine::Component {
 public:
  void InitInfo(int id) {
    _id = id;
    const DataElementShopPVP& offer = HonorShop::DataShop().at(id);
    for (size_t i = 0; i < _item1.size(); ++i) {
      _item1[i]->object.SetActive(i < offer.ListResources.size());
      if (i < offer.ListResources.size())
        _item1[i]->InitInfo(*offer.ListResources[i].First(), offer.ListResources[i].quantity);
    }
    ShowReward(offer);
    gExchangeOn->SetActive(!HonorShop::IsSoldOut(id));
    gExchangeOff->SetActive(HonorShop::IsSoldOut(id));
  }

  void Fields(engine::FieldList& f) override {
    f("_item1", _item1)("_item2", _item2)("_txtLimited", _txtLimited);
    f("gExchangeOn", gExchangeOn)("gExchangeOff", gExchangeOff)("OnClickExchange", &UIElementShopPVP::OnClickExchange);
  }

 private:
  void ShowReward(const DataElementShopPVP& offer) {
    const std::shared_ptr<BasePackage> reward = HonorShop::RewardOf(_id);
    if (reward->Kind() == EPackage::Captain) {
      _item2->InitInfo(*reward, 1);
      return _txtLimited->SetText("0/1");
    }
    const bool isInPlaceOfCaptain = offer.Reward.First()->Kind() == EPackage::Captain;
    _item2->InitInfo(*reward, isInPlaceOfCaptain ? static_cast<int>(static_cast<CaptainPiecePackage&>(*reward).quantity)
                                                 : offer.Reward.quantity);
    const int limit = offer.CountExchange;
    _txtLimited->SetText(engine::Format("{0}/{1}", std::min(HonorShop::GetCountExchanged(_id), limit), limit));
  }

  void OnClickExchange() {
    const std::optional<PackageList> given =
        HonorShop::CanExchange(_id, true) ? HonorShop::ExChange(_id) : std::nullopt;
    if (!given) return;
    InitInfo(_id);
    for (const auto& reward : *given)
      if (const auto* captain = dynamic_cast<CaptainPackage*>(reward.get()))
        return Openers::ShowUINewCaptain(captain->eCaptain);
    Utils::ShowRewardBasePackage(*given, {.isShowAnim = false});
  }

  std::vector<engine::Ref<ItemExchangeShopPVP>> _item1;  // the prices
  engine::Ref<ItemExchangeShopPVP> _item2;               // the reward
  engine::Ref<engine::Label> _txtLimited;
  engine::Ref<engine::Object> gExchangeOn, gExchangeOff;
  int _id = 0;
};

static const engine::Registered<RewardExchangeShopPVP> registeredReward;
static const engine::Registered<ResourceExchangeShopPVP> registeredPrice;
static const engine::Registered<UIElementShopPVP> registeredOffer;

// --- The window

static const RegisteredWindow<UIShopPVP> registered{"UI/UI NEW/UIShopPVP 1"};

void UIShopPVP::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("_prefabElementShop", _prefabElementShop)("_content", _content);
  f("_txtHonorPoint", _txtHonorPoint)("_txtCash", _txtCash)("_txtCoin", _txtCoin)("BuyHack", &UIShopPVP::BuyHack);
}

void UIShopPVP::Show() {
  while (_listItem.size() < HonorShop::DataShop().size()) {
    engine::Object& cell = object.world.Copy(*_prefabElementShop, _content.Get());
    cell.SetName("Offer" + std::to_string(_listItem.size()));
    _listItem.emplace_back(cell.Need<UIElementShopPVP>());
  }
  UpdateUI();
  UIBase::Show();
  Messages::Cash.Listen(this, &UIShopPVP::UpdateUI);
  Messages::Coin.Listen(this, &UIShopPVP::UpdateUI);
  PvpContext::Instance().OnChangeHonorPoint.Add(this, &UIShopPVP::UpdateUI);
  PVPManager::Instance().OnResetSeasonPVP.Add(this, &UIShopPVP::Hide);
}

void UIShopPVP::UpdateUI() {
  _txtHonorPoint->SetText(AmountText(PvpContext::Instance().GetHonorPoint()));
  _txtCash->SetText(AmountText(Player::Instance->Cash()));
  _txtCoin->SetText(AmountText(Player::Instance->Coin()));
  for (int id = 0; id < std::ssize(_listItem); ++id) _listItem[id]->InitInfo(id);
}

void UIShopPVP::BuyHack() {
  if (GameManager::IsTesterVarlok()) PvpContext::Instance().AddHonorPoint(1000);
}

}  // namespace ZD
