/*
 * Sends a typed code to the server and turns the answer into rewards that are received and then
 * shown. BtnSubmitClicked checks the network and the entry, RequestGiftcode sends, and Give or an
 * alert text ends the round. The alert is emptied when the window is shown and when the entry
 * changes.
 */
#include "engine/ui/label.h"
#include "engine/ui/text_input.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/load_package.h"
#include "game/data/rewards/package.h"
#include "game/online/context.h"
#include "game/online/mail/mails.h"
#include "game/online/pembrin_io.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/window.h"

namespace ZD {

namespace {

constexpr float WAIT_SECONDS = 15;

struct DataGiftCode {
  engine::Map<std::string, std::string> Rewards;  // the pairs of a reward text
  std::vector<RewardMail> Owed;                   // the same with their numbers, after any that were lost
  void Fields(engine::FieldList& f) { f("Rewards", Rewards)("Owed", Owed); }
};

struct GiftcodeRequest {
  static constexpr const char* NAME = "CLAIM_GIFTCODE_REQUEST";
  using Answer = DataGiftCode;
  std::string GiftCode;
  // GiftcodeRequest{code} fills in the first member only, so the version comes from this default.
  int Version = GameConfigManager::VERSION_GC;
  void Fields(engine::FieldList& f) { f("GiftCode", GiftCode)("Version", Version); }
};

void Give(const DataGiftCode& gift) {
  Package package;
  for (const RewardMail& row : TakeNewGifts(gift.Owed)) LoadPackage::Load(package, row.key, row.value);
  // The test is on the answer's own rows, not on what TakeNewGifts left of them. If it returns
  // none of three owed rows, the package stays empty and Rewards, which holds the same gift, isn't
  // loaded a second time.
  if (gift.Owed.empty())
    for (const auto& [name, value] : gift.Rewards) LoadPackage::Load(package, name, value);
  package.Receive(PlacementLog::Gift_Code);
  Utils::ShowRewardBasePackage(package.GetAvaiablePackages(), {.isShowAnim = false});
}

}  // namespace

// Takes a gift code to the server, and says why it gave nothing.
class UIGiftcodePopup : public UIBase {
 public:
  void Show() override {
    txtAlert->SetText("");
    UIBase::Show();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("inputCode", inputCode)("txtAlert", txtAlert)("BtnSubmitClicked", &UIGiftcodePopup::BtnSubmitClicked);
    f("OnValueChange", &UIGiftcodePopup::OnValueChange);
  }

 private:
  void OnValueChange() { txtAlert->SetText(""); }
  void SetTextAlert(PembrinErrorCode code) { txtAlert->SetText(PembrinIO::GetTextError(code)); }
  void TellNoNetwork() { txtAlert->SetKey("lb_check_network"); }
  void ClearForm() { inputCode->SetText(""); }

  void BtnSubmitClicked() {
    if (!Context::CheckNetwork()) return TellNoNetwork();
    // The entry is copied here because ClearForm empties the input before the request is made. An
    // empty entry is answered on the spot and never sent.
    const std::string code = inputCode->Entry();
    if (code.empty()) return SetTextAlert(PembrinErrorCode::GIFTCODE_INVALID);
    ClearForm();
    RequestGiftcode(code);
  }

  // The code is spent once the server has it. So it never waits among the guaranteed requests, and its gift is given
  // also when the window has gone.
  void RequestGiftcode(const std::string& code) {
    // The handler holds a reference that can be tested instead of a bare this. Give comes first
    // and needs nothing from the window.
    const auto success = [window = engine::Ref<UIGiftcodePopup>(this)](const DataGiftCode& gift) {
      Give(gift);
      if (window) window->Hide();
    };
    // Both this handler and the last callback write to the window's label, so they are passed
    // together with it as their owner, unlike success.
    const auto refused = [this](const PembrinError& error) {
      // The code Success can arrive here too, when the server agreed but its answer couldn't be
      // read. The log line tells that case from a real refusal.
      if (error.Error == PembrinErrorCode::Success) engine::LogWarning("the gift of a code can't be read");
      SetTextAlert(error.Error);
    };
    PembrinIO::SendMessageT(GiftcodeRequest{code}, success, {this, refused}, WAIT_SECONDS,
                            {this, [this] { TellNoNetwork(); }});
  }

  engine::Ref<engine::TextInput> inputCode;
  engine::Ref<engine::Label> txtAlert;
};

static const RegisteredWindow<UIGiftcodePopup> registered{"UI/UI NEW/UI Popup Gifcode New"};
static const HomeEntry inMenu{{.name = "GiftCode",
                               .place = EHomePlace::Menu,
                               .order = 60,
                               .icon = "home/gift_code",
                               .title = "title_gift_code",
                               .open = [] { Open<UIGiftcodePopup>(); }}};
// It is built from inMenu and so has to stay below it: such objects of one file are initialised in
// the order of their definitions.
static const HomeEntry inSettings{inMenu.AlsoIn(EHomePlace::Settings, 60, "GiftCode")};

}  // namespace ZD
